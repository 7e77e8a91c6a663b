#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::pages {

// One of several things from which the player chooses. Its animator has the triggers `Open`, `Focus`, `DeFocus`,
// `RequestAction` and `Disappeared`.
class TrainingChoiceItemUI : public common_ui::CommonButton {
public:
    void Open() { Play("Open"); }
    void SetFocus(bool isFocused) { Play(isFocused ? "Focus" : "DeFocus"); }
    void Take() { Play("RequestAction"); }
    Task<> DisappearAsync(CancellationToken token);

private:
    void Play(NameHash trigger);
};

// A choice from several things. The first touch selects one, and a second touch confirms it.
class TrainingChoiceUI : public Component, public common_ui::TapTarget {
public:
    static constexpr int32_t None = -1;

    List<Link<TrainingChoiceItemUI>> items;

    // Shows this many of the items, from the first one on.
    void Open(int32_t count);
    void Focus(int32_t place);
    int32_t FocusedPlace() const { return focusedPlace; }
    // Chooses this item and hides all others.
    Task<> TakeAsync(int32_t place, CancellationToken token);

    // Sent for each touch. A second touch on the item with the focus chooses it.
    Stream<int32_t> OnTouch() const { return touched.Of(*this); }

protected:
    void OnCreated() override;

private:
    int32_t focusedPlace = None;
    ComponentEvent<int32_t> touched;
};

}  // namespace engine_core::pages
