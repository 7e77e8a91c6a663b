#include "sandbox/master_data.h"

#include "framework/core/server_date.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/number.h"
#include "platform/device/files.h"
#include "platform/device/json_files.h"
#include "sandbox/tallies.h"

namespace sandbox {

using namespace platform;

namespace {

struct TableFile {
    JsonValue defaults = JsonValue::Object();
    JsonValue groups = JsonValue::Object();
    List<JsonValue> rows;
};
RECORD(TableFile, defaults, groups, rows)

// The languages that have a table of texts.
constexpr const char* Languages[] = {"ar", "cn", "de", "en", "es", "fr", "it", "ja", "ko", "pt", "ru", "th", "tw"};

// Turns a date that moves with the calendar, such as {"week": 0, "day": 5}, into the real one for the week that begins
// on this Monday. No value if this is no such date.
Optional<std::string> MovingDate(const JsonValue::Object& value, DateTime monday) {
    if (!value.Contains("week")) return {};
    auto part = [&](const char* name) {
        const JsonValue* number = value.Find(name);
        return number ? number->Get<int64_t>() : 0;
    };
    int64_t weeks = part("week");
    if (int64_t every = part("every")) {
        static const DateTime firstMonday(2001, 1, 1);
        weeks -= (std::llround((monday - firstMonday).TotalDays() / 7) + every - part("from")) % every;
    }
    return framework::ServerDate(
        monday.AddDays(static_cast<double>(weeks * 7 + part("day"))).AddHours(static_cast<double>(part("hour"))));
}

// Adds the row once for each member of its group, with ids that begin at a hundred times its own.
void AddForGroup(const JsonValue::Object& row, const JsonValue& group, JsonValue::Array& rows) {
    int64_t id = row["id"].Get<int64_t>() * 100;
    for (const JsonValue& member : group.Get<JsonValue::Array>()) {
        auto each = row;
        each.Remove("for");
        for (const auto& [name, value] : member.Get<JsonValue::Object>()) each.Set(name, value);
        each.Set("id", id++);
        rows.Add(std::move(each));
    }
}

// The name of a table in a download. The configuration has a special one.
std::string DownloadName(const std::string& table) {
    return table == "config" ? table : "m_" + table;
}

std::atomic<const MasterData*> current = nullptr;

}  // namespace

const MasterData& MasterData::Get() {
    if (!current) TurnTo(framework::ServerDate::Now());
    return *current;
}

void MasterData::TurnTo(DateTime now) {
    // Downloads of past weeks stay: somebody may still be reading them.
    static std::mutex mutex;
    static std::map<DateTime, MasterData> weeks;
    DateTime monday = StartOf(Cycle::Week, now);
    if (const MasterData* data = current; data && data->monday == monday) return;
    std::lock_guard lock(mutex);
    current = &weeks.try_emplace(monday, "sandbox/master", monday).first->second;
}

MasterData::MasterData(const std::string& folder, DateTime now) : monday(StartOf(Cycle::Week, now)) {
    std::map<std::string, JsonValue::Array> rows;
    for (const std::string& file : Files::FileNames(folder)) {
        if (!file.ends_with(".json")) continue;
        std::string name = file.substr(0, file.find('.'));
        rows[name].AddRange(ReadTable(name, Files::Join(folder, file)));
    }
    for (const auto& [name, table] : rows) {
        tables[name] = WriteJson(table);
    }
}

const MasterData::Download& MasterData::TheDownload() const {
    std::call_once(isPacked, [this] {
        std::string everything = "{";
        for (const auto& [name, rows] : tables) {
            if (everything.size() > 1) everything += ',';
            everything += '"' + DownloadName(name) + "\":" + rows;
        }
        everything += '}';
        download.tables = CompressGzip(everything);
        for (const char* language : Languages) {
            std::string text = MakeTextsFile(language);
            everything += text;
            download.texts[language] = CompressGzip(text);
        }
        // The version is made of seven bytes of a digest: so it is a positive number. It is never the 0 that means
        // "nothing yet".
        for (char byte : Sha256(everything).substr(0, 7))
            download.version = download.version << 8 | static_cast<uint8_t>(byte);
        download.version |= 1;
    });
    return download;
}

JsonValue::Array MasterData::ReadTable(const std::string& name, const std::string& path) {
    auto file = ReadJsonFile<TableFile>(path);
    auto result = JsonValue::Array::Empty();
    for (const JsonValue& written : file.rows) {
        auto row = file.defaults.Get<JsonValue::Object>();
        for (const auto& [member, value] : written.Get<JsonValue::Object>()) row.Set(member, value);
        for (auto&& [member, value] : row) {
            auto* object = value.As<JsonValue::Object>();
            if (!object) continue;
            if (auto date = MovingDate(*object, monday)) {
                value = std::move(*date);
            } else if (object->Contains("en")) {
                std::string key = name + "_" + member + "_" + std::to_string(row["id"].Get<int64_t>());
                texts.push_back({key, {(*object)["ja"].Get<std::string>(), (*object)["en"].Get<std::string>()}});
                value = std::move(key);
            }
        }
        // Despite its name, true means that the row exists: clients drop the others.
        row.Set("deleteFlg", true);
        if (const JsonValue* group = row.Find("for")) {
            AddForGroup(row, file.groups.Get<JsonValue::Object>()[group->Get<std::string>()], result);
        } else {
            result.Add(std::move(row));
        }
    }
    return result;
}

std::string MasterData::MakeTextsFile(const std::string& language) const {
    auto rows = JsonValue::Array::Empty();
    for (const Text& text : texts) {
        rows.Add(JsonValue::Object{
            {"id", rows.Count() + 1}, {"key", text.key}, {"value", text.wording.In(language)}, {"deleteFlg", true}});
    }
    return WriteJson(JsonValue(JsonValue::Object{{"m_lang_dictionary_" + language, std::move(rows)}}));
}

const std::string& MasterData::TextsFile(const std::string& language) const {
    const auto& files = TheDownload().texts;
    auto found = files.find(language);
    return found == files.end() ? files.at("en") : found->second;
}

std::string MasterData::TextOf(std::string_view key, const std::string& language) const {
    if (language.empty()) return std::string(key);
    auto text = std::ranges::find(texts, key, &Text::key);
    if (text == texts.end()) return std::string(key);
    return text->wording.In(language);
}

void MasterData::Fill(framework::MasterContainer& table) const {
    const std::string& key = table.Table().JsonKey();
    auto rows = tables.find(key.starts_with("m_") ? key.substr(2) : key);
    if (rows == tables.end()) return;
    std::string json = "{\"" + key + "\":" + rows->second + "}";
    framework::MasterDeserializeRoot reader({&table.Table()});
    auto read = reader.Read(json, key);
    for (Ref<framework::MasterObject>& row : read[0]) table.UpdateLocalData(std::move(row));
}

}  // namespace sandbox
