#pragma once

#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"

namespace engine_core::common_ui {

// Which parts an icon shows besides the scene card's picture.
enum class SceneCardIconLayoutType : int32_t { Default, OnlyMain, TrainingLink, TrainingLinkOtherUser };

class SceneCardIconMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};
class SceneCardPieceIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};
// The picture of the whole card.
class SceneCardLargeImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t sceneCardMId, CancellationToken token);
};

// The icon of a scene card from the game's tables.
class SceneCardIconUI : public Component {
public:
    Link<SceneCardIconMainUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token);
    void SetLayoutType(SceneCardIconLayoutType type);
    void SetGrayOut(bool isGray);
};

// The icon of a scene card that belongs to somebody. It updates itself when the card's level changes.
class UserSceneCardIconUI : public Component {
public:
    Link<SceneCardIconUI> iconUI;
    Link<OrnTextUI> levelText;
    // Parts that only make sense together with the level, and are hidden with it.
    Link<SceneObject> levelObject;

    Task<bool> SetDataAsync(Ref<common_data::UserSceneCardData> data, CancellationToken token);
    void SetLayoutType(SceneCardIconLayoutType type);
    void SetGrayOut(bool isGray) { iconUI->SetGrayOut(isGray); }
};

}  // namespace engine_core::common_ui
