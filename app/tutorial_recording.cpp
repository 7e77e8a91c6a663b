/*
 * Searches for luck with which the tutorial's training and its two matches go as the lessons tell
 * them, and records the server's replies for that luck. FindLessons tries seeds one after the
 * other, RecordLessons plays given seeds through the endpoints, and StoredLessons reads the seeds
 * back out of saved replies. Search and recording share one set of decisions and the same starting
 * player, which is why a seed found by the one gives the same story in the other. The second match
 * uses the team that the finished training leaves behind, so the training must always be played
 * first.
 */
#include "app/tutorial_recording.h"

#include <fmt/format.h>

#include <numeric>

#include "app/best_team.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/common_data/users/first_tutorial_step.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/events/hunt_prizes.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/master_data/training/boards.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/networking/recorded_replies.h"
#include "platform/device/json_files.h"
#include "sandbox/battle_input.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/solo_player.h"
#include "sandbox/training/beginning.h"
#include "sandbox/training/cards.h"
#include "sandbox/training/course.h"
#include "sandbox/training/practice.h"

namespace app {

using namespace sandbox;
using namespace engine_core::master_data;
using engine_core::common_data::DeckType;
using engine_core::common_data::FirstTutorialStep;
using engine_core::common_data::SugorokuBoardWay;
using engine_core::common_data::TrainingEventType;
using engine_core::in_games::DigestType;
using engine_core::in_games::TeamSide;
using networking::BattleV2ClientData;
using networking::TrainingProgressAPIPost;
using platform::DateTime;
using platform::Error;

namespace {

constexpr int64_t Scenario = 6, TrainingDeck = 1000001, BoosterDeck = 1100001;
// Places among the newcomer's characters: whom he trains, whom he brings in, and who comes along.
constexpr int32_t Trainee = 9, Supporter = 7, Friend = 8;
// An id in the table of hands. HasHand compares ids as numbers, so this also serves as a lower
// bound.
constexpr int64_t ThreeOfAKind = 5;
constexpr int64_t WorthShowing = 12500;  // the least multiplier of a practice worth showing, in ten-thousandths
// The place of the hand that the tutorial points at.
constexpr int32_t GivenCard = 2;
constexpr int64_t Shot = 301;  // the skill that the trainee learns

// A fixed date, so that a recording doesn't depend on the day when it is made.
DateTime Today() {
    return DateTime(2026, 1, 5, 12, 0, 0);
}

// Pairs a reply's JSON with the path it answers. Repeats is for a reply that is asked for more
// than once.
networking::PreparedReply Reply(const networking::Endpoint& endpoint, std::string json, bool repeats = false) {
    return {.path = std::string(endpoint.path), .reply = {std::move(json)}, .repeats = repeats};
}

// The player's action in one step. The tutorial tells him to do exactly this.
struct Choice {
    // Stays at -1 except in a match, where it carries the result.
    int64_t value = -1;
    networking::TrainingProgressArgs args;
    std::string told;  // describes the action in the recording
};

// Adds up the dice and follows the board by that many steps: 2 and 4 lead 6 steps on from the
// present place.
int64_t LandingOf(const networking::TrainingPending& pending) {
    const auto& numbers = pending.selectCardDice.valueList;
    return SugorokuBoardWay(pending.sugorokuList)
        .GetLandingPieceId(pending.currentMTrainingSugorokuPieceId,
                           std::accumulate(numbers.begin(), numbers.end(), int64_t(0)));
}

// Chooses a move with the card that improves the hand most, if any does.
Choice Move(const networking::TrainingPending& pending) {
    // Starts as a plain move, with -1 for both cards, and becomes a swap only if a preview raises
    // the combat power. The first of equal gains wins. The text counts from 1: board card 0 for
    // hand card 2 reads "takes card 1 for card 3 of his hand".
    Choice choice{.args = {.mTrainingSugorokuPieceId = LandingOf(pending),
                           .delTrainingCardIndex = -1,
                           .selectTrainingCardIndex = -1},
                  .told = "moves"};
    int64_t best = 0;
    for (int32_t i = 0; i < pending.boardTrainingCardList.Count(); ++i) {
        const auto& card = pending.boardTrainingCardList[i];
        for (const auto& preview : card.cardPreviewList) {
            const int64_t gain = preview.combatPower - card.combatPower;
            if (gain <= best) continue;
            best = gain;
            choice.args.delTrainingCardIndex = preview.index;
            choice.args.selectTrainingCardIndex = i;
            choice.told = fmt::format("takes card {} for card {} of his hand", i + 1, preview.index + 1);
        }
    }
    return choice;
}

// Depends on nothing but the run and draws no luck. The search and the recording both rely on this
// to play a seed identically, so a change here can make stored seeds tell another story.
Choice Decide(const TrainingRun& run) {
    switch (run.event.EventType()) {
        case TrainingEventType::RollDice: {
            // The usual die is always there.
            auto isUsual = [](const networking::TrainingCardDice& die) {
                return Table<TrainingSugorokuDiceMasterContainer>()
                           .FindData(die.mTrainingSugorokuDiceId)
                           ->isDisposable == 0;
            };
            const auto* die = run.pending.cardDiceList.Find(isUsual);
            return {.args = {.mTrainingSugorokuDiceId = die->mTrainingSugorokuDiceId}, .told = "rolls"};
        }
        case TrainingEventType::ApplyMoveAndCardSwap: return Move(run.pending);
        // Reports a win whatever the match would bring. The seed of the match is chosen separately
        // so that what is shown agrees with it.
        case TrainingEventType::Battle: return {.value = 1, .args = {.activityRank = 1}, .told = "wins"};
        case TrainingEventType::LastSpurt: return {.told = "plays the last hand"};
        default: return {.told = "listens"};
    }
}

// Both bounds are inclusive. From 5 to 1000 asks for three of a kind or any hand with a higher id,
// from 5 to 5 for exactly that one.
bool HasHand(const List<networking::TrainingCardRoleCombo>& hands, int64_t least, int64_t most) {
    return hands.Any([&](const auto& hand) {
        return least <= hand.mTrainingCardRoleComboId && hand.mTrainingCardRoleComboId <= most;
    });
}

// Whether the move shows nothing but itself: no event and no reward.
bool IsPlain(const TrainingStep& step) {
    return step.reward.sugorokuReward.cardRoleComboList.IsEmpty() && step.reward.sugorokuReward.id == 0 &&
           step.reward.boardItemIdList.IsEmpty() && step.reward.sugorokuReward.mTrainingSugorokuDiceIdList.IsEmpty();
}

class Lessons {
public:
    // Sets up the state from which each attempt starts. The name and the friend code are replaced
    // because they would otherwise end up in the recorded replies.
    Lessons() : player(Beginner::Newcomer, Today()) {
        auto& user = player->Edit<Profile>().user;
        user.name = networking::RecordedReplies::PlayerName;
        user.friendCode.clear();
        const auto& own = player->Get<Characters>().characters;
        auto& deck = *player->Edit<Decks>().decks.Find(&networking::DeckBase::partyNumber, TrainingDeck);
        // Supporter, trainee and friend are three different places, so nobody takes part twice.
        deck.memberIdList.First().l = {1, own[Supporter].id};
        // Without this, the first Undo in Begin would take the name and the deck back.
        player.players.Keep();
    }

    // Finds the three seeds in the order in which they depend on each other: the match needs the
    // run that leads to it, and the second match needs the player as the finished training leaves
    // him.
    LessonSeeds Find() {
        constexpr int64_t MostRuns = 900'000, MostMatches = 200'000;
        LessonSeeds seeds;
        // The limit is checked after a seed has failed, so the last number is still tried.
        // StoredLessons gets this seed back as a remainder of FirstIdOf(1), so the limit must stay
        // below that.
        for (seeds.run = 1; !TellsTheStory(seeds.run); ++seeds.run) {
            if (seeds.run == MostRuns) throw Error("No run tells the tutorial's story");
        }
        // The search has left some other state behind, so the run is played once more up to its
        // match to get the match's input.
        auto match = Begin(seeds.run);
        PlayToMatch(match);
        // A copy, because each attempt writes its seed into it and the player is undone below.
        BattleV2ClientData input = match.match.clientData;
        for (seeds.firstMatch = 1; !IsTurnedAround(input, seeds.firstMatch); ++seeds.firstMatch) {
            if (seeds.firstMatch == MostMatches) throw Error("No match tells the tutorial's story");
        }
        player->Undo();
        // Plays the training to its end just for what the player gains. There must be no Undo
        // before SecondMatch, which picks its team from these gains.
        Record(seeds, nullptr);
        input = SecondMatch();
        for (seeds.secondMatch = 1; !IsWon(input, seeds.secondMatch); ++seeds.secondMatch) {
            if (seeds.secondMatch == MostMatches) throw Error("Nobody wins the tutorial's second match");
        }
        player->Undo();
        return seeds;
    }

    List<LessonRecording> Record(const LessonSeeds& seeds) {
        List<LessonRecording> recordings;
        Record(seeds, &recordings);
        // Goes on from the state after the training, as Find does. Only then is the input of the
        // second match the one for which its seed was found.
        RecordSecondMatch(seeds.secondMatch, recordings);
        // These steps need no more than the home page. Their replies are made after the training
        // and so reflect the player's state at that point.
        for (int64_t step : {FirstTutorialStep::TrainingDeck, FirstTutorialStep::VersusEnemyDeck,
                             FirstTutorialStep::VersusEnemy, FirstTutorialStep::CharacterEnhancement})
            recordings.Add({.step = step, .replies = {Home()}});
        // The steps were added in the order of playing, not of their numbers.
        recordings.Sort([](const auto& a, const auto& b) { return a.step < b.step; });
        return recordings;
    }

private:
    // Starts the training from the kept state, with the seed as the only difference between two
    // calls. The luck and the id are set after the Undo, which would reset them.
    TrainingRun Begin(int64_t seed) {
        player->Undo();
        player->Edit<Fortune>().draws = seed;
        // The id of the training contains the seed. With it, the same training can be recorded again.
        player->Edit<Trainings>().lastTrainingRunId = FirstIdOf(player->Id()) + seed - 1;
        const auto& own = player->Get<Characters>().characters;
        networking::TrainingStartAPIPost post;
        post.trainingUCharaId = own[Trainee].id;
        post.mTrainingScenarioId = Scenario;
        post.partyNumber = TrainingDeck;
        post.trainerPartyNumber = BoosterDeck;
        post.friendUCharaId = own[Friend].id;
        return BeginRun(player.call, post);
    }

    // Stops with the match pending and not yet answered, when its input is ready. The run must be
    // known to reach a match, as nothing else ends the loop.
    void PlayToMatch(TrainingRun& run) {
        while (run.event.EventType() != TrainingEventType::Battle) {
            TrainingStep step(player.call, run);
            const Choice choice = Decide(run);
            TakeStep(step, choice.value, choice.args);
        }
    }

    // Plays a run step by step and gives up at the first one that doesn't fit. Most of the cost of
    // a wrong seed is saved this way, which matters with up to 900,000 of them.
    bool TellsTheStory(int64_t seed) {
        using enum TrainingEventType;
        TrainingRun run = Begin(seed);
        // Takes the step first and judges it afterwards, so the conditions see the run as it is
        // after the step, but the choice as it was made before.
        auto take = [&](auto isGood) {
            TrainingStep step(player.call, run);
            const Choice choice = Decide(run);
            TakeStep(step, choice.value, choice.args);
            return isGood(step, choice);
        };
        // A reference into the run, so each condition below sees the cards of the moment and not
        // those of the beginning.
        const auto& cards = run.pending.boardTrainingCardList;
        auto isAlone = [&](auto&, auto&) { return cards.IsEmpty(); };
        auto leadsTo = [&](TrainingEventType next) {
            // The next event is captured by value, because this function is returned and outlives
            // the parameter.
            return [&run, next](const TrainingStep& step, auto&) {
                return IsPlain(step) && run.event.EventType() == next;
            };
        };
        // These are the turns that the tutorial needs: a roll, a move and a talk; then a card that completes the hand;
        // then somebody who challenges the trainee.
        return take(isAlone) && take(leadsTo(Talk)) && take([](auto&, auto&) { return true; }) &&
               take([&](auto&, auto&) {
                   // Cards must be on offer while the hand as it is stays below three of a kind.
                   // Otherwise the swap in the next step wouldn't be what completes it.
                   return !cards.IsEmpty() &&
                          !HasHand(PracticeRules(run).Play(run.pending.handList).hands, ThreeOfAKind, 1000);
               }) &&
               take([&](const TrainingStep& step, const Choice& choice) {
                   const bool hasLearned =
                       step.coachReward.abilityFluctuationList.Any(&networking::TrainingAbilityFluctuation::id, Shot);
                   // The swap has to replace the very card that the tutorial points at, and the
                   // practice must give exactly three of a kind, at 1.25 times or more. The next
                   // event must be a roll, so that nothing comes between the lessons.
                   return choice.args.delTrainingCardIndex == GivenCard && hasLearned &&
                          HasHand(step.reward.sugorokuReward.cardRoleComboList, ThreeOfAKind, ThreeOfAKind) &&
                          step.reward.baseConditionEffectRate >= WorthShowing && run.event.EventType() == RollDice;
               }) &&
               take(isAlone) && take(leadsTo(Battle));
    }

    // Writes the seed into the caller's input and plays the match. Entries without a digest are
    // removed, which is why the callers may dereference DigestLog unchecked. The namespace is
    // needed because the class has its own Record.
    static List<engine_core::in_games::BattleLogData> ScenesOf(BattleV2ClientData& input, int64_t seed) {
        input.seedNum = seed;
        auto log = sandbox::Record(input).logData;
        log.RemoveAll([](const auto& entry) { return !entry.DigestLog; });
        return log;
    }
    // Whether this is the trainee's ability that the tutorial asks the player to start.
    static bool IsOwnAbility(const engine_core::in_games::BattleDigestLog& scene) {
        // Checks the side, not the character: an ability of any teammate on the left passes.
        // IsTurnedAround compares the character itself.
        return scene.Type == DigestType::Special && scene.OffenceAbilityId > 0 && scene.MainCharacterData &&
               scene.MainCharacterData->Side == TeamSide::Left;
    }

    // Whether the match turns as the tutorial wants: 0:1, then the trainee's ability before anybody else's and 1:1, and
    // 2:1 in the last quarter.
    bool IsTurnedAround(BattleV2ClientData& input, int64_t seed) const {
        constexpr int32_t LastQuarter = 34;
        const int64_t trainee = player->Get<Characters>().characters[Trainee].mCharaId;
        const List<int32_t> scores[] = {{0, 1}, {1, 1}, {2, 1}};
        // The number of goals so far is also the index of the score expected next.
        size_t goals = 0, abilities = 0;
        for (const auto& entry : ScenesOf(input, seed)) {
            const auto& scene = *entry.DigestLog;
            const bool isHis = scene.MainCharacterData && scene.MainCharacterData->MCharaId == trainee;
            if (IsOwnAbility(scene)) {
                ++abilities;
                // Only one ability of the own side may occur in the whole match. It must be the
                // trainee's and fall between the first goal and the second.
                if (!isHis || goals != 1 || abilities > 1) return false;
            }
            if (scene.Type != DigestType::Goal) continue;
            // The count is compared first, so that a fourth goal is turned down before it could
            // read past the end of the scores.
            if (goals == std::size(scores) || scene.Score != scores[goals]) return false;
            // The equaliser must be scored by the trainee, after his ability. A match passes, for
            // instance, with 0:1, his ability, his 1:1, and 2:1 in minute 36; with the last goal
            // in minute 33 it fails.
            if (goals == 1 && (!isHis || abilities != 1)) return false;
            if (goals == 2 && entry.ElapsedMatchMinute < LastQuarter) return false;
            ++goals;
        }
        // Turns down matches that end with fewer than three goals.
        return goals == std::size(scores);
    }

    // Whether the match is won easily, with a goal by the trainee.
    bool IsWon(BattleV2ClientData& input, int64_t seed) const {
        const int64_t trainee = player->Get<Characters>().characters[Trainee].mCharaId;
        // Holds the score of the latest goal, and thus the final one after the loop. A match
        // without goals stays at 0:0 and fails.
        List<int32_t> score{0, 0};
        bool hasScored = false;
        for (const auto& entry : ScenesOf(input, seed)) {
            const auto& scene = *entry.DigestLog;
            if (scene.Type != DigestType::Goal) continue;
            score = scene.Score;
            hasScored |= scene.MainCharacterData && scene.MainCharacterData->MCharaId == trainee;
        }
        return hasScored && score == List<int32_t>({2, 0});
    }

    template <class Reply>
    Reply Ask(const networking::Endpoint& endpoint, const auto& post) {
        // Sends the post and the answer through JSON, as a real client would, so the recording is
        // built from what a client can read. In here Reply means the type, not the function above.
        return platform::ReadJson<Reply>(Answer::Of(endpoint).Give(player.call, endpoint, platform::WriteJson(post)),
                                         endpoint.path);
    }

    // Plays the lessons up to the result, and adds them to the list. Without a list only the player's gains matter.
    void Record(const LessonSeeds& seeds, List<LessonRecording>* recordings) {
        TrainingRun begun = Begin(seeds.run);
        // Other advice may be about what a newcomer can't do yet.
        begun.pending.adviceChara.scenarioNumber = "training_advice_2";
        // The endpoints work on the player's stored run, so it has to be put there before the
        // first request.
        player->Edit<Trainings>().trainingRun = std::move(begun);
        // The replies are split at the match: up to the step that leads to it they belong to the
        // first lesson, from its start on to the second.
        LessonRecording before{.step = FirstTutorialStep::TrainingSugoroku},
            after{.step = FirstTutorialStep::TrainingInGame};
        // A training that begins gets the same reply as one that is continued.
        auto confirm = [&] {
            return Ask<networking::TrainingConfirmAPIResponse>(networking::TrainingConfirmEndpoint::entry,
                                                               networking::TrainingConfirmAPIPost());
        };
        // The two replies are different types, so the one is turned into the other by way of JSON.
        const auto first = platform::ReadJson<networking::TrainingStartAPIResponse>(platform::WriteJson(confirm()));
        before.replies.push_back(Reply(networking::TrainingStartEndpoint::entry, platform::WriteJson(first)));
        before.lines.Add("begins");
        LessonRecording* recording = &before;
        for (bool isOver = false; !isOver;) {
            if (player->Get<Trainings>().trainingRun.event.EventType() == TrainingEventType::Battle) {
                // This reply isn't recorded, but the request has to come first, so that the
                // confirmation below shows a match that has started. That confirmation opens the
                // second recording, where StoredLessons looks for the seed of the match.
                Ask<networking::TrainingBattleStartAPIResponse>(networking::TrainingBattleStartEndpoint::entry,
                                                                networking::TrainingBattleStartAPIPost());
                recording = &after;
                after.replies.push_back(
                    Reply(networking::TrainingConfirmEndpoint::entry, platform::WriteJson(confirm())));
                after.lines.Add("is in his match");
            }
            // A copy, because the request changes the stored run while Describe needs the state
            // before the step.
            const TrainingRun run = player->Get<Trainings>().trainingRun;
            const Choice choice = Decide(run);
            TrainingProgressAPIPost post;
            post.value = choice.value;
            post.args = choice.args;
            auto reply =
                Ask<networking::TrainingProgressAPIResponse>(networking::TrainingProgressEndpoint::entry, post);
            if (reply.trainingEvent.EventType() == TrainingEventType::Battle) {
                // The seed goes to two places: into the stored run, from which the later
                // confirmation is made, and into the reply that is being recorded. If one were
                // left out, the two would show different matches.
                player->Edit<Trainings>().trainingRun.match.clientData.seedNum = seeds.firstMatch;
                reply.battlePending.clientData.seedNum = seeds.firstMatch;
            }
            recording->lines.Add(Describe(run, choice, reply));
            recording->replies.push_back(
                Reply(networking::TrainingProgressEndpoint::entry, platform::WriteJson(reply)));
            isOver = reply.IsEndTraining();
        }
        // Nothing is undone here, so the player keeps his gains for the second match in either
        // case.
        if (recordings) recordings->AddRange(List<LessonRecording>{std::move(before), std::move(after)});
    }

    static std::string NamesOf(const List<networking::TrainingCardRoleCombo>& hands) {
        std::string names;
        for (const auto& hand : hands) {
            auto row = Table<TrainingCardRoleComboMasterContainer>().FindData(hand.mTrainingCardRoleComboId);
            names += (names.empty() ? "" : ", ") + MasterData::Get().TextOf(row->name, "en");
        }
        return names.empty() ? "none" : names;
    }

    // Describes a step: turn, event and place, the player's action and its result, and the hands as the server and
    // clients see them.
    static std::string Describe(const TrainingRun& run, const Choice& choice,
                                const networking::TrainingProgressAPIResponse& reply) {
        // The run is the one before the step, so turn and place are those at which the player
        // decided. The number in brackets adds the gains from the event and from coaches, with its
        // sign.
        std::string line = fmt::format(
            "turn {}  place {:2}  {}  ({:+})", run.pending.turn, run.pending.currentMTrainingSugorokuPieceId,
            choice.told,
            (CharacterStatus::Of(reply.eventReward) + CharacterStatus::Of(reply.coachReward)).CalcSimpleSum());
        const auto& played = reply.eventReward.sugorokuReward.cardRoleComboList;
        if (played.IsEmpty()) return line;
        // Repeats the chosen swap on a copy of the hand, unless the index is -1. The hands are
        // then worked out apart from the server's list, so a difference between the two shows in
        // the printed lines.
        auto hand = run.pending.handList;
        const auto& args = choice.args;
        if (!run.pending.boardTrainingCardList.IsEmpty() && args.selectTrainingCardIndex >= 0) {
            const auto& card = run.pending.boardTrainingCardList[static_cast<int32_t>(args.selectTrainingCardIndex)];
            hand[static_cast<int32_t>(args.delTrainingCardIndex)] = InHand(card);
        }
        return line + fmt::format("\n    server: {}\n    client: {}", NamesOf(played),
                                  NamesOf(PracticeRules(run).Play(hand).hands));
    }

    static auto Enemy() {
        // Both the match and its recorded replies get their opponent here, so they always name the
        // same one.
        return Table<HuntEnemyMasterContainer>()
            .RowsBy(&HuntEnemyMasterValueObject::mHuntId, HuntMasterValueObject::Tutorial)
            .First();
    }
    // The match with the team that the player has just lined up.
    BattleV2ClientData SecondMatch() {
        // Lines up the best team in the player's first deck, where it stays until the next Undo.
        // The seed is left to the callers, which set seedNum before they use the input.
        auto& team = player->Edit<Decks>().decks.First();
        team.memberIdList = BestTeamOf(*player);
        team.optionId = team.optionValue = 1;
        auto enemy = Enemy();
        return MakeBattleInput(TeamOf(player.call, *player, team), TeamOf(player.call, *enemy), 0);
    }

    // Puts the replies together by hand instead of asking the endpoints. The seed must come from a
    // search with the same player state, since the finish below reports a win without playing the
    // match.
    void RecordSecondMatch(int64_t seed, List<LessonRecording>& recordings) {
        networking::HuntStartAPIResponse start;
        auto enemy = Enemy();
        start.huntPending = {.state = 1, .mHuntTimetableId = enemy->mHuntId, .mHuntEnemyId = enemy->id};
        start.huntPending.clientData = SecondMatch();
        start.huntPending.clientData.seedNum = seed;
        networking::HuntFinishAPIResponse finish;
        for (const auto& prize : Table<HuntEnemyPrizeMasterContainer>().FindObtainable(*enemy, true))
            finish.prizeSetList.Add({.type = prize->type, .prizeJsonList = prize->prizeJson});
        finish.enemyHistory = {.mHuntTimetableId = enemy->mHuntId, .mHuntEnemyIdList = {enemy->id}};
        finish.mHuntEnemyId = enemy->id;
        finish.mHuntTimetableId = enemy->mHuntId;
        finish.dailyPlayCount = 1;
        recordings.Add({.step = FirstTutorialStep::VersusEnemyInGame,
                        .replies = {Reply(networking::HuntStartEndpoint::entry, platform::WriteJson(start)),
                                    Reply(networking::HuntFinishEndpoint::entry, platform::WriteJson(finish))},
                        .lines = {"kicks off", "wins"}});
    }

    // The reply for the home page, which asks for it at each visit. Its news show after the tutorial's farewell.
    networking::PreparedReply Home() {
        // The one reply here that is marked as repeating.
        networking::HomeGetDataAPIResponse reply;
        reply.beginnerMissionCategoryStatus = BeginnerMission(player.call);
        return Reply(networking::HomeGetDataEndpoint::entry, platform::WriteJson(reply), true);
    }

    SoloPlayer player;
};

}  // namespace

// The path is relative. Reading and writing both go through here, so StoredLessons finds what the
// command has written.
std::string LessonRecording::FileOf(int64_t step) {
    return fmt::format("content/assets/Settings/Tutorials/{}.replies.asset", step);
}

// Builds a JSON array with a line break between replies. A size above 1 means that something
// follows the opening bracket, so the first reply gets no comma. An empty list gives "[]".
std::string LessonRecording::Text() const {
    std::string text = "[";
    for (const auto& reply : replies) text += (text.size() > 1 ? ",\n" : "") + platform::WriteJson(reply);
    return text + "]\n";
}

LessonSeeds FindLessons() {
    return Lessons().Find();
}

// Starts with a new player each time, so no earlier search or recording has an influence on the
// result.
List<LessonRecording> RecordLessons(const LessonSeeds& seeds) {
    return Lessons().Record(seeds);
}

// Relies on the order in which the replies were recorded: the start of the training, the
// confirmation of the match and the start of the second match each come first in their step.
LessonSeeds StoredLessons() {
    auto firstOf = [](int64_t step) {
        const std::string file = LessonRecording::FileOf(step);
        return platform::ReadJsonFile<List<networking::PreparedReply>>(file).First();
    };
    auto start = platform::ReadJson<networking::TrainingStartAPIResponse>(
        firstOf(FirstTutorialStep::TrainingSugoroku).reply.text);
    auto match = platform::ReadJson<networking::TrainingConfirmAPIResponse>(
        firstOf(FirstTutorialStep::TrainingInGame).reply.text);
    auto hunt =
        platform::ReadJson<networking::HuntStartAPIResponse>(firstOf(FirstTutorialStep::VersusEnemyInGame).reply.text);
    // Begin sets the last id to FirstIdOf + seed - 1, so the training gets the next one. With seed
    // 42 the id is 42 above the player's first, and the remainder gives 42 again.
    return {.run = start.pending.uTrainingPendingId % FirstIdOf(1),
            .firstMatch = match.battlePending.clientData.seedNum,
            .secondMatch = hunt.huntPending.clientData.seedNum};
}

}  // namespace app
