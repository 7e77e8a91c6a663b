#include "sandbox/storage/part_store.h"

#include <libdeflate.h>

#include "platform/device/disk.h"
#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

namespace {

int64_t ChecksumOf(int64_t owner, std::string_view name, std::string_view json) {
    uint32_t sum = libdeflate_crc32(0, &owner, sizeof owner);
    sum = libdeflate_crc32(sum, name.data(), name.size());
    return libdeflate_crc32(sum, json.data(), json.size());
}

// Whether the checksum of a row is right. Its columns are owner, name, JSON and checksum.
bool IsIntact(const Database::Row& row) {
    return row.Number(3) == ChecksumOf(row.Number(0), row.Text(1), row.Text(2));
}

// Copies a damaged database, and gives the copy the first page of a new one. Without that page SQLite finds nothing. It
// is the same in all these databases, except for the number of pages.
void CopyWithNewStart(const std::string& damaged, const std::string& copy) {
    constexpr size_t PageSize = 4096, PageCount = 28;
    PartStore("").CopyTo(copy);
    std::string bytes = Disk::Salvage(damaged);
    bytes.replace(0, PageSize, Files::Read(copy), 0, PageSize);
    bytes.replace(PageCount, 4, 4, '\0');  // SQLite then counts them
    Files::Write(copy, bytes, false);
    // A killed server leaves its latest changes in the log.
    if (Files::Exists(damaged + "-wal")) Files::Write(copy + "-wal", Disk::Salvage(damaged + "-wal"), false);
}

void ReadRows(const Database& damaged, const PartStore::Take& take) {
    // Otherwise each statement would lock the file anew, which takes longer than to look up a row.
    damaged.Run("BEGIN");
    PartStore::Names taken;
    int64_t missing = 0;  // numbers without a row, since the last row
    auto read = [&](std::string_view which, std::initializer_list<Database::Value> values = {}) {
        try {
            // The index may be damaged, too.
            damaged.Run("SELECT owner, name, json, checksum FROM parts NOT INDEXED " + std::string(which), values,
                        [&](const Database::Row& row) {
                            missing = 0;
                            if (IsIntact(row) && taken[row.Number(0)].emplace(row.Text(1)).second)
                                take(row.Number(0), row.Text(1), row.Text(2));
                        });
            return true;
        } catch (const DamageError&) {
            return false;
        }
    };
    // Up to the first damage, from both ends.
    if (read("ORDER BY number") || read("ORDER BY number DESC")) return;
    // In between, each row is looked up: SQLite can't go on behind damage, and the order of rows may be wrong.
    constexpr int64_t MostMissing = 100'000;
    for (int64_t number = 0; missing < MostMissing; ++number) {
        ++missing;
        read("WHERE number = ?", {number});
    }
}

}  // namespace

PartStore::PartStore(const std::string& path) : database(path) {
    database.Run("PRAGMA journal_mode = WAL");
    database.Run("PRAGMA synchronous = FULL");
    database.Change([this] {
        database.Run(
            "CREATE TABLE IF NOT EXISTS parts (number INTEGER PRIMARY KEY, owner INTEGER NOT NULL, name TEXT NOT NULL, "
            "json TEXT NOT NULL, checksum INTEGER NOT NULL, UNIQUE (owner, name))");
    });
}

std::string PartStore::Read(int64_t owner, std::string_view name) const {
    Optional<std::string> json;
    database.Run("SELECT owner, name, json, checksum FROM parts WHERE owner = ? AND name = ?", {owner, name},
                 [&](const Database::Row& row) {
                     if (IsIntact(row)) json = std::string(row.Text(2));
                 });
    if (!json) throw DamageError(std::to_string(owner) + "/" + std::string(name) + " is damaged or missing");
    return *json;
}

bool PartStore::Has(int64_t owner, std::string_view name) const {
    bool isThere = false;
    database.Run("SELECT 1 FROM parts WHERE owner = ? AND name = ?", {owner, name},
                 [&](const Database::Row&) { isThere = true; });
    return isThere;
}

std::set<std::string> PartStore::NamesOf(int64_t owner) const {
    std::set<std::string> names;
    database.Run("SELECT name FROM parts WHERE owner = ?", {owner},
                 [&](const Database::Row& row) { names.emplace(row.Text(0)); });
    return names;
}

PartStore::Names PartStore::All() const {
    Names all;
    database.Run("SELECT owner, name FROM parts", {},
                 [&](const Database::Row& row) { all[row.Number(0)].emplace(row.Text(1)); });
    return all;
}

void PartStore::Write(int64_t owner, std::string_view name, std::string_view json) {
    database.Run(
        "INSERT INTO parts (owner, name, json, checksum) VALUES (?, ?, ?, ?) "
        "ON CONFLICT (owner, name) DO UPDATE SET json = excluded.json, checksum = excluded.checksum",
        {owner, name, json, ChecksumOf(owner, name, json)});
}

void PartStore::Remove(int64_t owner) {
    database.Run("DELETE FROM parts WHERE owner = ?", {owner});
}

void PartStore::Remove(int64_t owner, std::string_view name) {
    database.Run("DELETE FROM parts WHERE owner = ? AND name = ?", {owner, name});
}

bool PartStore::IsWhole() const {
    bool isWhole = database.IsSound();
    if (isWhole) {
        database.Run("SELECT owner, name, json, checksum FROM parts", {},
                     [&](const Database::Row& row) { isWhole = isWhole && IsIntact(row); });
    }
    return isWhole;
}

void PartStore::ReadDamaged(const std::string& path, const Take& take) {
    if (!Files::Exists(path)) return;
    const std::string readable = path + ".readable";
    CopyWithNewStart(path, readable);
    ReadRows(Database(readable), take);
    Files::Delete(readable);
}

}  // namespace sandbox
