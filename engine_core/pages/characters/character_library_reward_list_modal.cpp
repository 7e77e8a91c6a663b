#include "engine_core/pages/characters/character_library_reward_list_modal.h"

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::RewardData;

COMPONENT(CharacterLibraryRewardScrollItem, rewardIcon, nameText, levelText, receivedObject)
COMPONENT(CharacterLibraryRewardScroll)
COMPONENT(CharacterLibraryRewardListModal, titleText, rewards, closeButton)

void CharacterLibraryRewardScrollItem::SetDataProtected(const LevelReward& reward, CancellationToken rxToken) {
    const auto& texts = Texts().ParamUnitAndFormat();
    nameText->SetPlainText(reward.reward.name);
    levelText->SetPlainText(Format(
        reward.isOfLikeability ? texts.LikeabilityRewardLevelFormat() : texts.TrustRewardLevelFormat(), reward.level));
    receivedObject->SetActive(reward.hasReceived);
    Detach(rewardIcon->LoadAndSettingViewAsync(reward.reward, rxToken));
}

Task<> CharacterLibraryRewardListModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    const CharacterLibraryRewardListModalArgs& shown = Arguments();
    if (shown.isOfLikeability) titleText->SetText(Texts().CommonNoun().Likeability());
    auto all = List<LevelReward>::Empty();
    for (const auto& row : Tables().LevelRewardPrizeMaster().RowsBy(
             &master_data::LevelRewardPrizeMasterValueObject::mLevelRewardId, shown.levelRewardId)) {
        for (const RewardData& reward : RewardData::ListOf(row.prizeJson)) {
            all.Add({.level = row.level,
                     .reward = reward,
                     .hasReceived = row.level <= shown.level,
                     .isOfLikeability = shown.isOfLikeability});
        }
    }
    // Rewards that are still to come stand first.
    std::ranges::stable_sort(all, {}, [](const LevelReward& each) { return std::pair(each.hasReceived, each.level); });
    rewards->SetItemDataList(all);
    co_return;
}

}  // namespace engine_core::pages
