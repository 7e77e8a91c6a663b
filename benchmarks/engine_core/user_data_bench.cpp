#include "benchmarks/figure.h"
#include "engine_core/common_data/equipment/assist_equipment_sorter.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/save_data/sort_filter_save_data.h"
#include "platform/data/json.h"
#include "sandbox/master_data.h"

namespace engine_core::common_data {
namespace {

using namespace networking;

constexpr int32_t EquipmentCount = 5000, CountOfOthers = 300;

// The rows of a table of the server on this machine, in the client's form.
template <class TContainer>
void Fill(TContainer& table) {
    for (const auto& row : sandbox::Table<TContainer>().Values()) {
        using Object = std::remove_cvref_t<decltype(row)>;
        table.UpdateLocalData(New<Object>(typename Object::RecordType(row)));
    }
}

// The reply to the login of a player who has played for years.
struct Login {
    Login() {
        auto& characters = Tables().CharaMaster();
        Fill(characters);
        Fill(Tables().RarityMaster());
        auto pick = [&](auto isWanted) {
            auto ids = List<int64_t>::Empty();
            for (const auto& row : characters.Values()) {
                if (isWanted(row)) ids.Add(row.id);
            }
            return ids;
        };
        auto players = pick([](const auto& row) { return row.IsPlainCharacter(); });
        auto sceneCards = pick([](const auto& row) { return row.IsSceneCard(); });
        auto equipment = pick([](const auto& row) { return row.IsAssistEquipment(); });

        UserGetDataAPIResponse response;
        NativeApiItemContainer& container = response.itemContainer.Emplace();
        for (int32_t i = 0; i < CountOfOthers; ++i) {
            container.chara.Add({.id = i + 1, .uMasterId = 1, .mCharaId = players[i % players.Count()], .level = 20});
            container.chara.Add({.id = i + 1001, .uMasterId = 1, .mCharaId = sceneCards[i % sceneCards.Count()]});
            container.charaPiece.Add({players[i % players.Count()], i});
            CharaVariableBase trained{.id = i + 1, .uMasterId = 1, .mCharaId = players[i % players.Count()]};
            trained.abilityList = {{{101, 1}}, {{202, 2}}, {{301, 3}}};
            container.charaVariable.Add(trained);
        }
        for (int32_t i = 0; i < EquipmentCount; ++i) {
            container.charaVariableTrainer.Add({.id = i + 1,
                                                .uMasterId = 1,
                                                .mCharaId = equipment[i % equipment.Count()],
                                                .lotteryProcessJson = {.statusList = {1, 2, 3}},
                                                .createdAt = "2026-05-03 12:00:00"});
        }
        json = WriteJson(response);
    }
    std::string json;
};

const Login& TheLogin() {
    static const Login login;
    return login;
}

void Read(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(ReadJson<UserGetDataAPIResponse>(TheLogin().json));
}

void Apply(benchmark::State& state) {
    auto response = ReadJson<UserGetDataAPIResponse>(TheLogin().json);
    for (auto _ : state) {
        UserDataManager::ReleaseInstance();
        User().UpdateFromEveryReply(response);
        ReplyHook::TellAll(UserGetDataEndpoint::entry, &response);
    }
}

void SortEquipment(benchmark::State& state) {
    User().UpdateFromEveryReply(ReadJson<UserGetDataAPIResponse>(TheLogin().json));
    auto equipment = User().AssistEquipmentDataTable().DataList();
    save_data::AssistEquipmentSortFilterData settings;
    settings.FilterData.RarityList = {1, 2, 3};
    for (auto _ : state) benchmark::DoNotOptimize(FilterAndSort<AssistEquipmentSorter>(equipment, settings));
}

const benchmarks::Times applyLogin("users/apply_login", 2, Apply, Read);
const benchmarks::Milliseconds longestFrame("users/apply_login_ms", 8, Apply);
const benchmarks::Milliseconds sort("users/sort_5000_pieces", 2, SortEquipment);

}  // namespace
}  // namespace engine_core::common_data
