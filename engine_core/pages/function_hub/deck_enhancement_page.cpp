#include "engine_core/pages/function_hub/deck_enhancement_page.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/deck_enhancement.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/player.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::DeckEnhancement;

COMPONENT(DeckEnhancementPage, levelText, totalTab, levelTab, placeFilter, effects, growthPanel, levelUpEffect, gains)

namespace {

Task<> Buy(int64_t afterLevel, CancellationToken token) {
    co_await networking::PlayerEnhanceAPI::ConnectAsync(
        {.mPlayerEnhanceId = DeckEnhancement().PlayerEnhanceMId(), .level = afterLevel}, std::move(token));
}

GrowthWay Way(const DeckEnhancement& enhancement) {
    return {.action = Texts().Button().Enhance(),
            .range = {enhancement.CurrentLevel(), enhancement.MaxLevel(), enhancement.AffordableLevel()},
            .pricesOf = [enhancement](int64_t level) { return GrowthPrice::ListOf(enhancement.PriceOf(level)); }};
}

}  // namespace

NEWS_AT(FunctionHub, DeckEnhancement) {
    constexpr auto Content = common_data::LockTargetContentType::DeckEnhancement;
    return User().ContentLockStatusData().IsUnlocked(Content) && common_data::DeckEnhancement().CanLevelUp();
}

Task<PageResult> DeckEnhancementPage::OnPreOpen() {
    List<std::string> places = {Texts().CommonNoun().DeckEnhanceFilterAll()};
    places.AddRange(DeckEnhancement().Places());
    placeFilter->SetOptions(places);
    if (TransitionType() == PageTransitionType::OpenPage) placeFilter->SetValueSilently(0);
    OnChange(placeFilter, [this](int32_t) { ShowEffects(); });
    OnPay(
        growthPanel->levelUpButton, [this] { return DeckEnhancement().PriceOf(growthPanel->AfterLevel().Value()); },
        [this](CancellationToken token) { return Enhance(std::move(token)); });
    ShowLevel();
    constexpr int32_t Total = 0, AsHeLeft = -1;
    OnTabs(
        {totalTab, levelTab}, [this](int32_t) { ShowEffects(); },
        TransitionType() == PageTransitionType::OpenPage ? Total : AsHeLeft);
    growthPanel->AfterLevel().Subscribe(RxToken(), [this](int64_t) { ShowEffects(true); });
    co_return PageResult::Success;
}

Task<PageResult> DeckEnhancementPage::OnAfterFadeIn() {
    Detach(OpenLockContentModalAsync(common_data::LockTargetContentType::DeckEnhancement, RxToken()));
    co_return PageResult::Success;
}

void DeckEnhancementPage::ShowLevel() {
    DeckEnhancement enhancement;
    levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(enhancement.CurrentLevel()));
    growthPanel->SetWay(Way(enhancement));
}

void DeckEnhancementPage::ShowEffects(bool staysInPlace) {
    DeckEnhancement enhancement;
    int64_t level = std::min(growthPanel->AfterLevel().Value(), enhancement.MaxLevel());
    placeFilter->Owner().SetActive(!levelTab->IsOn());
    if (levelTab->IsOn()) return effects->SetGroups(enhancement.EffectsOfLevelsUpTo(level), staysInPlace);
    int32_t place = placeFilter->Value();
    effects->SetGroups(enhancement.EffectsAt(level, place > 0 ? placeFilter->Options()[place] : std::string()),
                       staysInPlace);
}

Task<> DeckEnhancementPage::Enhance(CancellationToken token) {
    auto characters = User().PlainCharacterDataTable().DataList();
    GrowthEffectUI::News news = {
        .characterImageId = characters.IsEmpty() ? ImageId{} : characters[0]->CharacterData()->ImageId(),
        .title = Texts().MainPageHeader().DeckEnhanceSlot(),
        .name = Texts().CommonMessage().DeckEnahanceLevelUpEffectMessage(),
        .beforeLevel = DeckEnhancement().CurrentLevel(),
        .afterLevel = growthPanel->AfterLevel().Value()};
    List<common_data::SkillGroup> gained = DeckEnhancement().EffectsOfLevelsUpTo(news.afterLevel);
    co_await Buy(news.afterLevel, token);
    ShowLevel();
    ShowEffects();
    gains->SetGroups(gained);
    co_await levelUpEffect->PlayAsync(news, token);
}

}  // namespace engine_core::pages
