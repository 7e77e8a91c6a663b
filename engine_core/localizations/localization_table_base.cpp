/*
 * Connects a table type with its string table and reads texts from it. The constructor looks the
 * table up by name once and keeps the pointer for later reads.
 */
#include "engine_core/localizations/localization_table_base.h"

#include "platform/text/string_tables.h"

namespace engine_core::localizations {

std::string StringTableName(LocalizationTableType type) {
    return NameOf(type) + "Texts";
}

LocalizationTableBase::LocalizationTableBase(LocalizationTableType type)
    : type(type), table(&StringTable::Named(StringTableName(type))) {}

std::string LocalizationTableBase::TextOrEmpty(std::string_view key) const {
    const std::string* text = table->Find(key);
    return text ? *text : std::string();
}

std::string LocalizationTableBase::LoadString(std::string_view key) const {
    return table->Text(key);
}

Task<std::string> LocalizationTableBase::LoadStringAsync(std::string key, CancellationToken token) const {
    // The coroutine captures nothing and gets its values as parameters, which are kept in its
    // frame. The task can therefore outlive this table object.
    return [](std::string name, std::string key, CancellationToken token) static -> Task<std::string> {
        co_await StringTables::Preload({name}, token);
        co_return StringTable::Named(name).Text(key);
    }(table->Name(), std::move(key), std::move(token));
}

}  // namespace engine_core::localizations
