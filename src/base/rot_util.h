#pragma once

#include <array>

// Rotates directions by angles in degrees: first about the z axis, then about x, then about y, as scene
// objects do. Without angles it gives the zero vector.
class CRotateMatUtil {
  public:
    using Vector = std::array<float, 3>;
    using Quaternion = std::array<float, 4>;  // x, y, z, w

    CRotateMatUtil() = default;
    CRotateMatUtil(float rx, float ry, float rz) { SetAngle(rx, ry, rz); }

    void SetAngle(float rx, float ry, float rz);
    Vector RotateVector(const Vector& direction) const;

    static Quaternion GetRot(float rx, float ry, float rz);

  private:
    std::array<Vector, 3> m_MatRot{};  // rows
};

// The same with one matrix for the whole program.
class CRotUtil {
  public:
    using Vector = CRotateMatUtil::Vector;

    static void SetAngle(float rx, float ry, float rz) { m_MatRot.SetAngle(rx, ry, rz); }
    static CRotateMatUtil::Quaternion GetRot(float rx, float ry, float rz) {
        return CRotateMatUtil::GetRot(rx, ry, rz);
    }
    static Vector RotateVector(const Vector& direction) { return m_MatRot.RotateVector(direction); }
    static Vector RotateVector(const Vector& direction, float angleY);  // the matrix keeps this rotation

  private:
    static inline CRotateMatUtil m_MatRot;
};
