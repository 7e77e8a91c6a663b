#pragma once

#include "platform/data/ordered_map.h"
#include "platform/streams/stream.h"

namespace platform {

// The texts that come with the game: named tables of texts by key, in each language it is offered in.
//
// They are files: `<folder>/locales.json` lists the languages in menu order, `<folder>/<locale>/<table>.json` holds one
// table. What a language lacks comes from the fallback language.
class StringTables {
public:
    // Sets the folder of the texts. At first it is "content/texts".
    static void SetFolder(std::string folder);

    // Loads the list of locales and selects one. Texts that are read earlier wait for it in place.
    static Task<> Start(CancellationToken token = {});

    // Codes such as "ja" and "zh-Hant", in menu order.
    static const List<std::string>& Locales();
    // The selected locale. At first it is the one that fits the device. A locale without texts shows those of the
    // fallback.
    static const std::string& SelectedLocale();
    // Selects a locale, also for numbers and dates.
    static void SelectLocale(std::string code);
    // Tells whoever shows texts of the tables to read them again.
    static Stream<> LocaleChanged();

    // Loads tables of the selected locale on a worker, so that the first look-up doesn't block a frame.
    static Task<> Preload(List<std::string> tables, CancellationToken token = {});
    // Drops all loaded tables; they are read afresh when needed.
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
    // The text of a key. If it has none, a note with the key's name.
    std::string Text(std::string_view key);

private:
    friend class StringTables;
    using Texts = OrderedMap<std::string, std::string>;

    explicit StringTable(std::string name) : name(std::move(name)) {}

    const std::string name;
    std::optional<Texts> texts;
};

}  // namespace platform
