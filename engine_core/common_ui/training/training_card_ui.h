#pragma once

#include "engine_core/common_data/training/exercise_type.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/component_event.h"

namespace engine_core::networking {
struct TrainingCard;
}
namespace engine_core::common_data {
class OwnedExerciseCardData;
}

namespace engine_core::common_ui {

class PlainCharacterIconMainUI;

// The visible data of a practice card. The card needn't belong to anybody, as in examples of hands.
struct OwnedExerciseCardMinimumData {
    common_data::ExerciseType exerciseType = common_data::ExerciseType::Random;
    int64_t rarity = 0;
    int64_t ownerMId = 0;  // a character; 0 shows a silhouette

    OwnedExerciseCardMinimumData() = default;
    OwnedExerciseCardMinimumData(const common_data::OwnedExerciseCardData& card);
    // A card that the server has sent. If the tables don't have it, only the kind of practice and the owner are shown.
    explicit OwnedExerciseCardMinimumData(const networking::TrainingCard& card);
};

// The picture for a kind of practice and a rarity. If it is missing, the picture of rarity 3 is used, and otherwise the
// plain one.
class TrainingCardImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(OwnedExerciseCardMinimumData data, CancellationToken token);
};

// A practice card, with its kind of practice and its owner.
//
// Other components on the same object can show the card's state. They are told about highlights and badges, including
// those from before they were created.
class TrainingCardUI : public Component {
public:
    Link<TrainingCardImageUI> cardImageUI;
    Link<OrnTextUI> trainingName;
    Link<PlainCharacterIconMainUI> ownerUI;
    Link<OrnTextUI> ownerName;
    Link<Image> silhouetteImage;

    // Returns when the pictures are there, or when the view gets another card. `isSimple` leaves out the names.
    Task<> SetDataAsync(OwnedExerciseCardMinimumData data, bool isSimple = false);
    // Shows the card without waiting for its pictures.
    void SetData(OwnedExerciseCardMinimumData data, bool isSimple = false) { Detach(SetDataAsync(data, isSimple)); }

    // Highlights the card; 0 ends that. In a hand the value is the class of the hand that the card completes. Where
    // cards are chosen, it is 1.
    void SetHighlight(int64_t value);
    void SetBadge(bool isOn);
    Stream<int64_t> OnHighlight() const;
    Stream<bool> OnBadge() const;

    // Hides the card itself, so that only its owner is visible.
    void SetCardObjectShowHide(bool isShow);
    // Null hides the silhouette.
    void ChangeSilhouetteImage(Ref<Sprite> silhouette);

private:
    RenewableSource binding;
    bool hasNames = true;
    int64_t highlight = 0;
    bool hasBadge = false;
    ComponentEvent<int64_t> highlightChanged;
    ComponentEvent<bool> badgeChanged;
};

}  // namespace engine_core::common_ui
