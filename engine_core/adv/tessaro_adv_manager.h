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

// What a training event tells its story.
struct TessaroAdvCommandRelayData {
    // The choices that the server allows this time, in their order. Absent: all that the story has.
    List<int64_t> advChoiceIdList;
    // The fans whom the player may ask for advice; none outside of a training.
    Ref<TessaroAudienceData> audience;

    // What the event has brought, for the story that tells it.
    common_data::CharacterStatusValues rewardStatus = {};
    int64_t rewardTipCount = 0;
    int64_t currentPerformanceLevel = 0;
    bool isMaxPerformanceLevel = false;
    int64_t currentExerciseLevel = 0;
    bool isMaxExerciseLevel = false;

    // Shows what has to be reached next, until it is closed.
    std::function<Task<>(CancellationToken)> openSectionGoal;
};

struct TessaroAdvOptions {
    TessaroAdvCommandRelayData relayData = {};
    // Somebody else in the place of all who speak and act, with this line of his voice. 0 leaves them.
    int64_t replacedCharacterMId = 0;
    std::string voiceCueOverride = {};
    // The character who is being trained, for stories that only say "Trainee".
    int64_t traineeMCharaId = 0;
    // Leaves the screen covered, for what comes then.
    bool wantFadeOutOnEnd = false;
};

// What may stand in a story's texts for what only the game knows.
enum class TessaroAdvMessageReplaceMarkerType : int32_t {
    UserName,
    UserFirstPerson,
    TrainingCharacterName,
    TrainingCurrentTipCount,  // stays as it is written
    ForDebugAdvFileName,
};

// Plays the stories of the game:
//
//     auto story = co_await TessaroAdvManager::InSceneAsync(token);
//     int64_t choice = co_await story->PlayAsync("first_evening", {}, token);
class TessaroAdvManager : public SingletonComponentBase<TessaroAdvManager>, public common_ui::TapTarget {
public:
    static constexpr int64_t NoChoice = -1;

    // The scene's own, else one that stays until the scene goes.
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
    // Buttons whose touch means going on.
    List<Link<common_ui::CommonButton>> nextButtonList;
    // Everything that is seen of a story.
    Link<SceneObject> screen;

    // To its end. Gives the choice that was taken last. A story that can't be read ends at once, with the first choice
    // that the server allows, so that no training is lost.
    Task<int64_t> PlayAsync(std::string name, TessaroAdvOptions options, CancellationToken token);
    Task<int64_t> PlayAsync(Ref<AdvDataFile> file, TessaroAdvOptions options, CancellationToken token);
    bool IsPlaying() const { return isPlaying; }
    // While it is held, nothing moves on.
    [[nodiscard]] ScopedHold Pause() const { return pauses.Take(); }
    bool IsPaused() const { return pauses.AreAny(); }
    // To the end, or to what the player has to decide.
    Task<> SkipAsync(CancellationToken token);
    // A button above everything that the pages show, as long as it is held.
    [[nodiscard]] ScopedHold ShowSkipButton(std::function<void()> skip);
    // The bar with the gear, the log and the menu, as long as it is held.
    [[nodiscard]] ScopedHold ShowFooter() const { return footerHolds.Take(); }

    // How the story goes on by itself.
    const Property<save_data::TessaroAdvAutoMode>& CurrentAutoMode() const { return currentAutoMode; }
    void SetAutoMode(save_data::TessaroAdvAutoMode mode) { currentAutoMode.Set(mode); }
    void SwitchNextAutoMode();
    bool IsFastMode() const;
    bool IsSkip() const { return isSkip; }
    bool IsSkipOrFastMode() const { return isSkip || IsFastMode(); }

    void SetMessageReplaceString(TessaroAdvMessageReplaceMarkerType marker, const std::string& value);
    std::string ReplaceText(std::string text) const;

    // While a story is only tried out: what a command would do in the game. The story stands still meanwhile.
    Task<> TellOfTestRunAsync(const AdvCommand& command, std::string message, CancellationToken token);

    // What was said, also in earlier stories of the same training.
    void AddMessageLog(std::string speaker, std::string message, int32_t speakerId);
    const List<save_data::AdvMessageLogSaveData>& MessageLogs() const { return messageLogs; }
    void ClearLog() { messageLogs.Clear(); }
    void ClearMessageLogDataList();
    void LoadMessageLogDataList();
    void SaveMessageLogDataList() const;
    // Empty for nobody.
    std::string IconAddressOf(int32_t speakerId) const;

    // For the commands of a story.
    TessaroAdvWorldUI& World() const { return *worldUI; }
    TessaroAdvMessageScroll& MessageScroll() const { return *messageScroll; }
    TessaroAdvChoiceUI& ChoiceUI() const { return *choiceUI; }
    const TessaroAdvCommandRelayData& CommandRelayData() const { return relayData; }
    // Of the story that plays: whatever outlasts a command ends with it.
    CancellationToken LifeToken() const { return life.Token(); }
    int64_t SelectedChoiceId() const { return selectedChoiceId; }
    // None, with a warning, for a picture that there isn't.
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
    // Until the player, or the story by itself, goes on.
    Task<> WaitForNextAsync(CancellationToken token);
    Task<> DelayAsync(float seconds, CancellationToken token);
    // No time for who is in a hurry.
    float Pace(float seconds) const { return IsSkipOrFastMode() ? 0 : seconds; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    List<Ref<AdvCommand>> Read(const AdvDataFile& file, const TessaroAdvOptions& options) const;
    Task<> LoadPicturesAsync(CancellationToken token);
    Task<> LoadPictureAsync(std::string address, CancellationToken token);
    Task<> RunCommandsAsync(CancellationToken token);
    // Everything that a story has taken goes with it, however it ends.
    void Clear();
    void NamePlayer();
    void OnNextButton();
    void GoOnByItself();
    List<Ref<AdvReading>> OpenWindows() const;
    Task<> AskForSkipAsync(CancellationToken token);
    Task<> ShowLogAsync(CancellationToken token);
    // Of the part that a skip leaves out.
    TessaroAdvTransitionType NextCover() const;

    Property<save_data::TessaroAdvAutoMode> currentAutoMode;
    OrderedMap<std::string, std::string> messageReplaceList;
    List<save_data::AdvMessageLogSaveData> messageLogs = List<save_data::AdvMessageLogSaveData>::Empty();

    // Of the story that plays.
    bool isPlaying = false;
    bool isSkip = false;
    CancellationSource life;
    Holds pauses;
    List<Ref<AdvCommand>> commands;
    int32_t nextCommand = 0;
    CancellationSource effects;  // whatever its commands have begun
    TessaroAdvCommandRelayData relayData;
    int64_t selectedChoiceId = NoChoice;
    std::map<std::string, Ref<Sprite>> pictures;
    Ref<AddressableAssetLoader> pictureLoader;
    bool isWaitingForNext = false;
    float storyTime = 0;
    float modeSince = -1;  // when the player switched it
    float readySince = 0;  // when all had been read

    Holds footerHolds{[this](bool isHeld) {
        if (footerUI) footerUI->Owner().SetActive(isHeld);  // not as the scene ends
    }};
    Holds skipButtonHolds{[this](bool isHeld) {
        if (skipButton) skipButton->Owner().SetActive(isHeld);
    }};
};

}  // namespace engine_core::adv
