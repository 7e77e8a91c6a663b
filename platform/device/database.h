#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <variant>

struct sqlite3;
struct sqlite3_stmt;

namespace platform {

// Raised when a file has changed or lost its content. If it just can't be opened, another error is raised.
class DamageError : public FormatError {
    using FormatError::FormatError;
};

// An SQLite database. Changes are on the disk when a function returns, so that neither a crash nor a power cut loses
// them.
class Database {
public:
    using Value = std::variant<int64_t, std::string_view>;
    // One row of a result. It is valid until the next one is read.
    class Row {
    public:
        explicit Row(sqlite3_stmt* query) : query(query) {}
        int64_t Number(int column) const;
        std::string_view Text(int column) const;

    private:
        sqlite3_stmt* query;
    };

    // Opens a database, or makes a new one that only its owner can read. Without a path it is in memory.
    explicit Database(const std::string& path);
    ~Database();
    Database(const Database&) = delete;

    // Runs one statement with these values in place of its question marks. `take` gets each row of the result.
    void Run(std::string_view statement, std::initializer_list<Value> values = {},
             const std::function<void(const Row&)>& take = {}) const;
    // Runs all statements in `change` as one transaction: either all of them take effect or none.
    void Change(const std::function<void()>& change);
    // Checks the whole file for damage. A changed byte within a text or a number isn't noticed.
    bool IsSound() const;
    // Replaces the file at `path` by a copy, readable by its owner only.
    void CopyTo(const std::string& path) const;

private:
    sqlite3_stmt* Prepared(std::string_view statement) const;
    [[noreturn]] void Fail() const;
    void Close();

    std::string path;
    sqlite3* file = nullptr;
    mutable std::map<std::string, sqlite3_stmt*, std::less<>> statements;
};

}  // namespace platform
