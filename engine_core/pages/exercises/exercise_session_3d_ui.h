#pragma once

#include "engine_core/pages/exercises/i_exercise_session_ui.h"
#include "platform/render/texture.h"

namespace platform {
class RawImage;
}

namespace engine_core::pages {

class ExerciseSession3dLayoutSwitcher;
class ExerciseSessionModelPool;

// Shows the exercise with 3D figures. The layout's own camera films them.
class ExerciseSession3dUI : public Component, public IExerciseSessionUI {
public:
    Link<RawImage> outputRawImage;
    // The parent of the 3D layout, which stands outside of the canvas.
    Link<ExerciseSessionModelPool> rendererTargetRoot;

    // Loads the layout. Throws an error if the exercise has none.
    Task<> SetDataAsync(std::shared_ptr<const ExerciseShow> show, CancellationToken token) override;
    void Open(float speed) override;
    void OnRate(int64_t percentage, float speed) override;
    void Close() override;

protected:
    void OnLateUpdate() override { FitTexture(); }
    void OnDestroyed() override;

private:
    void FitTexture();

    Link<ExerciseSession3dLayoutSwitcher> loadedLayoutSwitcher;
    Ref<Texture> captureRenderTexture;
};

}  // namespace engine_core::pages
