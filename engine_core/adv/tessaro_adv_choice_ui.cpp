#include "engine_core/adv/tessaro_adv_choice_ui.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvChoiceButton, messageText, votesGauge, votesText)
COMPONENT(TessaroAdvChoiceList)
COMPONENT(TessaroAdvChoiceUI, choiceList, audienceButton, audienceCountText)

void TessaroAdvChoiceButton::SetDataProtected(const TessaroAdvChoice& choice, CancellationToken) {
    messageText->SetText(choice.text);
    votesGauge->Owner().SetActive(choice.votes.HasValue());
    if (!choice.votes) return;
    votesGauge->SetFillAmount(static_cast<float>(*choice.votes) / 100);
    votesText->SetText(Format(Texts().ParamUnitAndFormat().PerFormat(), *choice.votes));
}

Task<int64_t> TessaroAdvChoiceUI::ChooseAsync(List<TessaroAdvChoice> choices, Ref<TessaroAudienceData> audience,
                                              CancellationToken token) {
    struct Closed {
        ~Closed() { object.SetActive(false); }
        SceneObject& object;
    } closed{Owner()};
    Owner().SetActive(true);
    choiceList->SetItemDataList(choices);
    audienceButton->Owner().SetActive(bool(audience));
    if (audience) {
        ShowCount(*audience);
        OnTap(audienceButton, [this, audience](CancellationToken tap) { return AskAudienceAsync(audience, tap); });
    }
    CompletionSource<int64_t> taken;
    OnTap(choiceList, [taken](const TessaroAdvChoice& choice) { taken.SetResult(choice.id); });
    co_return co_await taken.Wait(token);
}

Task<> TessaroAdvChoiceUI::AskAudienceAsync(Ref<TessaroAudienceData> audience, CancellationToken token) {
    if (!audience->isDisplayed) audience->count = co_await audience->ask(token);
    audience->isDisplayed = true;
    ShowCount(*audience);
    List<int32_t> votes = audience->Votes();
    List<TessaroAdvChoice> choices = choiceList->DataList();
    for (TessaroAdvChoice& choice : choices) {
        int32_t place = audience->choices.FindIndex([&](const auto& each) { return each.choiceNo == choice.id; });
        choice.votes = place < 0 ? 0 : votes[place];
    }
    choiceList->SetItemDataList(choices);
}

void TessaroAdvChoiceUI::ShowCount(const TessaroAudienceData& audience) {
    audienceButton->SetInteractable(audience.CanAsk());
    audienceCountText->SetText(
        Format(Texts().Adv().AudienceCount(), audience.maxCount - audience.count, audience.maxCount));
}

}  // namespace engine_core::adv
