#pragma once

#include "engine_core/adv/tessaro_audience_choice_data.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "platform/objects/shown_while_held.h"
#include "platform/ui/image.h"

namespace engine_core::adv {

struct TessaroAdvChoice {
    int64_t id = 0;
    std::string text;
    // The share of the fans' votes in percent. No value before they have been asked.
    Optional<int32_t> votes = {};
};

class TessaroAdvChoiceButton : public common_ui::ScrollItemBase<TessaroAdvChoice> {
public:
    Link<OrnTextUI> messageText;
    Link<Image> votesGauge;
    Link<OrnTextUI> votesText;

protected:
    void SetDataProtected(const TessaroAdvChoice& choice, CancellationToken) override;
};

class TessaroAdvChoiceList : public common_ui::SelectableUnPoolListUIBase<TessaroAdvChoiceButton, TessaroAdvChoice> {};

// Asks the player how a story goes on. In a training the fans can tell what they would do.
class TessaroAdvChoiceUI : public Component, public common_ui::TapTarget {
public:
    Link<TessaroAdvChoiceList> choiceList;
    Link<common_ui::CommonButton> audienceButton;
    Link<OrnTextUI> audienceCountText;

    // Waits for the player's choice, and returns its id. Without an audience the button for asking the fans is hidden.
    // With `isInstant` the choices appear at once.
    Task<int64_t> ChooseAsync(List<TessaroAdvChoice> choices, Ref<TessaroAudienceData> audience, bool isInstant,
                              CancellationToken token);

private:
    // Highlights the choice that the player has made.
    Task<> LightUpAsync(int64_t choiceId, CancellationToken token);
    Task<> AskAudienceAsync(Ref<TessaroAudienceData> audience, CancellationToken token);
    void ShowCount(const TessaroAudienceData& audience);

    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::adv
