#pragma once

#include <map>
#include <set>

#include "platform/device/database.h"

namespace sandbox {

constexpr int64_t WorldId = 0;

// The parts of all players and of the world, as JSON, in one database.
class PartStore {
public:
    using Names = std::map<int64_t, std::set<std::string>>;  // the names of parts, by their owners
    using Take = std::function<void(int64_t owner, std::string_view name, std::string_view json)>;

    // Without a path the database is in memory.
    explicit PartStore(const std::string& path);

    std::string Read(int64_t owner, std::string_view name) const;
    bool Has(int64_t owner, std::string_view name) const;
    std::set<std::string> NamesOf(int64_t owner) const;
    Names All() const;

    // Stores everything that `change` writes and removes, or nothing of it.
    void Change(const std::function<void()>& change) { database.Change(change); }
    void Write(int64_t owner, std::string_view name, std::string_view json);
    void Remove(int64_t owner);
    void Remove(int64_t owner, std::string_view name);

    void CopyTo(const std::string& path) const { database.CopyTo(path); }
    // Whether everything in the database can be read.
    bool IsWhole() const;
    // Takes from a damaged file whatever can still be read.
    static void ReadDamaged(const std::string& path, const Take& take);

private:
    platform::Database database;
};

}  // namespace sandbox
