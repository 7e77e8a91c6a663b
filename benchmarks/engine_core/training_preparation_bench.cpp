#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/training_preparation/training_preparation_page_manager.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;
using enum pages::TrainingPreparationPageType;

// A player who owns everything is about to start a training, and has one of its pages open.
class Preparation {
public:
    explicit Preparation(pages::TrainingPreparationPageType page) {
        Veteran::Run(GoTo(MainPageType::TrainingPreparation));
        manager =
            Cast<pages::TrainingPreparationPageManager>(pages::MainRootPageManager::Instance()->CurrentPageObject());
        manager->scenario = common_data::TrainingScenarioMasterWrapData::OpenOnes().First();
        manager->trainee = manager->OwnCharacters().First();
        Open(page);
    }

    // Opens a page, and returns its longest frame in milliseconds. What the call itself does counts as a frame, since a
    // tap on the screen does it within one.
    double Open(pages::TrainingPreparationPageType page) {
        double start = Clock::RealTime();
        auto opening = manager->OpenPageAsync(page, manager->DestroyToken());
        double longest = (Clock::RealTime() - start) * 1000;
        do {
            longest = std::max(longest, LongestFrame());
        } while (!opening.IsDone());
        opening.Result();
        return longest;
    }
    static double LongestFrame() {
        constexpr int32_t Frames = 90;
        double longest = 0;
        for (int32_t i = 0; i < Frames; ++i) {
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            longest = std::max(longest, Clock::RealTime() - start);
        }
        return longest * 1000;
    }

    Veteran veteran;
    Ref<pages::TrainingPreparationPageManager> manager;
};

// Opens the list of all his gear for the second time.
double MillisecondsToChooseEquipment() {
    Preparation preparation(BoosterDeckSelectionSupportAssistEquipment);
    preparation.Open(BoosterDeckSelectionDeck);
    return preparation.Open(BoosterDeckSelectionSupportAssistEquipment);
}

double MillisecondsToTurnToNextDeck() {
    Preparation preparation(MainDeckSelectionDeck);
    auto decks = preparation.manager->CurrentPageObject()->Owner().GetInChildren<common_ui::TrainingDeckEditScroll>();
    // The first visits also paint the pictures, so they aren't measured.
    for (int32_t page : {1, 2, 1}) {
        decks->SetPage(page, true);
        Preparation::LongestFrame();
    }
    decks->SetPage(2, true);
    return Preparation::LongestFrame();
}

// Both measure the longest frame.
const benchmarks::Factor choice("training/milliseconds_to_show_a_choice", 50, MillisecondsToChooseEquipment);
const benchmarks::Factor swipe("training/milliseconds_between_decks", 8, MillisecondsToTurnToNextDeck);

}  // namespace
