#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/characters/character_badges.h"

namespace engine_core::common_ui {

// Which parts an icon shows besides the character's face.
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

// The character's face without any frame.
class PlainCharacterIconMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
    // Shows the character's small figure in place of the face.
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
// The icon's frame, whose look depends on the character's rarity, with his stars.
class PlainCharacterIconFrameUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t rarity, CancellationToken token);
    // `rarity` includes the stars that the character has gained.
    Task<bool> SetDataAsync(int64_t baseRarity, int64_t rarity, CancellationToken token);
};

// The icon of a character from the game's tables.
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

// The icon of a character that belongs to somebody. It updates itself when his level changes.
class UserPlainCharacterIconUI : public Component {
public:
    Link<PlainCharacterIconUI> iconUI;
    Link<OrnTextUI> levelText;
    // Parts that only make sense together with the level, and are hidden with it.
    Link<SceneObject> levelObject;

    Task<bool> SetDataAsync(Ref<common_data::UserPlainCharacterData> data, CancellationToken token);
    void SetLayoutType(PlainCharacterIconLayoutType type);
    void SetGrayOut(bool isGray) { iconUI->SetGrayOut(isGray); }
};

}  // namespace engine_core::common_ui
