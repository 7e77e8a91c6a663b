#pragma once

#include "engine_core/utilities/camera_output_sender.h"
#include "platform/ui/canvas.h"

namespace engine_core::utilities {

// Shows the output of a camera on a canvas, with a panel of the same size behind it.
class RenderTextureUI : public Component {
public:
    Link<RawImage> picture;
    Link<RectTransform> panel;

    Task<> ShowAsync(Ref<Camera> camera, CancellationToken token);

protected:
    void OnLateUpdate() override;
};

}  // namespace engine_core::utilities
