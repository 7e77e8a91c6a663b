/*
 * Shows views of a battle in a scene and compares their texts, visible parts and timing with what
 * a player should see. Time is counted in frames, 60 to a second. The fixture creates a speed
 * manager, through which tests speed up or pause tweens and delays. Many tests start a task, let
 * some frames pass to look at the middle, and then run it to its end. Pictures are saved along the
 * way for people to look at.
 */
#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/in_games/battle/battle_player_model.h"
#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/battle/battle_speed_manager.h"
#include "engine_core/pages/battle/results/in_game_battle_result_page_animator.h"
#include "engine_core/pages/battle/results/in_game_battle_result_parts.h"
#include "engine_core/pages/battle/stage/battle_camera_fov_by_aspect.h"
#include "engine_core/pages/battle/stage/battle_field_effects.h"
#include "engine_core/pages/battle/stage/in_game_battle_announce_ui.h"
#include "engine_core/pages/battle/stage/in_game_battle_buttons.h"
#include "engine_core/pages/battle/stage/in_game_battle_clouds_spawner.h"
#include "engine_core/pages/battle/stage/in_game_battle_team_panels.h"
#include "engine_core/pages/battle/stage/in_game_sub_captain_battle_skill_cut_in_ui.h"
#include "engine_core/pages/battle/stage/type_battle_line.h"
#include "platform/text/string_tables.h"
#include "tests/sandbox/shown_views.h"

namespace engine_core::pages {
namespace {

// Views of matches that no page uses yet.
class BattleViews : public ShownViews {
protected:
    void SetUp() override {
        ShownViews::SetUp();
        StringTables::SelectLocale("en");
        speed = SceneObject::Create("Speed")->Add<BattleSpeedManager>();
        Frames(1);
    }
    void TearDown() override {
        // The selected language isn't part of the scene, so it is set back before other tests run.
        StringTables::SelectLocale("ja");
        ShownViews::TearDown();
    }
    // How far a tween with a speed of 1 has moved after one second.
    static float PassedInTweens() {
        float passed = 0;
        // The value goes from 0 to 100 in 100 seconds, so it equals the seconds that have passed
        // for tweens.
        tweens::To<float>(
            nullptr, [] { return 0.0f; }, [&](float value) { passed = value; }, 100, 100)
            ->SetEase(Ease::Linear)
            .SetKey("passed");
        Frames(60);
        // The tween would go on for 99 more seconds and write to `passed`, which is gone after the
        // return.
        Tween::KillAll("passed");
        return passed;
    }
    int32_t FramesOf(const Task<>& task) {
        int32_t frames = 0;
        // The limit lets a task that doesn't end fail the expectation with 1000 frames, instead of
        // blocking the tests.
        for (; !task.IsDone() && frames < 1000; ++frames) Frames(1);
        return frames;
    }
    static void AddIcon(int64_t id) {
        master_data::IconMasterValueObject icon;
        icon.id = id;
        Tables().IconMaster().UpdateLocalData(New<master_data::IconMasterObject>(icon));
    }

    Link<BattleSpeedManager> speed;
};

TEST_F(BattleViews, TheSpeedIsOffUntilItIsChosen) {
    int32_t changes = 0;
    speed->OnSpeedRateChanged().Subscribe(*speed, [&](Unit) { ++changes; });
    // The speed button steps through the indexes 0 to 2 and begins with 0. So 3 is outside, and 0
    // is chosen already. Neither counts as a change.
    speed->SetSpeedRateByIndex(3, true);
    speed->SetSpeedRateByIndex(0, false);
    EXPECT_EQ(changes, 0);
    speed->SetSpeedRateByIndex(2, false);
    EXPECT_EQ(changes, 1);
    // The choice is stored and reported, but the rate stays at 1 until ActivateSpeed is called.
    EXPECT_EQ(speed->CurrentSpeedRate(), 1);
    EXPECT_NEAR(PassedInTweens(), 1, 0.05);
    EXPECT_NEAR(FramesOf(speed->DelayAsync(1000, {})), 60, 2);

    speed->ActivateSpeed();
    // Index 2 means four times the speed: tweens pass 4 seconds in one, and a delay of 1000 ms
    // takes 60 / 4 = 15 frames.
    EXPECT_NEAR(PassedInTweens(), 4, 0.1);
    EXPECT_NEAR(FramesOf(speed->DelayAsync(1000, {})), 15, 2);
    // This changes only the tweens, to 1.5. Delays still take 15 frames, as before.
    speed->SetSpeedForInGameVersusGuildBattle();
    EXPECT_NEAR(PassedInTweens(), 1.5, 0.05);
    EXPECT_NEAR(FramesOf(speed->DelayAsync(1000, {})), 15, 2);
    speed->ResetTimeScale();
    EXPECT_NEAR(PassedInTweens(), 1, 0.05);

    speed->Pause();
    EXPECT_EQ(PassedInTweens(), 0);
    // Tweens run again, but the rate stays 0 because the battle is still paused. That is why the
    // delay below doesn't end in 60 frames.
    speed->DeactivateSpeed();
    EXPECT_EQ(speed->CurrentSpeedRate(), 0);
    EXPECT_NEAR(PassedInTweens(), 1, 0.05);
    Task<> waits = speed->DelayAsync(100, {});
    Frames(60);
    EXPECT_FALSE(waits.IsDone());
    speed->Resume();
    // The speed is no longer active, so 100 ms take 6 frames after the pause.
    EXPECT_NEAR(FramesOf(waits), 6, 2);

    // When the battle has ended, tweens have their usual speed again.
    speed->ActivateSpeed();
    Destroy(&speed->Owner());
    Frames(1);
    EXPECT_NEAR(PassedInTweens(), 1, 0.05);
}

TEST_F(BattleViews, ANarrowScreenSeesAsMuchOfTheField) {
    auto holder = SceneObject::Create("Camera");
    Ref<Camera> camera = holder->Add<Camera>();
    auto fitter = holder->Add<BattleCameraFovByAspect>();
    // The angle is worked out when the component is enabled, so switching it off and on applies it
    // again. Without a camera to control, it leaves the angle of 60 alone.
    fitter->SetEnabled(false);
    fitter->SetEnabled(true);
    EXPECT_EQ(camera->fieldOfView, 60);
    fitter->battleCamera = camera;
    // Up to 0.5625, the angle grows so that the width of the view stays the same: 2 *
    // atan(tan(17.5°) * 0.5625 / 0.4615) is about 42°. At 0.2 this would give 83°, but 70° is the
    // limit. A wider screen keeps 35°.
    for (auto [aspect, angle] : {std::pair(0.5625f, 35.0f), {9 / 19.5f, 42.0f}, {0.2f, 70.0f}, {0.75f, 35.0f}}) {
        camera->SetAspect(aspect);
        fitter->SetEnabled(false);
        fitter->SetEnabled(true);
        EXPECT_NEAR(camera->fieldOfView, angle, 0.1);
    }
}

TEST_F(BattleViews, AResultIsPutTogether) {
    AddIcon(1);
    auto points = Show<InGameBattleResultPointUI>("InGameBattleResultPointUI");
    points->GetTransform().SetLocalPosition({0, 500, 0});
    points->SetData("75%", 0.75f);
    EXPECT_EQ(points->pointSlider->Value(), 0.75f);

    auto own = Show<InGameBattleResultTeamOverviewUI>("InGameBattleResultTeamOverviewUI");
    own->GetTransform().SetLocalPosition({-250, 0, 0});
    Run(own->SetDataAsync({}, 1234567, 0, false, {}));
    // Without a player, a dash takes the place of the name.
    EXPECT_EQ(own->userNameText->Text(), "-");
    EXPECT_EQ(own->teamContributionPointText->Text(), "1,234,567");
    EXPECT_EQ(own->userTeamTitleText->Text(), "My Team");

    auto enemy = Show<InGameBattleResultTeamOverviewUI>("InGameBattleResultTeamOverviewUI");
    enemy->GetTransform().SetLocalPosition({250, 0, 0});
    auto captain = Show<common_ui::UserNpcCaptainIconUI>("UserNpcCaptainIconUI");
    captain->Owner().SetParent(&enemy->Owner(), false);
    captain->GetTransform().SetLocalScale({0.72f, 0.72f, 1});
    captain->GetTransform().SetLocalPosition(enemy->userIconUI->GetTransform().LocalPosition());
    enemy->userNpcCaptainIconUI = captain;
    networking::BattleV2Player player;
    player.name = "<b>Rival";
    Run(enemy->SetDataAsync(New<in_games::BattlePlayerModel>(player), 5, 10020001, true, {}));
    EXPECT_EQ(enemy->userTeamTitleText->Text(), "Opponent");
    // The opponent is a character of the game here, so the captain's picture replaces the user's
    // icon.
    EXPECT_FALSE(enemy->userIconUI->Owner().IsActiveSelf());
    EXPECT_TRUE(captain->plainCharacterMainUI->Owner().IsActiveSelf());

    auto picture = Show<InGameBattleResultTypeImageUI>("InGameBattleResultTypeImageUI");
    picture->GetTransform().SetLocalPosition({0, -500, 0});
    Run(picture->SetDataAsync(in_games::BattleResultType::Win));
    SavePicture("battle_result_parts");
    // Without a share as the second value there is nothing for the slider to show, so it is
    // hidden.
    points->SetData(75);
    EXPECT_FALSE(points->pointSlider->Owner().IsActiveSelf());
}

TEST_F(BattleViews, AResultHasAStateForEachStep) {
    auto page = SceneObject::CreateRectangle("Result", canvas.get());
    auto controller = Assets::Load<AnimatorController>("Animations/BattleResultPage.asset");
    // The controller is loaded in the background, and its result can be used only after this.
    Run(controller.Wait());
    page->Add<Animator>()->SetController(controller.Result());
    auto steps = page->Add<InGameBattleResultPageAnimator>();
    Run(steps->PlayOpenRankingAsync({}));
    Run(steps->PlayOpenRewardAsync({}));
    // Run returns when the step is done, and the animator is then still in the state of that step.
    EXPECT_TRUE(page->Get<Animator>()->CurrentState().IsName("OpenRewards"));
    Run(steps->PlayStayAsync({}));
    Run(steps->PlayCloseAsync({}));
    EXPECT_TRUE(page->Get<Animator>()->CurrentState().IsName("Close"));
}

TEST_F(BattleViews, AViceCaptainCallsHisSkill) {
    auto cutIn = Show<InGameSubCaptainBattleSkillCutInUI>("InGameSubCaptainBattleSkillCutInUI");
    auto character = New<common_data::PlainCharacterMasterWrapData>(10020001);
    for (bool isOwn : {true, false}) {
        // The task isn't run to its end at once, so that the cut-in can be looked at after 24
        // frames, while it is still visible.
        Task<> played = cutIn->PlaySecondPassiveSkillCutInAsync(character, {}, isOwn,
                                                                isOwn ? "Lighthouse Wall" : "灯台の壁、嵐を越えて", {});
        Frames(24);
        EXPECT_EQ(cutIn->ownCutInSpeaker->Owner().IsActiveSelf(), isOwn);
        SavePicture(isOwn ? "vice_captain" : "vice_captain_enemy");
        Run(played);
        EXPECT_FALSE(cutIn->Owner().IsActiveSelf());
    }
    // A letter appears every 33 ms of the battle's time. If the caller cancels this, all appear at once.
    speed->ActivateSpeed();
    speed->SetSpeedRateByIndex(1, false);
    // The cut-in hid itself when it was over, so it must be shown again before text is typed into
    // it.
    cutIn->Owner().SetActive(true);
    Ref<OrnTextUI> text = cutIn->ownCutInSpeaker->dialogueText;
    // Thirty letters of 33 ms are 990 ms, or about 60 frames. Index 1 doubles the speed, which
    // leaves 30.
    EXPECT_NEAR(FramesOf(TypeBattleLineAsync(text, std::string(30, 'a'), 30, {})), 30, 4);
    CancellationSource source;
    // This text would need almost 300 frames, so it is far from complete when it is canceled after
    // 5.
    Task<> typed = TypeBattleLineAsync(text, std::string(300, 'a'), 30, source.Token());
    Frames(5);
    source.Cancel();
    Frames(2);
    EXPECT_TRUE(typed.IsDone());
    typed.Result();
    // The text is complete although the typing was canceled, so a player doesn't miss the rest of
    // a line.
    EXPECT_EQ(text->Text().size(), 300u);
}

TEST_F(BattleViews, NumbersPopUpAndTheFieldDarkens) {
    auto field = SceneObject::CreateRectangle("Field", canvas.get());
    static_cast<RectTransform&>(field->GetTransform()).Stretch();
    auto dim = field->Add<ActiveSkillDimOverlayEffect>();
    dim->overlay = field->Add<Image>();
    dim->ResetAlpha(0);
    Task<> older = dim->FadeToAsync(1, 10, {});
    Frames(5);
    // A negative duration sets the value without a fade. The older fade would take 10 seconds, but
    // it ends as soon as a newer one begins.
    Task<> newer = dim->FadeToAsync(0.5f, -1, {});
    Frames(3);
    EXPECT_TRUE(older.IsDone() && newer.IsDone());
    EXPECT_NEAR(dim->overlay->GetColor().a, 0.5, 0.01);

    using enum BattleDamageEffectType;
    // The sign comes from the kind and not from the amount: healing shows -1500 as "+1,500", and a
    // critical hit shows 12345678 with a minus. The first and the last kind show no number.
    const std::pair<BattleDamageEffectType, std::string> kinds[] = {
        {None, ""},       {Normal, "-1,500"}, {Critical, "-12,345,678"}, {Counter, "-1,500"},
        {Weak, "-1,500"}, {Resist, "-1,500"}, {Healing, "+1,500"},       {Evade, ""}};
    const std::string address = addressables::AddressableAddressGetter::GetInGameDamageNumberEffectAddress();
    std::vector<Task<>> shown;
    List<Ref<InGameDamageNumberEffect>> numbers;
    for (const auto& [type, text] : kinds) {
        auto number = ShowAt<InGameDamageNumberEffect>(address);
        // The kind's value decides the height, so that the numbers don't cover each other in the
        // picture.
        number->GetTransform().SetLocalPosition({0, 700 - 180.0f * static_cast<float>(type), 0});
        shown.push_back(number->ShowAsync(type, type == Critical ? 12345678 : -1500, {}));
        EXPECT_EQ(number->numberText->Text(), text);
        numbers.Add(number);
    }
    // The last kind is Evade, which has no number to animate, so its task is done at once.
    EXPECT_TRUE(shown.back().IsDone());
    Frames(20);
    SavePicture("damage_numbers");
    speed->Pause();
    Frames(100);
    // A hundred frames would be plenty for the number to disappear, but it stands still while the
    // battle is paused.
    EXPECT_FALSE(shown[1].IsDone());
    speed->Resume();
    for (const Task<>& each : shown) Run(each);
    EXPECT_FALSE(numbers[1]->Owner().IsActiveSelf());
}

TEST_F(BattleViews, BothPlayersAndTheTimeThatIsLeft) {
    auto timer = Show<InGameBattleTimerUI>("InGameBattleTimerUI");
    // The rest of the time is rounded up: 90.2 seconds are shown as 91, which is 01:31. 300 - 30
    // leaves 270 seconds, or 04:30. Beyond the limit the timer stays at zero.
    for (auto [elapsed, limit, text] :
         {std::tuple(0.0f, 90.2f, "01:31"), {30.0f, 300.0f, "04:30"}, {400.0f, 300.0f, "00:00"}}) {
        timer->UpdateTimerText(elapsed, limit);
        EXPECT_EQ(timer->timerText->Text(), text);
    }
    timer->Owner().SetActive(false);
    AddIcon(1);
    auto players = Show<InGameBattleUserInfoUI>("InGameBattleUserInfoUI");
    for (const char* language : {"ja", "en"}) {
        StringTables::SelectLocale(language);
        using enum in_games::InGameSingleBattleCauseType;
        // Only a battle between guilds has a user on the right side. The other two causes show a
        // captain, and exactly one of the two icons is visible.
        for (auto [cause, hasCaptain] : {std::pair(GuildBattle, false), {InTraining, true}, {VersusEnemy, true}}) {
            Run(players->InitializeUserInfoAsync({1, "Mira", ""}, {1, "Captain of the Lighthouse", ""}, 10020001, cause,
                                                 {}));
            EXPECT_EQ(players->rightTeamUserNpcCaptainIconUI->Owner().IsActiveSelf(), hasCaptain);
            EXPECT_NE(players->rightTeamUserIconUI->Owner().IsActiveSelf(), hasCaptain);
        }
        SavePicture(std::string("battle_players_") + language);
    }
    // The player's icon has his number.
    AddIcon(10020001);
    Run(players->rightTeamUserNpcCaptainIconUI->SetDataAsync(10020001, {}));
    EXPECT_TRUE(players->rightTeamUserNpcCaptainIconUI->userIconUI->Owner().IsActiveSelf());
    // The number belongs to a character as well, but the icon in the table goes first.
    EXPECT_FALSE(players->rightTeamUserNpcCaptainIconUI->plainCharacterMainUI->Owner().IsActiveSelf());
}

TEST_F(BattleViews, ButtonsOfABattle) {
    auto choice = Show<InGameBattleSpeedButtonUI>("InGameBattleSpeedButtonUI");
    Frames(5);
    // Each tap moves on to the next speed, and after the last one the first comes again.
    for (int32_t index : {1, 2, 0}) {
        Tap(choice->Owner());
        Frames(20);
        EXPECT_EQ(speed->CurrentSpeedRateIndex(), index);
        for (int32_t i = 0; i < 3; ++i) EXPECT_EQ(choice->speedGroups[i]->IsActiveSelf(), i == index);
    }
    // Hidden, so that it can't catch the taps meant for the buttons that follow.
    choice->Owner().SetActive(false);

    auto log = Show<InGameBattleSkillLogButtonUI>("InGameBattleSkillLogButtonUI");
    int32_t opened = 0, skipped = 0;
    log->OnSkillLogButtonClicked([&] { ++opened; });
    Frames(5);
    Tap(log->skillLogButton->Owner());
    Frames(20);
    log->SetInteractable(false);
    Tap(log->skillLogButton->Owner());
    // The second tap came while the button was switched off and doesn't count.
    EXPECT_EQ(opened, 1);
    log->Owner().SetActive(false);

    auto skip = Show<InGameBattleSkipButtonUI>("InGameBattleSkipButtonUI");
    skip->OnSkipButtonClicked([&] { ++skipped; });
    Frames(5);
    for (const char* answer : {"No", "Yes"}) {
        // This is checked before both answers, so in the second round it proves that "No" didn't
        // skip the battle.
        EXPECT_EQ(skipped, 0);
        Tap(skip->skipButton->Owner());
        const SceneObject& button = ButtonOf(*ui->modalManager, answer);
        Frames(40);
        SavePicture("battle_skip");
        Tap(button);
        // Leaves the dialog time to close before the next tap on the button below it.
        Frames(60);
    }
    EXPECT_EQ(skipped, 1);
}

TEST_F(BattleViews, AnnouncementsAndPicturesByNumber) {
    auto announce = Show<InGameBattleAnnounceUI>("InGameBattleAnnounceUI");
    Run(announce->PlayAsync({}));
    SavePicture("battle_announce");
    auto toggle = SceneObject::CreateRectangle("Toggle", canvas.get())->Add<InGameToggleSprite>();
    Ref<Image> image = toggle->Owner().Add<Image>();
    toggle->targetImage = image;
    // Both sprites have the same texture, because the test compares the sprite objects and not how
    // they look.
    auto texture = New<Texture>(Bitmap(2, 2));
    toggle->sprites = {New<Sprite>(texture), New<Sprite>(texture)};
    // A value above zero selects the second sprite, and zero or less selects the first.
    for (auto [value, shown] : {std::pair(1, 1), {2, 1}, {0, 0}, {-1, 0}}) {
        toggle->SetValue(value);
        EXPECT_EQ(image->GetSprite(), toggle->sprites[shown]);
    }
}

TEST_F(BattleViews, CloudsDriftInTurn) {
    auto sky = Show<InGameBattleCloudsSpawner>("InGameBattleCloudsSpawner");
    auto clouds = [&] {
        auto all = List<Ref<Image>>::Empty();
        // Hidden clouds are included, because they wait there to be used again. The prefab is an
        // image below the sky too, but no cloud.
        for (const auto& image : sky->Owner().GetAllInChildren<Image>(true)) {
            if (image != Ref<Image>(sky->cloudPrefab)) all.Add(image);
        }
        return all;
    };
    auto drifting = [&] {
        auto all = clouds();
        all.RemoveAll([](const Ref<Image>& cloud) { return !cloud->Owner().IsActiveSelf(); });
        return all;
    };
    // There were six clouds, and a new one has appeared.
    EXPECT_EQ(drifting().Count(), 7);
    // Seven clouds drift, and the other nine are hidden and wait for their turn.
    EXPECT_EQ(clouds().Count(), 16);
    SavePicture("clouds");

    // From now on, the lane and the picture of each new cloud are recorded.
    sky->Owner().SetActive(false);
    EXPECT_EQ(drifting().Count(), 0);
    // A fixed interval of 0.05 seconds brings a new cloud about every three frames. It drifts for
    // 0.3 seconds, so about six are visible at a time, fewer than the sixteen that exist.
    sky->spawnIntervalMin = sky->spawnIntervalMax = 0.05f;
    sky->moveDurationMin = sky->moveDurationMax = 0.3f;
    sky->Owner().SetActive(true);
    EXPECT_EQ(drifting().Count(), 1);
    List<float> lanes = List<float>::Empty();
    List<Ref<Sprite>> pictures = List<Ref<Sprite>>::Empty();
    std::set<Image*> known;
    for (int32_t frame = 0; frame < 300; ++frame) {
        std::set<Image*> now;
        for (const auto& cloud : drifting()) {
            now.insert(cloud.get());
            // A cloud counts as new in the first frame in which it drifts. As `known` holds only
            // the previous frame's clouds, one that has rested and comes back is recorded again.
            if (known.contains(cloud.get())) continue;
            lanes.Add(static_cast<RectTransform&>(cloud->GetTransform()).AnchoredPosition().y);
            pictures.Add(cloud->GetSprite());
        }
        known = now;
        Frames(1);
    }
    ASSERT_GT(lanes.Count(), 30);
    int32_t inTurn = 0;
    for (int32_t i = 1; i < lanes.Count(); ++i) {
        EXPECT_NE(lanes[i], lanes[i - 1]);
        EXPECT_NE(pictures[i], pictures[i - 1]);
        // If the clouds only switched between two lanes, each lane would equal the one before the
        // last, and this would stay 0. At least a third must differ, which takes three lanes or
        // more.
        if (i >= 2 && lanes[i] != lanes[i - 2]) ++inTurn;
    }
    EXPECT_GE(inTurn, lanes.Count() / 3);
    // After many more clouds than that, there are still sixteen objects, so they are reused and
    // not created anew.
    EXPECT_EQ(clouds().Count(), 16);
}

}  // namespace
}  // namespace engine_core::pages
