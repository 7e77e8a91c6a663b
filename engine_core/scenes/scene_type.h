#pragma once

#include "engine_core/engine_core.h"
#include "framework/scene/orn_scene_manager.h"

namespace engine_core::scenes {

// The scenes. Their files have the same names.
ENUM(SceneType, TitleScene = 0, MainScene = 1, TrainingScene = 2, InGameSingleBattleScene = 3, TutorialMainScene = 4,
     TutorialTrainingScene = 5, TutorialInGameSingleBattleScene = 6, TutorialAdvScene = 7,
     InGameVersusGuildBattleScene = 9, EmptyScene = 999,
     // These belong to the debug tools.
     DebugTrainingReplayScene = 1000, InGameDebugCutScene = 2000, MovieAnimationTestScene = 3000,
     DebugCharacterModelViewerScene = 4000)

using SceneManager = OrnSceneManager<SceneType>;

}  // namespace engine_core::scenes
