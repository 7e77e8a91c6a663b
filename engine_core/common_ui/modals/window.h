#pragma once

#include "engine_core/common_ui/modals/modal_type.h"
#include "framework/core/boxed.h"
#include "framework/ui/modal_window.h"

// A line beside the arguments of a window allows everybody to open it without including its class:
//
//     struct TrophyModalArgs {
//         int64_t trophyId = 0;
//     };
//     WINDOW(Trophy, TrophyModalArgs, bool)          the class TrophyModal, which answers with a bool
//
//     bool isPolished = co_await Open<TrophyModal>({.trophyId = 3}, token);
//
// The answer can be left out, and so can the arguments of a window that has neither: WINDOW(Trophy).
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
    Urgent,  // above everything else, without waiting for windows that are just opening
};

struct WindowPlace {
    WindowStack stack = WindowStack::Normal;
    ModalOptions options = ModalOptions::None;
    // Opens the window with the layout of another type. Some classes are used for several types.
    Optional<ModalType> type = {};
    // Whether the window also closes when the caller is canceled. Use it for a window without an answer that only makes
    // sense on the caller's page.
    bool closesWithCaller = false;
};

Task<Ref<ModalWindow>> OpenWindow(ModalType type, Ref<Object> arguments, WindowPlace place);

namespace detail {

// Waits until the window has closed, and returns its answer. If the caller is canceled, a window with an answer closes,
// and any other window stays open.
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

// Opens a window, waits until it has closed, and returns its answer. If it closes without one, the answer is the
// default value. If the token is canceled, a window with an answer closes, because nobody waits for it any more. Any
// other window stays open until the player closes it or the scene changes.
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

// Does the same as `Open` in two steps, for callers that have to do something as soon as the window is open.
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
