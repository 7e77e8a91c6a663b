#pragma once

#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::common_ui {

// What a card brings into the hand of a training, from which level on.
class ExerciseCardScrollItem : public ScrollItemBase<common_data::OwnedExerciseCardData> {
public:
    Link<CommonAddressableAssetImage> picture;
    Link<OrnTextUI> nameText;
    Link<SceneObject> lockCover;
    Link<OrnTextUI> lockText;
    // Of a piece of equipment among several: whether it always brings the card, and which one it is.
    Link<SceneObject> roleObject;
    Link<OrnTextUI> roleText;
    Link<SceneObject> equipmentObject;
    Link<AssistEquipmentIconMainUI> equipmentIcon;

protected:
    void SetDataProtected(const Ref<common_data::OwnedExerciseCardData>& card, CancellationToken rxToken) override;
};
// A touch shows one in full.
class ExerciseCardListUI
    : public SelectableUnPoolListUIBase<ExerciseCardScrollItem, common_data::OwnedExerciseCardData>,
      public TapTarget {
public:
    // Each card tells which piece of equipment brings it.
    bool tellsEquipment = false;

    // Of a character or a scene card at that level.
    void Show(int64_t ownerMId, int64_t ownerLevel);
    void Show(const List<Ref<common_data::OwnedExerciseCardData>>& cards);
};

}  // namespace engine_core::common_ui
