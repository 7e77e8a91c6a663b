#pragma once

#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"

namespace engine_core::common_ui {

// How much an icon shows of a scene card.
enum class SceneCardIconLayoutType : int32_t { Default, OnlyMain, TrainingLink, TrainingLinkOtherUser };

class SceneCardIconMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};
class SceneCardPieceIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};
// The whole card.
class SceneCardLargeImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};

// A scene card as the game knows it.
class SceneCardIconUI : public Component {
public:
    Link<SceneCardIconMainUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token);
    void SetLayoutType(SceneCardIconLayoutType type);
};

// A scene card as somebody has it. The level follows it.
class UserSceneCardIconUI : public Component {
public:
    Link<SceneCardIconUI> iconUI;
    Link<OrnTextUI> levelText;
    // Parts that are hidden with the level.
    Link<SceneObject> levelObject;

    Task<bool> SetDataAsync(Ref<common_data::UserSceneCardData> data, CancellationToken token);
    void SetLayoutType(SceneCardIconLayoutType type);
};

}  // namespace engine_core::common_ui
