#include "engine_core/pages/training_preparation/training_preparation_deck_confirmation_page.h"

#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;

COMPONENT(TrainingPreparationDeckConfirmationPage, background, traineeUI, namePlateUI, scenarioText, deckUI, costUI,
          startButton)

Task<PageResult> TrainingPreparationDeckConfirmationPage::OnPreOpen() {
    const common_data::TrainingDeckData deck = Manager()->Deck();
    background->SetColor(deck.trainee->CharacterData()->GrowthType());
    Detach(traineeUI->SetDataAsync(deck.trainee->CharacterData()->ImageId(), RxToken()));
    namePlateUI->SetData(*deck.trainee);
    scenarioText->SetPlainText(Manager()->scenario->Name());
    deckUI->Show(deck, Manager()->BoostedCards());
    costUI->Show(Manager()->EnergyCost());
    OnTap(namePlateUI->detailButton, [trainee = deck.trainee](CancellationToken token) {
        return Open<UserPlainCharacterDetailModal>({.pages = {trainee, {}}}, token);
    });
    OnPay(startButton, [this](CancellationToken token) { return Start(token); });
    co_return PageResult::Success;
}

Task<> TrainingPreparationDeckConfirmationPage::Start(CancellationToken token) {
    if (co_await costUI->CheckAsync(token)) co_await Manager()->StartNewTrainingAsync(token);
}

}  // namespace engine_core::pages
