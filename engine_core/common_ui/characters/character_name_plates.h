#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"

namespace engine_core::common_data {
class UserTrainedCharacterData;
}

namespace engine_core::common_ui {

// A character's name, and his nickname.
class CharacterNameUI : public Component {
public:
    Link<OrnTextUI> nameText;
    Maybe<OrnTextUI> nickNameText;

    // Includes the reading of the name, if there is one.
    void SetData(const common_data::PlainCharacterMasterWrapData& data);
    void SetData(const common_data::CharacterParentMasterWrapData& data);
};

// The name plate beside a character's picture.
class CharacterNamePlateUI : public Component {
public:
    Link<CharacterNameUI> nameUI;
    Maybe<CharacterElementTypeBadgeUI> elementTypeBadgeUI;
    Maybe<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;
    // The position that he plays best.
    Maybe<CommonAddressableAssetImage> positionUI;
    Maybe<CommonButton> detailButton;

protected:
    void ShowCharacter(const common_data::PlainCharacterMasterWrapData& character);
};

class UserPlainCharacterNamePlateUI : public CharacterNamePlateUI {
public:
    Maybe<PlainCharacterRarityUI> rarityUI;
    Maybe<OrnTextUI> levelText;

    void SetData(const common_data::UserPlainCharacterData& data);
    // The stars that this liberation level would add glow.
    void SetRarityFlash(const common_data::UserPlainCharacterData& data, int64_t afterLiberationLevel);
};

class UserTrainedCharacterNamePlateUI : public CharacterNamePlateUI {
public:
    void SetData(const common_data::UserTrainedCharacterData& data);
};

}  // namespace engine_core::common_ui
