#pragma once

#include "platform/objects/component.h"
#include "platform/streams/stream.h"

namespace platform {

// An event of a component as a stream. It is only created for the first subscriber, because most buttons in a long list
// never get one. It completes when the component is destroyed.
template <class T = Unit>
class ComponentEvent {
public:
    Stream<T> Of(const Component& component) const {
        if (!subject) subject.emplace(component.DestroyToken());
        return *subject;
    }
    // A stream that begins with the present value for each subscriber. `read` is only called while the component
    // exists.
    template <class Owner, class Read>
    Stream<T> WithCurrent(const Owner& component, Read read) const {
        return Stream<T>([link = Link<const Owner>(&component), changes = Of(component), read](Observer<T> observer) {
            if (link.get()) observer.next(read(*link.get()));
            return changes.Subscribe(std::move(observer.next), std::move(observer.completed));
        });
    }
    void Send(const T& value = T()) const {
        if (subject) subject->Send(value);
    }

private:
    mutable std::optional<Subject<T>> subject;
};

}  // namespace platform
