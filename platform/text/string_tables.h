#pragma once

#include "platform/data/ordered_map.h"
#include "platform/streams/stream.h"

namespace platform {

// The texts that come with the game. They are in named tables, in each language of the game. In a table, each text has
// a key.
//
// They are stored in files: `<folder>/locales.json` lists the languages in the order of the menu, and
// `<folder>/<locale>/<table>.json` contains one table. Missing texts come from the fallback language.
class StringTables {
public:
    // Sets the folder of the texts. At first it is "content/texts".
    static void SetFolder(std::string folder);

    // Loads the list of locales, and selects one. If a text is read earlier, that call loads the list itself.
    static Task<> Start(CancellationToken token = {});

    // Codes such as "ja" and "zh-Hant", in menu order.
    static const List<std::string>& Locales();
    // The selected locale. At first it is the one that fits the device. A locale without texts shows those of the
    // fallback.
    static const std::string& SelectedLocale();
    // Selects a locale, also for numbers and dates.
    static void SelectLocale(std::string code);
    // Reports that texts from the tables have to be read again.
    static Stream<> LocaleChanged();

    // Loads tables of the selected locale on a worker thread, so that the first access doesn't delay a frame.
    static Task<> Preload(List<std::string> tables, CancellationToken token = {});
    // Drops all loaded tables. They are read again when they are needed.
    static void Reset();
};

// A table of texts in the selected locale.
class StringTable {
public:
    // The table with this name, always the same object. An unknown table has no entries.
    static StringTable& Named(std::string_view name);

    const std::string& Name() const { return name; }

    // The text of a key. Null if it has none. The pointer is valid until the locale changes or the tables are reset.
    const std::string* Find(std::string_view key);
    // The text of a key. If there is none, a text that names the missing key.
    std::string Text(std::string_view key);

private:
    friend class StringTables;
    using Texts = OrderedMap<std::string, std::string>;

    explicit StringTable(std::string name) : name(std::move(name)) {}

    const std::string name;
    std::optional<Texts> texts;
};

}  // namespace platform
