/*
 * Measures work with teams on a made-up club: the automatic choice of a formation and of
 * supporters, the calendar of the league, and the frames of the editor's pitch. Club fills the
 * shared tables of master data and the user's data, and empties them again at its end, so each
 * benchmark begins with the same rows. Pitch adds a screen with the control for formations and
 * computes two teams to show on it. The rows are calculated from their ids, so every run measures
 * the same work.
 */
#include "benchmarks/figure.h"
#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/battles/reserve_formations.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/cards.h"
#include "engine_core/networking/app_api_records.h"
#include "platform/assets/assets.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"

namespace {

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;

// The last place, 11, is the goalkeeper's.
constexpr int64_t Characters = 300, Places = 11;

template <class TObject, class TRow>
void Add(MasterContainerBase<TObject>& table, TRow row) {
    // The table determines TObject, so a call only has to name the type of the row.
    table.UpdateLocalData(New<TObject>(std::move(row)));
}

// Three hundred characters. Every tenth is a goalkeeper, and the others can play everywhere else. Each has four
// exercises.
class Club {
public:
    // The master data comes first and the user's characters last, since the characters refer to
    // the master rows by id.
    Club() {
        for (int64_t place = 1; place <= Places; ++place) {
            // The goalkeeper's place has category 4, and the others take turns with 1 to 3: place
            // 1 gets 2, place 2 gets 3, and place 3 gets 1.
            Add(Tables().BattleFbPositionMaster(),
                BattleFbPositionMasterValueObject{.id = place, .categoryType = place == Places ? 4 : 1 + place % 3});
            // No two slots share a position. posX is the same only for places nine apart, and
            // these differ in posY: place 2 is at (9, 1) and place 11 at (9, 4).
            Add(Tables().BattleFbDeckFormationSlotMaster(),
                BattleFbDeckFormationSlotMasterValueObject{.id = place,
                                                           .mBattleFbDeckFormationId = 1,
                                                           .mBattleFbPositionId = place,
                                                           .index = place,
                                                           .posX = 1 + place * 4 % 9,
                                                           .posY = 1 + place / 3});
        }
        for (int64_t rank = 1; rank <= 5; ++rank) {
            // The rates rise from 6000 for rank 1 to 10000 for rank 5.
            Add(Tables().BattleFbPositionRankMaster(),
                BattleFbPositionRankMasterValueObject{.id = rank, .rank = rank, .statusRate = 5000 + rank * 1000});
        }
        Add(Tables().CharaRankMaster(),
            CharaRankMasterValueObject{
                .id = 1, .name = "G", .type = static_cast<int64_t>(CharacterRankStatusType::CharacterCombatPower)});
        Add(Tables().DeckFormatUseMaster(),
            DeckFormatUseMasterValueObject{
                .id = 1, .useType = static_cast<int64_t>(DeckType::TrainingSupportMain), .mDeckFormatId = 1});
        for (int64_t slot = 0; slot < 4; ++slot) {
            // The ids start at 1 but the indices at 0. The required card type is the one that all
            // characters below have.
            Add(Tables().DeckFormatSlotMaster(),
                DeckFormatSlotMasterValueObject{
                    .id = slot + 1, .mDeckFormatId = 1, .index = slot, .conditionCardType = 1});
        }
        networking::AppAPIResponseBase reply;
        // The container is optional, so it has to exist before characters are added to it.
        reply.itemContainer.Emplace();
        for (int64_t id = 1; id <= Characters; ++id) {
            Add(Tables().CharaMaster(), CharaMasterValueObject{.id = id, .parentMCharaId = id, .cardType = "1"});
            for (int64_t place = 1; place <= Places; ++place) {
                // Skips the pairs that don't fit: character 10 gets only place 11, and character 7
                // gets places 1 to 10. This makes 30 * 1 + 270 * 10 = 2730 rows.
                if ((id % 10 == 0) != (place == Places)) continue;
                // Places stay below 100, so the ids are unique. The rank depends on both numbers:
                // character 7 has rank 1 + 8 % 5 = 4 at place 1. Each field player therefore has
                // every rank at two of the ten places, and the choice isn't trivial.
                Add(Tables().BattleFbCharaPositionMatchingMaster(),
                    BattleFbCharaPositionMatchingMasterValueObject{.id = id * 100 + place,
                                                                   .mCharaId = id,
                                                                   .mBattleFbPositionId = place,
                                                                   .mBattleFbPositionRankId = 1 + (id + place) % 5});
            }
            for (int64_t card = 1; card <= 4; ++card) {
                // Cards stay below 10, so the ids are unique: character 12 with card 3 gets 123.
                Add(Tables().TrainingCardCharaMaster(),
                    TrainingCardCharaMasterValueObject{.id = id * 10 + card, .mCharaId = id, .mTrainingCardId = card});
            }
            // Levels run from 1 to 50. Character 49 has level 50, and character 50 starts again at
            // 1.
            reply.itemContainer->chara.Add({.id = id, .mCharaId = id, .level = 1 + id % 50});
            // The values lie between 500 and 899. 37 and 400 have no common divisor, so no two of
            // the 300 characters have the same one: the first has 537 and the eleventh 507.
            reply.itemContainer->charaVariable.Add({.id = id, .mCharaId = id, .atk = 500 + id * 37 % 400});
        }
        for (int64_t card = 1; card <= 4; ++card) {
            Add(Tables().TrainingCardLevelMaster(),
                TrainingCardLevelMasterValueObject{.id = card, .mTrainingCardId = card, .level = 1, .param5 = card});
        }
        User().UpdateFromEveryReply(reply);
    }
    ~Club() {
        // Both instances are shared by the whole program. If they stayed, the next benchmark would
        // begin with the rows of this one.
        UserDataManager::ReleaseInstance();
        MasterManager::ReleaseInstance();
    }
};

void BuildTeam(benchmark::State& state) {
    Club club;
    Formation empty;
    // This is the formation whose eleven slots the club has added.
    empty.SetFormation(1);
    auto players = User().TrainedCharacterDataTable().DataList();
    for (auto _ : state) benchmark::DoNotOptimize(BuildBestFormation(empty, players));
}

void BuildSupporters(benchmark::State& state) {
    Club club;
    auto own = User().PlainCharacterDataTable().DataList();
    // The list contains own[0] too, the character for whom the supporters are chosen.
    TrainingDeckCandidates candidates{.characters = own};
    for (auto _ : state) {
        benchmark::DoNotOptimize(
            BuildBestTrainingDeck(TrainingSupportMainDeckAutoBuildType::StatusPower, own[0], candidates));
    }
}

// The home page does this every second.
void AskLeague(benchmark::State& state) {
    Club club;
    // A fixed time during the season makes the result independent of the day on which the
    // benchmark runs.
    apps::AppTime::SyncTime("2025-01-06 12:05:00");
    Add(Tables().ColosseumEventMaster(), ColosseumEventMasterValueObject{.id = 1,
                                                                         .startAt = "2025-01-01 00:00:00",
                                                                         .endAt = "2026-01-01 00:00:00",
                                                                         .cycleDays = 14,
                                                                         .intervalMarginDays = 2,
                                                                         .mColosseumGradeGroupId = 1,
                                                                         .clientHandlingType = 3,
                                                                         .inGameType = 2,
                                                                         .inGameSystemId = 1,
                                                                         .mColosseumEventTimetableGroupId = 1});
    Add(Tables().ColosseumGradeMaster(),
        ColosseumGradeMasterValueObject{.id = 1, .mColosseumGradeGroupId = 1, .roomCapacity = 8});
    Add(Tables().BattleReserveFormationMaster(),
        BattleReserveFormationMasterValueObject{.id = 1, .battleStartIntervalMinutes = 30, .roundIntervalMinutes = 20});
    for (int64_t slot = 0; slot < 21; ++slot) {
        // Three slots on each of seven days. Slot 5 is the third of the second day: dayOffset 1,
        // slotNumber 3 and minuteOffset 600 + 2 * 120 = 840.
        Add(Tables().ColosseumEventTimetableMaster(),
            ColosseumEventTimetableMasterValueObject{.id = slot + 1,
                                                     .mColosseumEventTimetableGroupId = 1,
                                                     .dayOffset = slot / 3,
                                                     .slotNumber = slot % 3 + 1,
                                                     .minuteOffset = 600 + slot % 3 * 120});
    }
    // The ids have to fit together: 5 is the season in the list below, 1 is the event above, and 7
    // is both the group of this status and the user's guild.
    networking::ColosseumUserSeasonStatus status{.mColosseumEventId = 1, .sColosseumEventId = 5};
    status.groupSeasonStatus.groupId = 7;
    User().ProfileData().UpdateGuildId(7);
    User().ColosseumSeasonDataTable().SetData(
        {.seasonList =
             {{.id = 5, .mColosseumEventId = 1, .startAt = "2025-01-06 01:00:00", .endAt = "2025-01-17 23:59:59"}},
         .userSeasonStatusList = {status}});
    for (auto _ : state) {
        // A new object is created in each pass, so its construction is part of the time.
        benchmark::DoNotOptimize(
            VersusGuildMatchInfoData(VersusGuildMatchInfoData::Schedule::Matches).GetVersusGuildMatchState());
    }
}

// The best team of the club on its pitch, as in the editor, and another one.
class Pitch {
public:
    // The club is a member, so its data exists before the control is loaded and the teams are
    // chosen.
    Pitch() {
        Device::SetScreen({1080, 1920});
        Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
        screen->Add<Canvas>();
        auto load = Assets::Load<SceneObject>("Controls/FormationDeckUI.prefab");
        load.WaitInPlace();
        pitch = Copy(load.Result().get(), screen.get())->Get<common_ui::FormationDeckUI>();
        pitch->isEditable = true;
        auto players = User().TrainedCharacterDataTable().DataList();
        best.SetFormation(1);
        best = *BuildBestFormation(best, players);
        // Without the players of the best team, the second one can't share anybody with it, so
        // showing it changes every player.
        players.RemoveAll([&](const auto& player) { return best.IndexOf(FormationCharacterData(player)) >= 0; });
        second = *BuildBestFormation(best, players);
        pitch->Show(best);
        // One second of the game's time lets the first pictures and movements pass before anything
        // is measured.
        for (int32_t i = 0; i < 60; ++i) Frame();
    }
    ~Pitch() {
        // This runs before the members are destroyed, so the club's data still exists while the
        // scene is taken down.
        pitch = nullptr;
        World::DestroyScene(true);
        Frame();
    }
    // Plays a frame, including the work for the drawing.
    static void Frame() {
        FrameLoop::RunFrame(1.0 / 60);
        Screen::Draw();
    }

    // Declared first, so it is created before the other members and destroyed after them.
    Club club;
    Ref<common_ui::FormationDeckUI> pitch;
    Formation best, second;
};

void DragPlayer(benchmark::State& state) {
    Pitch view;
    Vector2 player =
        TestPointer::MiddleOf(view.pitch->Owner().GetInChildren<common_ui::FormationCharacterSlotUI>()->Owner());
    TestPointer finger;
    finger.Press(player);
    // The press gets a frame of its own, before the finger starts to move.
    Pitch::Frame();
    float way = 0;
    for (auto _ : state) {
        way += 0.1f;
        // The finger circles on an ellipse below or above the player's slot, with one round in
        // about 63 frames. Its second coordinate stays 50 to 150 away from the start, so it moves
        // in each frame and never comes back to where it was pressed.
        finger.Move(player + Vector2{100 * std::sin(way), 100 + 50 * std::cos(way)});
        Pitch::Frame();
    }
    // The drag ends before the pitch is destroyed, and outside the measured loop.
    finger.Release();
    Pitch::Frame();
}

void ShowOtherTeam(benchmark::State& state) {
    Pitch view;
    // The constructor has already shown the best team, so the first pass switches to the second
    // one, and each pass shows a real change.
    bool isBest = true;
    for (auto _ : state) {
        isBest = !isBest;
        view.pitch->Show(isBest ? view.best : view.second);
        Pitch::Frame();
    }
}

const benchmarks::Milliseconds drag("teams/frame_while_dragging", 1, DragPlayer);
const benchmarks::Milliseconds otherTeam("teams/show_other_team", 16, ShowOtherTeam);
const benchmarks::Milliseconds team("teams/best_of_300", 5, BuildTeam);
const benchmarks::Milliseconds supporters("teams/supporters_of_300", 2, BuildSupporters);
const benchmarks::Milliseconds league("teams/league_calendar", 0.02, AskLeague);

}  // namespace
