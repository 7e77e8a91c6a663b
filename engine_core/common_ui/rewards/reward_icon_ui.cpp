#include "engine_core/common_ui/rewards/reward_icon_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_ui/community/chat_stamp_ui.h"
#include "engine_core/common_ui/community/user_identity_ui.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/points/point_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using namespace common_data;

COMPONENT(RewardIconUI, button, icon, countText, newLabelObject, forceHiddenCount, leadsToLibrary, alwaysShowsAptitude)
COMPONENT(UserRewardScrollItem, icon, nameText, countText)
COMPONENT(UserRewardScroll)

namespace {

std::string TemplateOf(RewardType type) {
    switch (type) {
        case RewardType::DeckSkin: return "UniformIconUI";
        case RewardType::UserIcon: return "RewardUserIconUI";
        default: return "Reward" + NameOf(type) + "IconUI";
    }
}

Task<> Fill(Ref<SceneObject> icon, RewardType type, int64_t id, CancellationToken token) {
    switch (type) {
        case RewardType::AssistEquipment:
            co_await icon->Get<AssistEquipmentIconUI>()->SetDataAsync(AssistEquipmentMasterWrapData(id), token);
            break;
        case RewardType::CharacterPiece:
            co_await icon->Get<CharacterPieceIconUI>()->SetDataAsync(CardImageId(id), token);
            break;
        case RewardType::SceneCardPiece: co_await icon->Get<SceneCardPieceIconUI>()->SetDataAsync(id, token); break;
        case RewardType::ChatStamp: co_await icon->Get<ChatStampIconUI>()->SetDataAsync(id, token); break;
        case RewardType::PlainCharacter:
            co_await icon->Get<PlainCharacterIconUI>()->SetDataAsync(New<PlainCharacterMasterWrapData>(id), token);
            break;
        case RewardType::Point:
        case RewardType::Present: co_await icon->Get<PointIconUI>()->SetDataAsync(id, token); break;
        case RewardType::SceneCard:
            co_await icon->Get<SceneCardIconUI>()->SetDataAsync(New<SceneCardMasterWrapData>(id), token);
            break;
        case RewardType::UserTitle: co_await icon->GetInChildren<UserTitleUI>(true)->SetDataAsync(id, token); break;
        case RewardType::UserIcon: co_await icon->Get<UserIconUI>()->SetDataAsync(id, token); break;
        case RewardType::DeckSkin:
            co_await icon->Get<UniformIconUI>()->SetDataAsync(New<DeckSkinMasterWrapData>(id), token);
            break;
        case RewardType::GuildEmblem: icon->Get<GuildEmblemImageUI>()->Show(id); break;
    }
}

std::string CountText(int64_t count) {
    return Format(Texts().ParamUnitAndFormat().CountFormat1(), count);
}

}  // namespace

Task<> RewardIconUI::LoadAndSettingViewAsync(RewardData reward, CancellationToken token) {
    bool showsCount = !forceHiddenCount && reward.NeedShowNum();
    if (countText) {
        countText->Owner().SetActive(showsCount);
        countText->SetPlainText(CountText(reward.value));
        // Rewards that are higher because of a bonus are highlighted.
        bool isRaised = reward.valueOriginal > 0 && reward.value > reward.valueOriginal;
        countText->SetColor(value_assets::ColorValueAssetLoader::GetValue(isRaised ? "highlight.orange" : "white"));
    }
    bool tellsNew = reward.type == RewardType::PlainCharacter || reward.type == RewardType::SceneCard;
    if (newLabelObject) newLabelObject->SetActive(reward.isNew && tellsNew);
    OnHold(button, [this, reward](CancellationToken detailToken) {
        return ShowRewardDetail(reward, detailToken, {leadsToLibrary, alwaysShowsAptitude});
    });
    Ref<SceneObject> shown =
        co_await icon->ShowAsync(AddressableAddressGetter::GetIconPrefabAddress(TemplateOf(reward.type)), token);
    if (shown) co_await Fill(shown, reward.type, reward.targetMId, token);
}

void RewardIconUI::SetCount(int64_t count) {
    if (!countText) return;
    countText->SetPlainText(CountText(count));
    // The number is only shown if it is greater than 1.
    if (count > 1 && !forceHiddenCount) countText->Owner().SetActive(true);
}

void UserRewardScrollItem::SetDataProtected(const RewardData& reward, CancellationToken rxToken) {
    nameText->SetPlainText(reward.name);
    countText->SetPlainText(CountText(reward.value) + reward.unitName);
    countText->Owner().SetActive(reward.NeedShowNum());
    Detach(icon->LoadAndSettingViewAsync(reward, rxToken));
}

}  // namespace engine_core::common_ui
