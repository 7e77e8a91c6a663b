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

// As much of a training's card as can be seen of it. Nobody has to own such a card: hands are explained by examples.
struct OwnedExerciseCardMinimumData {
    common_data::ExerciseType exerciseType = common_data::ExerciseType::Random;
    int64_t rarity = 0;
    int64_t ownerMId = 0;  // a character; 0 shows a silhouette

    OwnedExerciseCardMinimumData() = default;
    OwnedExerciseCardMinimumData(const common_data::OwnedExerciseCardData& card);
    // As the server deals it. Of an unknown card only the exercise and the owner show.
    explicit OwnedExerciseCardMinimumData(const networking::TrainingCard& card);
};

// By exercise and rarity. Where there is none, that of rarity 3, and then the plain one.
class TrainingCardImageUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(OwnedExerciseCardMinimumData data, CancellationToken token);
};

// A card of a training: what is exercised, and who brings it.
//
// What lies beside it on its object shows how it stands: it hears of highlights and badges, those of before included.
class TrainingCardUI : public Component {
public:
    Link<TrainingCardImageUI> cardImageUI;
    Link<OrnTextUI> trainingName;
    Link<PlainCharacterIconMainUI> ownerUI;
    Link<OrnTextUI> ownerName;
    Link<Image> silhouetteImage;

    // Ends when the pictures are there, or as soon as the view shows another card. `isSimple` leaves out the names.
    Task<> SetDataAsync(OwnedExerciseCardMinimumData data, bool isSimple = false);
    // The same without waiting.
    void SetData(OwnedExerciseCardMinimumData data, bool isSimple = false) { Detach(SetDataAsync(data, isSimple)); }

    // 0 is none. In a hand it is the class of the hand that the card completes, where cards are chosen 1.
    void SetHighlight(int64_t value);
    void SetBadge(bool isOn);
    Stream<int64_t> OnHighlight() const;
    Stream<bool> OnBadge() const;

    // Without it only who brings the card is seen.
    void SetCardObjectShowHide(bool isShow);
    // None hides it.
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
