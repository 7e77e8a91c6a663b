#pragma once

#include <cmath>

namespace platform {

struct Vector2 {
    float x = 0;
    float y = 0;

    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float b) { return {a.x * b, a.y * b}; }
    friend constexpr Vector2 operator*(float a, Vector2 b) { return b * a; }
    friend constexpr Vector2 operator/(Vector2 a, float b) { return {a.x / b, a.y / b}; }
    constexpr Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    constexpr Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    constexpr Vector2& operator*=(float b) { return *this = *this * b; }
    friend constexpr bool operator==(Vector2, Vector2) = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    // The vector with a length of 1. A zero vector stays zero.
    Vector2 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector2();
    }
};

struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr Vector2 Xy() const { return {x, y}; }

    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float b) { return {a.x * b, a.y * b, a.z * b}; }
    friend constexpr Vector3 operator*(float a, Vector3 b) { return b * a; }
    friend constexpr Vector3 operator/(Vector3 a, float b) { return {a.x / b, a.y / b, a.z / b}; }
    constexpr Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    constexpr Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    constexpr Vector3& operator*=(float b) { return *this = *this * b; }
    friend constexpr bool operator==(Vector3, Vector3) = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    // The vector with a length of 1. A zero vector stays zero.
    Vector3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector3();
    }
};

constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// A value between a (at 0) and b (at 1), or beyond them outside of that range.
template <class T>
constexpr T Mix(T a, T b, float share) {
    return a + (b - a) * share;
}

}  // namespace platform
