#include "platform/tasks/completion_source.h"

namespace platform::detail {

void Completion::Awaiter::await_suspend(std::coroutine_handle<> continuation) {
    this->continuation = continuation;
    previous = completion.last;
    (completion.last ? completion.last->next : completion.first) = this;
    completion.last = this;
    waiting = true;
    LinkTo(token);
}

void Completion::Awaiter::Leave() {
    if (!waiting) return;
    waiting = false;
    (previous ? previous->next : completion.first) = next;
    (next ? next->previous : completion.last) = previous;
}

void Completion::Awaiter::OnCancelled() {
    Leave();
    cancelled = true;
    continuation.resume();
}

bool Completion::Finish(std::exception_ptr with) {
    if (done) return false;
    Ref<Completion> keep(this);
    done = true;
    failure = std::move(with);
    while (first) {
        Awaiter& awaiter = *first;
        awaiter.Leave();
        awaiter.Unlink();
        awaiter.continuation.resume();
    }
    return true;
}

}  // namespace platform::detail
