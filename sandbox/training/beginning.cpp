#include "sandbox/training/beginning.h"

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/status_additions.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/master_data/training/scenarios.h"
#include "sandbox/community.h"
#include "sandbox/decks.h"
#include "sandbox/energies.h"
#include "sandbox/master_data.h"
#include "sandbox/people.h"
#include "sandbox/system_locks.h"
#include "sandbox/training/course.h"
#include "sandbox/training/effects.h"
#include "sandbox/training/events.h"
#include "sandbox/training/festivals.h"
#include "sandbox/training/gains.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::DeckType;
using engine_core::common_data::LockTargetContentType;
using networking::CharaV2Base;
using networking::DeckBase;
using networking::TrainingSupport;
using enum networking::TrainingSupport::TrainingSupportType;

namespace {

constexpr int64_t TrainingEnergy = 1;
constexpr int64_t FullCondition = 100, ConditionAtFirst = 70;

bool HasGoals(int64_t scenarioId) {
    return std::ranges::any_of(
        Table<TrainingEventMasterContainer>().RowsBy(&TrainingEventMasterValueObject::mTrainingScenarioId, scenarioId),
        &TrainingEventMasterValueObject::isUsedAsGoal);
}

const TrainingScenarioMasterObject& ScenarioOf(const Call& call, int64_t id) {
    auto scenario = Table<TrainingScenarioMasterContainer>().FindData(id);
    bool isOpen = scenario && HasGoals(id) && Period{scenario->startAt, scenario->endAt}.Contains(call.now);
    if (!isOpen) throw Refusal{{"このシナリオは開催されていません。", "This scenario isn't open."}};
    int64_t lock = scenario->mSystemLockSystemNumber;
    if (lock != 0 && !IsUnlocked(*call.player, LockTargetContentType{lock}))
        throw Refusal{{"このシナリオはまだ解放されていません。", "This scenario hasn't opened for you yet."}};
    return *scenario;
}

TrainingSupport SupportOf(const CharaV2Base& character, TrainingSupport::TrainingSupportType type) {
    return {.id = character.id,
            .mCharaId = character.mCharaId,
            .level = character.level,
            .newLiberationLevel = character.newLiberationLevel,
            .supportType = static_cast<int64_t>(type),
            // Clients recognize scene cards by this id.
            .trainerId = type == SupportSceneCard ? character.id : 0};
}

const DeckBase& DeckOf(const Call& call, DeckType type, int64_t partyNumber) {
    const DeckBase* deck = call.player->Get<Decks>().decks.Find(&DeckBase::partyNumber, partyNumber);
    if (!deck || !IsOfType(partyNumber, type)) throw Refusal{{"編成が見つかりません。", "There is no such team."}};
    return *deck;
}

// The friend who helps in the run. The player can choose any lent character, not only those that he was offered last,
// or one of his own. The friend of the last run can come again, even if his coach lends another one by now: this is how
// a run is started anew.
CharaV2Base BorrowFriend(const Call& call, int64_t id, networking::TrainingFriend& lender) {
    const auto* own = call.player->Get<Characters>().characters.Find(&CharaV2Base::id, id);
    if (own && Table<CharaMasterContainer>().FindData(own->mCharaId)->IsPlainCharacter()) return *own;
    const int64_t owner = id / FirstIdOf(1);
    const bool isKnown = owner != call.player->Id() && (People::All().contains(owner) || call.players.Find(owner));
    const Player* coach = isKnown ? &FindAnybody(call, owner) : nullptr;
    const auto* lent = coach ? coach->Get<Characters>().characters.Find(&CharaV2Base::id, id) : nullptr;
    const bool hasJustHelped = id == call.player->Get<Trainings>().lastFriendUCharaId;
    if (!lent || (!hasJustHelped && LentCharacter(*coach).id != id))
        throw Refusal{{"この選手はもう借りられません。", "This character can't be borrowed anymore."}};
    lender = {.communityUserStatus = StatusOf(call, *coach),
              .mCharaId = lent->mCharaId,
              .level = lent->level,
              .newLiberationLevel = lent->newLiberationLevel,
              .combatPower = lent->combatPower,
              .uMasterId = owner};
    return *lent;
}

// Collects the trainee, supporters, friend, scene cards and equipment. Refuses two versions of a person.
void Gather(Call& call, const networking::TrainingStartAPIPost& post, TrainingRun& run) {
    const auto& own = call.player->Get<Characters>().characters;
    auto& supports = run.pending.supportDetailList = List<TrainingSupport>::Empty();
    const CharaV2Base& trainee = Owned(own, post.trainingUCharaId);
    if (!Table<CharaMasterContainer>().FindData(trainee.mCharaId)->IsPlainCharacter())
        throw Refusal{{"育成できません。", "Only characters can train."}};
    supports.Add(SupportOf(trainee, TrainingCharacter));

    auto sceneCards = List<TrainingSupport>::Empty();
    const auto& deck = DeckOf(call, DeckType::TrainingSupportMain, post.partyNumber).memberIdList;
    const auto slots = SlotsOf(DeckType::TrainingSupportMain);
    for (int32_t i = 0; i < slots.Count(); ++i) {
        const auto* member =
            i < deck.Count() ? own.Find(&CharaV2Base::id, DeckBase::GetCharacterUId(deck[i])) : nullptr;
        if (!member && slots[i]->conditionRequired)
            throw Refusal{{"サポート選手が足りません。", "You don't have enough support characters."}};
        if (!member) continue;
        bool isCharacter = Table<CharaMasterContainer>().FindData(member->mCharaId)->IsPlainCharacter();
        (isCharacter ? supports : sceneCards)
            .Add(SupportOf(*member, isCharacter ? SupportCharacter : SupportSceneCard));
    }
    supports.Add(SupportOf(BorrowFriend(call, post.friendUCharaId, run.lender), SupportFriendCharacter));
    std::set<int64_t> parents;
    for (const auto& support : supports) {
        if (!parents.insert(ParentOf(support.mCharaId)).second)
            throw Refusal{{"同じ選手は一人だけです。", "You can't use the same character twice."}};
    }
    supports.AddRange(sceneCards);

    const auto& booster = DeckOf(call, DeckType::TrainingSupportBooster, post.trainerPartyNumber).memberIdList;
    const auto places = SlotsOf(DeckType::TrainingSupportBooster);
    for (int32_t i = 0; i < std::min(booster.Count(), places.Count()); ++i) {
        const auto* piece = call.player->Get<Equipment>().equipment.Find(&networking::CharaVariableTrainerBase::id,
                                                                         DeckBase::GetAssistEquipmentUId(booster[i]));
        if (!piece || places[i]->traineeMinLevel > trainee.level) continue;
        supports.Add({.id = piece->id,
                      .mCharaId = piece->mCharaId,
                      .level = piece->level,
                      .supportType = static_cast<int64_t>(SupportAssistEquipment),
                      .trainerId = piece->id,
                      .statusIdList = piece->lotteryProcessJson.statusList});
    }
}

StatusAdditionLevelMasterValueObject AdditionAt(int64_t additionId, int64_t level) {
    auto row = Table<StatusAdditionLevelMasterContainer>().FindData(additionId, level);
    return row ? StatusAdditionLevelMasterValueObject(*row) : StatusAdditionLevelMasterValueObject();
}

networking::TrainingCharaVariable CharacterAtFirst(const TrainingSupport& trainee) {
    auto card = Table<CharaMasterContainer>().FindData(trainee.mCharaId);
    networking::TrainingCharaVariable character{.mCharaId = trainee.mCharaId};
    AddStatus(character, engine_core::common_data::GrownStatus(
                             *card, AdditionAt(card->mStatusAdditionIdGrowth, trainee.level),
                             AdditionAt(card->mStatusAdditionIdLiberation, trainee.newLiberationLevel)));
    character.abilityList = List<networking::TrainingAbility>::Empty();
    Rate(character);
    return character;
}

// Sets the scenario's goals, and divides the turns among them.
void SetGoals(const TrainingScenarioMasterObject& scenario, networking::TrainingPending& pending) {
    auto& goals = pending.goalList = List<networking::TrainingGoal>::Empty();
    for (const auto& row : Table<TrainingEventMasterContainer>().RowsBy(
             &TrainingEventMasterValueObject::mTrainingScenarioId, scenario.id)) {
        if (!row.isUsedAsGoal) continue;
        goals.Add({.mTrainingEventId = row.id,
                   .goalDescription = row.goalDescription,
                   .mCharaVariableConditionId = platform::ParseInteger(row.goalMCharaVariableConditionId).ValueOr(0),
                   .state = static_cast<int64_t>(networking::TrainingGoal::StateType::BeforeStartOrProgressing),
                   .bgmCueName = scenario.bgmCueNameList});
    }
    for (int32_t i = 0; i < goals.Count(); ++i) {
        int64_t before = scenario.trainingTurn * i / goals.Count();
        goals[i].goalTurnCount = scenario.trainingTurn * (i + 1) / goals.Count();
        // One is added, as clients subtract it.
        goals[i].turnCountDiff = goals[i].goalTurnCount - before + 1;
    }
}

}  // namespace

TrainingRun BeginRun(Call& call, const networking::TrainingStartAPIPost& post) {
    auto& trainings = call.player->Edit<Trainings>();
    if (trainings.trainingRun.IsOpen()) throw Refusal{{"育成の途中です。", "Another training run isn't finished yet."}};
    const auto& scenario = ScenarioOf(call, post.mTrainingScenarioId);

    TrainingRun run;
    Gather(call, post, run);
    auto& pending = run.pending;
    pending.uTrainingPendingId = std::max(trainings.lastTrainingRunId, FirstIdOf(call.player->Id())) + 1;
    pending.mCharaId = pending.supportDetailList.First().mCharaId;
    pending.mTrainingScenarioId = pending.mTrainingSugorokuId = scenario.id;
    pending.friendUCharaId = post.friendUCharaId;
    pending.difficultyLevel = 1;
    pending.createdAt = call.Date(call.now);
    pending.maxCondition = FullCondition;
    pending.condition = pending.previousCondition = ConditionAtFirst;
    SetGoals(scenario, pending);
    run.character = CharacterAtFirst(pending.supportDetailList.First());
    run.luck = Luck(call.player->Edit<Fortune>().draws).Below(std::numeric_limits<int64_t>::max());

    BeginExercises(run);
    pending.festivalPrizeStatusList = List<networking::FestivalPrizeStatus>::Empty();
    if (scenario.isTutorial != 1) EnterFestival(call, run);
    for (const auto& row : Table<TrainingScenarioSubActionMasterContainer>().RowsBy(
             &TrainingScenarioSubActionMasterValueObject::mTrainingScenarioId, scenario.id)) {
        pending.subActionList.Add({.actionType = row.actionType, .stackValueList = List<int64_t>::Empty()});
    }
    TrainingStep step(call, run);
    CollectEffects(step, DeckOf(call, DeckType::TrainingSupportMain, post.partyNumber));
    BeginTurns(step);
    pending.adviceChara = AdviceAtFirst(step);
    SelectDeck(call, static_cast<int64_t>(DeckType::TrainingSupportMain), post.partyNumber);
    SelectDeck(call, static_cast<int64_t>(DeckType::TrainingSupportBooster), post.trainerPartyNumber);
    PayEnergy(call, TrainingEnergy, scenario.requiredStamina);
    trainings.lastTrainingRunId = pending.uTrainingPendingId;
    trainings.lastFriendUCharaId = post.friendUCharaId;
    return run;
}

}  // namespace sandbox
