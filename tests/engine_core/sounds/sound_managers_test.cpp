/*
 * The tests drive the music, effect and ambience managers through frames stepped by hand, and
 * watch how many users a cue sheet has and whether it stays loaded. Play merely starts a sound, so
 * frames must pass before its effect on a sheet can be checked, while Run steps a task to its end
 * and returns its result. The managers outlive a single test, which is why the fixture's
 * destructor stops the music and clears the scene.
 */
#include <gmock/gmock.h>

#include "engine_core/sounds/sound_managers.h"
#include "framework/sound/orn_sound_manager.h"
#include "platform/assets/assets.h"
#include "platform/assets/built_in_content.h"
#include "platform/audio/synthesizer.h"
#include "platform/device/device.h"
#include "platform/device/files.h"
#include "platform/tasks/scoped_hold.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

using namespace engine_core;
using namespace engine_core::sounds;
using namespace platform;

namespace {

struct SoundManagers : testing::Test {
    ~SoundManagers() override {
        // Music left playing would keep its sheet in use during the next test.
        MusicManager::Instance()->StopAll();
        World::DestroyScene(true);
        Frame(2);
    }
    static void Frame(int count = 1) {
        for (int i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    template <class T>
    static T Run(Task<T> task) {
        // The step is the same as in Frame, so waiting for a task and counting frames go by one
        // clock.
        return Finish(std::move(task), 1.0 / 60);
    }
};

}  // namespace

TEST_F(SoundManagers, GiveBackASheetWhenItsCueHasEnded) {
    auto sfx = SfxManager::Instance();
    Ref<CueSheet> sheet = Run(sfx->LoadCueSheetAsync("Button"));
    ASSERT_TRUE(sheet);
    sfx->Play(SfxCueSheetType::Button, "Sfx_CommonNormal");
    sfx->Play(SfxCueSheetType::Button, "Sfx_TabButton");
    Frame(3);
    // A sounding cue counts as one use, so two cues from one sheet give 2. The Ref held here adds
    // nothing to that count.
    EXPECT_EQ(sheet->UseCount(), 2);
    Frame(120);
    EXPECT_EQ(sheet->UseCount(), 0);

    // An unknown sound isn't an error, and its sheet isn't kept in memory.
    EXPECT_FALSE(Run(sfx->PlayAndWaitEndAsyncBase("Button", "Sfx_Unknown", 1)));
    EXPECT_FALSE(Run(sfx->PlayAndWaitEndAsyncBase("Unknown", "Sfx_Unknown", 1)));
    EXPECT_EQ(sheet->UseCount(), 0);

    // With false at the end, the use isn't given back when the sound stops, so the sheet stays
    // until it is unloaded by name.
    EXPECT_TRUE(Run(sfx->PlayAndWaitEndAsyncBase("Button", "Sfx_TabButton", 1, {}, false)));
    EXPECT_EQ(sheet->UseCount(), 1);
    Run(sfx->UnloadCueSheet("Button"));
    EXPECT_FALSE(sheet->IsLoaded());
}

TEST_F(SoundManagers, GoOnWithTheMusicThatPlays) {
    auto music = MusicManager::Instance();
    Ref<CueSheet> title = Run(music->LoadCueSheetAsync("Title"));
    Ref<CueSheet> home = Run(music->LoadCueSheetAsync("Home"));
    // The second round asks for music that already plays, which must not add a second use.
    for (int i = 0; i < 2; ++i) {
        music->Play(MusicCueSheetType::Title, "Music_Title");
        Frame(3);
        EXPECT_EQ(title->UseCount(), 1);
    }
    music->Play(MusicCueSheetType::Home, "Music_Home");
    // Half a second gives the change of music time to let go of the old sheet.
    Frame(30);
    EXPECT_EQ(title->UseCount(), 0);
    EXPECT_EQ(home->UseCount(), 1);
    music->StopAll();
    Frame(3);
    EXPECT_FALSE(home->IsLoaded());
}

TEST_F(SoundManagers, ReleaseOnlySheetsThatNobodyUses) {
    auto music = MusicManager::Instance();
    // A Link doesn't keep the sheet alive as a Ref would, so it turns empty once the manager drops
    // the sheet.
    Link<CueSheet> title = Run(music->LoadCueSheetAsync("Title"));
    music->Play(MusicCueSheetType::Home, "Music_Home");
    Frame(3);

    // A sheet with recordings takes longer, even if they are broken.
    OwnFolders folders;
    Files::Write(folders.Path("content/assets/WorkUnit_0/Music/Harbor.cues"), "cue Harbor\n  recording Harbor.ogg");
    Files::Write(folders.Path("content/assets/WorkUnit_0/Music/Harbor.ogg"), "");
    const std::string builtIn = BuiltInContent::Folder();
    BuiltInContent::SetFolder(folders.Path("content"));
    // Declared after the folders and so destroyed before them: the old setting is back before they
    // go, even if an assertion leaves the test early.
    AtEnd restored = [&] { BuiltInContent::SetFolder(builtIn); };
    Task<Ref<CueSheet>> harbor = music->LoadCueSheetAsync("Harbor");
    ASSERT_FALSE(harbor.IsDone());

    // Now Title is unused, Home is playing and Harbor is still loading. Title alone may go.
    music->ReleaseSheets();
    EXPECT_TRUE(Run(harbor));
    EXPECT_FALSE(title);
    EXPECT_TRUE(music->GetOrnSource().IsPlaying());
}

TEST_F(SoundManagers, EndWhatSurroundsASceneWithIt) {
    auto ambience = AmbienceManager::Instance();
    Ref<CueSheet> sheet = Run(ambience->LoadCueSheetAsync("Ambience"));
    CancellationSource scene;
    // Nobody waits for this task, so the token is what ends the sound and gives back its sheet.
    Detach(ambience->PlayAndWaitEndAsync(AmbienceCueSheetType::Ambience, "Ambience_Harbor", scene.Token()));
    Frame(30);
    EXPECT_EQ(sheet->UseCount(), 1);
    scene.Cancel();
    Frame(3);
    EXPECT_EQ(sheet->UseCount(), 0);
}

TEST_F(SoundManagers, GoOnInSilenceWhileTheGameIsMinimized) {
    auto music = MusicManager::Instance();
    Run(music->LoadCueSheetAsync("Home"));
    music->Play(MusicCueSheetType::Home, "Music_Home");
    Frame(3);
    auto loudest = [] {
        // The second call overwrites the first block, so the maximum comes from the settled
        // volume.
        std::vector<float> samples(SampleRate);
        Mixer::Render(samples);  // while the volume still changes
        Mixer::Render(samples);
        return *std::ranges::max_element(samples);
    };
    EXPECT_GT(loudest(), 0.1);
    Device::Paused().Send(true);
    EXPECT_EQ(loudest(), 0);
    // Minimizing silences the output but doesn't stop the music, which can therefore be heard
    // again afterwards.
    EXPECT_TRUE(music->GetOrnSource().IsPlaying());
    Device::Paused().Send(false);
    EXPECT_GT(loudest(), 0.1);
}

TEST_F(SoundManagers, TakeQuietForSilence) {
    // Volumes are limited to the range from 0 to 1, and a very low one becomes 0: 0.05 is silenced
    // while 0.1 is kept.
    for (auto [asked, applied] : {std::pair(0.05f, 0.0f), {0.1f, 0.1f}, {1.7f, 1.0f}, {-1.0f, 0.0f}}) {
        OrnSoundManager::SetMasterVolume(asked);
        EXPECT_EQ(OrnSoundManager::MasterVolume(), applied) << asked;
    }
    // The master volume is static, so a changed one would carry over into later tests.
    OrnSoundManager::SetMasterVolume(1);
}
