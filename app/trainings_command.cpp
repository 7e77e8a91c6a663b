/*
 * Simulates whole training runs for one sandbox player and reduces each to a row of numbers, whose
 * spread is printed as a table. RunTrainingsCommand parses the arguments, builds one Runner, calls
 * Play once per run and hands the rows to Print. The runs share that player: Play undoes what a
 * run changed but carries the count of luck draws over, so the next run differs. For a newcomer
 * the result is committed as well, so later runs build on earlier ones. Whatever the setup edits
 * has to be kept before the first Undo, or it is lost.
 */
#include "app/trainings_command.h"

#include <fmt/format.h>

#include <numeric>

#include "app/best_team.h"
#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/status_additions.h"
#include "engine_core/master_data/training/boards.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/data/number.h"
#include "sandbox/community.h"
#include "sandbox/master_data.h"
#include "sandbox/people.h"
#include "sandbox/solo_player.h"
#include "sandbox/training/beginning.h"
#include "sandbox/training/cards.h"
#include "sandbox/training/course.h"
#include "sandbox/training/festivals.h"
#include "sandbox/training/practice.h"
#include "sandbox/training/result.h"
#include "sandbox/tutorial.h"

namespace app {

using namespace sandbox;
using namespace engine_core::master_data;
using engine_core::common_data::SugorokuBoardWay;
using engine_core::common_data::TrainingDiceType;
using engine_core::common_data::TrainingEventType;
using networking::TrainingProgressArgs;
using platform::Error;

namespace {

// The numbers in brackets repeat the defaults in Options and must change together with them.
constexpr const char* Help = R"(Usage: ./run trainings [OPTION]...

Plays training runs without screens and prints how they spread.

  --scenario N   the scenario (1)
  --count N      so many runs (200)
  --trainee N    the place of the trainee among the player's characters (10)
  --veteran      everybody at his highest level, and equipment
  --blind        takes cards and dice as they come, without advice
  --newcomer     as somebody who has just left the tutorial and trains another one each time. Prints how many of them
                 would then be in his team
)";

struct Options {
    int64_t scenario = 1;
    int64_t count = 200;
    int64_t trainee = 10;
    bool isVeteran = false;
    bool isBlind = false;
    bool isNewcomer = false;
};

// These values index both the rows that Play returns and Names, so a new figure needs its name at
// the same place there.
enum Figure {
    Power,
    Practices,
    PracticeGain,
    Coaches,
    GreatCoaches,
    Skills,
    UniqueSkills,
    Rests,
    Talks,
    Goals,
    Condition,
    FestivalPoints
};
// The size of this array also sets the length of a row and the number of lines in the table.
constexpr std::array Names{"combat power",  "practices",     "points a practice",    "coaches",
                           "great coaches", "skills",        "unique skills",        "rests",
                           "talks",         "goals reached", "condition at the end", "festival points"};

class Runner {
public:
    // With the default of 10, a starter trains the character at index 9, and a newcomer the one at
    // index 10 % 11 = 10.
    explicit Runner(const Options& options)
        : options(options), player(options.isNewcomer ? Beginner::Newcomer : Beginner::Starter) {
        if (options.isNewcomer) SkipTutorial(call);
        auto& characters = player->Edit<Characters>().characters;
        for (auto& character : characters) {
            auto card = Table<CharaMasterContainer>().FindData(character.mCharaId);
            if (options.isVeteran) Raise(character, *card);
        }
        if (options.isVeteran) FillBooster();
        // Unlocks every system in the table, so that a run doesn't depend on how far this player
        // has come.
        for (const auto& lock : Table<SystemLockMasterContainer>().Values())
            player->Edit<Possessions>().unlockedSystems.Add(lock.systemNumber);
        // A newcomer has trained one character in the tutorial. He begins with the one after that which `--trainee`
        // names.
        post.trainingUCharaId = characters[options.isNewcomer ? options.trainee % Candidates : options.trainee - 1].id;
        post.mTrainingScenarioId = options.scenario;
        post.partyNumber = TrainingDeck;
        // This is the deck that FillBooster fills, so a veteran's equipment takes part in the run.
        post.trainerPartyNumber = 1100001;
        // The luck is fixed, so that each call plays the same runs.
        player->Edit<Fortune>().draws = 1;
        // Makes the setup above the state that Undo returns to. FindFriend undoes after each
        // attempt, and would otherwise throw the setup away.
        player.players.Keep();
        FindFriend();
    }

    // Plays one run to its end and returns its figures, indexed by Figure. The player must be in
    // his kept state at the start, and is left in it again, apart from his luck and what Keep
    // commits.
    std::vector<int64_t> Play() {
        std::vector<int64_t> figures(Names.size());
        TrainingRun run = BeginRun(call, post);
        Luck taste(run.luck);  // decides wherever the player makes no real choice
        while (true) {
            // Read before the step is taken, because the step moves the run on to its next event
            // while Count needs the one that was played.
            const TrainingEventType event = run.event.EventType();
            TrainingStep step(call, run);
            // A false result leaves the loop before Count, so that last call adds nothing to the
            // figures.
            if (!Do(step, event)) break;
            Count(figures, event, step);
        }
        // Power, goals and condition are final values, so they are read once after the loop and
        // not added up step by step.
        figures[Power] = run.character.combatPower;
        figures[Goals] = std::ranges::count_if(run.pending.goalList, &networking::TrainingGoal::IsEndSuccess);
        figures[Condition] = run.pending.condition;
        networking::TrainingProgressAPIResponse end;
        EarnFestivalPoints(call, run, end);
        for (const auto& progress : end.festivalPointProgressList) figures[FestivalPoints] += progress.valueDelta;
        // Turns the sum into a mean. The division drops the remainder: 1000 points in 3 practices
        // give 333. A run without practices stays at 0.
        if (figures[Practices] > 0) figures[PracticeGain] /= figures[Practices];
        // The player is as before, but his luck goes on, so that the next run is another one.
        const int64_t fortune = player->Get<Fortune>().draws;
        // The draws have to be read before this line, since Undo resets them too.
        player->Undo();
        player->Edit<Fortune>().draws = fortune;
        // Comes after the Undo, so that the committed state holds the kept result and the new
        // luck, but not the run's other changes.
        if (options.isNewcomer) Keep(run);
        return figures;
    }

    // How many characters in the player's best team were trained here.
    int64_t CountInTeam() const {
        // Picks the team from the player's present characters, so this is meant to be called after
        // the last run. Without newcomer mode nothing is in the list of trained ids, and the count
        // is 0.
        const auto team = BestTeamOf(*player);
        return std::ranges::count_if(trained, [&](int64_t id) {
            return team.Any([&](const auto& member) { return networking::DeckBase::GetCharacterUId(member) == id; });
        });
    }

private:
    static constexpr int64_t TrainingDeck = 1000001;
    // A newcomer's trainees rotate through the first 11 places of his characters, so that many
    // must exist.
    static constexpr int32_t Candidates = 11;

    // Finds a character to borrow who isn't in the deck.
    void FindFriend() {
        // Lets BeginRun judge each candidate: a refusal means that the next one is tried. The
        // first one accepted stays in the post. If everybody is refused, the last one tried stays
        // there, and Play would meet the same refusal.
        for (const auto& [id, person] : People::All()) {
            post.friendUCharaId = LentCharacter(person).id;
            try {
                // The run itself is dropped; what matters is whether it may begin. Both outcomes
                // undo, so that an attempt uses up no luck.
                BeginRun(call, post);
                player->Undo();
                return;
            } catch (const Refusal&) {
                player->Undo();
            }
        }
    }

    // Keeps the result of a run. Then another character is trained, whom the others help.
    void Keep(const TrainingRun& run) {
        trained.Add(KeepResult(call, {run.pending.mTrainingScenarioId, run.character, run.pending.supportDetailList}));
        const auto& own = player->Get<Characters>().characters;
        // The count already includes the run just kept. With the default of 10, the second run
        // trains index (10 + 1) % 11 = 0, the third index 1.
        post.trainingUCharaId = own[(options.trainee + trained.Count()) % Candidates].id;
        auto& places = player->Edit<Decks>().decks.Find(&networking::DeckBase::partyNumber, TrainingDeck)->memberIdList;
        constexpr int32_t Helpers = 4;
        // The place moves on only when it has been filled, while next always does, which skips the
        // trainee. If he is at index 2, the helpers are 0, 1, 3 and 4. Only the id in l[1] is
        // replaced.
        for (int32_t place = 0, next = 0; place < Helpers; ++next) {
            if (own[next].id != post.trainingUCharaId) places[place++].l[1] = own[next].id;
        }
        // Commits the result and the new deck before the search, which ends with an Undo. The
        // friend is looked for again because a helper in the new deck may be the one borrowed
        // before.
        player.players.Keep();
        FindFriend();
    }

    // Raises a character to his highest level.
    static void Raise(networking::CharaV2Base& character, const CharaMasterObject& card) {
        // The liberation level has to be settled first, because the highest level is derived from
        // it. Taking the maximum means that a character never loses a level he already has.
        auto liberations = Table<StatusAdditionLevelMasterContainer>().RowsBy(
            &StatusAdditionLevelMasterValueObject::mStatusAdditionId, card.mStatusAdditionIdLiberation);
        for (const auto& row : liberations)
            character.newLiberationLevel = std::max(character.newLiberationLevel, row.level);
        character.level = engine_core::common_data::MaxLevel(card, liberations, character.newLiberationLevel);
    }

    void FillBooster() {
        // Place i gets piece i * 4, so places 0, 1 and 2 get pieces 0, 4 and 8. The player must
        // own enough pieces for the last place.
        const auto& pieces = player->Get<Equipment>().equipment;
        auto& deck = *player->Edit<Decks>().decks.Find(&networking::DeckBase::partyNumber, 1100001);
        for (int32_t i = 0; i < deck.memberIdList.Count(); ++i) deck.memberIdList[i].l = {4, pieces[i * 4].id};
    }

    // Answers one event of the run. Dice, card swaps and matches need a decision; other events are
    // passed on with -1 and empty arguments.
    bool Do(TrainingStep& step, TrainingEventType event) {
        TrainingRun& run = step.run;
        switch (event) {
            case TrainingEventType::RollDice: return TakeStep(step, -1, Roll(run));
            case TrainingEventType::ApplyMoveAndCardSwap: return TakeStep(step, -1, Exchange(step));
            case TrainingEventType::Battle:
                // No match is simulated here. A draw of luck reports 1, the value with which the
                // tutorial's recording wins, or 2.
                run.match.state = 2;
                return TakeStep(step, step.luck.Has(6000) ? 1 : 2, {.activityRank = step.luck.Between(1, 8)});
            default: return TakeStep(step, -1, {});
        }
    }

    // Chooses a die: the usual one, unless one whose number is known leads to a better card.
    TrainingProgressArgs Roll(const TrainingRun& run) const {
        using enum TrainingDiceType;
        const auto& dice = run.pending.cardDiceList;
        // The first die is the fallback, so the list must not be empty. No number is set, as its
        // result isn't known beforehand.
        TrainingProgressArgs best{.mTrainingSugorokuDiceId = dice.First().mTrainingSugorokuDiceId};
        if (options.isBlind) return best;
        const SugorokuBoardWay way(run.pending.sugorokuList);
        const PracticeRules rules(run);
        // What the present hand would gain without any new card is the mark that a known number
        // has to beat.
        int64_t most = rules.Play(run.pending.handList).gain.CalcSimpleSum();
        for (const auto& die : dice) {
            auto row = Table<TrainingSugorokuDiceMasterContainer>().FindData(die.mTrainingSugorokuDiceId);
            const auto type = static_cast<TrainingDiceType>(row->type);
            for (int64_t number = 1; number <= 6; ++number) {
                // A selectable die is weighed at all six numbers, a fixed one only at its own:
                // with the value 4, just number 4 gets through. Dice of other types are skipped.
                if (type != Selectable && !(type == Fixed && row->value == number)) continue;
                int64_t worth =
                    WorthOf(rules, run, way.GetLandingPieceId(run.pending.currentMTrainingSugorokuPieceId, number));
                // A tie keeps the earlier choice, so a special die isn't spent without a gain.
                if (worth <= most) continue;
                most = worth;
                best = {.mTrainingSugorokuDiceId = row->id, .selectDiceNumber = number};
            }
        }
        return best;
    }

    // The value of the hand with the best card on a place.
    static int64_t WorthOf(const PracticeRules& rules, const TrainingRun& run, int64_t pieceId) {
        // Tries each card of the piece on each place, so 3 cards and a hand of 5 mean 15
        // evaluations. A piece without cards is worth 0. The id must belong to a piece on the
        // board.
        int64_t most = 0;
        auto hand = run.pending.handList;
        const auto* piece = run.pending.sugorokuList.Find(&networking::TrainingSugorokuPiece::id, pieceId);
        for (const auto& card : piece->availableTrainingCardList) {
            for (auto& place : hand) {
                // The old card is held and put back afterwards, so that each trial differs from
                // the real hand in one place.
                auto given = std::exchange(place, InHand(card));
                most = std::max(most, rules.Play(hand).gain.CalcSimpleSum());
                place = std::move(given);
            }
        }
        return most;
    }

    // Both indices at -1 mean a move without a swap. The landing place comes from the sum of the
    // dice: 3 and 5 lead 8 steps on.
    TrainingProgressArgs Exchange(TrainingStep& step) const {
        const auto& pending = step.run.pending;
        const auto& numbers = pending.selectCardDice.valueList;
        TrainingProgressArgs args{.delTrainingCardIndex = -1, .selectTrainingCardIndex = -1};
        args.mTrainingSugorokuPieceId =
            SugorokuBoardWay(pending.sugorokuList)
                .GetLandingPieceId(pending.currentMTrainingSugorokuPieceId,
                                   std::accumulate(numbers.begin(), numbers.end(), int64_t(0)));
        int64_t best = 0;
        for (int32_t i = 0; i < pending.boardTrainingCardList.Count(); ++i) {
            const auto& card = pending.boardTrainingCardList[i];
            for (const auto& preview : card.cardPreviewList) {
                // Advice compares the power after the swap with the power before it. A blind
                // player draws 0 or 1 instead, so the first preview that draws 1 is taken and none
                // can beat it later.
                int64_t gain = options.isBlind ? step.luck.Below(2) : preview.combatPower - card.combatPower;
                if (gain <= best) continue;
                best = gain;
                args.delTrainingCardIndex = preview.index;
                args.selectTrainingCardIndex = i;
            }
        }
        return args;
    }

    // A step is a practice if its reward lists at least one played hand. Its gain excludes what
    // coaches add.
    static void Count(std::vector<int64_t>& figures, TrainingEventType event, const TrainingStep& step) {
        constexpr int64_t UniqueFrom = 4;
        if (!step.reward.sugorokuReward.cardRoleComboList.IsEmpty()) {
            ++figures[Practices];
            figures[PracticeGain] += CharacterStatus::Of(step.reward).CalcSimpleSum();
        }
        figures[Coaches] += step.coachReward.IsCoach();
        figures[GreatCoaches] += step.coachReward.IsSuperCoach();
        figures[Rests] += event == TrainingEventType::Rest;
        figures[Talks] += event == TrainingEventType::Talk;
        for (const auto& skills : {step.reward.abilityFluctuationList, step.coachReward.abilityFluctuationList}) {
            for (const auto& skill : skills) {
                auto row = Table<AbilityMasterContainer>().FindData(skill.id);
                // A rarity of 3 counts as a skill, 4 and above as a unique one, so no skill is
                // counted in both figures.
                ++figures[row->rarity >= UniqueFrom ? UniqueSkills : Skills];
            }
        }
    }

    Options options;
    SoloPlayer player;
    // Refers into player, which must therefore stay declared before it.
    Call& call = player.call;
    networking::TrainingStartAPIPost post;
    List<int64_t> trained;
};

// Takes a copy, since the rows are sorted anew for each figure. The columns of one line may thus
// come from different runs.
void Print(std::vector<std::vector<int64_t>> runs) {
    fmt::print("{:<22} {:>8} {:>7} {:>7} {:>7} {:>7} {:>7}\n", "", "mean", "least", "10 %", "half", "90 %", "most");
    for (size_t figure = 0; figure < Names.size(); ++figure) {
        std::ranges::sort(runs, {}, [&](const auto& run) { return run[figure]; });
        double sum = 0;
        for (const auto& run : runs) sum += static_cast<double>(run[figure]);
        // With 200 runs, 10 % reads index 199 * 10 / 100 = 19 and half reads index 99. There must
        // be at least one run, which Parse ensures by refusing a count below 1.
        auto at = [&](size_t percent) { return runs[(runs.size() - 1) * percent / 100][figure]; };
        fmt::print("{:<22} {:>8.1f} {:>7} {:>7} {:>7} {:>7} {:>7}\n", Names.at(figure),
                   sum / static_cast<double>(runs.size()), at(0), at(10), at(50), at(90), at(100));
    }
}

// No value if only the help is wanted.
platform::Optional<Options> Parse(const platform::List<std::string>& arguments) {
    Options options;
    for (int32_t i = 0; i < arguments.Count(); ++i) {
        const std::string& name = arguments[i];
        // Ends the parsing at once, but an unknown option further left has already thrown by then.
        if (name == "--help") return {};
        bool* flag = name == "--veteran"    ? &options.isVeteran
                     : name == "--blind"    ? &options.isBlind
                     : name == "--newcomer" ? &options.isNewcomer
                                            : nullptr;
        int64_t* number = name == "--scenario"  ? &options.scenario
                          : name == "--count"   ? &options.count
                          : name == "--trainee" ? &options.trainee
                                                : nullptr;
        if (flag) {
            *flag = true;
        } else if (number) {
            // Steps over the number as well, so that the loop doesn't take it for an option. An
            // option at the very end has no value and is refused.
            auto value = i + 1 < arguments.Count() ? platform::ParseInteger(arguments[++i]) : std::nullopt;
            if (!value || *value < 1) throw Error(name + " needs a number above 0");
            *number = *value;
        } else {
            throw Error("There is no option " + name);
        }
    }
    return options;
}

}  // namespace

// Returns 0 after the table or the help and 1 after a refusal or an error. The table is printed
// after the last run, so a failure on the way leaves none.
int RunTrainingsCommand(const platform::List<std::string>& arguments) {
    try {
        auto options = Parse(arguments);
        if (!options) {
            fmt::print("{}", Help);
            return 0;
        }
        Runner runner(*options);
        std::vector<std::vector<int64_t>> runs;
        for (int64_t i = 0; i < options->count; ++i) runs.push_back(runner.Play());
        Print(std::move(runs));
        if (options->isNewcomer)
            fmt::print("\n{} of these {} would be in his team\n", runner.CountInTeam(), options->count);
        return 0;
    } catch (const Refusal& refusal) {
        fmt::print(stderr, "{}\n", refusal.message.en);
    } catch (const Error& error) {
        fmt::print(stderr, "{}\n", error.Text());
    }
    return 1;
}

}  // namespace app
