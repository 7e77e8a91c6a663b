#pragma once

#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace platform {

// A method of a component that an event calls, in the form that scene data store.
struct BoundListener {
    Link<Component> component;
    std::string method;
    List<std::string> arguments;
};

// An event whose listeners are stored in the scene's data. Code can add more. The stored listeners are called first,
// and then the others in their order. A listener whose component or method is missing is skipped. If one fails, the
// later ones aren't called, and the caller gets the error. Components that are being destroyed are still called until
// that has been carried out. A listener may replace the whole event; the old listeners are then still called.
template <class T = Unit>
class BoundEvent {
public:
    using Handler = std::function<void(const T&)>;

    // The stored listeners, which templates set as a list. This has to be the first member, because the description of
    // the field refers to it.
    List<BoundListener> stored;

    // Adds a listener. The same method of a receiver is added only once.
    void AddListener(const Ref<Component>& receiver, std::string_view method) {
        CheckNotRunning();
        if (stored.Any([&](const BoundListener& l) { return l.component == receiver && l.method == method; })) return;
        stored.Add({receiver, std::string(method), {}});
    }
    void AddListener(Handler handler) {
        CheckNotRunning();
        handlers.push_back(std::move(handler));
    }
    void RemoveAllListeners() {
        CheckNotRunning();
        stored.Clear();
        handlers.clear();
    }
    int32_t StoredCount() const { return stored.Count(); }
    int32_t Count() const { return stored.Count() + static_cast<int32_t>(handlers.size()); }

    // Calls all listeners with their stored arguments.
    void Invoke() const { Run(nullptr, T()); }
    // Calls all listeners. Methods that take a value of this type get it.
    void Invoke(const T& value) const { Run(&value, value); }

private:
    void CheckNotRunning() const {
        if (isRunning) throw InvalidOperationError("Listeners can't change while their event runs");
    }
    void Run(const T* given, const T& value) const {
        struct Running {
            bool& flag;
            bool before;
            ~Running() { flag = before; }
        } running{isRunning, std::exchange(isRunning, true)};
        List<BoundListener> storedNow = stored;
        std::vector<Handler> handlersNow = handlers;
        for (const BoundListener& listener : storedNow) {
            Ref<Component> receiver = listener.component.Get();
            if (!receiver.get() || !receiver->OwnerOrNone()) continue;
            const MethodInfo* method = MethodTable::FindBeside(receiver, listener.method);
            if (!method) continue;
            if (given && method->callWith(*receiver, typeid(T), given)) continue;
            method->call(*receiver, listener.arguments);
        }
        for (const Handler& handler : handlersNow) handler(value);
    }

    std::vector<Handler> handlers;
    mutable bool isRunning = false;
};

RECORD(BoundListener, component, method, arguments)

// As a field, an event is the list of its stored listeners.
template <class T>
constexpr TypeInfo DescribeType(const BoundEvent<T>*) {
    return detail::typeInfo<List<BoundListener>>;
}

}  // namespace platform
