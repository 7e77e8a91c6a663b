#pragma once

#include "platform/math/vector.h"

namespace platform {

// A rotation. The world is left-handed: x points right, y up, z away from the viewer.
struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    // Makes a rotation from angles in degrees, about z first, then x, then y.
    static Quaternion Euler(Vector3 degrees);
    // The angles, each from 0 to 360.
    Vector3 EulerAngles() const;
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    // A rotation that looks along `forward`, with the upper side as near to `up` as possible.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});

    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    friend Quaternion operator*(Quaternion a, Quaternion b);
    friend Vector3 operator*(Quaternion q, Vector3 v);
    friend constexpr bool operator==(Quaternion, Quaternion) = default;
};

// Four columns of four numbers, as in shaders. Points are columns, so (a * b) applies b first.
struct Matrix {
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix Translation(Vector3 by);
    static Matrix Scale(Vector3 by);
    static Matrix Placement(Vector3 position, Quaternion rotation, Vector3 scale);
    static Matrix Orthographic(float left, float right, float bottom, float top, float near, float far);
    static Matrix Perspective(float verticalFieldOfView, float aspect, float near, float far);

    Vector3 Point(Vector3 p) const { return Direction(p) + Vector3(m[12], m[13], m[14]); }
    Vector3 Direction(Vector3 d) const {
        return {m[0] * d.x + m[4] * d.y + m[8] * d.z, m[1] * d.x + m[5] * d.y + m[9] * d.z,
                m[2] * d.x + m[6] * d.y + m[10] * d.z};
    }
    // Transforms a point, and divides by w as perspective requires.
    Vector3 Project(Vector3 p) const {
        float w = m[3] * p.x + m[7] * p.y + m[11] * p.z + m[15];
        return w == 0 ? Point(p) : Point(p) / w;
    }
    // The inverse. If there is none, this is the identity.
    Matrix Inverse() const;

    friend Matrix operator*(const Matrix& a, const Matrix& b);
    friend bool operator==(const Matrix&, const Matrix&) = default;
};

}  // namespace platform
