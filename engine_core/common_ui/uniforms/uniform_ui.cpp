/*
 * Fills the views that show kits: list icons, the full-size preview and the detail window.
 * Pictures are loaded asynchronously from addresses built from the kit's image ids, under a token
 * that the caller passes in. A list item takes the display type and the worn kit from its parent
 * UniformScroll, so both should be set there before items are filled. The detail window hands its
 * kit to UniformPreviewUI, which loads a picture and a character model together and later switches
 * between them.
 */
#include "engine_core/common_ui/uniforms/uniform_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::DeckSkinMasterWrapData;

// The names after a class are its Link members from the header. Plain values, such as the worn id
// in UniformScroll, aren't listed.
COMPONENT(UniformIconUI)
COMPONENT(UniformPreviewMainUI)
COMPONENT(UniformPreviewUI, realCharaUI, characterModelRenderer)
COMPONENT(UniformScrollItem, iconUI, nameText, notificationBadge, applyIcon)
COMPONENT(UniformScroll)
COMPONENT(UniformDetailModal, previewUI, nameText, descriptionText, closeButton)

Task<bool> UniformIconUI::SetDataAsync(Ref<DeckSkinMasterWrapData> uniform, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetUniformIconSpriteAddress(uniform->ThumbnailImageId()), std::move(token));
}

Task<bool> UniformIconUI::SetDataAsync(Ref<DeckSkinMasterWrapData> uniform, UniformDisplayType type,
                                       CancellationToken token) {
    // Only the function is chosen here; both take the same thumbnail id. SD gives the icon with a
    // wearer, any other type the mannequin.
    const auto& address = type == UniformDisplayType::SD
                              ? AddressableAddressGetter::GetUniformWearerIconSpriteAddress
                              : AddressableAddressGetter::GetUniformMannequinIconSpriteAddress;
    return LoadAddressableAssetAndSetAsync(address(uniform->ThumbnailImageId()), std::move(token));
}

Task<bool> UniformPreviewMainUI::SetDataAsync(Ref<DeckSkinMasterWrapData> uniform, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(AddressableAddressGetter::GetUniformPreviewSpriteAddress(uniform->ImageId()),
                                           std::move(token));
}

Task<> UniformPreviewUI::SetDataAsync(Ref<DeckSkinMasterWrapData> uniform, CancellationToken token) {
    using skeletons::CharacterDirection;
    bool isKeepers = uniform->Wearer() == common_data::UniformWearer::Keeper;
    // The renderer takes a character, so a bare one is built with only its two ids set, both to
    // the same number.
    master_data::CharaMasterValueObject somebody;
    somebody.id = somebody.parentMCharaId = isKeepers ? 99998002 : 99998001;
    // Both loads run at the same time and share the token, so one cancellation reaches both. The
    // view direction is set only after both have finished.
    co_await WhenAll(realCharaUI->SetDataAsync(uniform, token),
                     characterModelRenderer->SetDataAsync(
                         master_data::CharaMasterObject(somebody),
                         isKeepers ? CharacterDirection::Left : CharacterDirection::Right, uniform->MId(), token));
    // The figure faces the viewer almost directly, because its face is drawn on the front of the head.
    characterModelRenderer->LookAlong({isKeepers ? -0.2f : 0.2f, -1}, 0);
}

// Shows the picture for D3 and the model for SD. Because SetDataAsync loads both, switching needs
// no new load.
void UniformPreviewUI::SetDisplayType(UniformDisplayType type) {
    realCharaUI->Owner().SetActive(type == UniformDisplayType::D3);
    characterModelRenderer->Owner().SetActive(type == UniformDisplayType::SD);
}

void UniformScrollItem::SetDataProtected(const Ref<DeckSkinMasterWrapData>& uniform, CancellationToken rxToken) {
    nameText->SetText(uniform->Name());
    notificationBadge->SetActive(User().DeckSkinData().IsNew(*uniform));
    // The item must lie below a UniformScroll, which holds the state common to all items.
    auto list = GetInParent<UniformScroll>(true);
    applyIcon->SetActive(list->WornMId() == uniform->MId());
    // Not awaited: the name and marks are set at once, and the icon follows when it is loaded.
    Detach(iconUI->SetDataAsync(uniform, list->DisplayType(), std::move(rxToken)));
}

void UniformScroll::SetDisplayType(UniformDisplayType type) {
    // Stored before the refresh, because items read it back while they are filled.
    displayType = type;
    RefreshItemView();
}

Task<> UniformDetailModal::OnPreOpen() {
    Ref<DeckSkinMasterWrapData> uniform = Arguments().data;
    nameText->SetText(uniform->Name());
    descriptionText->SetText(uniform->Description());
    // Bound before the await, so closing doesn't depend on the preview having loaded.
    OnTap(closeButton, [this] { CloseModal(); });
    co_await previewUI->SetDataAsync(uniform, DestroyToken());
}

}  // namespace engine_core::common_ui
