#pragma once

#include "framework/master_data/master_object.h"
#include "platform/record.h"

namespace framework {

using MasterRows = List<Ref<MasterObject>>;

// Reads and writes the rows of one table. Files contain plain records; the reader makes counted objects of them.
class MasterTable {
public:
    template <class TObject>
    static const MasterTable& Of() {
        using Record = typename TObject::RecordType;
        static const MasterTable table(
            detail::typeInfo<Record>, RecordOf<Record>().Name(),
            [](void* row) {
                auto made = New<TObject>();
                void* record = made->Record();
                *static_cast<Ref<MasterObject>*>(row) = std::move(made);
                return record;
            },
            [] {
                static const Record defaults;
                return static_cast<const void*>(&defaults);
            });
        return table;
    }
    MasterTable(const MasterTable&) = delete;

    // The name of the table, such as "AdReward".
    const std::string& Name() const { return name; }
    // The name of the table in a downloaded file: "m_ad_reward", but "config".
    const std::string& JsonKey() const { return jsonKey; }
    const TypeInfo& RowsType() const { return rowsType; }

    // Read and write the content of the table's own file.
    MasterRows ReadRows(std::string_view bytes, std::string_view source) const;
    std::string WriteRows(const MasterRows& rows) const;

private:
    MasterTable(const TypeInfo& recordType, std::string_view recordName, void* (*make)(void*),
                const void* (*defaults)());

    std::string name;
    std::string jsonKey;
    OptionalOperations rowOperations;
    TypeInfo rowType;
    TypeInfo rowsType;
    RecordInfo file;
};

// Reads downloaded files: a JSON object with an array of rows for each table it brings.
class MasterDeserializeRoot {
public:
    explicit MasterDeserializeRoot(const std::vector<const MasterTable*>& tables);

    // The rows of each table, in the given order. The list of a table that isn't in the file is absent.
    std::vector<MasterRows> Read(std::string_view json, std::string_view source) const;

private:
    RecordInfo root;
};

}  // namespace framework
