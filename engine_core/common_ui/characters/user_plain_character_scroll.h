#pragma once

#include "engine_core/common_data/characters/plain_character_sorter.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// A character in a list. Whom the player lacks is gray, with the pieces that he has of him.
class UserPlainCharacterScrollItem : public ScrollItemBase<common_data::UserPlainCharacterData> {
public:
    Link<UserPlainCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // This badge shows that the player can do something with the character now.
    Maybe<SceneObject> notificationBadge;
    // A label for the character whom other players can borrow.
    Maybe<SceneObject> lentLabel;
    // For lists of all characters that matter somewhere, whether the player has them or not. They show characters as
    // the game knows them, and this label marks those whom he doesn't have.
    Maybe<LabelBadgeUI> lackLabel;
    // Whether the badge marks characters that can grow.
    bool marksGrowth = false;

protected:
    void SetDataProtected(const Ref<common_data::UserPlainCharacterData>& data, CancellationToken rxToken) override;
};
class UserPlainCharacterScroll
    : public SortFilterScrollBase<UserPlainCharacterScrollItem, common_data::UserPlainCharacterData,
                                  common_data::PlainCharacterSorter> {};

}  // namespace engine_core::common_ui
