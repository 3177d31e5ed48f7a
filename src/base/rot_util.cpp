/*
 * Builds a quaternion from three angles, turns it into a matrix and multiplies directions by that
 * matrix. SetAngle does the costly part once, so many directions can be rotated afterwards.
 */
#include "base/rot_util.h"

#include <cmath>
#include <numbers>

CRotateMatUtil::Quaternion CRotateMatUtil::GetRot(float rx, float ry, float rz) {
    // Degrees to radians, halved, because quaternions use half angles: 90 degrees become pi / 4.
    constexpr float half = std::numbers::pi_v<float> / 360;
    const float sx = std::sin(rx * half), cx = std::cos(rx * half);
    const float sy = std::sin(ry * half), cy = std::cos(ry * half);
    const float sz = std::sin(rz * half), cz = std::cos(rz * half);
    return {cy * sx * cz + sy * cx * sz, sy * cx * cz - cy * sx * sz, cy * cx * sz - sy * sx * cz,
            cy * cx * cz + sy * sx * sz};
}

void CRotateMatUtil::SetAngle(float rx, float ry, float rz) {
    const auto [x, y, z, w] = GetRot(rx, ry, rz);
    // These formulas need a quaternion of length 1, which GetRot's products of sines and cosines
    // provide.
    m_MatRot = {{{1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)},
                 {2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)},
                 {2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)}}};
}

CRotateMatUtil::Vector CRotateMatUtil::RotateVector(const Vector& direction) const {
    Vector result;
    for (size_t i = 0; i < result.size(); ++i) {
        const Vector& row = m_MatRot[i];
        result[i] = row[0] * direction[0] + row[1] * direction[1] + row[2] * direction[2];
    }
    return result;
}

CRotUtil::Vector CRotUtil::RotateVector(const Vector& direction, float angleY) {
    // Replaces the shared matrix before it is used. With 90 degrees, {0, 0, 1} turns to about {1,
    // 0, 0}.
    SetAngle(0, angleY, 0);
    return RotateVector(direction);
}
