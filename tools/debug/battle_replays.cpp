/*
 * Records finished matches as JSON and starts them again. A hook at the end of each frame notices
 * a finished match and hands its input to SaveToJson, which writes the file, stores the result
 * under the file's name in the local save data, and then tells the subscribers. The window is one
 * of them: it marks its list as outdated and reads the folder again when it is next drawn. Both
 * ways to a replay, the window and the game's own dialogs, end in AskToStart, which loads the
 * battle scene with the input that was read.
 */
#include "tools/debug/battle_replays.h"

#include <fmt/format.h>

#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_input_check.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/format.h"
#include "platform/data/json.h"
#include "platform/data/ordered_map.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "platform/loop/frame_loop.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/match_start.h"
#include "tools/debug/overlay.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using common_ui::ConfirmationLook;
using in_games::BattleDataMediator;
using in_games::BattleManager;
using networking::BattleV2ClientData;
using save_data::LocalSaveManager;

// The results of matches, kept apart because the files contain only the input.
struct ReplayResults {
    // The key is the file's name without its folder. An entry whose file is gone does no harm,
    // because All goes by the files and only looks results up here.
    OrderedMap<std::string, std::string> byFile;
};
RECORD(ReplayResults, byFile)

const Subject<BattleReplays::Recorded>& Completed() {
    // Created at the first call and never deleted, so it can be used while other static objects
    // are still being set up or already being destroyed.
    static auto* completed = new Subject<BattleReplays::Recorded>();
    return *completed;
}

std::string Folder() {
    std::string folder = Files::Join(Files::TemporaryFolder(), "BattleReplayData");
    Files::CreateFolder(folder);
    return folder;
}

std::string ResultOf(const BattleDataMediator& match) {
    using in_games::TeamSide;
    return fmt::format("{} {}:{} {}", match.GetBattleTeamDisplayName(TeamSide::Left), match.GetScore(TeamSide::Left),
                       match.GetScore(TeamSide::Right), match.GetBattleTeamDisplayName(TeamSide::Right));
}

// Matches that are only watched again have nothing to record.
[[maybe_unused]] const int records = FrameLoop::AddHook(FrameStep::EndOfFrame, 0, [] {
    if (!BattleManager::ExistsInstance() || BattleManager::Instance().CurrentState() != in_games::BattleState::Finish)
        return;
    // The last match that was saved, so that each is saved only once. The numbers of matches can't be used for that,
    // because they begin again with each scene.
    static std::weak_ptr<const BattleV2ClientData> last;
    const BattleDataMediator& match = BattleDataMediator::Instance();
    const in_games::BattleInput& input = match.originalBattleV2ClientData;
    // The weak pointer doesn't keep an old match in memory. Once that input is freed, lock() gives
    // null, which can't equal the input here, as a null input has already led to the return.
    if (!input || match.IsReplayMode() || last.lock() == input) return;
    // Set before saving, so that an error in SaveToJson isn't repeated with each frame. It is also
    // set while recording is off: switching the recorder on after the end doesn't save that match
    // any more.
    last = input;
    BattleReplays::SaveToJson(*input, ResultOf(match));
});

class MatchesWindow : public DebugWindow {
    void Draw() override {
        LocalDebugSaveData& save = DebugSave();
        if (Switch("Record each match", save.EnabledDebugRecorder)) SaveDebugSave();
        Beside();
        // The button comes first in the condition because it is drawn by being called. The other
        // way round it would be left out in each frame that reads the list.
        if (Button("Look again") || !isRead) {
            replays = BattleReplays::All();
            // The choice is an index into replays, so it must not outlive the list it was made in.
            list.Clear();
            isRead = true;
        }
        if (!IsAtHome()) Text("Matches begin at the home page", Tone::Quiet);
        if (LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle) {
            Text("You skip matches in the settings: of this one, too, you will see only the result", Tone::Warning);
        }
        if (Button("Again", IsAtHome() && list.Chosen() && replays[*list.Chosen()].isReadable)) {
            // The path is copied, as replays may be read anew while the task is still waiting for
            // an answer.
            Start([path = replays[*list.Chosen()].path](CancellationToken token) {
                return BattleReplays::AskToStart(path, std::move(token));
            });
        }
        Beside();
        if (Button("Choose in the game's windows", IsAtHome())) Start(BattleReplays::OpenReplayFileSelection);
        // The setting follows the position in this list, so new entries belong at the end.
        static const List<std::string> Results = {"ends as it may", "is won", "is lost", "is drawn"};
        if (Button("A friendly match", IsAtHome())) StartFriendlyMatch();
        Beside();
        if (Choice("unless you swipe", save.ForceBattleResult, Results)) SaveDebugSave();
        list.toneOf = [this](int32_t i) { return replays[i].isReadable ? Tone::Usual : Tone::Bad; };
        list.Draw("matches", replays.Count(), [this](int32_t i) {
            const BattleReplay& replay = replays[i];
            return fmt::format("{}  {}", replay.name, replay.isReadable ? replay.result : "unreadable");
        });
    }

    // Only leaves a mark. The files are read by the next Draw, not in the middle of SaveToJson.
    void OnRecorded() { isRead = false; }

    List<BattleReplay> replays = List<BattleReplay>::Empty();
    SearchList list;
    bool isRead = false;
    // Stands after the other members because they are set up in this order: the callback writes to
    // isRead, which has to exist by then.
    Subscription recorded = BattleReplays::OnRecordingCompleted().Subscribe([this](const auto&) { OnRecorded(); });
};
DEBUG_WINDOW(MatchesWindow, "Matches")

}  // namespace

Stream<BattleReplays::Recorded> BattleReplays::OnRecordingCompleted() {
    return Completed();
}

void BattleReplays::SaveToJson(const BattleV2ClientData& input, const std::string& result) {
    if (!DebugSave().EnabledDebugRecorder) return;
    std::string json = WriteJson(input), timestamp = FormatDate(DateTime::LocalNow(), "yyyyMMdd_HHmmss");
    // The name is exact to the second. Two matches saved within the same second share a name, and
    // the later result replaces the earlier one.
    std::string name = "ReplayData_" + timestamp + ".json";
    Files::Write(Files::Join(Folder(), name), json);
    auto& results = LocalSaveManager::Instance().LoadData<ReplayResults>();
    results.byFile.GetOrAdd(name) = result;
    LocalSaveManager::Instance().SaveData(results);
    // Sent last, so that a subscriber who calls All finds both the file and its result.
    Completed().Send({json, timestamp, result});
}

List<BattleReplay> BattleReplays::All() {
    const auto& results = LocalSaveManager::Instance().LoadData<ReplayResults>();
    auto replays = List<BattleReplay>::Empty();
    for (const std::string& name : Files::FileNames(Folder())) {
        if (!name.ends_with(".json")) continue;
        BattleReplay replay = {.path = Files::Join(Folder(), name), .name = name};
        if (const std::string* result = results.byFile.Find(name)) replay.result = *result;
        // Each file is read completely just to learn whether it can be played; the input is
        // dropped. One that fails stays in the list, marked, so the tester can see that it exists.
        try {
            Read(replay.path);
        } catch (const std::exception&) {
            replay.isReadable = false;
        }
        replays.Add(std::move(replay));
    }
    std::ranges::stable_sort(replays, std::greater(),
                             [](const BattleReplay& replay) { return Files::LastWrite(replay.path); });
    return replays;
}

in_games::BattleInput BattleReplays::Read(const std::string& path) {
    auto input = std::make_shared<BattleV2ClientData>(ReadJsonFile<BattleV2ClientData>(path));
    // JSON that can be parsed may still be no playable match, so the content is checked before
    // anyone gets it.
    in_games::CheckBattleInput(*input);
    return input;
}

Task<> BattleReplays::OpenReplayFileSelection(CancellationToken token) {
    List<BattleReplay> files = All();
    // AskToStart reads the chosen file again and would raise an error for these.
    files.RemoveAll([](const BattleReplay& replay) { return !replay.isReadable; });
    // The loop below needs at least one file, since it divides by their count.
    if (files.IsEmpty()) {
        co_await common_ui::Tell({.title = "バトルリプレイデータ選択",
                                  .content = "保存されたリプレイデータが見つかりません。",
                                  .caution = "REC機能をONにしてバトルをプレイすると、\nリプレイデータが保存されます。"},
                                 token);
        co_return;
    }
    // Goes round until the tester decides: with three files, at runs 0, 1, 2, 0, shown as 1/3,
    // 2/3, 3/3, 1/3.
    for (int32_t at = 0;; at = (at + 1) % files.Count()) {
        common_ui::SystemConfirmationModalArgs question = {
            .title = "バトルリプレイデータ選択",
            .content = fmt::format("ファイル名: {}\nファイル数:{}/{}", files[at].name, at + 1, files.Count()),
            .caution = "キャンセルは決定後のモーダルで行えます。",
            .buttons = {{.text = "決定", .look = ConfirmationLook::Positive}, {.text = "次のファイル"}}};
        Optional<int32_t> answer = co_await common_ui::Choose(question, token);
        if (!answer) co_return;
        // Answers are positions in the list of buttons: 0 takes this file, 1 falls through to the
        // next one.
        if (*answer == 0) co_return co_await AskToStart(files[at].path, token);
    }
}

Task<> BattleReplays::AskToStart(std::string path, CancellationToken token) {
    // Read before the question, so that an unplayable file raises its error before any dialog
    // opens.
    in_games::BattleInput input = Read(path);
    // Without a slash, rfind gives npos, and npos + 1 is 0: the whole path is then the name.
    std::string name = path.substr(path.rfind('/') + 1);
    common_ui::SystemConfirmationModalArgs question = {
        .title = "リプレイ開始確認",
        .content = "以下のリプレイデータでバトルを開始しますか？\n\n" + name,
        .buttons = {{.text = "キャンセル"}, {.text = "リプレイ", .look = ConfirmationLook::Positive}}};
    // Here the button that starts is the second one, unlike in the selection above, so it is 1
    // that goes on.
    if (co_await common_ui::Choose(question, token) != 1) co_return;
    using scenes::InGameSingleBattleSceneArgs;
    scenes::SceneManager::LoadScene(
        scenes::SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, input));
}

}  // namespace tools::debug
