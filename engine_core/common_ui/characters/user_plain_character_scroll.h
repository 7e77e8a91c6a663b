#pragma once

#include "engine_core/common_data/characters/plain_character_sorter.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// A character in a list. Whom the player lacks is grey, with the pieces that he has of him.
class UserPlainCharacterScrollItem : public ScrollItemBase<common_data::UserPlainCharacterData> {
public:
    Link<UserPlainCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // Something can be done with him now.
    Maybe<SceneObject> notificationBadge;
    // On whom other players may take along.
    Maybe<SceneObject> lentLabel;
    // For lists of everybody who counts somewhere: all are shown as the game knows them, with a word on whom the player
    // lacks.
    Maybe<LabelBadgeUI> lackLabel;
    // Where characters grow, the badge tells who can.
    bool marksGrowth = false;

protected:
    void SetDataProtected(const Ref<common_data::UserPlainCharacterData>& data, CancellationToken rxToken) override;
};
class UserPlainCharacterScroll
    : public SortFilterScrollBase<UserPlainCharacterScrollItem, common_data::UserPlainCharacterData,
                                  common_data::PlainCharacterSorter> {};

}  // namespace engine_core::common_ui
