#pragma once

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::common_ui {

// A practice card that belongs to another card, with the level at which that one brings it into the hand.
class ExerciseCardScrollItem : public ScrollItemBase<common_data::OwnedExerciseCardData> {
public:
    Link<CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<SceneObject> lockCover;
    Link<OrnTextUI> lockText;
    // For equipment that brings several cards: whether all pieces of its kind bring this one, and its number.
    Link<SceneObject> roleObject;
    Link<OrnTextUI> roleText;
    Link<SceneObject> equipmentObject;
    Link<AssistEquipmentIconMainUI> equipmentIcon;

protected:
    void SetDataProtected(const Ref<common_data::OwnedExerciseCardData>& card, CancellationToken rxToken) override;
};
// A list of practice cards. A touch shows the details of one.
class ExerciseCardListUI
    : public SelectableUnPoolListUIBase<ExerciseCardScrollItem, common_data::OwnedExerciseCardData>,
      public TapTarget {
public:
    // Whether each card shows to which piece of equipment it belongs.
    bool tellsEquipment = false;

    // Shows the practice cards of a character or a scene card at this level.
    void Show(int64_t ownerMId, int64_t ownerLevel);
    void Show(const List<Ref<common_data::OwnedExerciseCardData>>& cards);
};

}  // namespace engine_core::common_ui
