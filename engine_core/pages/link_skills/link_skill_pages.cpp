#include "engine_core/pages/link_skills/link_skill_pages.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/combination.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableAddressGetter;
using common_data::LinkSkill;
using common_data::SkillData;
using localizations::LocalizationManager;

COMPONENT(LinkSkillHubPageManager)
COMPONENT(LinkSkillHubTopPage, battleCombinationButton, trainingCombinationButton, trainingCollectionButton)
COMPONENT(LinkSkillScrollItem, members, effectText, stepText, unlockableBadge)
COMPONENT(LinkSkillScroll)
COMPONENT(LinkSkillListPageBase, scroll)
COMPONENT(LinkSkillBattleCombinationPage)
COMPONENT(LinkSkillTrainingCombinationPage)
COMPONENT(LinkSkillTrainingCollectionPage, linkSkillAllUnlockButton)
COMPONENT(OwnedTrainingLinkSkillDetailModal, skills, unlockButton, closeButton)

namespace {

std::string PictureOf(int64_t cardMId) {
    auto card = master_data::MasterManager::Instance().CharaMaster().FindData(cardMId);
    if (!card) return "";
    int64_t image = common_data::CardImageId(*card);
    return card->IsPlainCharacter() ? AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(image)
                                    : AddressableAddressGetter::GetSceneCardMainSpriteAddress(image);
}

}  // namespace

Task<PageResult> LinkSkillHubTopPage::OnPreOpen() {
    using enum LinkSkillHubPageType;
    OnTap(battleCombinationButton, [this] { Manager()->OpenPage(LinkSkillBattleCombination); });
    OnTap(trainingCombinationButton, [this] { Manager()->OpenPage(LinkSkillTrainingCombination); });
    OnTap(trainingCollectionButton, [this] { Manager()->OpenPage(LinkSkillTrainingCollection); });
    co_return PageResult::Success;
}

void LinkSkillScrollItem::SetDataProtected(const LinkSkill& skill, CancellationToken rxToken) {
    for (int32_t i = 0; i < members.Count(); ++i) {
        bool isShown = i < skill.memberMIds.Count();
        members[i]->Owner().Parent()->SetActive(isShown);
        if (isShown) Detach(members[i]->SetAddressAsync(PictureOf(skill.memberMIds[i]), rxToken));
    }
    // What works, or what comes first.
    int32_t active = skill.ActiveStepCount();
    std::string effects;
    for (const SkillData& each : skill.steps[std::max(active - 1, 0)].skills) {
        effects += (effects.empty() ? "" : "\n") + each.name + "  " + each.value;
    }
    effectText->SetText(effects);
    stepText->SetText(LocalizationManager::Instance().ParamUnitAndFormat().FormatFraction(active, skill.steps.Count()));
    stepText->Owner().Parent()->SetActive(skill.steps.Count() > 1);
    unlockableBadge->SetActive(skill.CanUnlock());
}

Task<PageResult> LinkSkillListPageBase::OnPreOpen() {
    scroll->SetItemDataList(LinkSkill::FindAll(Kind()));
    OnTap(scroll, [this](const LinkSkill& skill, CancellationToken token) { return ShowDetail(skill, token); });
    co_return PageResult::Success;
}

Task<> LinkSkillListPageBase::ShowDetail(LinkSkill skill, CancellationToken token) {
    co_await Open<OwnedTrainingLinkSkillDetailModal>({.skill = skill}, token);
}

Task<PageResult> LinkSkillTrainingCollectionPage::OnPreOpen() {
    co_await networking::CombinationGetListOpenedAPI::ConnectAsync({}, RxToken());
    PageResult result = co_await LinkSkillListPageBase::OnPreOpen();
    OnTap(linkSkillAllUnlockButton, [this](CancellationToken token) {
        auto ids = List<int64_t>::Empty();
        for (const LinkSkill& skill : LinkSkill::FindAll(Kind())) {
            if (skill.CanUnlock()) ids.Add(skill.mId);
        }
        return Unlock(ids, token);
    });
    Refresh();
    co_return result;
}

// Those that can be opened come first.
void LinkSkillTrainingCollectionPage::Refresh() {
    List<LinkSkill> skills = LinkSkill::FindAll(Kind());
    std::ranges::stable_partition(skills, &LinkSkill::CanUnlock);
    linkSkillAllUnlockButton->SetInteractable(skills.Any([](const LinkSkill& skill) { return skill.CanUnlock(); }));
    scroll->SetItemDataList(std::move(skills));
}

Task<> LinkSkillTrainingCollectionPage::ShowDetail(LinkSkill skill, CancellationToken token) {
    if (co_await Open<OwnedTrainingLinkSkillDetailModal>({.skill = skill}, token)) co_await Unlock({skill.mId}, token);
}

Task<> LinkSkillTrainingCollectionPage::Unlock(List<int64_t> collectionMIds, CancellationToken token) {
    co_await networking::CombinationProgressBulkAPI::ConnectAsync({.mCombinationIdList = collectionMIds}, token);
    Refresh();
    co_await Tell({.content = LocalizationManager::Instance().ModalTitleAndMessage().TrainingLinkSkillUnlockMessage()},
                  token);
}

Task<> OwnedTrainingLinkSkillDetailModal::OnPreOpen() {
    skills->SetItemDataList(Arguments().skill.Display());
    unlockButton->Owner().SetActive(Arguments().skill.CanUnlock());
    OnTap(skills, ShowSkill);
    OnTap(unlockButton, [this] { CloseWith(true); });
    OnTap(closeButton, [this] { CloseWith(false); });
    co_return;
}

}  // namespace engine_core::pages
