#include "sandbox/master_data.h"

#include "framework/core/server_date.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/number.h"
#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

struct TableFile {
    JsonValue defaults = JsonValue::Object();
    List<JsonValue> rows;
};
RECORD(TableFile, defaults, rows)

struct Config {
    std::string keyName;
    std::string value;
};
RECORD(Config, keyName, value)

// The languages that have a table of texts. Those that nobody has translated get the English ones.
constexpr const char* Languages[] = {"ar", "cn", "de", "en", "es", "fr", "it", "ja", "ko", "pt", "ru", "th", "tw"};

// The date that such a value stands for, or none.
Optional<std::string> MovingDate(const JsonValue::Object& value) {
    if (!value.Contains("week")) return {};
    auto part = [&](const char* name) {
        const JsonValue* number = value.Find(name);
        return static_cast<double>(number ? number->Get<int64_t>() : 0);
    };
    static const DateTime today = DateTime::LocalNow().Date();
    static const DateTime monday = today.AddDays(-((static_cast<int32_t>(today.DayOfWeek()) + 6) % 7));
    return framework::ServerDate(monday.AddDays(part("week") * 7 + part("day")).AddHours(part("hour")));
}

// In a download the configuration has a name of its own.
std::string DownloadName(const std::string& table) {
    return table == "config" ? table : "m_" + table;
}

}  // namespace

const MasterData& MasterData::Get() {
    static const MasterData data("sandbox/master");
    return data;
}

MasterData::MasterData(const std::string& folder) {
    std::string content = "{";
    for (const std::string& file : Files::FileNames(folder)) {
        if (!file.ends_with(".json")) continue;
        std::string name = file.substr(0, file.size() - 5);
        std::string rows = WriteJson(ReadTable(name, Files::Join(folder, file)));
        if (content.size() > 1) content += ',';
        content += '"' + DownloadName(name) + "\":" + rows;
        tables[name] = std::move(rows);
    }
    content += '}';
    tablesFile = CompressGzip(content);

    std::string everything = content;
    for (const char* language : Languages) {
        std::string text = MakeTextsFile(language);
        everything += text;
        textsFiles[language] = CompressGzip(text);
    }
    // Seven bytes: a positive number, and never the 0 that means "nothing yet".
    for (char byte : Sha256(everything).substr(0, 7)) version = version << 8 | static_cast<uint8_t>(byte);
    version |= 1;
}

JsonValue::Array MasterData::ReadTable(const std::string& name, const std::string& path) {
    auto file = ReadJson<TableFile>(Files::ReadText(path), path);
    auto result = JsonValue::Array::Empty();
    for (const JsonValue& written : file.rows) {
        auto row = file.defaults.Get<JsonValue::Object>();
        for (const auto& [member, value] : written.Get<JsonValue::Object>()) row.Set(member, value);
        for (auto&& [member, value] : row) {
            auto* object = value.As<JsonValue::Object>();
            if (!object) continue;
            if (auto date = MovingDate(*object)) {
                value = std::move(*date);
            } else if (object->Contains("en")) {
                std::string key = name + "_" + member + "_" + std::to_string(row["id"].Get<int64_t>());
                texts.push_back({key, std::move(*object)});
                value = std::move(key);
            }
        }
        // True means that the row is there: clients drop the others.
        row.Set("deleteFlg", true);
        result.Add(std::move(row));
    }
    return result;
}

std::string MasterData::MakeTextsFile(const std::string& language) const {
    auto rows = JsonValue::Array::Empty();
    for (const Text& text : texts) {
        const JsonValue* value = text.languages.Find(language);
        rows.Add(JsonValue::Object{{"id", rows.Count() + 1},
                                   {"key", text.key},
                                   {"value", value ? *value : text.languages["en"]},
                                   {"deleteFlg", true}});
    }
    return WriteJson(JsonValue(JsonValue::Object{{"m_lang_dictionary_" + language, std::move(rows)}}));
}

const std::string& MasterData::TextsFile(const std::string& language) const {
    auto found = textsFiles.find(language);
    return found == textsFiles.end() ? textsFiles.at("en") : found->second;
}

std::string MasterData::TextOf(std::string_view key, const std::string& language) const {
    auto text = std::ranges::find(texts, key, &Text::key);
    if (text == texts.end()) return std::string(key);
    const JsonValue* value = text->languages.Find(language);
    return (value ? *value : text->languages["en"]).Get<std::string>();
}

void MasterData::Fill(framework::MasterContainer& table) const {
    const std::string& key = table.Table().JsonKey();
    std::string json = "{\"" + key + "\":" + RowsJson(key.starts_with("m_") ? key.substr(2) : key) + "}";
    framework::MasterDeserializeRoot reader({&table.Table()});
    auto tables = reader.Read(json, key);
    for (Ref<framework::MasterObject>& row : tables[0]) table.UpdateLocalData(std::move(row));
}

int64_t MasterData::Setting(std::string_view name) const {
    for (const Config& setting : Rows<Config>("config")) {
        if (setting.keyName == name) return ParseInteger(setting.value).ValueOr(0);
    }
    return 0;
}

const std::string& MasterData::RowsJson(const std::string& table) const {
    auto found = tables.find(table);
    if (found == tables.end()) throw KeyNotFoundError("There is no table " + table + " in sandbox/master");
    return found->second;
}

}  // namespace sandbox
