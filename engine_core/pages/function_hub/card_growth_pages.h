#pragma once

#include "engine_core/common_data/skills/training_powers.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/growth/growth_panel_ui.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/skills/skill_groups.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/utilities/focusable_data_list.h"

namespace engine_core::pages {

// The cards through which the arrows of the page lead.
template <class TCard>
using GrowingCards = utilities::FocusableLoopDataList<Ref<TCard>>;

// Chooses the cards for the page: the candidates in their order, and then the target unless it is among them. Without a
// target they are all of the player's cards. The candidates can contain borrowed cards and the same card twice.
template <class TCard>
GrowingCards<TCard> ChooseGrowingCards(const List<Ref<TCard>>& owned, int64_t targetMId,
                                       const List<int64_t>& candidateMIds) {
    auto candidates = List<Ref<TCard>>::Empty();
    auto add = [&](int64_t mId) {
        const Ref<TCard>* card = owned.Find(&TCard::CharacterMId, mId);
        if (card && !candidates.Contains(*card)) candidates.Add(*card);
        return card ? *card : Ref<TCard>();
    };
    for (int64_t mId : candidateMIds) add(mId);
    Ref<TCard> target = add(targetMId);
    return target ? GrowingCards<TCard>(candidates, target) : GrowingCards<TCard>(owned);
}

// Base of the pages on which a card grows, by levels or by liberation. They show the card's new state before the player
// pays. The manager needs a member `cards`.
template <class TManager, class TCard>
class CardGrowthPageBase : public PageBase<TManager> {
protected:
    // Shows the parts that don't change when the card grows. The token is canceled when another card is shown.
    virtual void ShowCard(CancellationToken token) = 0;
    virtual void ShowLevel() = 0;
    // Shows the state of the card after growing. With `isRunning` the numbers count up.
    virtual void ShowPreview(bool isRunning) = 0;
    virtual common_ui::GrowthWay Liberation() const = 0;
    // Asks the player, and sends the request. Returns the additional rewards, or no value if the card hasn't grown.
    virtual Task<Optional<common_data::ReceivedRewards>> Ask(int64_t afterLevel, CancellationToken token) = 0;
    // The character or card that the effect celebrates.
    virtual common_ui::GrowthEffectUI::News Celebration() const = 0;

    Task<PageResult> OnPreOpen() override {
        flipperUI->SetShowHide(this->Manager()->cards.Count() > 1);
        flipperUI->OnRequestPrevious().Subscribe(this->RxToken(),
                                                 [this](Unit) { ShowOther(this->Manager()->cards.GetPreviousData()); });
        flipperUI->OnRequestNext().Subscribe(this->RxToken(),
                                             [this](Unit) { ShowOther(this->Manager()->cards.GetNextData()); });
        this->OnTap(growthPanel->levelUpButton, [this](CancellationToken token) { return Grow(std::move(token)); });
        if (this->TransitionType() == PageTransitionType::OpenPage) levelUpTab->SetIsOnSilently(true);
        ShowFocused();
        this->OnTabs({levelUpTab, liberationTab}, [this](int32_t) { ShowGrowth(true); });
        growthPanel->AfterLevel().Subscribe(this->RxToken(), [this](int64_t) { ShowGrown(true); });
        co_return PageResult::Success;
    }

    bool IsLiberating() const { return liberationTab->IsOn(); }
    // The card's details. When the player uses their arrows, this page also changes to the other card.
    common_ui::DetailPages<TCard> Pages() {
        const auto& cards = this->Manager()->cards;
        return {card, List<Ref<TCard>>(cards.begin(), cards.end()),
                [page = Link<CardGrowthPageBase>(this)](const Ref<TCard>& shown) {
                    if (page) page->ShowOther(shown);
                }};
    }

    Ref<TCard> card;

    Link<common_ui::FlipperUI> flipperUI;
    Link<common_ui::CommonToggle> levelUpTab;
    Link<common_ui::CommonToggle> liberationTab;
    Link<SceneObject> levelUpBadge;
    Link<SceneObject> liberationBadge;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<common_ui::SkillGroupScroll> powers;
    Link<common_ui::GrowthPanelUI> growthPanel;
    Link<common_ui::GrowthEffectUI> levelUpEffect;

private:
    // Shows another card at its present level.
    void ShowOther(const Ref<TCard>& other) {
        this->Manager()->cards.FocusData(other);
        levelUpTab->SetIsOnSilently(true);
        ShowFocused();
    }

    void ShowFocused() {
        card = this->Manager()->cards.FocusedData();
        CancellationToken token = watch.Renew(this->RxToken());
        ShowCard(token);
        ShowGrowth(false);
        // The server's reply changes the levels of the same object.
        for (const auto* level : {&card->CurrentLevel(), &card->CurrentLiberationLevel()}) {
            level->AsStream().Skip(1).Subscribe(token, [this](int64_t) { ShowGrowth(true); });
        }
    }

    void ShowGrowth(bool isRunning) {
        ShowLevel();
        levelUpBadge->SetActive(card->CanNextLevelUp());
        liberationBadge->SetActive(card->CanNextLiberationLevelUp());
        growthPanel->SetWay(IsLiberating() ? Liberation() : common_ui::GrowthWay::ByLevel(card));
        ShowGrown(isRunning);
    }

    void ShowGrown(bool isRunning) {
        ShowPowers(List<common_data::SkillData>::Empty(), isRunning);
        ShowPreview(isRunning);
    }

    // Shows the new skills. The locks of new practice cards spring open.
    void ShowPowers(const List<common_data::SkillData>& newPowers, bool staysInPlace) {
        using Kind = common_data::SkillData::Kind;
        int64_t now = card->CurrentLevel().Value();
        bool rises = !IsLiberating() && !growthPanel->levelSelectUI->IsMaxLevel();
        auto groups =
            common_data::TrainingPowersOf(card->CharacterMId(), now, rises ? growthPanel->AfterLevel().Value() : now);
        for (common_data::SkillGroup& group : groups) {
            for (common_data::SkillData& power : group.skills) {
                power.isOpening = power.kind == Kind::ExerciseCard && newPowers.Any([&](const auto& each) {
                    return each.kind == power.kind && each.iconId == power.iconId && each.name == power.name;
                });
            }
        }
        powers->SetGroups(groups, staysInPlace);
    }

    Task<> Grow(CancellationToken token) {
        const auto& texts = Texts().ModalTitleAndMessage();
        common_ui::GrowthEffectUI::News news = Celebration();
        news.title = IsLiberating() ? texts.AbilityLiberationLevelUp() : texts.EnhancementLevelUp();
        news.beforeLevel = (IsLiberating() ? card->CurrentLiberationLevel() : card->CurrentLevel()).Value();
        news.afterLevel = growthPanel->AfterLevel().Value();
        if (!IsLiberating())
            news.newPowers = common_data::NewTrainingPowers(card->CharacterMId(), news.beforeLevel, news.afterLevel);
        common_ui::UnlockableLinkSkills unlockable = co_await common_ui::FindUnlockableLinkSkills(token);
        Optional<common_data::ReceivedRewards> received = co_await Ask(news.afterLevel, token);
        if (!received) co_return;
        co_await levelUpEffect->PlayAsync(news, token);
        if (!news.newPowers.IsEmpty()) ShowPowers(news.newPowers, true);
        co_await common_ui::ShowReceived(*received, token);
        co_await common_ui::TellOfUnlockableLinkSkills(unlockable, token);
    }

    RenewableSource watch;
};

}  // namespace engine_core::pages
