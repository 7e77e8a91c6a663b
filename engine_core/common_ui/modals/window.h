#pragma once

#include "engine_core/common_ui/modals/modal_type.h"
#include "framework/core/boxed.h"
#include "framework/ui/modal_window.h"

// One line beside a window's arguments lets everybody open it without its class:
//
//     struct TrophyModalArgs {
//         int64_t trophyId = 0;
//     };
//     WINDOW(Trophy, TrophyModalArgs, bool)          the class TrophyModal, which answers with a bool
//
//     bool isPolished = co_await Open<TrophyModal>({.trophyId = 3}, token);
//
// The line is shorter for a window without an answer, and for one that takes no arguments either: WINDOW(Trophy).
#define WINDOW(Name, ...)                                                                                      \
    class Name##Modal;                                                                                         \
    ::engine_core::common_ui::WindowType<Name##Modal,                                                          \
                                         ::engine_core::common_ui::ModalType::Name __VA_OPT__(, ) __VA_ARGS__> \
    TypeOfWindow(const Name##Modal*);

namespace engine_core::common_ui {

struct NoArguments {};

template <class TWindow, ModalType modalType, class TArgs = NoArguments, class TAnswer = void>
struct WindowType {
    using Window = TWindow;
    using Args = TArgs;
    using Answer = TAnswer;
    static constexpr ModalType type = modalType;
};

// The types in the WINDOW line of a class. A class that is derived from a window needs a line of its own.
template <class TWindow>
using WindowTypeOf = decltype(TypeOfWindow(static_cast<const TWindow*>(nullptr)));
template <class TWindow>
using ArgumentsOf = typename WindowTypeOf<TWindow>::Args;
template <class TWindow>
using AnswerOf = typename WindowTypeOf<TWindow>::Answer;
template <class TWindow>
constexpr bool Answers = !std::is_void_v<AnswerOf<TWindow>>;

enum class WindowStack {
    Normal,
    Front,  // above the normal one
    Urgent,  // in front and at once, above whatever is open or opening
};

struct WindowPlace {
    WindowStack stack = WindowStack::Normal;
    ModalOptions options = ModalOptions::None;
    // Opens the class as another type than that in its line. Some classes serve several types.
    Optional<ModalType> type = {};
    // Closes a window that only shows something, too, as soon as the caller is canceled: it speaks of the caller's
    // page.
    bool closesWithCaller = false;
};

Task<Ref<ModalWindow>> OpenWindow(ModalType type, Ref<Object> arguments, WindowPlace place);

namespace detail {

// Returns the window's answer when it has closed. If the caller is canceled, a window that asks something closes. One
// that only shows something stays open.
Task<Ref<Object>> WaitForAnswer(Ref<ModalWindow> window, bool answers, EvenIfCancelled token);
template <class TWindow>
constexpr ModalType TypeFor(const WindowPlace& place) {
    static_assert(std::is_same_v<typename WindowTypeOf<TWindow>::Window, TWindow>, "This window needs a WINDOW line");
    return place.type.ValueOr(WindowTypeOf<TWindow>::type);
}

Task<Ref<Object>> OpenAndWait(ModalType type, Ref<Object> arguments, WindowPlace place, bool answers,
                              CancellationToken token);

template <class TAnswer>
Task<TAnswer> TakeAnswer(Task<Ref<Object>> closed) {
    Ref<Object> answer = co_await std::move(closed);
    if constexpr (!std::is_void_v<TAnswer>) co_return UnboxOrDefault<TAnswer>(answer);
}

}  // namespace detail

// Opens a window and waits until it has closed. A window that goes without an answer gives the default one. Canceling
// ends the wait. It also closes a window with an answer, which nobody waits for any more; one that only shows something
// stays until the player closes it, or the scene changes.
template <class TWindow>
Task<AnswerOf<TWindow>> Open(ArgumentsOf<TWindow> arguments, WindowPlace place, CancellationToken token) {
    ModalType type = detail::TypeFor<TWindow>(place);
    return detail::TakeAnswer<AnswerOf<TWindow>>(detail::OpenAndWait(
        type, Box(std::move(arguments)), place, Answers<TWindow> || place.closesWithCaller, std::move(token)));
}
template <class TWindow>
Task<AnswerOf<TWindow>> Open(ArgumentsOf<TWindow> arguments, CancellationToken token) {
    return Open<TWindow>(std::move(arguments), {}, std::move(token));
}

// `Open` in two steps, for callers that have something to do as soon as the window is open.
template <class TWindow>
Task<Ref<ModalWindow>> OpenWindow(ArgumentsOf<TWindow> arguments, WindowPlace place = {}) {
    return OpenWindow(detail::TypeFor<TWindow>(place), Box(std::move(arguments)), place);
}
template <class TWindow>
Task<AnswerOf<TWindow>> WaitForAnswer(Ref<ModalWindow> window, CancellationToken token) {
    return detail::TakeAnswer<AnswerOf<TWindow>>(
        detail::WaitForAnswer(std::move(window), Answers<TWindow>, std::move(token)));
}

}  // namespace engine_core::common_ui
