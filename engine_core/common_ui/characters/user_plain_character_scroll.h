#pragma once

#include "engine_core/common_data/characters/plain_character_sorter.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// A character in a list. Characters whom the player doesn't have are gray, and show how many pieces of them he has.
class UserPlainCharacterScrollItem : public ScrollItemBase<common_data::UserPlainCharacterData> {
public:
    Link<UserPlainCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // This badge shows that the player can do something with the character now.
    Maybe<SceneObject> notificationBadge;
    // A label for characters whom the player doesn't have.
    Link<LabelBadgeUI> labelBadge;
    // Whether the label also marks the character whom other players can borrow.
    bool marksLent = false;
    // Whether all characters are shown as they are in the game's tables, without the player's pieces of them.
    bool isFromTables = false;
    // Whether the badge marks characters that can grow.
    bool marksGrowth = false;

protected:
    void SetDataProtected(const Ref<common_data::UserPlainCharacterData>& data, CancellationToken rxToken) override;
};
class UserPlainCharacterScroll
    : public SortFilterScrollBase<UserPlainCharacterScrollItem, common_data::UserPlainCharacterData,
                                  common_data::PlainCharacterSorter> {};

}  // namespace engine_core::common_ui
