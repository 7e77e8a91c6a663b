#pragma once

#include <atomic>
#include <concepts>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>

#include "platform/error.h"

namespace platform {

class Object;

namespace detail {

// Tells links whether their object still exists. It is created with the first link to the object.
struct LinkBlock {
    Object* target;
    int32_t links;
};

}  // namespace detail

// The base of all objects that are counted: scene objects, components, managers, requests, and data that several owners
// share and change.
class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Whether the object's destruction has been requested. References to it are then false, but code that still has a
    // pointer can read its fields.
    bool IsDestroyed() const { return destroyed; }

    void AddRef() const { references.fetch_add(1, std::memory_order_relaxed); }
    void Release() const {
        if (references.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
    }
    detail::LinkBlock* AddLink() const;

protected:
    Object() = default;
    virtual ~Object();

    void MarkDestroyed() { destroyed = true; }

private:
    // It starts at 1, so that temporary references in the constructor don't delete the object. `New` then releases this
    // one.
    mutable std::atomic<int32_t> references = 1;
    bool destroyed = false;
    mutable detail::LinkBlock* linkBlock = nullptr;
};

namespace detail {

template <class T>
Object* ObjectOf(T* pointer) {
    if constexpr (std::is_base_of_v<Object, T>) {
        return const_cast<std::remove_const_t<T>*>(pointer);
    } else {
        return dynamic_cast<Object*>(const_cast<std::remove_const_t<T>*>(pointer));
    }
}

void ReleaseLink(LinkBlock* block);

}  // namespace detail

template <class T>
class Link;

// A reference that keeps an object alive. T may be an interface, or a class that is only declared so far.
template <class T>
class Ref {
public:
    using element_type = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* pointer) : pointer(pointer), object(pointer ? detail::ObjectOf(pointer) : nullptr) {
        if (object) object->AddRef();
    }
    Ref(const Ref& other) : pointer(other.pointer), object(other.object) {
        if (object) object->AddRef();
    }
    Ref(Ref&& other) noexcept
        : pointer(std::exchange(other.pointer, nullptr)), object(std::exchange(other.object, nullptr)) {}
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(const Ref<U>& other) : pointer(other.pointer), object(other.object) {
        if (object) object->AddRef();
    }
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Ref(Ref<U>&& other) noexcept
        : pointer(std::exchange(other.pointer, nullptr)), object(std::exchange(other.object, nullptr)) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(const Link<U>& link) : Ref(link.Get()) {}
    ~Ref() {
        if (object) object->Release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(pointer, other.pointer);
        std::swap(object, other.object);
        return *this;
    }

    // False if there is no object, or it has been destroyed.
    explicit operator bool() const { return object && !object->IsDestroyed(); }

    T* operator->() const {
        if (!pointer) ThrowMissingReference();
        return pointer;
    }
    T& operator*() const {
        if (!pointer) ThrowMissingReference();
        return *pointer;
    }
    // The plain pointer, even if the object has been destroyed.
    T* get() const { return pointer; }

    // Compares whether both are the same object. Comparing with nullptr gives the same result as the test above.
    template <class U>
    friend bool operator==(const Ref& a, const Ref<U>& b) {
        return a.object == b.object;
    }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
    friend bool operator==(const Ref& a, const T* b) { return a.pointer == b; }

private:
    template <class U>
    friend class Ref;
    template <class U>
    friend class Link;
    template <class U, class... Arguments>
    friend Ref<U> New(Arguments&&... arguments);
    template <class To, class From>
    friend Ref<To> As(const Ref<From>& from);
    friend struct std::hash<Ref>;

    Ref(T* pointer, Object* object) : pointer(pointer), object(object) {
        if (object) object->AddRef();
    }

    T* pointer = nullptr;
    Object* object = nullptr;
};

// Refers to an object without keeping it alive. Use it for members that refer to components, because objects that keep
// each other alive would stay in memory after their screen is closed. For the main thread only.
template <class T>
class Link {
public:
    using element_type = T;

    Link() = default;
    Link(std::nullptr_t) {}
    template <class U>
        requires std::convertible_to<U*, T*>
    Link(U* target) {
        if (target) Set(target, detail::ObjectOf(target));
    }
    template <class U>
        requires std::convertible_to<U*, T*>
    Link(const Ref<U>& ref) {
        if (ref.object) Set(ref.pointer, ref.object);
    }
    Link(const Link& other) : pointer(other.pointer), block(other.block) {
        if (block) ++block->links;
    }
    Link(Link&& other) noexcept
        : pointer(std::exchange(other.pointer, nullptr)), block(std::exchange(other.block, nullptr)) {}
    template <class U>
        requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
    Link(const Link<U>& other) : pointer(other.pointer), block(other.block) {
        if (block) ++block->links;
    }
    ~Link() {
        if (block) detail::ReleaseLink(block);
    }
    Link& operator=(Link other) noexcept {
        std::swap(pointer, other.pointer);
        std::swap(block, other.block);
        return *this;
    }

    explicit operator bool() const { return block && block->target && !block->target->IsDestroyed(); }

    T* operator->() const { return Checked(); }
    T& operator*() const { return *Checked(); }
    // The plain pointer, even if the object has been destroyed. Null once it is no longer in memory.
    T* get() const { return block && block->target ? pointer : nullptr; }
    Ref<T> Get() const { return block && block->target ? Ref<T>(pointer, block->target) : Ref<T>(); }

    template <class U>
    friend bool operator==(const Link& a, const Link<U>& b) {
        return static_cast<const void*>(a.block) == static_cast<const void*>(b.block);
    }
    friend bool operator==(const Link& a, std::nullptr_t) { return !a; }
    friend bool operator==(const Link& a, const T* b) { return a.get() == b; }
    template <class U>
    friend bool operator==(const Link& a, const Ref<U>& b) {
        return a.get() == b.get();
    }

private:
    template <class U>
    friend class Link;

    void Set(T* target, Object* object) {
        pointer = target;
        block = object->AddLink();
    }
    T* Checked() const {
        if (!block || !block->target) ThrowMissingReference();
        return pointer;
    }

    T* pointer = nullptr;
    detail::LinkBlock* block = nullptr;
};

// A link that may be empty, for a control that some layouts don't have. If a layout leaves any other link empty, the
// tests report it as a mistake.
template <class T>
class Maybe : public Link<T> {
public:
    using Link<T>::Link;
    Maybe(const Link<T>& link) : Link<T>(link) {}
};

// Creates a counted object. Components and scene objects are created by the scene instead.
template <class T, class... Arguments>
Ref<T> New(Arguments&&... arguments) {
    auto* made = new T(std::forward<Arguments>(arguments)...);
    Ref<T> ref(made);
    // The conversion is needed because T may have a `Release` of its own.
    static_cast<const Object*>(made)->Release();
    return ref;
}

// Converts a reference to another class or interface. Null if the object isn't of that type.
template <class To, class From>
Ref<To> As(const Ref<From>& from) {
    auto* to = dynamic_cast<To*>(from.pointer);
    return to ? Ref<To>(to, from.object) : Ref<To>();
}

template <class To, class From>
Ref<To> Cast(const Ref<From>& from) {
    if (!from.get()) return {};
    Ref<To> to = As<To>(from);
    if (!to.get()) throw InvalidCastError("The object is of another class than the one asked for");
    return to;
}

}  // namespace platform

template <class T>
struct std::hash<platform::Ref<T>> {
    size_t operator()(const platform::Ref<T>& ref) const noexcept { return std::hash<const void*>()(ref.object); }
};
