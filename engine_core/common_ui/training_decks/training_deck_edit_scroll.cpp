#include "engine_core/common_ui/training_decks/training_deck_edit_scroll.h"

#include "engine_core/common_data/characters/lent_characters.h"
#include "engine_core/common_data/decks/training_deck_locks.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/common_ui/training_decks/training_deck_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace common_data;

COMPONENT(TrainingDeckEditScrollItem, nameField, deckUI, skills, exerciseCards, linksUI, clearDeckButton,
          autoEditDeckButton, autoFormDeckButton, autoEditGleam)
COMPONENT(TrainingDeckEditScroll)

namespace {

// The player's own cards, and the characters that others lend him at the moment.
Task<TrainingDeckCandidates> LoadCandidates(CancellationToken token) {
    TrainingDeckCandidates candidates{.characters = User().PlainCharacterDataTable().DataList(),
                                      .sceneCards = User().SceneCardDataTable().DataList()};
    for (const LentCharacter& lent : co_await LoadLentCharacters(token)) candidates.friends.Add(lent.character);
    co_return candidates;
}

}  // namespace

TrainingDeckData TrainingDeckDraft::Contents() const {
    bool isBooster = deck->deck.Type() == DeckType::TrainingSupportBooster;
    TrainingDeckData contents{.trainee = trainee};
    (isBooster ? contents.boosterDeck : contents.mainDeck) = deck->deck;
    contents.friendDeck = deck->friendDeck;
    return contents;
}

void TrainingDeckEditScrollItem::SetDataProtected(const Ref<TrainingDeckDraft>& draft, CancellationToken rxToken) {
    nameField->SetText(draft->deck->DeckName());
    ShowDeck();
    nameField->OnEndEdit().SubscribeTask(
        rxToken, WhileRunning::Drop, [this](std::string name, CancellationToken token) { return Rename(name, token); });
    OnTap(clearDeckButton, [this](CancellationToken token) { return Clear(token); });
    OnTap(autoEditDeckButton, [this](CancellationToken token) { return BuildBest(token); });
    OnTap(autoFormDeckButton, [this](CancellationToken token) { return BuildRecommended(token); });
    OnTap(skills, ShowSkill);
}

void TrainingDeckEditScrollItem::ShowDeck() {
    Ref<TrainingDeckDraft> draft = CurrentData();
    deckUI->Show(draft->Contents(), draft->boosted);
    if (autoEditGleam) autoEditGleam->SetActive(!draft->Contents().IsComplete());
    ShowPowers();
    // The piece's drawn skills can change while its details are open.
    CancellationToken shown = pieces.Renew(DestroyToken());
    for (const auto& piece : GetWorkingEquipment(draft->deck->deck, draft->trainee)) {
        piece->SubSkillMIds().AsStream().Skip(1).Subscribe(shown, [this](const List<int64_t>&) { ShowPowers(); });
    }
    if (linksUI) linksUI->Show(draft->Contents());
    changed.Send();
}

void TrainingDeckEditScrollItem::ShowPowers() {
    Ref<TrainingDeckDraft> draft = CurrentData();
    if (skills) {
        auto shown = List<SkillData>::Empty();
        for (const auto& skill : GetEquipmentSkills(draft->deck->deck, draft->trainee)) shown.Add(skill.Display());
        skills->SetItemDataList(shown);
    }
    if (exerciseCards) {
        auto cards = List<Ref<OwnedExerciseCardData>>::Empty();
        for (const auto& piece : GetWorkingEquipment(draft->deck->deck, draft->trainee)) {
            cards.AddRange(piece->GetExerciseCardDataList());
        }
        exerciseCards->Show(cards);
    }
}

Task<> TrainingDeckEditScrollItem::Rename(std::string name, CancellationToken token) {
    Ref<UserTrainingDeckData> deck = CurrentData()->deck;
    if (!name.empty() && name != deck->DeckName()) co_await RenameDeck(deck->DeckNumber(), name, token);
    nameField->SetText(CurrentData()->deck->DeckName());
}

Task<> TrainingDeckEditScrollItem::Clear(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    Ref<UserTrainingDeckData> deck = CurrentData()->deck;
    if (!co_await Confirm({.title = texts.ConfirmTitle(), .content = texts.DeckReset()}, token)) co_return;
    deck->deck.Clear();
    deck->friendDeck.Clear();
    ShowDeck();
}

Task<> TrainingDeckEditScrollItem::BuildBest(CancellationToken token) {
    Ref<TrainingDeckDraft> draft = CurrentData();
    if (auto type = co_await Open<TrainingSupportMainDeckAutoBuildModal>({}, token)) {
        Take(draft, BuildBestTrainingDeck(*type, draft->trainee, co_await LoadCandidates(token)));
    }
}

Task<> TrainingDeckEditScrollItem::BuildRecommended(CancellationToken token) {
    Ref<TrainingDeckDraft> draft = CurrentData();
    bool isAsked = save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.isConfirmationAutoForm;
    if (isAsked && !co_await Open<TrainingSupportMainDeckAutoFormConfirmationModal>({}, token)) co_return;
    TrainingDeckCandidates candidates = co_await LoadCandidates(token);
    auto [recommended, isComplete] = FindRecommendedTrainingDeck(draft->trainee, candidates);
    if (!isComplete) {
        if (!co_await Open<TrainingSupportMainDeckAutoFormFailureModal>({recommended}, token)) co_return;
        recommended = BuildBestTrainingDeck(TrainingSupportMainDeckAutoBuildType::Level, draft->trainee, candidates);
    }
    Take(draft, recommended);
}

void TrainingDeckEditScrollItem::Take(const Ref<TrainingDeckDraft>& draft, const TrainingDeckData& contents) {
    draft->deck->deck = contents.mainDeck;
    draft->deck->friendDeck = contents.friendDeck;
    ShowDeck();
}

}  // namespace engine_core::common_ui
