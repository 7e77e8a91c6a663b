/*
 * Turns completed hands into coloured texts and into highlights on card views. HandNames colours
 * each name through HandText, and HighlightBestHand gives the cards of the rarest hand its class
 * as a number. TrainingCardMarksUI listens to its card's highlight and uses the number to choose
 * the frame's style, with 0 meaning no frame.
 */
#include "engine_core/common_ui/training/training_hand_views.h"

#include <algorithm>

#include "engine_core/common_data/master_wrap_data.h"
#include "platform/animation/tween.h"
#include "platform/data/text.h"
#include "platform/text/text_style.h"

namespace engine_core::common_ui {

using common_data::CompletedHand;
using common_data::CompletedHands;
using common_data::TrainingCardHands;
using master_data::TrainingCardHandCalculationType;

COMPONENT(TrainingCardMarksUI, frame, balloon)

namespace {

// Indexed by the class minus one; the first colour is also the fallback.
constexpr const char* ClassColours[] = {"#FFFFFF", "#8FE3FF", "#FFC46B"};

}  // namespace

std::string HandText(HandClass handClass, std::string_view text) {
    // Runs once, at the first call, so that the gradient is registered before a text refers to it
    // by name.
    static const bool hasGradient = [] {
        TextGradient::Set("CardHands-Vertical", TextGradient::Vertical(Color::Hex(0xFFF6B0), Color::Hex(0xFFA916)));
        return true;
    }();
    std::string shown = OrnTextUI::Escape(text);
    if (handClass == HandClass::Best && hasGradient) return "<gradient=\"CardHands-Vertical\">" + shown + "</gradient>";
    // Class 1 becomes place 0. Class 0 wraps around to a huge unsigned number, fails the range
    // check below and gets the first colour, as does a class past the end of the table.
    size_t place = static_cast<size_t>(handClass) - 1;
    const char* colour = ClassColours[place < std::size(ClassColours) ? place : 0];
    return Format("<color={0}>{1}</color>", colour, shown);
}

std::string HandNames(const CompletedHands& hands) {
    CompletedHands ordered = hands;
    // The sort is stable, so equally rare hands keep their order.
    std::ranges::stable_sort(ordered, std::greater(), [](const CompletedHand& hand) { return hand.combo->rarity; });
    List<std::string> names;
    for (const CompletedHand& hand : ordered) {
        names.Add(HandText(hand.combo->EstablishedAnimationType(), common_data::ServerText(hand.combo->name)));
    }
    return Join(names, " / ");
}

std::string HandEffect(const TrainingCardHands::Combo& combo, const TrainingCardHands::Additions& additions) {
    const int64_t* addition = additions.Find(combo.id);
    // The values are hundredths of a percent. A bonus of 1500 with an addition of 500 gives "+20%"
    // when added; a total of 1200 gives (1200 + 10000) / 100, or "×112%", when multiplied. The
    // integer division drops fractions of a percent.
    int64_t bonus = combo.bonusValue + (addition ? *addition : 0);
    switch (combo.CalculationType()) {
        case TrainingCardHandCalculationType::Multiply: return Format("×{0}%", (bonus + 10000) / 100);
        case TrainingCardHandCalculationType::Add: return Format("+{0}%", bonus / 100);
    }
    return "";
}

void HighlightBestHand(const List<Link<TrainingCardUI>>& cards, const CompletedHands& hands) {
    // Among equally rare hands the first one wins. Without hands this is end(), and the loop then
    // sets every card to 0, which clears earlier highlights.
    auto best = std::ranges::max_element(hands, {}, [](const CompletedHand& hand) { return hand.combo->rarity; });
    for (int32_t place = 0; place < cards.Count(); ++place) {
        bool isPart = best != hands.end() && best->places.Contains(place);
        cards[place]->SetHighlight(isPart ? static_cast<int64_t>(best->combo->EstablishedAnimationType()) : 0);
    }
}

void TrainingCardMarksUI::OnCreated() {
    Ref<TrainingCardUI> card = Get<TrainingCardUI>();
    card->OnHighlight().Subscribe(*this, [this](int64_t value) { SetHighlight(value); });
    card->OnBadge().Subscribe(*this, [this](bool isOn) { balloon->SetActive(isOn); });
}

void TrainingCardMarksUI::SetHighlight(int64_t value) {
    frame->Owner().SetActive(value != 0);
    if (value == 0) return;
    frame->SetStyle("hand-" + std::to_string(value));
    // The frame starts enlarged and shrinks to its normal size. Setting the scale first lets the
    // effect play again on a frame that is already shown.
    frame->GetTransform().SetLocalScale({1.3f, 1.3f, 1});
    tweens::Scale(frame->GetTransform(), {1, 1, 1}, 0.2f);
}

}  // namespace engine_core::common_ui
