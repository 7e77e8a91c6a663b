/*
 * Shows the player's settings and stores what he changes. Local settings go from a control through
 * its handler into Edit at once, and ShowConfig brings the stored values back into the controls.
 * Settings for notifications take another way: they are loaded from the server into
 * knownPushSettings, shown as one row for each kind, and compared with the rows when the player
 * closes the window or resets it. A request is sent only if they differ. During training the
 * window has just the volumes, and the server isn't asked.
 */
#include "engine_core/common_ui/modals/system_configuration_modal.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/push.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/services/league_reminders.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PushSettingSlider, toggle, optionName)
COMPONENT(SystemConfigurationModal, musicVolume, sfxVolume, voiceVolume, qualitySettings, effectToggle, matchToggle,
          sugorokuToggle, confirmationSettings, wantConfirmationTrainingAutoFormToggle,
          wantConfirmationTrainingRestToggle, pushNotificationRoot, pushSettingObj, resetButton, closeButton)

using master_data::PushMasterObject;
using networking::WrapperIntList;
using save_data::LocalCommonConfigData;
using save_data::LocalConfigData;
using save_data::LocalSaveManager;
using sounds::SoundType;

namespace {

// Values for a kind of notification. The server stores pairs of the kind and one of these values.
constexpr int64_t NotificationOn = 1, NotificationOff = 2;
// The character whose voice is played when the player changes the volume of voices.
constexpr int64_t VoiceCharacterMId = 10001001;

LocalConfigData& Config() {
    return LocalSaveManager::SaveData().LocalConfigData;
}

// Kinds with a priority of 0 or less get no switch. The others appear in ascending order:
// priorities 3, 0 and 1 give the rows 1 and 3.
List<Ref<const PushMasterObject>> PushMasters() {
    auto pushes = Tables().PushMaster().FindAll([](const auto& push) { return push.priority > 0; });
    pushes.Sort([](const auto& a, const auto& b) { return a->priority < b->priority; });
    return pushes;
}

// Stops the sound effects that still play, so that the samples of quick changes don't pile up.
void PlaySliderSfx() {
    sounds::SfxManager::Instance()->StopAll();
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Slider");
}

void PlayTitleCallVoice() {
    const auto& characters = Tables().CharaMaster();
    auto speaker = characters.FindData(VoiceCharacterMId);
    // If the table lacks this character, the first one speaks instead. With an empty table there
    // is no sample.
    if (!speaker) speaker = characters.FindFirst([](const auto&) { return true; });
    if (speaker) sounds::VoiceManager::Instance()->PlaySystemVoice(sounds::SystemVoiceType::TitleCall, *speaker);
}

}  // namespace

// Puts the row into its default state from the table. It serves new rows as well as a reset, so a
// value from the server has to be set after this call.
void PushSettingSlider::Init(const PushMasterObject& pushSetting) {
    pushSettingType = pushSetting.id;
    optionName->SetText(common_data::ServerText(pushSetting.name));
    toggle->SetIsOnSilently(pushSetting.sentDefault);
    Owner().SetActive(true);
}

template <class Change>
void SystemConfigurationModal::Edit(Change change) {
    // The change runs within this one expression, so a temporary object returned by Edit() lives
    // until the change is done.
    change(LocalSaveManager::Edit().LocalConfigData);
}

Task<> SystemConfigurationModal::OnPreOpen() {
    ShowSections();
    ShowConfig();
    BindVolume(musicVolume, SoundType::Music, &LocalCommonConfigData::lastMusicVolume, PlaySliderSfx);
    BindVolume(sfxVolume, SoundType::Sfx, &LocalCommonConfigData::lastSfxVolume, PlaySliderSfx);
    BindVolume(voiceVolume, SoundType::Voice, &LocalCommonConfigData::lastVoiceVolume, PlayTitleCallVoice);
    // The pointer to member selects the field, so one handler serves all three choices. The right
    // side, which is the simpler form, is stored as 1 and the left one as 0.
    auto bindQuality = [this](const Link<ChoiceToggles>& choice, int32_t LocalCommonConfigData::* mode) {
        OnChange(choice, [this, mode](bool isLight) {
            Edit([&](LocalConfigData& config) { config.commonData.*mode = isLight ? 1 : 0; });
        });
    };
    bindQuality(effectToggle, &LocalCommonConfigData::characterPortrayalPlayMode);
    bindQuality(matchToggle, &LocalCommonConfigData::fieldDisplayType);
    bindQuality(sugorokuToggle, &LocalCommonConfigData::sugorokuPlayMode);
    OnChange(wantConfirmationTrainingAutoFormToggle, [this](bool isOn) {
        Edit([&](LocalConfigData& config) { config.commonData.isConfirmationAutoForm = isOn; });
    });
    OnChange(wantConfirmationTrainingRestToggle, [this](bool isOn) {
        Edit([&](LocalConfigData& config) { config.trainingData.isConfirmationRest = isOn; });
    });
    OnTap(closeButton, [this](CancellationToken token) { return OnClickCloseAsync(token); });
    OnTap(resetButton, [this](CancellationToken token) { return OnClickResetAsync(token); });
    // Comes last because it waits for the server; the handlers for the local settings are bound by
    // then. In training the rows would be in a hidden section.
    if (!IsInTraining()) co_await InitializePushNotificationAsync(DestroyToken());
}

void SystemConfigurationModal::ShowSections() {
    for (const Link<SceneObject>& section : {qualitySettings, confirmationSettings, pushNotificationRoot}) {
        section->SetActive(!IsInTraining());
    }
}

// Sets the controls silently, because after a reset the handlers are already bound: they would
// save each value again and play the samples.
void SystemConfigurationModal::ShowConfig() {
    const LocalCommonConfigData& common = Config().commonData;
    musicVolume->SetVolumesSilently(common.musicVolume, common.lastMusicVolume);
    sfxVolume->SetVolumesSilently(common.sfxVolume, common.lastSfxVolume);
    voiceVolume->SetVolumesSilently(common.voiceVolume, common.lastVoiceVolume);
    // Any value except 0 selects the right side, although the handlers write only 0 and 1.
    effectToggle->SetIsRightSilently(common.characterPortrayalPlayMode != 0);
    matchToggle->SetIsRightSilently(common.fieldDisplayType != 0);
    sugorokuToggle->SetIsRightSilently(common.sugorokuPlayMode != 0);
    wantConfirmationTrainingAutoFormToggle->SetIsOnSilently(common.isConfirmationAutoForm);
    wantConfirmationTrainingRestToggle->SetIsOnSilently(Config().trainingData.isConfirmationRest);
}

void SystemConfigurationModal::BindVolume(const Link<ConfigSlider>& slider, SoundType type,
                                          int32_t LocalCommonConfigData::* lastVolume, std::function<void()> sample) {
    // The handler outlives this call, so it keeps its own copies of the slider, the type and the
    // sample. The inner function can use references, as Edit calls it at once.
    OnChange(slider, [this, slider, type, lastVolume, sample = std::move(sample)] {
        Edit([&](LocalConfigData& config) {
            config.commonData.SetVolume(type, slider->Volume());
            // The volume for sounds is also used for ambience.
            if (type == SoundType::Sfx) config.commonData.SetVolume(SoundType::Ambience, slider->Volume());
            config.commonData.*lastVolume = slider->LastVolume();
        });
        // Plays after the edit, so that the player can judge the new volume by it.
        sample();
    });
}

Task<> SystemConfigurationModal::InitializePushNotificationAsync(CancellationToken token) {
    for (const WrapperIntList& setting :
         (co_await networking::PushGetSettingAPI::ConnectAsync({}, token)).settingList) {
        // Entries that aren't pairs are skipped. In a pair, any value other than NotificationOn
        // counts as off, and if a kind comes twice, the later pair wins.
        if (setting.l.Count() == 2) knownPushSettings[setting.l.First()] = setting.l.Last() == NotificationOn;
    }
    for (const auto& push : PushMasters()) {
        Ref<PushSettingSlider> row = Copy(Ref<PushSettingSlider>(pushSettingObj), pushSettingObj->Owner().Parent());
        row->Init(*push);
        auto known = knownPushSettings.find(push->id);
        // Kinds that the server didn't name keep the default that Init has set.
        if (known != knownPushSettings.end()) row->toggle->SetIsOnSilently(known->second);
        pushSettingSliders.Add(row);
    }
}

SystemConfigurationModal::PushSettings SystemConfigurationModal::ChosenPushSettings() const {
    // Kinds without a switch keep their value.
    PushSettings settings = knownPushSettings;
    // Overwrites the known value of a kind or adds the kind if the server didn't name it.
    for (const Link<PushSettingSlider>& row : pushSettingSliders)
        settings[row->PushSettingType()] = row->toggle->IsOn();
    return settings;
}

Task<> SystemConfigurationModal::UpdatePushNotificationSettingAsync(CancellationToken token) {
    PushSettings settings = ChosenPushSettings();
    // A row for a kind that the server didn't name already makes a difference. If kind 5 is known
    // as on and there are rows for 5 and 6, the chosen settings have two entries against one, and
    // they are sent even if the player touched nothing.
    if (IsInTraining() || settings == knownPushSettings) co_return;
    auto settingList = List<WrapperIntList>::Empty();
    // The whole list is sent, not just the changes. Kind 5 becomes the pair 5, 1 if it is on and
    // 5, 2 if it is off.
    for (auto [type, isOn] : settings) settingList.Add({{type, isOn ? NotificationOn : NotificationOff}});
    co_await networking::PushEditSettingAPI::ConnectAsync({.settingList = settingList}, token);
    // Set after the request, so that a request that throws leaves the difference in place and the
    // next attempt sends the settings again.
    knownPushSettings = settings;
    User().PushNotificationData() = {settingList};
    services::PlanLeagueReminders();
}

Task<> SystemConfigurationModal::OnClickCloseAsync(CancellationToken token) {
    // The window stays open until the request is finished. If it throws, CloseModal isn't reached.
    co_await UpdatePushNotificationSettingAsync(token);
    CloseModal();
}

Task<> SystemConfigurationModal::OnClickResetAsync(CancellationToken token) {
    if (!co_await Confirm({.title = Texts().Button().Confirm(),
                           .content = Texts().ModalTitleAndMessage().ResetSettingToDefaultConfirmation()},
                          token)) {
        co_return;
    }
    Edit([this](LocalConfigData& config) {
        LocalCommonConfigData common;
        // Starts from the default values of a new object. The display type has no control in this
        // window, so it is carried over.
        common.displayType = config.commonData.displayType;
        if (IsInTraining()) {
            // These aren't shown now.
            common.characterPortrayalPlayMode = config.commonData.characterPortrayalPlayMode;
            common.fieldDisplayType = config.commonData.fieldDisplayType;
            common.sugorokuPlayMode = config.commonData.sugorokuPlayMode;
            common.isConfirmationAutoForm = config.commonData.isConfirmationAutoForm;
            config.trainingData.isConfirmationRest = true;
        }
        config.commonData = common;
        // Gets no values passed, so the new ones have to be in the configuration before this call.
        LocalConfigData::ApplyConfig();
    });
    ShowConfig();
    for (const Link<PushSettingSlider>& row : pushSettingSliders) {
        // The number of the kind came from this same table when the row was made, so the entry is
        // found. Init puts the switch back to the table's default.
        row->Init(*Tables().PushMaster().FindData(row->PushSettingType()));
    }
    // A reset sends the notification settings right away and doesn't wait for the window to close.
    co_await UpdatePushNotificationSettingAsync(token);
}

}  // namespace engine_core::common_ui
