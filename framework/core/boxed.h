#pragma once

#include "framework/framework.h"

namespace framework {

// Wraps a plain value, so that code that doesn't know its type can pass it on. Used for the arguments of pages and
// windows, and for their answers.
template <class T>
struct Boxed final : Object {
    explicit Boxed(T value) : value(std::move(value)) {}
    T value;
};

template <class T>
Ref<Object> Box(T value) {
    return New<Boxed<T>>(std::move(value));
}

// The value in a box. Null for an empty reference, or for a value of another type.
template <class T>
T* Unbox(const Ref<Object>& box) {
    Ref<Boxed<T>> boxed = As<Boxed<T>>(box);
    return boxed.get() ? &boxed->value : nullptr;
}

// The value in a box, or its defaults for an empty reference.
template <class T>
const T& UnboxOrDefault(const Ref<Object>& box) {
    static const T none{};
    if (!box.get()) return none;
    const T* value = Unbox<T>(box);
    if (!value) throw InvalidCastError("These are the arguments of something else");
    return *value;
}

}  // namespace framework
