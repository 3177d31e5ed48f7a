/*
 * Joins two transforms into one, and finds the transform that undoes another.
 */
#include "engine/math.h"

Affine Affine::operator*(const Affine& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
}

// Doubling with a shift of 10 becomes halving with a shift of -5.
Affine Affine::Inverse() const {
    float determinant = Determinant();
    if (determinant == 0) return {0, 0, 0, 0, 0, 0};
    float f = 1 / determinant;
    return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
}
