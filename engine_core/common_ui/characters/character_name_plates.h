#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"

namespace engine_core::common_ui {

// What somebody is called, and what people call him.
class CharacterNameUI : public Component {
public:
    Link<OrnTextUI> nameText;
    Maybe<OrnTextUI> nickNameText;

    // With the name's reading, where there is one.
    void SetData(const common_data::PlainCharacterMasterWrapData& data, bool useRuby = false);
    void SetData(const common_data::CharacterParentMasterWrapData& data);
};

// Beside the picture of a character that somebody has.
class UserPlainCharacterNamePlateUI : public Component {
public:
    Link<CharacterNameUI> nameUI;
    Maybe<PlainCharacterRarityUI> rarityUI;
    Maybe<OrnTextUI> levelText;
    Maybe<CharacterElementTypeBadgeUI> elementTypeBadgeUI;
    Maybe<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    // Where he plays best.
    Maybe<CommonAddressableAssetImage> positionUI;
    Maybe<CommonButton> detailButton;

    void SetData(const common_data::UserPlainCharacterData& data);
    // The stars that a liberation level would add glow.
    void SetRarityFlash(const common_data::UserPlainCharacterData& data, int64_t afterLiberationLevel);
};

}  // namespace engine_core::common_ui
