#include "engine_core/pages/characters/character_library_reward_list_modal.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::RewardData;

COMPONENT(CharacterLibraryRewardScrollItem, rewardIcon, nameText, levelText, receivedObject)
COMPONENT(CharacterLibraryRewardScroll)
COMPONENT(CharacterLikeabilityScrollItem, iconUI, nameText, levelText, gauge)
COMPONENT(CharacterLikeabilityScroll)
COMPONENT(CharacterLibraryRewardListModal, titleText, tabs, trustTab, bondsTab, nameUI, rewards, bonds, closeButton)

namespace {

// Loads the bonds with all characters of the player who accept presents.
Task<List<CharacterBond>> LoadBonds(CancellationToken token) {
    std::map<int64_t, int64_t> points = co_await common_data::LoadLikeability(std::move(token));
    auto bonds = List<CharacterBond>::Empty();
    for (const auto& own : User().PlainCharacterDataTable().DataList()) {
        int64_t id = own->CharacterMId();
        if (auto likeability = common_data::CharacterLikeabilityMasterWrapData::OfCharacter(id))
            bonds.Add({own->CharacterData(), likeability, likeability->ProgressAt(points[id]).level});
    }
    std::ranges::sort(bonds, {}, [](const CharacterBond& bond) { return bond.character->MId(); });
    co_return bonds;
}

}  // namespace

void CharacterLibraryRewardScrollItem::SetDataProtected(const LevelReward& reward, CancellationToken rxToken) {
    const auto& texts = Texts().ParamUnitAndFormat();
    nameText->SetPlainText(reward.reward.name);
    levelText->SetPlainText(Format(
        reward.isOfLikeability ? texts.LikeabilityRewardLevelFormat() : texts.TrustRewardLevelFormat(), reward.level));
    receivedObject->SetActive(reward.hasReceived);
    Detach(rewardIcon->LoadAndSettingViewAsync(reward.reward, rxToken));
}

void CharacterLikeabilityScrollItem::SetDataProtected(const CharacterBond& bond, CancellationToken rxToken) {
    int64_t first = bond.likeability->ProgressAt(0).level, last = bond.likeability->MaxLevel();
    nameText->SetText(bond.character->Name());
    levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatGrowthLevel(bond.level, last));
    gauge->SetFillAmount(last > first ? static_cast<float>(bond.level - first) / static_cast<float>(last - first) : 0);
    Detach(iconUI->SetDataAsync(bond.character, std::move(rxToken)));
}

Task<> CharacterLibraryRewardListModal::OnPreOpen() {
    const CharacterLibraryRewardListModalArgs& shown = Arguments();
    bool isOfBond = shown.fondCharacterMId != 0;
    auto all = List<LevelReward>::Empty();
    for (const auto& row : Tables().LevelRewardPrizeMaster().RowsBy(
             &master_data::LevelRewardPrizeMasterValueObject::mLevelRewardId, shown.levelRewardId)) {
        for (const RewardData& reward : RewardData::ListOf(row.prizeJson)) {
            all.Add({.level = row.level,
                     .reward = reward,
                     .hasReceived = row.level <= shown.level,
                     .isOfLikeability = isOfBond});
        }
    }
    // Rewards that haven't been reached yet come first.
    std::ranges::stable_sort(all, {}, [](const LevelReward& each) { return std::pair(each.hasReceived, each.level); });
    rewards->SetItemDataList(all);

    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(bonds, [](const CharacterBond& bond, CancellationToken token) {
        return common_ui::Open<CharacterLibraryRewardListModal>({.levelRewardId = bond.likeability->LevelRewardMId(),
                                                                 .level = bond.level,
                                                                 .fondCharacterMId = bond.character->MId()},
                                                                std::move(token));
    });
    tabs->SetActive(!isOfBond);
    nameUI->Owner().SetActive(isOfBond);
    if (isOfBond) nameUI->SetData(common_data::PlainCharacterMasterWrapData(shown.fondCharacterMId));
    co_await OnTabs({trustTab, bondsTab}, [this](int32_t tab) { return ShowTab(tab); }, 0);
}

Task<> CharacterLibraryRewardListModal::ShowTab(int32_t tab) {
    bool showsBonds = tab == 1;
    titleText->SetText(showsBonds || Arguments().fondCharacterMId != 0
                           ? Texts().CommonNoun().Likeability()
                           : Texts().ModalTitleAndMessage().TrustRewardListTitle());
    rewards->Owner().SetActive(!showsBonds);
    bonds->Owner().SetActive(showsBonds);
    if (showsBonds) bonds->SetItemDataList(co_await LoadBonds(DestroyToken()));
}

}  // namespace engine_core::pages
