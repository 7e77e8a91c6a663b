#pragma once

#include "platform/guarded.h"
#include "platform/streams/subscription.h"
#include "platform/tasks/task.h"

namespace platform {

// The value of streams that only report that something has happened.
struct Unit {
    friend bool operator==(Unit, Unit) = default;
};

template <class T>
struct Observer {
    std::function<void(const T&)> next;
    std::function<void()> completed;
};

// Whether an asynchronous subscription ignores values while its handler runs, or handles them one after the other.
enum class WhileRunning { Drop, Queue };

// Values over time. Subscribers are called immediately, in the order in which they subscribed.
template <class T = Unit>
class Stream {
public:
    using Start = std::function<Subscription(Observer<T>)>;

    // An empty stream, which completes at once.
    Stream()
        : start([](Observer<T> observer) {
              if (observer.completed) observer.completed();
              return Subscription();
          }) {}
    explicit Stream(Start start) : start(std::move(start)) {}

    Subscription Subscribe(std::function<void(const T&)> next, std::function<void()> completed = {}) const {
        return start({std::move(next), std::move(completed)});
    }
    // Subscribes until the component, token or bag ends.
    Subscription Subscribe(const Lifetime& lifetime, std::function<void(const T&)> next,
                           std::function<void()> completed = {}) const {
        if (lifetime.HasEnded()) return {};
        Subscription subscription = Subscribe(std::move(next), std::move(completed));
        lifetime.Bind(subscription);
        return subscription;
    }
    // The handler's token is canceled when the subscription ends.
    Subscription SubscribeTask(const Lifetime& lifetime, WhileRunning whileRunning,
                               std::function<Task<>(T, CancellationToken)> handler) const;

    Stream Where(std::function<bool(const T&)> condition) const {
        return Derive<T>([condition = std::move(condition)](const T& value, const Observer<T>& observer) {
            if (condition(value)) observer.next(value);
        });
    }
    template <class Function, class Result = std::invoke_result_t<Function, const T&>>
    Stream<Result> Select(Function function) const {
        return Derive<Result>([function = std::move(function)](const T& value, const Observer<Result>& observer) {
            observer.next(function(value));
        });
    }
    Stream Skip(int32_t count) const {
        return Stream([start = start, count](Observer<T> observer) {
            return start({[next = std::move(observer.next), left = count](const T& value) mutable {
                              if (left > 0) {
                                  --left;
                              } else {
                                  next(value);
                              }
                          },
                          std::move(observer.completed)});
        });
    }
    // Pairs each value with the one before it, and the first with the given value.
    Stream<std::pair<T, T>> Pairwise(T first) const {
        using Pair = std::pair<T, T>;
        return Stream<Pair>([start = start, first = std::move(first)](Observer<Pair> observer) {
            return start({[next = std::move(observer.next), previous = first](const T& value) mutable {
                              Pair pair(std::exchange(previous, value), value);
                              next(pair);
                          },
                          std::move(observer.completed)});
        });
    }
    // A stream of the values of both. It completes when both have.
    Stream Merge(const Stream& other) const {
        return Stream([a = start, b = other.start](Observer<T> observer) {
            auto running = std::make_shared<int>(2);
            auto completed = [running, completed = std::move(observer.completed)] {
                if (--*running == 0 && completed) completed();
            };
            Subscription first = a({observer.next, completed});
            Subscription second = b({observer.next, completed});
            return Subscription([first, second] {
                first.End();
                second.End();
            });
        });
    }

private:
    template <class U>
    friend class Stream;

    template <class Result, class Step>
    Stream<Result> Derive(Step step) const {
        return Stream<Result>([start = start, step = std::move(step)](Observer<Result> observer) {
            auto completed = observer.completed;
            return start({[step, observer = std::move(observer)](const T& value) { step(value, observer); },
                          std::move(completed)});
        });
    }

    Start start;
};

namespace detail {

// The common part of subjects of all types: their listeners, and the calls to them.
class Listeners final : public Object {
public:
    Subscription Add(std::function<void(const void*)> next, std::function<void()> completed);
    void Send(const void* value);
    void Complete();
    void CompleteWith(const CancellationToken& token);
    bool AreAny() const { return !slots.empty(); }

private:
    struct Slot;
    std::vector<Ref<Slot>> slots;
    bool hasCompleted = false;
};

}  // namespace detail

// A stream whose values are sent by code. New subscribers don't get earlier values, and equal values are sent again.
// Copies refer to the same subject.
template <class T = Unit>
class Subject {
public:
    Subject() = default;
    // The subject completes when the token is canceled. Components usually pass their destroy token.
    explicit Subject(const CancellationToken& token) { listeners->CompleteWith(token); }

    void Send(const T& value = T()) const {
        auto keep = listeners;
        keep->Send(&value);
    }
    void Complete() const {
        auto keep = listeners;
        keep->Complete();
    }
    bool HasSubscribers() const { return listeners->AreAny(); }

    // The subject as a stream. It works as long as either of them exists.
    Stream<T> AsStream() const {
        return Stream<T>([listeners = listeners](Observer<T> observer) {
            std::function<void(const void*)> next;
            if (observer.next) {
                next = [next = std::move(observer.next)](const void* value) { next(*static_cast<const T*>(value)); };
            }
            return listeners->Add(std::move(next), std::move(observer.completed));
        });
    }
    operator Stream<T>() const { return AsStream(); }
    template <class... Arguments>
    Subscription Subscribe(Arguments&&... arguments) const {
        return AsStream().Subscribe(std::forward<Arguments>(arguments)...);
    }

private:
    Ref<detail::Listeners> listeners = New<detail::Listeners>();
};

// A value that reports its changes. Subscribers get the present value at once, and then only values that differ.
template <class T>
class Property {
public:
    Property() = default;
    explicit Property(T value) : value(New<Held>(std::move(value))) {}
    Property(T value, const CancellationToken& token) : value(New<Held>(std::move(value))), changes(token) {}

    const T& Value() const { return value->value; }
    void Set(T next) {
        if (value->value == next) return;
        value->value = std::move(next);
        changes.Send(value->value);
    }

    Stream<T> AsStream() const {
        return Stream<T>([value = value, changes = changes.AsStream()](Observer<T> observer) {
            Guarded([&] { observer.next(value->value); });
            return changes.Subscribe(std::move(observer.next), std::move(observer.completed));
        });
    }
    operator Stream<T>() const { return AsStream(); }
    template <class... Arguments>
    Subscription Subscribe(Arguments&&... arguments) const {
        return AsStream().Subscribe(std::forward<Arguments>(arguments)...);
    }

private:
    struct Held final : Object {
        Held() = default;
        explicit Held(T value) : value(std::move(value)) {}
        T value{};
    };
    Ref<Held> value = New<Held>();
    Subject<T> changes;
};

// Uses one subscription to the source for all subscribers, from the first to the last.
template <class T>
Stream<T> Share(Stream<T> source) {
    struct Shared final : Object {
        Subject<T> subject;
        Subscription connection;
        int32_t count = 0;
    };
    auto shared = New<Shared>();
    return Stream<T>([shared, source = std::move(source)](Observer<T> observer) {
        Subscription own = shared->subject.Subscribe(std::move(observer.next), std::move(observer.completed));
        if (shared->count++ == 0) {
            shared->connection = source.Subscribe([subject = shared->subject](const T& value) { subject.Send(value); },
                                                  [subject = shared->subject] { subject.Complete(); });
        }
        return Subscription([shared, own] {
            own.End();
            if (--shared->count == 0) shared->connection.End();
        });
    });
}

namespace detail {

struct TaskHandler final : Object {
    CancellationSource source;
    int32_t waiting = 0;
    Task<> last;
};

Task<> HandleAfter(Task<> previous, std::function<Task<>(CancellationToken)> handle, CancellationToken token);

}  // namespace detail

template <class T>
Subscription Stream<T>::SubscribeTask(const Lifetime& lifetime, WhileRunning whileRunning,
                                      std::function<Task<>(T, CancellationToken)> handler) const {
    if (lifetime.HasEnded()) return {};
    auto running = New<detail::TaskHandler>();
    Subscription values = Subscribe([=](const T& value) {
        if (running->last.IsRunning() && whileRunning == WhileRunning::Drop) return;
        running->last = detail::HandleAfter(
            running->last, [=](CancellationToken token) { return handler(value, std::move(token)); },
            running->source.Token());
    });
    Subscription subscription([=] {
        values.End();
        running->source.Cancel();
    });
    lifetime.Bind(subscription);
    return subscription;
}

}  // namespace platform
