#pragma once

#include <map>

#include "framework/master_data/master_container.h"
#include "platform/data/json.h"

namespace sandbox {

// The game's tables as people write them: a file each in sandbox/master, with texts in all languages beside each other
// and the members that most rows share as "defaults". {"week": 0, "day": 5} is a date that moves with the calendar: the
// Saturday of the week in which the server starts; "hour" may follow.
class MasterData {
public:
    static const MasterData& Get();
    explicit MasterData(const std::string& folder);

    // Another one for other content.
    int64_t Version() const { return version; }
    // What clients download, compressed: all tables, and the texts of one language by the keys that the tables hold.
    const std::string& TablesFile() const { return tablesFile; }
    const std::string& TextsFile(const std::string& language) const;

    // The members of Row that the table has, for example Rows<StaminaCure>("stamina_cure").
    template <class Row>
    platform::List<Row> Rows(const std::string& table) const {
        return platform::ReadJson<platform::List<Row>>(RowsJson(table), table);
    }

    // What a text of the tables says in this language.
    std::string TextOf(std::string_view key, const std::string& language) const;
    // Adds the rows to a table as clients have it.
    void Fill(framework::MasterContainer& table) const;

    // A number of the configuration, 0 if it has none of this name.
    int64_t Setting(std::string_view name) const;

private:
    struct Text {
        std::string key;
        platform::JsonValue::Object languages;
    };
    platform::JsonValue::Array ReadTable(const std::string& name, const std::string& path);
    std::string MakeTextsFile(const std::string& language) const;
    const std::string& RowsJson(const std::string& table) const;

    std::map<std::string, std::string> tables;
    std::vector<Text> texts;
    std::string tablesFile;
    std::map<std::string, std::string> textsFiles;
    int64_t version = 0;
};

// One of the game's tables with everything that clients can ask it: Table<HuntMasterContainer>().FindData(id).
template <class TContainer>
const TContainer& Table() {
    static const auto table = [] {
        auto filled = platform::New<TContainer>();
        MasterData::Get().Fill(*filled);
        return filled;
    }();
    return *table;
}

}  // namespace sandbox
