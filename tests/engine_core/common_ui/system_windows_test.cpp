/*
 * Drives the settings window by touches on a running game screen and checks what reaches the save
 * data. The saved settings are cleared first, then the plus and mute buttons of one slider are
 * tapped, and at last everything is reset through a question with an OK button.
 */
#include "engine_core/common_ui/modals/system_configuration_modal.h"
#include "engine_core/save_data/local_save_manager.h"
#include "tests/engine_core/game_screen_test.h"

namespace engine_core::common_ui {
namespace {

class SystemWindowsTest : public GameScreenTest {
protected:
    static const save_data::LocalCommonConfigData& Saved() {
        return save_data::LocalSaveManager::SaveData().LocalConfigData.commonData;
    }
    // Waits first, because a button ignores a second touch that comes too soon.
    void TapAfterAWhile(const SceneObject& object) {
        Frames(60);
        Tap(object);
    }
};

TEST_F(SystemWindowsTest, VolumesAreHeardAndSavedAtOnce) {
    save_data::LocalSaveManager::SaveData().LocalConfigData = {};
    Ref<ModalWindow> window = Run(OpenWindow<SystemConfigurationModal>({.type = LocalConfigType::Training}));
    const ConfigSlider& sfx = *window->Owner().GetAllInChildren<ConfigSlider>()[1];
    TapAfterAWhile(*sfx.Owner().Find("Bar/Plus"));
    EXPECT_EQ(Saved().sfxVolume, 6);
    // The ambience volume moves along with the touched slider, so one step up from 5 leaves both
    // at 6.
    EXPECT_EQ(Saved().ambienceVolume, 6);
    TapAfterAWhile(*sfx.Owner().Find("Bar/Mute"));
    EXPECT_EQ(Saved().sfxVolume, 0);
    // Muting stores 0 and puts the 6 aside, which the second touch brings back.
    EXPECT_EQ(Saved().lastSfxVolume, 6);
    TapAfterAWhile(*sfx.Owner().Find("Bar/Mute"));
    EXPECT_EQ(Saved().sfxVolume, 6);

    TapAfterAWhile(ButtonOf(*ui->modalManager, "初期設定に戻す"));
    TapAfterAWhile(ButtonOf(*ui->modalManager, "OK"));
    Until([] { return Saved().sfxVolume == 5; });
    Frames(60);
    EXPECT_EQ(sfx.Volume(), 5);
}

}  // namespace
}  // namespace engine_core::common_ui
