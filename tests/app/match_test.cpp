/*
 * Plays football matches from the kick-off page to the place where the game leads afterwards,
 * saves pictures on the way, and checks sound, timing and scores. The first fixture opens a screen
 * and logs in, Begin loads the battle scene with a recorded input, and the tests then touch named
 * objects and read the shared BattleDataMediator and BattleUIMediator. These describe the battle
 * that is loaded at the moment, so the tests read them once its scene has appeared. The second
 * fixture moves the server's clock before the login, so that a match between clubs can be watched
 * half by half.
 */
#include "app/tour/club_match.h"
#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/guild/guild_battle_recording.h"
#include "engine_core/pages/battle/results/in_game_battle_result_page.h"
#include "engine_core/pages/battle/results/in_game_select_replay_scene_modal.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "engine_core/pages/battle/stage/in_game_battle_header_ui.h"
#include "engine_core/pages/battle/stage/in_game_battle_log_ui.h"
#include "engine_core/pages/battle/stage/in_game_skill_effect_object.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/assets/assets.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"
#include "platform/render/screen.h"
#include "platform/ui/pointers.h"
#include "sandbox/league/season.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

using scenes::InGameSingleBattleSceneArgs;

// Whole matches as players see them. The pictures can be looked at.
class Match : public PlayedGame {
protected:
    // The login comes last, so whatever must be in place before it, such as a moved server clock,
    // has to be done before this is called.
    void SetUp() override {
        Screen::Open({.title = "Match", .width = 540, .height = 960});
        BeginAtHome();
    }
    // Only the screen is closed here. The game itself is ended later by the destructor of
    // PlayedGame, which still runs frames.
    void TearDown() override { Screen::Close(); }

    // Reads the file anew for each call, so a changed seed stays in this one input and can't reach
    // another match.
    static in_games::BattleInput Friendly(int64_t seed = 20) {
        auto input = std::make_shared<networking::BattleV2ClientData>(
            ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json"));
        input->seedNum = seed;
        return input;
    }
    static void Begin(InGameSingleBattleSceneArgs::CauseType causeType, int64_t seed = 20) {
        scenes::SceneManager::LoadScene(scenes::SceneType::InGameSingleBattleScene,
                                        New<InGameSingleBattleSceneArgs>(causeType, Friendly(seed)));
    }
    // Touches the first row. Here it is the goalkeeper of the winners, or his first save.
    template <class TRow>
    void TapFirst() {
        Tap(World::Find<TRow>()->Owner());
    }
    // The qualified name is needed: this method hides the inherited one, and a plain call would
    // call itself without end. The inherited one waits until the game rests, so it suits pages and
    // not a running scene.
    void Picture(const std::string& name) { PlayedGame::Picture("match_" + name); }
    // Saves a picture in the middle of a scene.
    void PictureOfPlay(const std::string& name) {
        See("InGameSingleBattleProcessPage/Log");
        // The stage is looked up again in each frame, because it may not exist yet. It is tested
        // before its parts are used, and its main character must be visible. A value above 0.4
        // means that 40 percent of the current animation has passed, so the picture doesn't show
        // the very beginning.
        Run(tour->Until("a scene", [] {
            Ref<pages::BattleStage> stage = pages::BattleUIMediator::Instance().stage;
            return stage && stage->main->Owner().IsActiveInHierarchy() &&
                   stage->Get<Animator>()->CurrentState().normalizedTime > 0.4;
        }));
        // Saved directly instead of with Picture, whose waiting would let the scene run on.
        Screen::SavePicture(testing::TempDir() + "match_" + name + ".png");
    }
};

TEST_F(Match, IsWatchedToItsEndOrSkippedAndLeadsHome) {
    Begin(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest);
    Tap("InGameSingleBattleStartPage/KickOff");
    PictureOfPlay("process");
    // Counts the sources that are playing in one manager, so 1 means that exactly one piece is
    // heard and 0 means silence.
    auto playing = [](sounds::SoundManagerBase& manager) { return manager.GetOrnSource().Source().PlayingCount(); };
    EXPECT_EQ(playing(*sounds::MusicManager::Instance()), 1);
    EXPECT_EQ(playing(*sounds::AmbienceManager::Instance()), 1) << "the crowd";
    // This link doesn't keep the cue sheet alive. It becomes empty once nobody else holds the
    // sheet, which is what the check after the return to the home page relies on.
    Link<CueSheet> battleMusic = ResultOf(sounds::MusicManager::Instance()->LoadCueSheetAsync("Battle"));
    Tap("InGameSingleBattleProcessPage/Footer/Fastest");
    while (!World::Find<pages::InGameBattleResultPage>()) Frame();
    See("InGameBattleResultPage/Next");
    Picture("result");
    // Music and crowd must both have ended by the time the result can be left.
    EXPECT_EQ(playing(*sounds::MusicManager::Instance()), 0);
    EXPECT_EQ(playing(*sounds::AmbienceManager::Instance()), 0);

    // The player watches a scene once more.
    Tap("InGameBattleResultPage/Stats");
    See("InGameStatsListModal/Replay");
    Picture("stats");
    TapFirst<pages::InGameStatsScrollItem>();
    Tap("InGameStatsDetailModal/Buttons/Replay");
    See("InGameSelectReplaySceneModal/Card");
    Picture("replays");
    TapFirst<pages::InGameSelectReplaySceneScrollItem>();
    PictureOfPlay("replay");
    // The player goes back in the same way.
    Tap("InGameSelectReplaySceneModal/Close");
    Tap("InGameStatsDetailModal/Buttons/Close");
    Tap("InGameStatsListModal/Close");
    Tap("InGameBattleResultPage/Next");
    See("HomePage/Club");
    // Checked only at home, after the battle scene has been left, because until then the match may
    // still need its music.
    EXPECT_FALSE(battleMusic) << "it is still in memory";

    // On weak devices, players can choose the flat pitch.
    Save::SaveData().LocalConfigData.commonData.fieldDisplayType = 1;
    Begin(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest);
    Tap("InGameSingleBattleStartPage/KickOff");
    See("Pitch/Flat/Ball");
    // 30 frames of 0.1 seconds let three seconds of the match pass, so it is skipped while it is
    // being played.
    for (int i = 0; i < 30; ++i) FrameLoop::RunFrame(0.1);
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    See("InGameBattleResultPage/Next");
    EXPECT_EQ(in_games::BattleManager::Instance().CurrentState(), in_games::BattleState::Finish);
}

static int32_t SpeakersNow() {
    return sounds::VoiceManager::Instance()->GetOrnSource().Source().PlayingCount();
}

// Plays the same match three times and measures it frame by frame, from the kick-off until the
// stage disappears.
TEST_F(Match, IsToldByOneVoiceAtATimeAndGivesAbilitiesTheirTimeAtEverySpeed) {
    // Three times as long as the steps of Frame, and without its pause in real time. It is also
    // the precision of the measured times.
    constexpr double FrameSeconds = 0.1;
    // The flat pitch is used here because it is faster.
    Save::SaveData().LocalConfigData.commonData.fieldDisplayType = 1;
    struct Speed {
        bool isDouble;
        bool isFastest;
    };
    // The usual speed, the double speed and the fastest one. Both flags are never set together.
    for (Speed speed : {Speed{false, false}, Speed{true, false}, Speed{false, true}}) {
        // This seed has to give a match in which both parts of an ability are seen at least twice,
        // or the check after the loop fails.
        Begin(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, 1408);
        Tap("InGameSingleBattleStartPage/KickOff");
        See("InGameSingleBattleProcessPage/Log");
        // The speed is set in the data instead of with buttons, and only once the log is visible,
        // when the battle has been set up.
        auto& data = in_games::BattleDataMediator::Instance();
        data.isAutoSwipe = true;
        data.isDoubleSpeed = speed.isDouble;
        data.isSpeedUpPlayerDigest = speed.isFastest;
        const auto& ui = pages::BattleUIMediator::Instance();
        Ref<pages::BattleStage> stage = ui.stage;
        // How long each part of an ability is visible.
        struct Moment {
            Ref<SceneObject> object;
            double seconds;
            double seen = 0;
            int32_t count = 0;
        };
        // The first part should be visible for 1.1 seconds and the second for 2 seconds, whatever
        // the speed of the match.
        std::array moments{Moment{&stage->activateAbilityUI->Owner(), 1.1}, Moment{&ui.skillClips->Owner(), 2}};
        int32_t heard = 0, before = 0;
        // The stage is tested first because the reference becomes empty if the scene is destroyed.
        // Being hidden ends the match as well.
        while (stage && stage->Owner().IsActiveInHierarchy()) {
            FrameLoop::RunFrame(FrameSeconds);
            int32_t now = SpeakersNow();
            ASSERT_LE(now, 1);
            // Adds one only when the number of voices rises. The counts 0, 1, 1, 0, 1 give two
            // lines heard. A line that follows another without a silent frame isn't counted.
            heard += now > before;
            before = now;
            for (Moment& moment : moments) {
                // Time is collected while the object is visible, and judged in the first frame in
                // which it is gone. With a tolerance of three frames, 1.1 seconds may be measured
                // as 0.8 to 1.4. Then the sum starts again at zero for the next ability. A part
                // that is still visible when the loop ends is neither judged nor counted.
                if (moment.object && moment.object->IsActiveInHierarchy()) {
                    moment.seen += FrameSeconds;
                } else if (moment.seen > 0) {
                    EXPECT_NEAR(moment.seen, moment.seconds, 3 * FrameSeconds);
                    moment.seen = 0;
                    ++moment.count;
                }
            }
        }
        // Without this, a match without abilities would pass, since no time would have been
        // judged.
        for (const Moment& moment : moments) EXPECT_GE(moment.count, 2);
        // At the highest speed, nobody could follow the usual lines. Only characters who use an ability speak.
        EXPECT_EQ(heard > 20, !speed.isFastest);
        // Each round has to end at home, where the next one begins a new match.
        Tap("InGameBattleResultPage/Next");
        See("HomePage/Club");
    }
}

TEST_F(Match, StandsStillWhileThePlayerIsAskedAndFallsSilentWhenItIsSkipped) {
    Begin(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest);
    Tap("InGameSingleBattleStartPage/KickOff");
    See("InGameSingleBattleProcessPage/Log");
    Ref<Animator> moves = pages::BattleUIMediator::Instance().stage->Get<Animator>();
    // Wants a voice that is speaking and an animation in its first half. Only then is there
    // something that could move on during the question, or a voice that could be cut off.
    auto isInTheMiddle = [&] { return SpeakersNow() == 1 && moves->CurrentState().normalizedTime < 0.5; };
    while (!isInTheMiddle()) Frame();
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    See("SystemConfirmationModal/Second");
    // A copy, so that it keeps the state of this moment while the animator may change its own.
    auto scene = moves->CurrentState();
    // 90 frames of a thirtieth of a second are three seconds of the game's time, enough for a
    // running animation to show a difference.
    for (int i = 0; i < 90; ++i) Frame();
    EXPECT_EQ(moves->CurrentState(), scene);
    // The first button refuses, so the match goes on and can reach such a moment again.
    Tap("SystemConfirmationModal/First");
    while (!isInTheMiddle()) Frame();

    // Called directly, so no question stops the match this time. One frame is allowed to pass
    // before silence is demanded in each frame up to the result page.
    pages::BattleUIMediator::Instance().logUI->SkipToFinish();
    Frame();
    while (!World::Find<pages::InGameBattleResultPage>()) {
        Frame();
        EXPECT_EQ(SpeakersNow(), 0);
    }
}

TEST_F(Match, PointsAtWhomThePlayerTrains) {
    auto run = made_up_training::AtRoll();
    // Changed before the run is copied into the arguments below. This character has to take part
    // in the friendly match, as the second one at the kick-off.
    run.charaVariable.mCharaId = 10020001;
    Save::SaveData().LocalConfigData.commonData.fieldDisplayType = 1;
    scenes::SceneManager::LoadScene(
        scenes::SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(Friendly(), New<common_data::TrainingProgressData>(run)));
    Tap("InGameSingleBattleStartPage/KickOff");
    See("Pitch/Flat/Arrow");
    Ref<pages::BattleStage> stage = pages::BattleUIMediator::Instance().stage;
    // The stage exists before its characters are chosen. An id above zero shows that the second
    // place has been filled.
    Run(tour->Until("the kick-off", [&] { return stage->second->CharacterId() > 0; }));
    PictureOfPlay("training");
    auto model = in_games::BattleDataMediator::Instance().GetBattleCharacter(stage->second->CharacterId());
    // An assertion, because the arrows below mean nothing if somebody else stands in the second
    // place.
    ASSERT_EQ(model->mCharaId, run.charaVariable.mCharaId);
    // Exactly one of the two arrows is switched on, the one of the trainee. IsActiveSelf asks for
    // the object's own switch and not for that of its parents.
    EXPECT_TRUE(stage->second->arrow->IsActiveSelf());
    EXPECT_FALSE(stage->main->arrow->IsActiveSelf());
}

TEST_F(Match, ComesBackAfterTheNextLoginIfItWasBrokenOff) {
    constexpr int64_t harborCup = 2;
    auto group = New<common_data::VersusEnemyMatchGroupData>(harborCup);
    auto team = group->Matches().First()->teams.First();
    Run(GoToMatches(To<VersusEnemyPageType::FormationTeamConfirm>({group, team})));
    Tap("FormationTeamConfirmPage/Play");
    Tap("InGameSingleBattleStartPage/KickOff");
    See("InGameSingleBattleProcessPage/Log");
    // Leaves in the middle of play, without a result. The next login then asks a question, and its
    // second button leads back to the match.
    apps::AppManager::ReturnToTitle();
    Tap("LoginPage/LoginButton");
    Tap("SystemConfirmationModal/Second");
    See("InGameSingleBattleStartPage/KickOff");
    // The opponent is compared by its id, which shows that the same match has come back and not
    // just any.
    EXPECT_EQ(in_games::BattleDataMediator::Instance().versusEnemyTeamData->MId(), team->MId());
}

TEST_F(Match, ThatCantBePlayedLeadsHome) {
    using CauseType = InGameSingleBattleSceneArgs::CauseType;
    // The input is empty, with no players or seed of its own, so the scene has nothing to play and
    // has to ask the player to leave.
    scenes::SceneManager::LoadScene(scenes::SceneType::InGameSingleBattleScene,
                                    New<InGameSingleBattleSceneArgs>(
                                        CauseType::PracticeBattle, std::make_shared<networking::BattleV2ClientData>()));
    See("SystemConfirmationModal/First");
    Picture("broken");
    Tap("SystemConfirmationModal/First");
    See("HomePage/Club");
}

TEST_F(Match, IsNotBegunWithoutATeam) {
    constexpr int64_t harborCup = 2;
    auto group = New<common_data::VersusEnemyMatchGroupData>(harborCup);
    auto team = group->Matches().First()->teams.First();
    // Empties the decks on the game's side after the login, so no team can be found for the match.
    User().FormationDeckEquipmentData().SetData({}, {});
    // Detached because the question has to be answered while this task may still be under way. Run
    // would wait for its end before the touch below.
    Detach(GoToMatches(To<VersusEnemyPageType::FormationTeamConfirm>({group, team})));
    Tap("SystemConfirmationModal/First");
    See("LoginPage/LoginButton");
}

// The last evening of a season, when its matches can be watched.
struct MatchOfClubs : Match {
    // Goes to ten in the evening, six days after the current season's end. If that is 10 May at
    // noon, seven days more give 17 May, its date is midnight, and two hours less give 16 May at
    // 22:00. The login follows last, so the game sees the new time from the start.
    void SetUp() override {
        DateTime now = Now();
        DateTime start = sandbox::LeagueCalendar::At(now).endAt;
        server.AddTime(start.AddDays(7).Date().AddHours(-2) - now);
        Match::SetUp();
    }
    // Watches a scene from the statistics, and checks that these show the characters who took part in it.
    void Watch(const Ref<in_games::DigestLog>& scene) {
        See("GuildBattleInGameStatsListModal/Replay");
        auto columns = World::Find<pages::InGameStatsColumnsUI>();
        // Owner and captaincy by character id, collected from both teams to be compared with the
        // scenes below.
        std::map<int64_t, std::pair<std::string, bool>> players;
        Ref<pages::InGameStatsScrollItem> row;
        for (const auto& team : {columns->playerStats, columns->enemyStats}) {
            for (const auto& stats : team->DataList()) {
                players[stats->player.character->uCharaId] = {stats->player.ownerName, stats->player.hasBegunAsCaptain};
                // Only the first row that the scene is about is chosen, but the loop goes on so
                // that the map gets every player.
                if (row || !scene->IsAbout(*stats->player.character)) continue;
                // The row is scrolled into view and has to stand still before it is fetched and
                // touched.
                team->scrollGrid->ScrollToItemIndex(team->DataList().IndexOf(stats));
                Settle();
                row = team->GetItemUI(stats);
            }
        }
        Tap(row->Owner());
        Tap("InGameStatsDetailModal/Buttons/Replay");
        See("InGameSelectReplaySceneModal/Card");
        auto scenes = World::Find<pages::InGameSelectReplaySceneModal>()->scenes;
        for (const auto& each : scenes->DataList()) {
            for (const auto& player : {each->main, each->second}) {
                // A scene may have only one character, and the second place is then empty.
                if (!player.character) continue;
                // A character that is missing in the statistics gets an empty name and no
                // captaincy from the map.
                EXPECT_EQ(std::pair(player.ownerName, player.hasBegunAsCaptain), players[player.character->uCharaId]);
            }
        }
        const auto* chosen = scenes->DataList().Find(&pages::InGameReplayScene::replay, scene);
        Tap(scenes->GetItemUI(*chosen)->Owner());
        See("InGameSingleBattleProcessPage/Log");
    }
    static Task<> Watch(bool isSkipReplay) {
        // A copy, so that the second half can be taken away below without changing the data that
        // was found.
        networking::BattleReserveFormationMatchInfo match = *co_await FindClubMatch();
        // Only one half has been played.
        if (isSkipReplay) match.matchLineupList.Last().previewId = 0;
        co_await pages::WatchGuildBattle(
            {.match = std::make_shared<const networking::BattleReserveFormationMatchInfo>(match),
             .isSkipReplay = isSkipReplay},
            {});
    }
};

TEST_F(MatchOfClubs, PlaysHalfAfterHalf) {
    Run(Watch(false));
    See("InGameSingleBattleStartPage/KickOff");
    Picture("guild_versus");
    // Both clubs have chosen the same kits, so one of them has to change.
    const auto& players = in_games::BattleDataMediator::Instance().players;
    EXPECT_NE(players.First()->uniformIds, players.Last()->uniformIds);
    // Asks by side and not by position in the list, and reads the current battle at each call. The
    // pair holds copies, so the kits of the first half are still known when the second half has
    // replaced the data.
    auto kitsOfBoth = [] {
        const auto& battle = in_games::BattleDataMediator::Instance();
        return std::pair(battle.GetBattlePlayer(battle.playerSide)->uniformIds,
                         battle.GetBattlePlayer(battle.enemySide)->uniformIds);
    };
    auto kitsOfFirstHalf = kitsOfBoth();
    Tap("InGameSingleBattleStartPage/KickOff");
    PictureOfPlay("guild_process");
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    See("InGameHalfTimePage/Next");
    // The page shows everything that happened in the first half.
    Run(tour->Gone("InGameHalfTimePage/Changes/Skip"));
    Picture("guild_half_time");
    Tap("InGameHalfTimePage/Next");
    PictureOfPlay("guild_second_half");
    EXPECT_EQ(kitsOfBoth(), kitsOfFirstHalf);
    // The home team had the kick-off in the first half.
    EXPECT_EQ(in_games::BattleDataMediator::Instance().originalBattleV2ClientData->firstAttackIndex, 1);
    Tap("InGameSingleBattleProcessPage/Footer/Skip");
    Tap("SystemConfirmationModal/Second");
    See("GuildBattleInGameBattleResultPage/Next");
    Picture("guild_result");
    Tap("GuildBattleInGameBattleResultPage/Stats");
    See("GuildBattleInGameStatsListModal/Replay");
    Picture("guild_stats");

    // The player who has replaced the captain doesn't have the captain's badge.
    auto columns = World::Find<pages::InGameStatsColumnsUI>();
    for (const auto& team : {columns->playerStats, columns->enemyStats}) {
        EXPECT_EQ(
            std::ranges::count_if(team->DataList(), [](const auto& each) { return each->player.hasBegunAsCaptain; }),
            1);
    }

    // A goal of the first half is shown with the players of that half, and a save of the second half with the score at
    // that moment.
    const auto secondHalf = in_games::BattleDataMediator::Instance().decks;
    // A scene belongs to the second half if its main character is in one of the decks of that
    // half, which are the ones loaded now.
    auto isOfSecondHalf = [&](const in_games::DigestLog& scene) {
        return std::ranges::any_of(secondHalf, [&](const auto& deck) { return deck.Contains(scene.primaryCharacter); });
    };
    auto isSave = [](const in_games::DigestLog& scene) {
        return scene.primaryCharacter->position == in_games::PlayerPosition::GK;
    };
    const auto& scenes = in_games::BattleLogMediator::Instance().digestLogLists;
    // Whatever isn't a save counts as a goal here. Both searches take the first scene that fits.
    const auto* goal = scenes.Find([&](const auto& each) { return !isOfSecondHalf(*each) && !isSave(*each); });
    const auto* save = scenes.Find([&](const auto& each) { return isOfSecondHalf(*each) && isSave(*each); });
    ASSERT_TRUE(goal && save);
    Watch(*goal);
    // The replay has loaded the half of its scene, although the second half was played last.
    EXPECT_FALSE(in_games::BattleDataMediator::Instance().isLastSegment);
    // Two windows are closed and the list stays open, because Watch begins there.
    Tap("InGameSelectReplaySceneModal/Close");
    Tap("InGameStatsDetailModal/Buttons/Close");
    Watch(*save);
    const auto& battle = in_games::BattleDataMediator::Instance();
    EXPECT_TRUE(battle.isLastSegment);
    const auto& header = *pages::BattleUIMediator::Instance().headerUI;
    for (auto [side, digits] :
         {std::pair(battle.playerSide, header.playerScore), {battle.enemySide, header.enemyScore}}) {
        // The score before the save, as this side's display shows it. Its picture is loaded and
        // compared with the one in the last digit.
        int32_t score = battle.ToDisplayScore(side, (*save)->scoreBefore[static_cast<size_t>(side)]);
        auto picture =
            Assets::Load<Sprite>(addressables::AddressableAddressGetter::GetInGameSegmentNumberAddress(score));
        picture.WaitInPlace();
        EXPECT_EQ(digits->digits.Last()->targetImage->GetSprite(), picture.Result());
    }
    Tap("InGameSelectReplaySceneModal/Close");
    Tap("InGameStatsDetailModal/Buttons/Close");
    Tap("GuildBattleInGameStatsListModal/Close");
    Tap("GuildBattleInGameBattleResultPage/Next");
    See("GuildBattleRankingBoardPage/Buttons/Menu");

    // The player can also look at the result without the match.
    Run(Watch(true));
    // The result appears without a kick-off, and offers the first half although the second has no
    // preview.
    See("GuildBattleInGameBattleResultPage/First");
    Picture("guild_first_half_only");
}

}  // namespace app
