#pragma once

#include "engine_core/common_data/scene_cards/scene_card_sorter.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

namespace engine_core::common_ui {

class UserSceneCardScrollItem : public ScrollItemBase<common_data::UserSceneCardData> {
public:
    Link<UserSceneCardIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // A mark for cards that can grow now.
    Maybe<SceneObject> notificationBadge;

protected:
    void SetDataProtected(const Ref<common_data::UserSceneCardData>& data, CancellationToken rxToken) override;
};
class UserSceneCardScroll : public SortFilterScrollBase<UserSceneCardScrollItem, common_data::UserSceneCardData,
                                                        common_data::SceneCardSorter> {};

}  // namespace engine_core::common_ui
