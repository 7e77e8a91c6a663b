#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/streams/stream.h"

namespace engine_core::common_ui {

// How pages, windows and rows say what a touch does. It is a base of all of them:
//
//     OnTap(closeButton, [this] { CloseModal(); });
//     OnTap(payButton, [this](CancellationToken token) { return Pay(token); });
//     OnTap(players, [this](Ref<Player> player, CancellationToken token) { return Show(player, token); });
//     OnHold(deleteButton, [this](CancellationToken token) { return Delete(token); });
//     OnChange(soundToggle, [this](bool isOn) { ... });
//
// While the work of a tap runs, further ones on the same control are dropped. It runs on when the screen closes, and is
// cancelled when the screen is destroyed. Binding a control again replaces what it did; a control that the layout
// leaves out is never touched.
class TapTarget {
protected:
    TapTarget() = default;
    virtual ~TapTarget() { ForgetTaps(); }

    // A button, or a list whose entries can be touched.
    template <class TControl, class TAction>
    void OnTap(const TControl& control, TAction action) {
        if (!control) return;
        if constexpr (requires { control->OnClickItem(); }) {
            Bind({*control, Touch::Tap}, control->OnClickItem(), std::move(action));
        } else {
            Bind({*control, Touch::Tap}, control->OnClickAsObservable(), std::move(action));
        }
    }
    // The same for a touch that stays.
    template <class TControl, class TAction>
    void OnHold(const TControl& control, TAction action) {
        if (!control) return;
        if constexpr (requires { control->OnLongTapItem(); }) {
            Bind({*control, Touch::Hold}, control->OnLongTapItem(), std::move(action));
        } else {
            Bind({*control, Touch::Hold}, control->OnLongTapAsObservable(), std::move(action));
        }
    }
    // For draws and purchases: only one such work runs in the whole game.
    template <class TButton, class TAction>
    void OnTapAlone(const TButton& button, TAction action) {
        if (!button) return;
        Bind({*button, Touch::Tap}, button->OnClickAsObservable(),
             [action = std::move(action)](CancellationToken token) { return RunAlone(action, std::move(token)); });
    }
    // A toggle, a slider, a text field: whatever tells its changes.
    template <class TControl, class TAction>
    void OnChange(const TControl& control, TAction action) {
        if (control) Bind({*control, Touch::Change}, control->OnValueChanged(), std::move(action));
    }

    // How long touches count.
    virtual CancellationToken TouchPeriod() const;
    void ForgetTaps();

private:
    using Work = std::function<Task<>(CancellationToken)>;
    enum class Touch { Tap, Hold, Change };
    struct Source {
        const Component& control;
        Touch touch;
    };
    struct Binding {
        Link<const Component> control;
        Touch touch;
        Subscription subscription;
        Task<> work;
    };

    template <class T, class TAction>
    void Bind(Source source, const Stream<T>& touches, TAction action) {
        constexpr bool startsWork = std::is_invocable_v<const TAction&, T, CancellationToken> ||
                                    std::is_invocable_v<const TAction&, CancellationToken>;
        if constexpr (startsWork) {
            auto start = [this, source, action = std::move(action)](const T& value) {
                Start(source, [&](CancellationToken token) {
                    if constexpr (std::is_invocable_v<const TAction&, CancellationToken>) {
                        return Plain(action(std::move(token)));
                    } else {
                        return Plain(action(value, std::move(token)));
                    }
                });
            };
            Keep(source, touches.Subscribe(TouchPeriod(), std::move(start)));
        } else if constexpr (std::is_invocable_v<const TAction&>) {
            Keep(source, touches.Subscribe(TouchPeriod(), [action = std::move(action)](const T&) { action(); }));
        } else {
            Keep(source, touches.Subscribe(TouchPeriod(), std::move(action)));
        }
    }
    void Keep(Source source, Subscription subscription);
    Binding* Find(Source source);
    void Start(Source source, const Work& work);
    static Task<> RunAlone(Work work, CancellationToken token);

    // What a window that was opened answers is nobody's concern here.
    static Task<> Plain(Task<> task) { return task; }
    template <class T>
    static Task<> Plain(Task<T> task) {
        co_await std::move(task);
    }

    std::vector<Binding> bindings;
};

}  // namespace engine_core::common_ui
