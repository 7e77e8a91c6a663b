#pragma once

#include "engine_core/common_data/characters/trained_character_sorter.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// The icon of a trained character, with his combat power, its grade, and his position. It updates itself when the
// player locks or unlocks him.
class UserTrainedCharacterIconUI : public Component {
public:
    Link<PlainCharacterIconUI> iconUI;
    Link<OrnTextUI> combatPowerText;
    Link<CharacterCombatPowerRankUI> rankUI;
    Link<CommonAddressableAssetImage> positionUI;
    Link<SceneObject> lockedBadge;
    // The background for a vice-captain's power.
    Link<SceneObject> secondBackground;

    void SetData(const Ref<common_data::UserTrainedCharacterData>& data, CancellationToken token,
                 common_data::UnitCharacterPositionType unitPosition = {});
    void SetGrayOut(bool isGray);
};

// The reasons why a character can't be put into a team.
enum class BattleDeckMaskType {
    None,
    AssignedByOtherTeam,
    ReachDuplicateCharacterLimit,
    CannotSwapCaptain,
    AssignedByAttackTeam,
    AssignedByDetachmentTeam,
};
// The text for the most important of these reasons. Empty without a reason.
std::string MaskTextOf(const List<BattleDeckMaskType>& reasons);

// An entry of a list: the character, and what the list shows beside him.
class TrainedCharacterRow : public Object {
public:
    explicit TrainedCharacterRow(Ref<common_data::UserTrainedCharacterData> character)
        : targetData(std::move(character)) {}

    const Ref<common_data::UserTrainedCharacterData> targetData;
    Property<bool> isMarked{false};
    bool isFormed = false;  // whether he plays in one of the player's teams
    std::string maskText;  // why he can't be chosen; empty if he can
};

class UserTrainedCharacterScrollItem : public ScrollItemBase<TrainedCharacterRow> {
public:
    Link<UserTrainedCharacterIconUI> iconUI;
    Link<SceneObject> formedBadge;
    Link<SceneObject> marker;
    Link<OrnTextUI> maskText;

protected:
    void SetDataProtected(const Ref<TrainedCharacterRow>& row, CancellationToken rxToken) override;
};

// Two lists: one in the given order, and one that the player can sort and filter.
class UserTrainedCharacterScroll
    : public SelectablePoolScrollGridBase<UserTrainedCharacterScrollItem, TrainedCharacterRow> {};
class UserTrainedCharacterSortFilterScroll
    : public SortFilterScrollBase<UserTrainedCharacterScrollItem, TrainedCharacterRow,
                                  common_data::TrainedCharacterSorter> {};

}  // namespace engine_core::common_ui
