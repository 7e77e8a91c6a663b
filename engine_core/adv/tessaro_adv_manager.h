#pragma once

#include "engine_core/adv/adv_command.h"
#include "engine_core/adv/adv_gains_window.h"
#include "engine_core/adv/tessaro_adv_choice_ui.h"
#include "engine_core/adv/tessaro_adv_footer_ui.h"
#include "engine_core/adv/tessaro_adv_message_scroll.h"
#include "engine_core/adv/tessaro_adv_transition_manager_ui.h"
#include "engine_core/adv/tessaro_adv_world_ui.h"
#include "engine_core/common_data/characters/character_status_type.h"
#include "framework/addressables/addressable_asset_loader.h"
#include "framework/core/singleton_component_base.h"
#include "platform/data/ordered_map.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::adv {

class AdvDataFile;

// The data that a training event passes to its story.
struct TessaroAdvCommandRelayData {
    // The choices that the server allows this time, in their order. If absent, all choices of the story are allowed.
    List<int64_t> advChoiceIdList;
    // The fans whom the player can ask for advice; null outside of a training.
    Ref<TessaroAudienceData> audience;

    // The rewards of the event, which the story tells.
    common_data::CharacterStatusValues rewardStatus = {};
    int64_t rewardTipCount = 0;
    int64_t currentPerformanceLevel = 0;
    bool isMaxPerformanceLevel = false;
    int64_t currentExerciseLevel = 0;
    bool isMaxExerciseLevel = false;

    // Opens the window with the training's next goal. Returns when it is closed.
    std::function<Task<>(CancellationToken)> openSectionGoal;
};

struct TessaroAdvOptions {
    TessaroAdvCommandRelayData relayData = {};
    // Another character who takes all roles of the story, and the line that he speaks. 0 leaves the roles as they are.
    int64_t replacedCharacterMId = 0;
    std::string voiceCueOverride = {};
    // The character who is being trained. He plays "Trainee", and the role with his own name.
    int64_t traineeMCharaId = 0;
    // Leaves the screen covered at the end, so that the caller can change the page behind it.
    bool wantFadeOutOnEnd = false;
};

// Markers in a story's texts that are replaced by what only the game knows.
enum class TessaroAdvMessageReplaceMarkerType : int32_t {
    UserName,
    UserFirstPerson,
    TrainingCharacterName,
    TrainingCurrentTipCount,  // not replaced
    ForDebugAdvFileName,
};

// Plays the stories of the game:
//
//     auto story = co_await TessaroAdvManager::InSceneAsync(token);
//     int64_t choice = co_await story->PlayAsync("first_evening", {}, token);
class TessaroAdvManager : public SingletonComponentBase<TessaroAdvManager>, public common_ui::TapTarget {
public:
    static constexpr int64_t NoChoice = -1;

    // The manager that the present scene contains. If there is none, a new one is made, which lasts as long as the
    // scene.
    static Task<Ref<TessaroAdvManager>> InSceneAsync(CancellationToken token);

    Ref<TessaroAdvSystemConfigData> config;
    Link<TessaroAdvTransitionManagerUI> transitionManagerUI;
    Link<TessaroAdvWorldUI> worldUI;
    Link<AdvMessageWindow> messageWindow;
    Link<AdvGainsWindow> gainsWindow;
    Link<TessaroAdvMessageScroll> messageScroll;
    Link<TessaroAdvChoiceUI> choiceUI;
    Link<TessaroAdvFooterUI> footerUI;
    Link<common_ui::CommonButton> skipButton;
    // Touches on these buttons go on in the story.
    List<Link<common_ui::CommonButton>> nextButtonList;
    // The parent of everything that a story shows.
    Link<SceneObject> screen;

    // Plays a story to its end, and answers with the last choice. A story that can't be read ends at once with the
    // first choice that the server allows, so that no training is lost.
    Task<int64_t> PlayAsync(std::string name, TessaroAdvOptions options, CancellationToken token);
    Task<int64_t> PlayAsync(Ref<AdvDataFile> file, TessaroAdvOptions options, CancellationToken token);
    bool IsPlaying() const { return isPlaying; }
    // Stops the story while this is held.
    [[nodiscard]] ScopedHold Pause() const { return pauses.Take(); }
    bool IsPaused() const { return pauses.AreAny(); }
    // Skips to the end, or to the next decision of the player.
    Task<> SkipAsync(CancellationToken token);
    // Shows a button for skipping above all pages, as long as the result is held.
    [[nodiscard]] ScopedHold ShowSkipButton(std::function<void()> skip);
    // Shows the bar with the buttons for speed, log and menu, as long as the result is held.
    [[nodiscard]] ScopedHold ShowFooter() const { return footerHolds.Take(); }

    // The speed at which the story goes on by itself.
    const Property<save_data::TessaroAdvAutoMode>& CurrentAutoMode() const { return currentAutoMode; }
    void SetAutoMode(save_data::TessaroAdvAutoMode mode) { currentAutoMode.Set(mode); }
    void SwitchNextAutoMode();
    bool IsFastMode() const;
    bool IsSkip() const { return isSkip; }
    bool IsSkipOrFastMode() const { return isSkip || IsFastMode(); }

    void SetMessageReplaceString(TessaroAdvMessageReplaceMarkerType marker, const std::string& value);
    std::string ReplaceText(std::string text) const;

    // For test runs of a story: describes what a command would do in the game. The story waits meanwhile.
    Task<> TellOfTestRunAsync(const AdvCommand& command, std::string message, CancellationToken token);

    // Adds a line to the log. It keeps the lines of earlier stories in the same training.
    void AddMessageLog(std::string speaker, std::string message, int32_t speakerId);
    const List<save_data::AdvMessageLogSaveData>& MessageLogs() const { return messageLogs; }
    void ClearLog() { messageLogs.Clear(); }
    void ClearMessageLogDataList();
    void LoadMessageLogDataList();
    void SaveMessageLogDataList() const;
    // The address of the speaker's picture for the log. Empty if nobody speaks.
    std::string IconAddressOf(int32_t speakerId) const;

    // The following functions are for the commands of a story.
    TessaroAdvWorldUI& World() const { return *worldUI; }
    TessaroAdvMessageScroll& MessageScroll() const { return *messageScroll; }
    TessaroAdvChoiceUI& ChoiceUI() const { return *choiceUI; }
    const TessaroAdvCommandRelayData& CommandRelayData() const { return relayData; }
    // Canceled when the present story ends. Use it for whatever lasts longer than its command.
    CancellationToken LifeToken() const { return life.Token(); }
    int64_t SelectedChoiceId() const { return selectedChoiceId; }
    // The picture at this address. If it is missing, this logs a warning and returns null.
    Ref<Sprite> FindPicture(const std::string& address) const;
    void ShowMessage(const std::string& name, const std::string& ruby, const std::string& text,
                     const Ref<OrnSoundSource>& voice);
    void HideMessageWindow() {
        messageWindow->Owner().SetActive(false);
        gainsWindow->Owner().SetActive(false);
    }
    void TakeChoice(const TessaroAdvChoice& choice);
    void GoTo(int32_t command) { nextCommand = command; }
    void End() { nextCommand = commands.Count(); }
    // Waits until the player goes on, or the story does so by itself.
    Task<> WaitForNextAsync(CancellationToken token);
    Task<> DelayAsync(float seconds, CancellationToken token);
    // The seconds that an effect takes: none while the story is skipped or runs fast.
    float Pace(float seconds) const { return IsSkipOrFastMode() ? 0 : seconds; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    List<Ref<AdvCommand>> Read(const AdvDataFile& file, const TessaroAdvOptions& options) const;
    Task<> LoadPicturesAsync(CancellationToken token);
    Task<> LoadPictureAsync(std::string address, CancellationToken token);
    Task<> RunCommandsAsync(CancellationToken token);
    // Releases everything that a story has taken, however it ends.
    void Clear();
    void NamePlayer();
    void OnNextButton();
    void GoOnByItself();
    List<Ref<AdvReading>> OpenWindows() const;
    Task<> AskForSkipAsync(CancellationToken token);
    Task<> ShowLogAsync(CancellationToken token);
    // The cover with which the skipped part ends.
    TessaroAdvTransitionType NextCover() const;

    Property<save_data::TessaroAdvAutoMode> currentAutoMode;
    OrderedMap<std::string, std::string> messageReplaceList;
    List<save_data::AdvMessageLogSaveData> messageLogs = List<save_data::AdvMessageLogSaveData>::Empty();

    // The state of the present story.
    bool isPlaying = false;
    bool isSkip = false;
    CancellationSource life;
    Holds pauses;
    List<Ref<AdvCommand>> commands;
    int32_t nextCommand = 0;
    CancellationSource effects;  // cancels whatever the story's commands have begun
    TessaroAdvCommandRelayData relayData;
    int64_t selectedChoiceId = NoChoice;
    std::map<std::string, Ref<Sprite>> pictures;
    Ref<AddressableAssetLoader> pictureLoader;
    bool isWaitingForNext = false;
    float storyTime = 0;
    float modeSince = -1;  // the time when the player last changed the mode
    float readySince = 0;  // the time since when the text has been read and its voice has ended

    Holds footerHolds{[this](bool isHeld) {
        if (footerUI) footerUI->Owner().SetActive(isHeld);  // the footer is null while the scene is ending
    }};
    Holds skipButtonHolds{[this](bool isHeld) {
        if (skipButton) skipButton->Owner().SetActive(isHeld);
    }};
};

}  // namespace engine_core::adv
