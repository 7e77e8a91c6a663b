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
    // Where the texts lie, "content/texts" unless set.
    static void SetFolder(std::string folder);

    // After it the locales are known and one is selected. Whoever reads earlier waits for it in place.
    static Task<> Start(CancellationToken token = {});

    // Codes such as "ja" and "zh-Hant", in menu order.
    static const List<std::string>& Locales();
    // The one that suits the device until another is selected. A locale without texts shows those of the fallback.
    static const std::string& SelectedLocale();
    // Numbers and dates are written as in that language, too.
    static void SelectLocale(std::string code);
    // Tells whoever shows texts of the tables to read them again.
    static Stream<> LocaleChanged();

    // Loads tables of the selected locale on a worker, so that the first look-up doesn't block a frame.
    static Task<> Preload(List<std::string> tables, CancellationToken token = {});
    // Drops all loaded tables; they are read afresh when needed.
    static void Reset();
};

// One table, in the selected locale.
class StringTable {
public:
    // The same object for every call. An unknown table is one without entries.
    static StringTable& Named(std::string_view name);

    const std::string& Name() const { return name; }

    // The text, or none if the key has no entry. It lies there until the locale changes or the tables are reset.
    const std::string* Find(std::string_view key);
    // The text, or a note that names the missing entry.
    std::string Text(std::string_view key);

private:
    friend class StringTables;
    using Texts = OrderedMap<std::string, std::string>;

    explicit StringTable(std::string name) : name(std::move(name)) {}

    const std::string name;
    std::optional<Texts> texts;
};

}  // namespace platform
