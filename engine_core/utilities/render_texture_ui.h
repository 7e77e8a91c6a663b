#pragma once

#include "engine_core/utilities/camera_output_sender.h"
#include "platform/ui/canvas.h"

namespace engine_core::utilities {

// What a camera sees, as a picture among others, with a panel behind it that is always as large.
class RenderTextureUI : public Component {
public:
    Link<RawImage> picture;
    Link<RectTransform> panel;

    Task<> ShowAsync(Ref<Camera> camera, CancellationToken token);

protected:
    void OnLateUpdate() override;
};

}  // namespace engine_core::utilities
