/*
 * Lists the pieces of the open run's board that carry something, with their distance from the
 * current piece, and can set the dice so that the next roll leads to a chosen one. Each Draw
 * fetches the board from the run's latest progress, and Read turns it into rows only when it is
 * another board than the one shown. Setting dice goes through the server and then resumes the run.
 * From the home page, a run can also be opened from a reply stored in a file.
 */
#include <fmt/format.h>

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_entrance.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/dice_endpoint.h"
#include "tools/debug/overlay.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using namespace common_data;

// The first table of an effect that isn't empty, with the names of statuses.
std::string StatusTable(const TrainingBoardEventStatusMasterWrapData& effect) {
    // At most one table is shown: the loop returns at the first column with text, so the order of
    // the columns decides which one wins. An effect without tables gives an empty string.
    const auto& row = effect.Row();
    const std::pair<const char*, const std::string*> columns[] = {
        {"afterPracticeParamAddMap", &row.afterPracticeParamAddMap},
        {"afterPracticeParamRateMap", &row.afterPracticeParamRateMap},
        {"practiceSlowestParamEnhanceMap", &row.practiceSlowestParamEnhanceMap},
        {"practiceParamRateMap", &row.practiceParamRateMap},
        {"conditionEffectGradeUpMapOnType", &row.conditionEffectGradeUpMapOnType}};
    for (const auto& [name, json] : columns) {
        if (json->empty()) continue;
        std::string text = std::string(name) + ":";
        CharacterStatus status = CharacterStatus::FromJson(*json);
        for (const auto& [type, number] : NamesOf(CharacterStatusType()).All()) {
            int64_t value = status[static_cast<CharacterStatusType>(number)];
            if (value != 0) text += fmt::format(" {} {}", type, value);
        }
        // If nothing was recognized as a status, the raw JSON is added, so that the tester sees
        // more than the column's bare name.
        return status == CharacterStatus() ? text + " " + *json : text;
    }
    return "";
}

// Shows what lies ahead on a run's board, and can finish a run without playing it.
class BoardWindow : public DebugWindow {
    void Draw() override {
        if (Button("Open the end of a stored run", IsAtHome())) OpenStoredRun();
        if (!IsAtHome()) {
            Beside();
            Text("from the home page", Tone::Quiet);
        }
        // Each step may come up empty: no training page, no progress yet, or progress without a
        // board. The null is handed on to the single check below.
        auto run = World::Find<pages::TrainingRootPageManager>();
        auto progress = run ? run->LatestProgressData() : Ref<TrainingProgressData>();
        auto board = progress ? progress->boardData.sugorokuBoardData.mapData : Ref<const SugorokuBoardMapData>();
        if (!board) return Text("No board: a run has to be open", Tone::Quiet);
        if (board != shown) Read(*board);
        shown = board;
        list.Draw("pieces", texts, {0, FreeSpace().y * 0.6f});
        if (!list.Chosen()) return;
        // One die shows up to 6. A second value makes up the rest.
        int32_t steps = distances[*list.Chosen()];
        // The limit of 12 also rules out pieces that aren't on the way, as their distance is
        // INT32_MAX.
        if (Button("Move here", steps <= 12 && CurrentPage() == "TrainingRoleTurnActionPage")) {
            Start([steps](CancellationToken token) { return SetDice(steps, std::move(token)); });
        }
        Text(details[*list.Chosen()]);
    }

    // Changes the next roll. Dice are decided before they are rolled, so the run has to be loaded again, as after a
    // restart.
    static Task<> SetDice(int32_t steps, CancellationToken token) {
        // 4 steps become the single value 4, 9 become 6 and 3, and 12 become 6 and 6. More than 12
        // would give a second value above 6, so callers have to keep to that limit.
        auto values = List<int64_t>::Empty();
        values.Add(std::min(steps, 6));
        if (steps > 6) values.Add(steps - 6);
        // The dice have to be set before the run is confirmed, because the page is resumed from
        // the reply to that confirmation.
        co_await networking::ToolsSetDiceAPI::ConnectAsync({.valueList = values}, token);
        co_await pages::ResumeTrainingAsync(co_await networking::TrainingConfirmAPI::ConnectAsync({}, token), token);
    }

    // Fills texts, details and distances anew, one entry per row in the same order, so that the
    // list's choice is a valid index into all three.
    void Read(const SugorokuBoardMapData& board) {
        // Places are sorted by their distance, along the first way of each fork. Those elsewhere come last.
        std::map<int64_t, int32_t> steps;
        // Without a current piece the map stays empty, and all rows read "not on the way".
        if (board.CurrentPieceData()) {
            for (const auto& piece :
                 board.GetForwardPieceDataList(board.CurrentPieceData(), SugorokuBoardWay::MaxSteps))
                steps.emplace(piece->id, static_cast<int32_t>(steps.size()) + 1);
        }
        auto distanceOf = [&](const auto& piece) {
            auto found = steps.find(piece->id);
            // The largest number puts pieces off the way behind all others when sorting.
            return found == steps.end() ? INT32_MAX : found->second;
        };
        auto pieces = board.Pieces();
        // Empty pieces get no row, but they were counted in the distances above, as a roll has to
        // count them too.
        pieces.RemoveAll([](const auto& piece) {
            return !piece->ExistsBoardEvent() && !piece->ExistsBoardItem() && !piece->ExistsAnyBoardCards();
        });
        // Stable, so that pieces with equal distance, such as all those off the way, keep the
        // board's order.
        std::ranges::stable_sort(pieces, {}, distanceOf);
        texts.Clear();
        details.Clear();
        distances.Clear();
        for (const auto& piece : pieces) {
            int32_t distance = distanceOf(piece);
            std::string ahead = distance == INT32_MAX ? "not on the way" : fmt::format("{} ahead", distance);
            distances.Add(distance);
            std::string names, detail;
            for (const auto& effect : piece->GetBoardPieceEffects()) {
                names += (names.empty() ? "" : ", ") + effect.name;
                detail += fmt::format("{} {}: {}\n", NameOf(effect.content), effect.name, effect.effectDescription);
            }
            texts.Add(fmt::format("{}: {}", ahead, names));
            details.Add(fmt::format("Piece {} at {}, {}\n{}{}", piece->id, piece->position.x, piece->position.y, detail,
                                    IdsOf(*piece)));
        }
        // The old choice would now point to some other piece.
        list.Clear();
    }
    static std::string IdsOf(const SugorokuBoardPieceData& piece) {
        std::string ids;
        // The effects are collected first and written last, so that their tables stand below all
        // ids. A slot stays null if the piece has no event or no item.
        Ref<TrainingBoardEventStatusMasterWrapData> effects[2];
        if (piece.boardEventData) {
            ids += fmt::format("Event {}\n", piece.boardEventData->MId());
            effects[0] = piece.boardEventData->Status();
        }
        if (piece.boardItemData) {
            ids += fmt::format("Item {}\n", piece.boardItemData->MId());
            effects[1] = piece.boardItemData->Effect();
        }
        if (piece.boardDiceData) ids += fmt::format("Dice {}\n", piece.boardDiceData->MId());
        for (const auto& card : piece.boardCardDataList) ids += fmt::format("Card {}\n", card->MasterData().MId());
        for (const auto& effect : effects) {
            if (effect) ids += StatusTable(*effect) + "\n";
        }
        return ids;
    }

    static void OpenStoredRun() {
        // The file has to hold a reply in the form of TrainingProgressAPIResponse, since the scene
        // gets its progress from it.
        auto reply = ReadJsonFile<networking::TrainingProgressAPIResponse>("sandbox/training/last_reply.json");
        scenes::SceneManager::LoadScene(scenes::SceneType::TrainingScene,
                                        New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame,
                                                                       New<TrainingProgressData>(reply)));
    }

    // Null at first, so that the first board found is read.
    Ref<const SugorokuBoardMapData> shown;
    List<std::string> texts = List<std::string>::Empty();
    List<std::string> details = List<std::string>::Empty();
    List<int32_t> distances = List<int32_t>::Empty();
    SearchList list;
};
DEBUG_WINDOW(BoardWindow, "Board and runs")

}  // namespace
}  // namespace tools::debug
