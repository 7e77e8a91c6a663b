#pragma once

#include "engine_core/common_data/training/exercise_card_data.h"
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

protected:
    void SetDataProtected(const Ref<common_data::OwnedExerciseCardData>& card, CancellationToken rxToken) override;
};
// A touch shows one in full.
class ExerciseCardListUI
    : public SelectableUnPoolListUIBase<ExerciseCardScrollItem, common_data::OwnedExerciseCardData>,
      public TapTarget {
public:
    // Of a character or a scene card at that level.
    void Show(int64_t ownerMId, int64_t ownerLevel);
    void Show(const List<Ref<common_data::OwnedExerciseCardData>>& cards);
};

}  // namespace engine_core::common_ui
