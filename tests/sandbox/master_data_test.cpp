#include "sandbox/master_data.h"

#include <gtest/gtest.h>

#include "engine_core/master_data/master_manager.h"
#include "platform/data/gzip.h"
#include "platform/device/files.h"
#include "tests/support/own_folders.h"

using namespace platform;

// A misspelt member would be ignored, and the game would show its default.
TEST(SandboxMasterData, HoldsOnlyWhatTheTablesHave) {
    std::map<std::string, const RecordInfo*> tables;
    for (const framework::MasterTable* table : engine_core::master_data::MasterManager().Tables()) {
        tables[table->JsonKey()] = &table->RowsType().element->element->record();
    }
    auto content = ReadJson<JsonValue::Object>(DecompressGzip(sandbox::MasterData::Get().TablesFile()));
    for (const auto& [name, rows] : content) {
        ASSERT_TRUE(tables.contains(name)) << name;
        std::set<int64_t> ids;
        for (const JsonValue& row : rows.Get<JsonValue::Array>()) {
            const auto& members = row.Get<JsonValue::Object>();
            EXPECT_TRUE(ids.insert(members["id"].Get<int64_t>()).second) << name << " " << *ids.rbegin();
            for (const auto& [member, value] : members)
                EXPECT_TRUE(tables[name]->Find(member)) << name << " " << member;
        }
    }
}

namespace {

struct Event {
    std::string startAt;
    std::string endAt;
};
RECORD(Event, startAt, endAt)

}  // namespace

TEST(SandboxMasterData, MovesDatesWithTheCalendar) {
    OwnFolders folders;
    Files::Write(folders.Path("master") + "/event.json",
                 R"({"rows":[{"id":1,"startAt":{"week":0,"day":5},"endAt":{"week":1,"hour":12}}]})");
    Event event = sandbox::MasterData(folders.Path("master")).Rows<Event>("event")[0];
    auto start = DateTime::ParseExact(event.startAt, "yyyy-MM-dd HH:mm:ss").Value();
    auto end = DateTime::ParseExact(event.endAt, "yyyy-MM-dd HH:mm:ss").Value();
    EXPECT_EQ(start.DayOfWeek(), DayOfWeek::Saturday);
    EXPECT_EQ(end - start, TimeSpan::FromHours(60));
    EXPECT_LE(std::abs((start - DateTime::LocalNow()).TotalDays()), 7);
}
