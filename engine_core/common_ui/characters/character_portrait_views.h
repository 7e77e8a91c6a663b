#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"

namespace engine_core::common_ui {

// A picture of a character from the head to the hips.
class PlainCharacterMiddleshotImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
};

// An upright portrait with icons for the character's element and for the status that grows most in him.
class PlainCharacterPortraitIconUI : public Component {
public:
    Link<PlainCharacterPortraitImageUI> mainUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    Link<CharacterElementTypeBadgeUI> elementTypeBadgeUI;

    // False if the picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::PlainCharacterMasterWrapData> data, CancellationToken token);
};

// The name of the status that grows most in this character.
class CharacterGrowthTypeUI : public Component {
public:
    Link<OrnTextUI> growthTypeText;

    void SetData(common_data::CharacterGrowthType type);
};

}  // namespace engine_core::common_ui
