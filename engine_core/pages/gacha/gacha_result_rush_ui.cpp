#include "engine_core/pages/gacha/gacha_result_rush_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/records/gacha/gacha.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using web_assets::WebAssetUrlGetter;

COMPONENT(GachaResultRushUI, overlayButton, flame, logo, titleText, description, descriptionText)

void GachaResultRushUI::OnCreated() {
    OnTap(overlayButton, [this] {
        if (IsWaiting()) Get<Animator>()->SetTrigger("ProceedRequested");
    });
}

bool GachaResultRushUI::IsWaiting() const {
    AnimatorStateInfo state = Get<Animator>()->CurrentState();
    for (const char* name : {"ActivateRedrawAwait", "ActivateRushAwait1", "ActivateRushAwait2", "ActivateRushAwait3"}) {
        if (state.IsName(name)) return true;
    }
    return false;
}

// Touches count only after half a second, so that the player doesn't close the words before he could read them.
void GachaResultRushUI::OnUpdate() {
    constexpr double Seconds = 0.5;
    AnimatorStateInfo state = Get<Animator>()->CurrentState();
    Get<Animator>()->SetBool("CanProceed", IsWaiting() && state.normalizedTime * state.length >= Seconds);
}

void GachaResultRushUI::SetTexts(std::string title, std::string words) {
    titleText->SetText(std::move(title));
    descriptionText->SetText(std::move(words));
}

Task<> GachaResultRushUI::PlayAsync(std::string trigger, CancellationToken token) {
    ScopedHold shown = showings.Take();
    Ref<Animator> animator = Get<Animator>();
    animator->ResetAllTriggers();
    animator->Play("AnimationEnd");
    animator->SetTrigger(trigger);
    co_await NextFrame(token);
    co_await WaitUntil([=] { return !animator || animator->CurrentState().IsName("AnimationEnd"); }, token);
}

Task<> GachaResultRushUI::BeginRushAsync(networking::RushRushCategoryInfo rush, CancellationToken token) {
    // Levels that this version of the game doesn't know look like the strongest one.
    int64_t strength = std::clamp<int64_t>(rush.effectNumber, 1, 3);
    SetTexts("", common_data::ServerText(rush.description));
    Detach(flame->ShowAsync(addressables::AddressableAddressGetter::GetGachaRushFlameEffectPrefabAddress(strength),
                            DestroyToken()));
    Detach(logo->SetImageUrlAsync(WebAssetUrlGetter::GetGachaRushEffectLogoTextureUrl(rush.imageNumber), token));
    Detach(
        description->SetImageUrlAsync(WebAssetUrlGetter::GetGachaRushDescriptionTextureUrl(rush.imageNumber), token));
    return PlayAsync("ActivateRush" + std::to_string(strength), std::move(token));
}

Task<> GachaResultRushUI::EndRushAsync(CancellationToken token) {
    SetTexts(Texts().ModalTitleAndMessage().GachaOrgeChanceEnd(), "");
    Detach(flame->ShowAsync("", DestroyToken()));
    Detach(logo->SetImageUrlAsync("", token));
    Detach(description->SetImageUrlAsync("", token));
    return PlayAsync("FinishRush", std::move(token));
}

Task<> GachaResultRushUI::OfferRedrawAsync(CancellationToken token) {
    SetTexts(Texts().ModalTitleAndMessage().GachaOgreRedrawChance(), "");
    Detach(flame->ShowAsync("", DestroyToken()));
    Detach(logo->SetImageUrlAsync("", token));
    Detach(description->SetImageUrlAsync("", token));
    return PlayAsync("ActivateRedraw", std::move(token));
}

}  // namespace engine_core::pages
