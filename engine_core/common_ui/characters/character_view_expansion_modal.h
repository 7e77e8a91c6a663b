#pragma once

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

class CharacterLibraryViewExpansionModal : public ModalBase<CharacterLibraryViewExpansionModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Zoom(float scale);

    float zoomMinScale = 1;
    float zoomMaxScale = 3;
    float zoomStepScale = 0.5f;
    // The picture, which grows when the player zooms in. The player can then move the view over it.
    Link<RectTransform> zoomTarget;
    Link<ScrollView> scrollRect;
    Link<CharacterPortrayalPremiumUI> characterPortrayalUI;
    Link<SceneCardLargeImageUI> sceneCardLargeImageUI;
    Link<CommonButton> closeButton;
    Link<CommonButton> sizePlusButton;
    Link<CommonButton> sizeMinusButton;

    float currentZoomScale = 1;
};

}  // namespace engine_core::common_ui
