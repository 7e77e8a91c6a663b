#include "sandbox/mistakes.h"

#include <gmock/gmock.h>

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/economy/points.h"
#include "platform/data/text.h"
#include "sandbox/master_data.h"
#include "sandbox/world_file.h"
#include "tests/support/own_folders.h"

using namespace platform;
using namespace sandbox;
using testing::ElementsAre;

namespace {

// The mistakes in the files below this folder.
List<std::string> MistakesIn(const std::string& folder) {
    List<std::string> mistakes;
    for (const std::string& mistake : NamedMistakes()) {
        if (mistake.starts_with(folder + "/")) mistakes.Add(ReplaceAll(mistake, folder + "/", ""));
    }
    return mistakes;
}

// What isn't JSON is described by a library, in other words in each version.
auto IsNoJson(const std::string& place) {
    return testing::AllOf(testing::StartsWith(place), testing::EndsWith(". Correct this. Until then, it is left out."));
}

}  // namespace

TEST(SandboxMistakes, TheGamesOwnFilesHaveNone) {
    MasterData::Get();
    CheckWorldFiles();
    EXPECT_THAT(MistakesIn("sandbox"), testing::IsEmpty());
}

TEST(SandboxMistakes, CostOnlyWhatIsWrong) {
    OwnFolders folders;
    const std::string folder = folders.Path("master");
    auto write = [&](const char* name, const char* content) { Files::Write(Files::Join(folder, name), content); };
    write("chara.json", R"({
"defaults": {"cardTipe": 1},
"rows": [
    {"id": 1, "parentMCharaId": 1, "name": {"ja": "アン", "en": "Ann"}},
    {"id": 2, "parentMCharaId": 3, "mRarityId": "many", "name": {"jp": "ベン", "en": "Ben"}},
    {"id": 1, "name": {"ja": "チド", "en": "Cid"}}
]})");
    write("charra.json", R"({"rows": [{"id": 1}]})");
    write(
        "point.json",
        "{\"rows\": [\n{\"id\": 1, \"name: \"a\"},\n{\"id\": 2},\n{\"id\": 3 \"name\": \"b\"},\n{\"name\": \"c\"}\n]}");
    write("training_event.json", R"({"rows": [
    {"id": 1, "eventType": 1, "scenarioNumber": "support_idris", "choicePrizeJson": [{"l": [1, 4]}]},
    {"id": 2, "eventType": 1, "scenarioNumber": "support_idirs", "choicePrizeJson": [{"l": [1, 5]}]}
]})");
    write("training_event_reward.json", R"({"rows": [{"id": 4}]})");

    MasterData data(folder, DateTime(2026, 12, 21));
    EXPECT_THAT(
        MistakesIn(folder),
        ElementsAre(
            R"(chara.json:5: name: {"jp":"ベン","en":"Ben"}. Write a text as "ja" and "en", and a date with numbers. Until then, it is left out.)",
            "chara.json:6: the id 1 belongs to the row at chara.json:4. Give this row another one. Until then, it is "
            "left out.",
            IsNoJson("point.json:2: the row: "), IsNoJson("point.json:4: the row: "),
            R"(point.json:5: the row has no number as its "id". Correct this. Until then, it is left out.)",
            "chara.json:2: cardTipe: there is no such member. Correct this. Until then, it is left out.",
            R"(chara.json:5: mRarityId: expected an integer, found the text "many". Correct this. Until then, it is left out.)",
            "chara.json:5: parentMCharaId: chara has no row 3. Correct the number, or add the row.",
            R"(charra.json: there is no table "charra". Correct the name of the file.)",
            "training_event.json:3: choicePrizeJson: training_event_reward has no row 5. Correct the number, or add "
            "the "
            "row.",
            R"(training_event.json:3: scenarioNumber: there is no story "support_idirs". Correct the name, or write content/assets/TzLo/AdvData/support_idirs.adv.asset.)"));
    const auto& cards = data.Table<engine_core::master_data::CharaMasterContainer>();
    EXPECT_EQ(cards.Count(), 2);
    EXPECT_EQ(data.TextOf(cards.FindData(1)->name, "en"), "Ann");
    EXPECT_EQ(cards.FindData(2)->parentMCharaId, 3);
    EXPECT_EQ(data.Table<engine_core::master_data::PointMasterContainer>().Count(), 1);
}
