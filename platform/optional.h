/*
 * Wraps std::optional so that every dereference goes through Value(), which calls
 * ThrowMissingReference when nothing is held, where std::optional's own operators would be
 * undefined behavior.
 */
#pragma once

#include <optional>
#include <utility>

#include "platform/error.h"

namespace platform {

// A value that may be absent. Using an absent one is an error that the game reports.
template <class T>
class Optional {
public:
    using value_type = T;

    Optional() = default;
    Optional(std::nullopt_t) {}
    Optional(T value) : held(std::move(value)) {}

    bool HasValue() const { return held.has_value(); }
    explicit operator bool() const { return held.has_value(); }

    T& Value() {
        if (!held) ThrowMissingReference();
        return *held;
    }
    const T& Value() const {
        if (!held) ThrowMissingReference();
        return *held;
    }
    T& operator*() { return Value(); }
    const T& operator*() const { return Value(); }
    T* operator->() { return &Value(); }
    const T* operator->() const { return &Value(); }

    // Doesn't throw when absent. A held value is copied out, so the Optional keeps its own.
    T ValueOr(T fallback) const { return held ? *held : std::move(fallback); }
    template <class... Arguments>
    T& Emplace(Arguments&&... arguments) {
        // Destroys a value that is already held before constructing the new one, so earlier
        // references to it become invalid.
        return held.emplace(std::forward<Arguments>(arguments)...);
    }
    void Reset() { held.reset(); }

    friend bool operator==(const Optional& a, const Optional& b) { return a.held == b.held; }
    // An absent Optional equals no value, not even a default-constructed T.
    friend bool operator==(const Optional& a, const T& b) { return a.held == b; }
    friend bool operator==(const Optional& a, std::nullopt_t) { return !a.held; }

private:
    std::optional<T> held;
};

}  // namespace platform
