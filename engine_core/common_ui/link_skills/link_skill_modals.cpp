/*
 * Fills the pop-up windows about link skills and runs the steps around them. Each OnPreOpen puts
 * its Arguments() into the linked UI parts and binds the buttons; some of these close the window
 * with a bool, which becomes the result of awaiting Open. The free functions chain windows and
 * network calls. FindUnlockableLinkSkills takes counts before a change, and
 * TellOfUnlockableLinkSkills compares them with the counts after it, so the two have to be called
 * in that order.
 */
#include "engine_core/common_ui/link_skills/link_skill_modals.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/skills/link_skill_news.h"
#include "engine_core/common_data/skills/training_effect.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/combination.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::LinkSkill;
using common_data::UserPlainCharacterData;
using common_data::UserSceneCardData;

COMPONENT(OwnedTrainingLinkSkillDetailModal, panel, titleText, members, steps, unlockButton, closeButton)
COMPONENT(OwnedTrainingLinkSkillListNewlyUnlockedModal, panel, scroll, closeButton)
COMPONENT(UserTrainingLinkSkillListNewlyUnlockableModal, panel, scroll, cancelButton, confirmButton)
COMPONENT(UserTrainingCollectionLinkSkillTotalValueModal, panel, effects, closeButton)
COMPONENT(ActiveBattleCombinationLinkSkillListModal, activeTabText, activeNoticeText, activeLinks, allLinks,
          closeButton)

namespace {

// The player's own card; if he doesn't have it, the card from the game's tables.
template <class TCard>
Ref<TCard> CardOf(int64_t cardMId, const common_data::UserCardDataTable<TCard>& owned) {
    Ref<TCard> own = owned.FindCard(cardMId);
    return own ? own : TCard::CreateUnobtainedData(cardMId);
}

}  // namespace

Task<> OwnedTrainingLinkSkillDetailModal::OnPreOpen() {
    const LinkSkill& skill = Arguments().skill;
    const auto& titles = Texts().ModalTitleAndMessage();
    // The collection title is the fallback for any kind other than Battle and Training.
    titleText->SetText(skill.kind == LinkSkill::Kind::Battle     ? titles.BattleLinkDetails()
                       : skill.kind == LinkSkill::Kind::Training ? titles.LinkSkillCombinationDetail()
                                                                 : titles.LinkSkillCollectionDetail());
    members->SetItemDataList(skill.members);
    steps->SetGroups(StepsToShow(skill));
    // Has to come before FitPanel, which is given the height of the content: that height is only
    // complete once all groups are loaded.
    steps->ForceLoadAll();
    constexpr float Air = 14;
    // The panel is fitted to the content plus the margin, so a content height of 300 is passed on
    // as 314.
    FitPanel(*panel, steps->Viewport().Size().y, steps->content->Size().y + Air);
    // An active unlock button is the only way to the answer true, so a skill for which CanUnlock()
    // is false can only be closed with false.
    unlockButton->Owner().SetActive(skill.CanUnlock());
    OnTap(members, ShowLinkSkillMember);
    OnHold(members, ShowLinkSkillMember);
    // Only reports the player's wish. The window sends no request itself; whoever awaits it has to
    // act on the answer.
    OnTap(unlockButton, [this] { CloseWith(true); });
    OnTap(closeButton, [this] { CloseWith(false); });
    co_return;
}

// A member carries only an id, so each data class is asked whether it can wrap it. An id that
// neither class accepts ends the task without opening a window.
Task<> ShowLinkSkillMember(LinkSkill::Member member, CancellationToken token) {
    if (UserPlainCharacterData::CanWrap(member.mId)) {
        co_await Open<UserPlainCharacterDetailModal>({.pages = CardOf(member.mId, User().PlainCharacterDataTable()),
                                                      .hasLibraryButton = IsInFunctionHub(),
                                                      .hasAptitudeButton = false},
                                                     token);
    } else if (UserSceneCardData::CanWrap(member.mId)) {
        co_await Open<UserSceneCardDetailModal>({.pages = CardOf(member.mId, User().SceneCardDataTable())}, token);
    }
}

Task<> OwnedTrainingLinkSkillListNewlyUnlockedModal::OnPreOpen() {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_LevelUpEffectUI");
    scroll->SetItemDataList(Arguments().skills);
    // The entries are set first, because the panel is fitted to the grid that holds them.
    FitPanel(*panel, *scroll->scrollGrid);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> UserTrainingLinkSkillListNewlyUnlockableModal::OnPreOpen() {
    // Rows show the last step that was opened. Here, that is the one that can be opened, and no label has to tell it.
    List<LinkSkill> skills = Arguments().skills;
    for (LinkSkill& skill : skills) {
        // Finds the next step by its order: with steps 1, 2 and 3 and an openedOrder of 1, it is
        // step 2, and the row then shows step 2. This relies on the steps being sorted by
        // ascending order. If no higher step exists, openedOrder stays as it is.
        const auto* next = skill.steps.Find([&](const auto& step) { return step.order > skill.openedOrder; });
        if (next) skill.openedOrder = next->order;
        skill.lowestMemberLevel = 0;
    }
    scroll->SetItemDataList(skills);
    FitPanel(*panel, *scroll->scrollGrid);
    OnTap(cancelButton, [this] { CloseModal(); });
    OnTap(confirmButton, [this] { CloseWith(true); });
    co_return;
}

Task<> ShowTotalOfCollections(CancellationToken token) {
    // The sums come from the server's reply; nothing is added up here. The reply stays alive in
    // the coroutine while the window is open, so `total` may refer into it.
    auto reply = co_await networking::CombinationGetTrainingBuffAPI::ConnectAsync({}, token);
    const auto& total = reply.statusTrainingBase;
    co_await Open<UserTrainingCollectionLinkSkillTotalValueModal>(
        {common_data::TrainingEffect::DisplayListOf(total.typeList, total.valueList)}, token);
}

Task<> UserTrainingCollectionLinkSkillTotalValueModal::OnPreOpen() {
    effects->SetItemDataList(Arguments().effects);
    // Without effects there is nothing to fit to, and the panel keeps the size it already has.
    if (!Arguments().effects.IsEmpty()) FitPanel(*panel, *effects->scrollGrid);
    OnTap(effects, ShowSkill);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> ActiveBattleCombinationLinkSkillListModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    const List<LinkSkill>& active = Arguments().active;
    activeTabText->SetText(Format(texts.BattleLinkActiveCount(), active.Count()));
    activeNoticeText->SetText(Format(texts.BattleLinkSyncSkillActiveListNotice(), active.Count()));
    activeLinks->SetItemDataList(active);
    // The result of FindAll is used as it is. Entries of `active` aren't taken out, so a skill can
    // stand in both lists.
    allLinks->SetItemDataList(LinkSkill::FindAll(LinkSkill::Kind::Battle));
    // Both lists share this handler. Nothing here reads the bool with which the detail window
    // closes, so no unlocking follows from it.
    auto showDetail = [](const LinkSkill& skill, CancellationToken token) {
        return Open<OwnedTrainingLinkSkillDetailModal>({.skill = skill}, token);
    };
    OnTap(activeLinks, showDetail);
    OnTap(allLinks, showDetail);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> UnlockCollection(int64_t collectionMId, CancellationToken token) {
    // The request has to finish before the window is built, since its rows are read from
    // LinkSkill::FindAll. If the request throws, no window opens. The token is copied here because
    // the next call still needs it, and only that last call may move it.
    co_await networking::CombinationProgressAPI::ConnectAsync({.mCombinationId = collectionMId}, token);
    co_await ShowUnlockedCollections({collectionMId}, std::move(token));
}

Task<> ShowUnlockedCollections(List<int64_t> collectionMIds, CancellationToken token) {
    // Marks the whole Collection kind as seen, not just the given ids.
    common_data::MarkLinkSkillsAsSeen(LinkSkill::Kind::Collection);
    List<LinkSkill> unlocked = LinkSkill::FindAll(LinkSkill::Kind::Collection);
    // Keeps only the skills whose ids were given. The rows follow the order of FindAll, not that
    // of `collectionMIds`, and an id that FindAll doesn't return is left out silently.
    unlocked.RemoveAll([&](const LinkSkill& skill) { return !collectionMIds.Contains(skill.mId); });
    co_await Open<OwnedTrainingLinkSkillListNewlyUnlockedModal>({std::move(unlocked)}, std::move(token));
}

Task<UnlockableLinkSkills> FindUnlockableLinkSkills(CancellationToken token) {
    // While collections are locked, the result is an empty map. TellOfUnlockableLinkSkills then
    // finds no id in it and stays silent.
    if (!User().ContentLockStatusData().IsUnlocked(common_data::LockTargetContentType::LinkSkillCollection))
        co_return {};
    // The list is requested only while the link skill data isn't known yet, so later calls do
    // without a network call.
    if (!User().LinkSkillData().IsKnown()) co_await networking::CombinationGetListOpenedAPI::ConnectAsync({}, token);
    UnlockableLinkSkills unlockable;
    // Collections with a count of 0 get an entry too. Without it, a rise from 0 to 1 would go
    // unnoticed, because ids that aren't in the map are skipped in the comparison.
    for (const LinkSkill& skill : LinkSkill::FindAll(LinkSkill::Kind::Collection))
        unlockable[skill.mId] = skill.UnlockableStepCount();
    co_return unlockable;
}

Task<> TellOfUnlockableLinkSkills(UnlockableLinkSkills before, CancellationToken token) {
    auto skills = List<LinkSkill>::Empty();
    for (const LinkSkill& skill : LinkSkill::FindAll(LinkSkill::Kind::Collection)) {
        auto known = before.find(skill.mId);
        // Only a rise counts: from 1 to 2 the skill is added, from 1 to 1 or from 2 to 1 it isn't.
        // A collection without an earlier count is skipped, as there is nothing to compare it
        // with.
        if (known != before.end() && known->second < skill.UnlockableStepCount()) skills.Add(skill);
    }
    if (skills.IsEmpty()) co_return;
    if (co_await Open<UserTrainingLinkSkillListNewlyUnlockableModal>({skills}, token))
        co_await GoToLinkSkills(LinkSkillHubPageType::LinkSkillTrainingCollection);
}

}  // namespace engine_core::common_ui
