#pragma once

#include "engine_core/common_data/training/training_card_hands.h"
#include "engine_core/common_ui/training/training_card_ui.h"

// Texts for completed hands, which look the same everywhere.
namespace engine_core::common_ui {

using HandClass = master_data::TrainingCardHandEstablishedAnimationType;

// Gives a text the color of the hand's class. The best hands have a gradient.
std::string HandText(HandClass handClass, std::string_view text);
// The names of the hands in one line, the rarest first.
std::string HandNames(const common_data::CompletedHands& hands);

// The hand's effect on a practice: "+20%" or "×112%".
std::string HandEffect(const common_data::TrainingCardHands::Combo& combo,
                       const common_data::TrainingCardHands::Additions& additions = {});

// Puts a frame around the cards of the rarest completed hand.
void HighlightBestHand(const List<Link<TrainingCardUI>>& cards, const common_data::CompletedHands& hands);

// The marks of a card: a frame for its highlight, and a balloon that recommends it. This component belongs on the
// object of the card's view.
class TrainingCardMarksUI : public Component {
public:
    Link<Image> frame;
    Link<SceneObject> balloon;

protected:
    void OnCreated() override;

private:
    void SetHighlight(int64_t value);
};

}  // namespace engine_core::common_ui
