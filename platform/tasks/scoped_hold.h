#pragma once

#include <functional>

#include "platform/objects/ref.h"

namespace platform {

namespace detail {

struct HoldCounter final : Object {
    int32_t count = 0;
    std::function<void(bool)> changed;

    void Add(int32_t step);
};

}  // namespace detail

// One hold on something that is locked, covered or paused. It ends once, when the object is destroyed or earlier on
// request.
class [[nodiscard]] ScopedHold {
public:
    ScopedHold() = default;
    explicit ScopedHold(Ref<detail::HoldCounter> taken) : counter(std::move(taken)) { counter->Add(1); }
    ScopedHold(ScopedHold&& other) noexcept : counter(std::exchange(other.counter, {})) {}
    ScopedHold& operator=(ScopedHold&& other) noexcept {
        if (this != &other) {
            Release();
            counter = std::exchange(other.counter, {});
        }
        return *this;
    }
    ~ScopedHold() { Release(); }

    void Release() {
        if (auto held = std::exchange(counter, {}); held.get()) held->Add(-1);
    }
    bool IsHeld() const { return counter.get() != nullptr; }

private:
    Ref<detail::HoldCounter> counter;
};

// Counts the holds on something that several owners can lock at the same time. It is free when all holds have ended.
class Holds {
public:
    Holds() = default;
    // The function is called when the first hold begins, and when the last one ends.
    explicit Holds(std::function<void(bool)> changed) { counter->changed = std::move(changed); }
    Holds(const Holds&) = delete;
    Holds& operator=(const Holds&) = delete;
    // Holds may exist longer than this object. Their end is then no longer reported.
    ~Holds() { counter->changed = {}; }

    ScopedHold Take() const { return ScopedHold(counter); }
    // Ends all holds at once. Returning one of them later changes nothing.
    void Clear() {
        auto old = std::exchange(counter, New<detail::HoldCounter>());
        counter->changed = std::exchange(old->changed, {});
        if (old->count > 0 && counter->changed) counter->changed(false);
    }
    bool AreAny() const { return counter->count > 0; }
    int32_t Count() const { return counter->count; }

private:
    Ref<detail::HoldCounter> counter = New<detail::HoldCounter>();
};

// Calls a function when the block ends, in whatever way:
//
//     AtEnd shown = [&] { windows->Show(); };
template <class Call>
class [[nodiscard]] AtEnd {
public:
    AtEnd(Call call) : call(std::move(call)) {}
    AtEnd(const AtEnd&) = delete;
    ~AtEnd() { call(); }

private:
    Call call;
};

}  // namespace platform
