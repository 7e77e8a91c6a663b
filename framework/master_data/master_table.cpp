#include "framework/master_data/master_table.h"

#include "platform/data/json_text.h"
#include "platform/data/msgpack.h"
#include "platform/data/read_limit.h"

namespace framework {
namespace {

using Row = Ref<MasterObject>;

// The name of a table in downloaded files: for "AbilityBattleTag" it is "m_ability_battle_tag".
std::string JsonKeyOf(std::string_view name) {
    if (name == "Config") return "config";
    std::string key = "m";
    for (char letter : name) {
        if (letter >= 'A' && letter <= 'Z') key += '_';
        key += static_cast<char>(letter | 0x20);
    }
    return key;
}

RecordInfo RootOf(const std::vector<const MasterTable*>& tables) {
    std::vector<FieldInfo> fields;
    for (const MasterTable* table : tables) {
        auto offset = static_cast<uint32_t>(fields.size() * sizeof(MasterRows));
        fields.push_back({table->JsonKey(), &table->RowsType(), offset});
    }
    return RecordInfo("MasterDeserializeRoot", std::move(fields));
}

}  // namespace

MasterTable::MasterTable(const TypeInfo& recordType, std::string_view recordName, void* (*make)(void*),
                         const void* (*defaults)())
    : name(recordName.substr(0, recordName.find("MasterValueObject"))),
      jsonKey(JsonKeyOf(name)),
      rowOperations{.value = [](const void* row) -> const void* {
                        MasterObject* object = static_cast<const Row*>(row)->get();
                        return object ? object->Record() : nullptr;
                    },
                    .emplace = make,
                    .reset = [](void* row) { *static_cast<Row*>(row) = {}; },
                    .defaults = defaults},
      file("SaveClass", {{"dataList", &rowsType, 0}}) {
    rowType = {.kind = Kind::Optional, .size = sizeof(Row), .element = &recordType, .optional = &rowOperations};
    rowsType = {.kind = Kind::List,
                .size = sizeof(MasterRows),
                .element = &rowType,
                .list = &platform::detail::ListAccess<Row>::operations};
}

MasterRows MasterTable::ReadRows(std::string_view bytes, std::string_view source) const {
    MasterRows rows;
    platform::detail::ReadMessagePack(file, &rows, bytes, source);
    if (rows.IsAbsent()) throw FormatError(std::string(source) + " holds no list of rows");
    return rows;
}

std::string MasterTable::WriteRows(const MasterRows& rows) const {
    std::string bytes;
    platform::detail::WriteMessagePack(file, &rows, bytes);
    return bytes;
}

MasterDeserializeRoot::MasterDeserializeRoot(const std::vector<const MasterTable*>& tables) : root(RootOf(tables)) {}

std::vector<MasterRows> MasterDeserializeRoot::Read(std::string_view json, std::string_view source) const {
    ReadLimit limit;
    std::vector<MasterRows> tables(root.Fields().size());
    ReadJson(root, tables.data(), json, source);
    return tables;
}

}  // namespace framework
