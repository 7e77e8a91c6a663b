#include "engine_core/common_ui/characters/character_view_expansion_modal.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CharacterLibraryViewExpansionModal, zoomMinScale, zoomMaxScale, zoomStepScale, zoomTarget, scrollRect,
          characterPortrayalUI, sceneCardLargeImageUI, closeButton, sizePlusButton, sizeMinusButton)

Task<> CharacterLibraryViewExpansionModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    OnTap(sizePlusButton, [this] { Zoom(currentZoomScale + zoomStepScale); });
    OnTap(sizeMinusButton, [this] { Zoom(currentZoomScale - zoomStepScale); });
    bool isSceneCard = common_data::SceneCardMasterWrapData::CanWrap(Arguments().cardMId);
    characterPortrayalUI->Owner().SetActive(!isSceneCard);
    sceneCardLargeImageUI->Owner().SetActive(isSceneCard);
    scrollRect->Viewport().Owner().GetOrAdd<SizeEvent>()->OnChange().Subscribe(DestroyToken(), [this](Vector2) {
        Zoom(currentZoomScale);
        // What stood there before was measured in the old view.
        scrollRect->SetNormalizedPosition({0.5f, 0.5f});
    });
    Zoom(zoomMinScale);
    if (isSceneCard)
        co_await sceneCardLargeImageUI->SetDataAsync(Arguments().cardMId, DestroyToken());
    else
        co_await characterPortrayalUI->SetDataAsync(CardImageId(Arguments().cardMId), DestroyToken());
}

void CharacterLibraryViewExpansionModal::Zoom(float scale) {
    // The point in the middle of the view stays there while the picture grows.
    Vector2 place = currentZoomScale > zoomMinScale ? scrollRect->NormalizedPosition() : Vector2{0.5f, 0.5f};
    currentZoomScale = std::clamp(scale, zoomMinScale, zoomMaxScale);
    sizePlusButton->SetInteractable(currentZoomScale < zoomMaxScale);
    sizeMinusButton->SetInteractable(currentZoomScale > zoomMinScale);
    const Vector2 view = scrollRect->Viewport().Size();
    zoomTarget->SetSizeDelta(view * currentZoomScale);
    scrollRect->SetNormalizedPosition(place);
}

}  // namespace engine_core::common_ui
