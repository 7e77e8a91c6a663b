#include "engine_core/common_ui/community/user_identity_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/account/profiles.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;

COMPONENT(UserIconUI, picture, effect)
COMPONENT(UserRankImageUI, rankText)
COMPONENT(UserTitleUI, plate, nameText, rightNameText, backEffect, frontEffect)

namespace {

// `displayType` is a column of the table of titles: it tells where on the plate the text stands.
bool IsInMiddle(int64_t displayType) {
    return 1 <= displayType && displayType <= 3;
}
HorizontalAlignment AlignmentOf(int64_t displayType) {
    switch (displayType) {
        case 1:
        case 4: return HorizontalAlignment::Right;
        case 2:
        case 5: return HorizontalAlignment::Left;
        default: return HorizontalAlignment::Center;
    }
}

}  // namespace

Task<> UserIconUI::SetDataAsync(int64_t iconMId, CancellationToken token) {
    auto icon = master_data::IconMasterObject::FindRow(iconMId);
    Task<bool> load =
        picture->SetAddressAsync(icon ? AddressableAddressGetter::GetUserIconSpriteAddress(iconMId) : "", token);
    co_await effect->ShowAsync(
        AddressableAddressGetter::TryGetUserIconEffectAddress(icon ? icon->imageEffectId : 0).ValueOr(""), token);
    co_await std::move(load);
}

Task<bool> UserRankImageUI::SetDataAsync(int64_t userRank, CancellationToken token) {
    constexpr int64_t FirstWithNumber = 41, ItsNumber = 10;
    rankText->Owner().SetActive(userRank >= FirstWithNumber);
    rankText->SetPlainText(std::to_string(userRank - FirstWithNumber + ItsNumber));
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetUserRankSpriteAddress(userRank),
                                           std::move(token));
}

Task<> UserTitleUI::SetDataAsync(int64_t titleMId, CancellationToken token) {
    auto title = master_data::TitleMasterObject::FindRow(titleMId);
    Owner().SetActive(bool(title));
    if (!title) co_return;
    bool isInMiddle = IsInMiddle(title->displayType);
    nameText->Owner().SetActive(isInMiddle);
    rightNameText->Owner().SetActive(!isInMiddle);
    const auto& shownText = isInMiddle ? nameText : rightNameText;
    shownText->SetText(common_data::ServerText(title->displayName));
    shownText->SetAlignment(AlignmentOf(title->displayType), VerticalAlignment::Middle);
    Task<bool> load =
        plate->SetAddressAsync(AddressableAddressGetter::GetUserTitleSpriteAddress(title->mBackgroundId), token);
    auto effects = AddressableAddressGetter::TryGetUserTitleEffectAddress(title->imageEffectId)
                       .ValueOr(AddressableAddressGetter::TitleEffects());
    Task<Ref<SceneObject>> back = backEffect->ShowAsync(effects.back, token);
    co_await frontEffect->ShowAsync(effects.front, token);
    co_await std::move(back);
    co_await std::move(load);
}

}  // namespace engine_core::common_ui
