/*
 * Links a camera to the picture through a sender component, which is added if the camera has none,
 * and copies the picture's size and scale to the panel in every late update.
 */
#include "engine_core/utilities/render_texture_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::utilities {

COMPONENT(RenderTextureUI, picture, panel)

Task<> RenderTextureUI::ShowAsync(Ref<Camera> camera, CancellationToken token) {
    Ref<CameraOutputSender> sender = camera->Get<CameraOutputSender>();
    if (!sender) sender = camera->Owner().Add<CameraOutputSender>();
    // The output is activated only after this wait; if it throws, activation is skipped.
    co_await sender->SetOutputImage(picture.Get(), std::move(token));
    sender->ActivateOutput();
}

void RenderTextureUI::OnLateUpdate() {
    RectTransform& shown = *picture->Get<RectTransform>();
    panel->SetSize(shown.Size());
    panel->SetLocalScale(shown.LocalScale());
}

}  // namespace engine_core::utilities
