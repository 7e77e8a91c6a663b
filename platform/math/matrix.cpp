#include "platform/math/matrix.h"

#include <numbers>

namespace platform {
namespace {

constexpr float Radians = std::numbers::pi_v<float> / 180;

float Turn(float radians) {
    float degrees = std::fmod(radians / Radians, 360.0f);
    // Without this, a rounding error below 0 would become nearly 360 degrees.
    if (std::abs(degrees) < 1e-4f) return 0;
    return degrees < 0 ? degrees + 360 : degrees;
}

}  // namespace

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    Vector3 unit = axis.Normalized() * std::sin(degrees * Radians / 2);
    return {unit.x, unit.y, unit.z, std::cos(degrees * Radians / 2)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vector3 Quaternion::EulerAngles() const {
    float sine = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    if (std::abs(sine) > 0.99999f) {
        // When it looks straight up or down, turns about y and z have the same effect. All of it is counted as y.
        return {Turn(std::copysign(90 * Radians, sine)), Turn(2 * std::atan2(y, w)), 0};
    }
    return {Turn(std::asin(sine)), Turn(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            Turn(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    Vector3 z = forward.Normalized();
    if (z == Vector3()) return {};
    Vector3 x = Cross(up, z).Normalized();
    if (x == Vector3()) x = Cross(Vector3(0, 0, z.y > 0 ? -1 : 1), z).Normalized();
    Vector3 y = Cross(z, x);
    float trace = x.x + y.y + z.z;
    if (trace > 0) {
        float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

Quaternion operator*(Quaternion a, Quaternion b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
            a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(Quaternion q, Vector3 v) {
    Vector3 axis(q.x, q.y, q.z);
    Vector3 t = Cross(axis, v) * 2;
    return v + t * q.w + Cross(axis, t);
}

Matrix Matrix::Translation(Vector3 by) {
    Matrix result;
    result.m[12] = by.x;
    result.m[13] = by.y;
    result.m[14] = by.z;
    return result;
}

Matrix Matrix::Scale(Vector3 by) {
    Matrix result;
    result.m[0] = by.x;
    result.m[5] = by.y;
    result.m[10] = by.z;
    return result;
}

Matrix Matrix::Placement(Vector3 position, Quaternion rotation, Vector3 scale) {
    Vector3 x = rotation * Vector3(scale.x, 0, 0);
    Vector3 y = rotation * Vector3(0, scale.y, 0);
    Vector3 z = rotation * Vector3(0, 0, scale.z);
    return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

Matrix Matrix::Orthographic(float left, float right, float bottom, float top, float near, float far) {
    Matrix result;
    result.m[0] = 2 / (right - left);
    result.m[5] = 2 / (top - bottom);
    result.m[10] = 2 / (far - near);
    result.m[12] = -(right + left) / (right - left);
    result.m[13] = -(top + bottom) / (top - bottom);
    result.m[14] = -(far + near) / (far - near);
    return result;
}

Matrix Matrix::Perspective(float verticalFieldOfView, float aspect, float near, float far) {
    float scale = 1 / std::tan(verticalFieldOfView * Radians / 2);
    return {{scale / aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0,
             -2 * far * near / (far - near), 0}};
}

Matrix operator*(const Matrix& a, const Matrix& b) {
    Matrix result;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int i = 0; i < 4; ++i) sum += a.m[i * 4 + row] * b.m[column * 4 + i];
            result.m[column * 4 + row] = sum;
        }
    }
    return result;
}

Matrix Matrix::Inverse() const {
    // This is the Gauss-Jordan method. It uses doubles, because the numbers can differ greatly in size.
    double a[4][8] = {};
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) a[row][column] = m[column * 4 + row];
        a[row][4 + row] = 1;
    }
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        for (int row = column + 1; row < 4; ++row) {
            if (std::abs(a[row][column]) > std::abs(a[pivot][column])) pivot = row;
        }
        if (std::abs(a[pivot][column]) < 1e-20) return {};
        std::swap(a[pivot], a[column]);
        double scale = 1 / a[column][column];
        for (double& value : a[column]) value *= scale;
        for (int row = 0; row < 4; ++row) {
            if (row == column) continue;
            double factor = a[row][column];
            for (int i = 0; i < 8; ++i) a[row][i] -= factor * a[column][i];
        }
    }
    Matrix result;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) {
            result.m[column * 4 + row] = static_cast<float>(a[row][4 + column]);
        }
    }
    return result;
}

}  // namespace platform
