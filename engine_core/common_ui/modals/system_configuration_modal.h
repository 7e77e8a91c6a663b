#pragma once

#include "engine_core/common_ui/controls/choice_toggles.h"
#include "engine_core/common_ui/controls/config_slider.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/save_data/local_config_data.h"

namespace engine_core::master_data {
class PushMasterObject;
}

namespace engine_core::common_ui {

// A switch with which the player turns a kind of notification on or off.
class PushSettingSlider : public Component {
public:
    Link<CommonToggle> toggle;
    Link<OrnTextUI> optionName;

    void Init(const master_data::PushMasterObject& pushSetting);
    int64_t PushSettingType() const { return pushSettingType; }

private:
    int64_t pushSettingType = 0;
};

// The player's settings. He hears or sees each change at once, and it is saved. The settings for notifications are sent
// to the server when the window closes.
class SystemConfigurationModal : public ModalBase<SystemConfigurationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    bool IsInTraining() const { return Arguments().type == LocalConfigType::Training; }
    void ShowSections();
    void ShowConfig();
    void BindVolume(const Link<ConfigSlider>& slider, sounds::SoundType type,
                    int32_t save_data::LocalCommonConfigData::* lastVolume, std::function<void()> sample);
    // Makes the change and saves it.
    template <class Change>
    void Edit(Change change);

    Task<> InitializePushNotificationAsync(CancellationToken token);
    Task<> UpdatePushNotificationSettingAsync(CancellationToken token);
    // Switches for kinds of messages, by the number of the kind.
    using PushSettings = std::map<int64_t, bool>;
    PushSettings ChosenPushSettings() const;

    Task<> OnClickCloseAsync(CancellationToken token);
    Task<> OnClickResetAsync(CancellationToken token);

    Link<ConfigSlider> musicVolume;
    Link<ConfigSlider> sfxVolume;
    Link<ConfigSlider> voiceVolume;

    Link<SceneObject> qualitySettings;
    // Each of these chooses between the full form on the left and the simpler one on the right.
    Link<ChoiceToggles> effectToggle;
    Link<ChoiceToggles> matchToggle;
    Link<ChoiceToggles> sugorokuToggle;

    Link<SceneObject> confirmationSettings;
    Link<CommonToggle> wantConfirmationTrainingAutoFormToggle;
    Link<CommonToggle> wantConfirmationTrainingRestToggle;

    Link<SceneObject> pushNotificationRoot;
    Link<PushSettingSlider> pushSettingObj;  // the switch that is copied for each kind
    List<Link<PushSettingSlider>> pushSettingSliders;
    PushSettings knownPushSettings;  // the settings that the server has

    Link<CommonButton> resetButton;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
