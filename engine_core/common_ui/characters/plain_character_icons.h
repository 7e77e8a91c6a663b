#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/characters/character_badges.h"

namespace engine_core::common_ui {

// How much an icon shows of a character.
enum class PlainCharacterIconLayoutType : int32_t {
    Default,
    OnlyMain,
    TrainingLink,
    BattleLink,
    TrainedIconParts,
    UnitCharacter,
    Recommend,
    TrainingLinkOtherUser,
};

// The face alone.
class PlainCharacterIconMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
    // The small figure.
    Task<bool> SetDataForSdCharacterAsync(ImageId imageId, CancellationToken token);
};
class PlainCharacterPortraitImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
};
class CharacterPieceIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
};
// A frame with the character's stars, whose look tells his rarity.
class PlainCharacterIconFrameUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t rarity, CancellationToken token);
};

// A character as the game knows him.
class PlainCharacterIconUI : public Component {
public:
    Link<PlainCharacterIconMainUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    Link<CharacterElementTypeBadgeUI> elementTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> data, CancellationToken token);
    // `rarity` includes the stars that the character has gained.
    Task<bool> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> data, int64_t rarity,
                            CancellationToken token);
    void SetLayoutType(PlainCharacterIconLayoutType type);
    void SetGrayOut(bool isGray);
};

// A character as somebody has him. The level follows him.
class UserPlainCharacterIconUI : public Component {
public:
    Link<PlainCharacterIconUI> iconUI;
    Link<OrnTextUI> levelText;
    // Parts that are hidden with the level.
    Link<SceneObject> levelObject;

    Task<bool> SetDataAsync(Ref<common_data::UserPlainCharacterData> data, CancellationToken token);
    void SetLayoutType(PlainCharacterIconLayoutType type);
    void SetGrayOut(bool isGray) { iconUI->SetGrayOut(isGray); }
};

}  // namespace engine_core::common_ui
