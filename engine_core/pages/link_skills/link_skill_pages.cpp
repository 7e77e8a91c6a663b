#include "engine_core/pages/link_skills/link_skill_pages.h"

#include "engine_core/common_data/skills/link_skill_news.h"
#include "engine_core/common_data/skills/training_effect.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/combination.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "framework/api/api_exception.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::LinkSkill;

COMPONENT(LinkSkillHubPageManager)
COMPONENT(LinkSkillHubTopPage, battleCombinationButton, trainingCombinationButton, trainingCollectionButton)
COMPONENT(LinkSkillListPageBase, scroll)
COMPONENT(LinkSkillBattleCombinationPage)
COMPONENT(LinkSkillTrainingCombinationPage)
COMPONENT(LinkSkillTrainingCollectionPage, linkSkillAllUnlockButton, totalValueButton)

namespace {

bool HasNews(LinkSkill::Kind kind) {
    constexpr auto Collections = common_data::LockTargetContentType::LinkSkillCollection;
    return User().ContentLockStatusData().IsUnlocked(Collections) && common_data::HasNewLinkSkills(kind);
}

}  // namespace

NEWS_AT(FunctionHub, BattleLinkSkills) {
    return HasNews(LinkSkill::Kind::Battle);
}
NEWS_AT(FunctionHub, TrainingLinkSkills) {
    return HasNews(LinkSkill::Kind::Training);
}
NEWS_AT(FunctionHub, LinkSkillCollections) {
    return HasNews(LinkSkill::Kind::Collection);
}

Task<PageResult> LinkSkillHubTopPage::OnPreOpen() {
    using enum LinkSkillHubPageType;
    OnTap(battleCombinationButton, [this] { Manager()->OpenPage(LinkSkillBattleCombination); });
    OnTap(trainingCombinationButton, [this] { Manager()->OpenPage(LinkSkillTrainingCombination); });
    OnTap(trainingCollectionButton, [this] { Manager()->OpenPage(LinkSkillTrainingCollection); });
    constexpr auto Collections = common_data::LockTargetContentType::LinkSkillCollection;
    if (User().ContentLockStatusData().IsUnlocked(Collections))
        co_await networking::CombinationGetListOpenedAPI::ConnectAsync({}, RxToken());
    co_return PageResult::Success;
}

Task<PageResult> LinkSkillHubTopPage::OnAfterFadeIn() {
    Detach(OpenLockContentModalAsync(common_data::LockTargetContentType::LinkSkillCollection, RxToken()));
    co_return PageResult::Success;
}

Task<PageResult> LinkSkillListPageBase::OnPreOpen() {
    scroll->SetItemDataList(LinkSkill::FindAll(Kind()));
    OnTap(scroll, [this](const LinkSkill& skill, CancellationToken token) { return ShowDetail(skill, token); });
    common_data::MarkLinkSkillsAsSeen(Kind());
    co_return PageResult::Success;
}

Task<> LinkSkillListPageBase::ShowDetail(LinkSkill skill, CancellationToken token) {
    co_await Open<OwnedTrainingLinkSkillDetailModal>({.skill = skill}, token);
}

Task<PageResult> LinkSkillTrainingCollectionPage::OnPreOpen() {
    co_await networking::CombinationGetListOpenedAPI::ConnectAsync({}, RxToken());
    PageResult result = co_await LinkSkillListPageBase::OnPreOpen();
    OnTap(linkSkillAllUnlockButton, [this](CancellationToken token) { return UnlockAll(token); });
    OnTap(totalValueButton, ShowTotalOfCollections);
    Refresh();
    co_return result;
}

// Shows the collections. Those of which another step can be opened come first.
void LinkSkillTrainingCollectionPage::Refresh() {
    List<LinkSkill> skills = LinkSkill::FindAll(Kind());
    std::ranges::stable_partition(skills, &LinkSkill::CanUnlock);
    linkSkillAllUnlockButton->SetInteractable(skills.Any([](const LinkSkill& skill) { return skill.CanUnlock(); }));
    scroll->UpdateItemDataList(std::move(skills));
}

Task<> LinkSkillTrainingCollectionPage::ShowDetail(LinkSkill skill, CancellationToken token) {
    if (!co_await Open<OwnedTrainingLinkSkillDetailModal>({.skill = skill}, token)) co_return;
    co_await UnlockCollection(skill.mId, token);
    Refresh();
}

Task<> LinkSkillTrainingCollectionPage::UnlockAll(CancellationToken token) {
    auto idsOf = [](const List<LinkSkill>& skills, auto condition) {
        auto ids = List<int64_t>::Empty();
        for (const LinkSkill& skill : skills) {
            if (condition(skill)) ids.Add(skill.mId);
        }
        return ids;
    };
    auto canUnlock = [](const LinkSkill& skill) { return skill.CanUnlock(); };
    auto hasGrown = [](const LinkSkill& skill) {
        return skill.openedOrder < User().LinkSkillData().OpenedOrder(skill.mId);
    };
    const List<LinkSkill> before = LinkSkill::FindAll(Kind());
    try {
        // A request may only open one step of each collection. If it has opened none, another one wouldn't either.
        for (List<LinkSkill> skills = before; skills.Any(canUnlock);) {
            co_await networking::CombinationProgressBulkAPI::ConnectAsync(
                {.mCombinationIdList = idsOf(skills, canUnlock)}, token);
            if (!skills.Any(hasGrown)) break;
            skills = LinkSkill::FindAll(Kind());
        }
    } catch (const APIException&) {
        // The player has been told that it failed. The steps that were opened before stay open.
        if (token.IsCancelled()) throw;
    }
    Refresh();
    List<int64_t> opened = idsOf(before, hasGrown);
    if (!opened.IsEmpty()) co_await ShowUnlockedCollections(opened, token);
}

}  // namespace engine_core::pages
