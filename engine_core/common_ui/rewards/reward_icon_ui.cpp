#include "engine_core/common_ui/rewards/reward_icon_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::RewardData;
using common_data::RewardType;

COMPONENT(RewardIconUI, button, picture, countText, newLabelObject, forceHiddenCount)
COMPONENT(UserRewardScrollItem, icon, nameText, countText)
COMPONENT(UserRewardScroll)

namespace {

std::string PictureOf(const RewardData& reward) {
    using Getter = AddressableAddressGetter;
    switch (reward.type) {
        case RewardType::AssistEquipment: return Getter::GetAssistEquipmentMainSpriteAddress(reward.targetMId);
        case RewardType::CharacterPiece:
            return Getter::GetCharacterPieceMainSpriteAddress(CardImageId(reward.targetMId));
        case RewardType::SceneCardPiece: return Getter::GetSceneCardPieceMainSpriteAddress(reward.targetMId);
        case RewardType::ChatStamp: return Getter::GetChatStampMainSpriteAddress(reward.targetMId);
        case RewardType::PlainCharacter:
            return Getter::GetPlainCharacterMainSpriteAddress(CardImageId(reward.targetMId));
        case RewardType::SceneCard: return Getter::GetSceneCardMainSpriteAddress(reward.targetMId);
        case RewardType::UserTitle: return Getter::GetUserTitleSpriteAddress(reward.targetMId);
        case RewardType::UserIcon: return Getter::GetUserIconSpriteAddress(reward.targetMId);
        case RewardType::DeckSkin: return Getter::GetUniformIconSpriteAddress(reward.targetMId);
        case RewardType::Point:
        case RewardType::Present: break;
    }
    auto point = Tables().PointMaster().FindData(reward.targetMId);
    return point ? Getter::GetPointMainSpriteAddress(point->symbolName) : "";
}

std::string CountOf(const RewardData& reward) {
    return Format(Texts().ParamUnitAndFormat().CountFormat1(), reward.value);
}

}  // namespace

Task<> RewardIconUI::LoadAndSettingViewAsync(RewardData reward, CancellationToken token) {
    bool showsCount = !forceHiddenCount && reward.NeedShowNum();
    if (countText) {
        countText->Owner().SetActive(showsCount);
        countText->SetPlainText(CountOf(reward));
        // What bonuses have raised stands out.
        bool isRaised = reward.valueOriginal > 0 && reward.value > reward.valueOriginal;
        countText->SetColor(value_assets::ColorValueAssetLoader::GetValue(isRaised ? "highlight.orange" : "white"));
    }
    if (newLabelObject) newLabelObject->SetActive(reward.isNew);
    OnHold(button, [reward](CancellationToken detailToken) { return ShowRewardDetail(reward, detailToken); });
    co_await picture->SetAddressAsync(PictureOf(reward), token);
}

void UserRewardScrollItem::SetDataProtected(const RewardData& reward, CancellationToken rxToken) {
    nameText->SetPlainText(reward.name);
    countText->SetPlainText(CountOf(reward) + reward.unitName);
    countText->Owner().SetActive(reward.NeedShowNum());
    Detach(icon->LoadAndSettingViewAsync(reward, rxToken));
}

}  // namespace engine_core::common_ui
