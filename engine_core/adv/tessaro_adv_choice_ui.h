#pragma once

#include "engine_core/common_ui/selectable_list_ui_base.h"

namespace engine_core::adv {

struct TessaroAdvChoice {
    int64_t id = 0;
    std::string text;
};

class TessaroAdvChoiceButton : public common_ui::ScrollItemBase<TessaroAdvChoice> {
public:
    Link<OrnTextUI> messageText;

protected:
    void SetDataProtected(const TessaroAdvChoice& choice, CancellationToken) override {
        messageText->SetText(choice.text);
    }
};

class TessaroAdvChoiceList : public common_ui::SelectableUnPoolListUIBase<TessaroAdvChoiceButton, TessaroAdvChoice> {};

// Asks the player how a story goes on.
class TessaroAdvChoiceUI : public Component, public common_ui::TapTarget {
public:
    Link<TessaroAdvChoiceList> choiceList;

    // The id of the one that he takes.
    Task<int64_t> ChooseAsync(List<TessaroAdvChoice> choices, CancellationToken token);
};

}  // namespace engine_core::adv
