#include "engine_core/common_ui/default_screens/field_name.h"

#include "platform/data/text.h"
#include "platform/objects/component_class.h"
#include "platform/text/string_tables.h"

namespace engine_core::common_ui {

COMPONENT(FieldCaption, field, tables)

namespace {

// Words in a name that only tell the kind of control.
const std::set<std::string, std::less<>> Kinds = {"button", "dropdown", "field",  "gauge", "image", "input", "label",
                                                  "modal",  "obj",      "object", "page",  "root",  "sheet", "slider",
                                                  "tab",    "text",     "toggle", "ui",    "view",  "value"};

bool IsUpper(char letter) {
    return std::isupper(static_cast<unsigned char>(letter)) != 0;
}

std::string Capitalized(std::string text) {
    if (!text.empty()) text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

// Whether the text can be used as a name. Formats, sentences and texts with marks can't.
bool IsName(const std::string& text) {
    constexpr size_t Longest = 60;
    return text.size() <= Longest && text.find_first_of("{<\n") == std::string::npos;
}

// Translates the name of a field with the vocabulary in FieldNameTexts. The longest known phrases are translated first.
// In languages in which verbs come last, the table has them under "to_...": "changeDeck" is then translated like "the
// deck's change".
std::string PutTogether(const List<std::string>& words) {
    StringTable& vocabulary = StringTable::Named("FieldNameTexts");
    auto find = [&](int32_t from, int32_t end) {
        return vocabulary.Find(Join(List<std::string>(words.begin() + from, words.begin() + end), "_"));
    };
    List<std::string> parts = List<std::string>::Empty();
    const std::string* last = words.Count() > 1 ? vocabulary.Find("to_" + words[0]) : nullptr;
    for (int32_t at = last ? 1 : 0; at < words.Count();) {
        int32_t end = words.Count();
        while (end > at + 1 && !find(at, end)) --end;
        const std::string* known = find(at, end);
        parts.Add(known ? *known : words[at]);
        at = end;
    }
    if (last) parts.Add(*last);
    const std::string* gap = vocabulary.Find("gap");
    return Capitalized(Join(parts, gap ? *gap : " "));
}

}  // namespace

FieldName::FieldName(std::string_view name) : identifier(name), words(List<std::string>::Empty()) {
    for (size_t i = 0; i < name.size(); ++i) {
        // Capitals that follow each other are one word, as in "UI". The last one begins a new word if small letters
        // follow, as in "UIImage".
        bool begins = i == 0 || (IsUpper(name[i]) &&
                                 (!IsUpper(name[i - 1]) || (i + 1 < name.size() && std::islower(name[i + 1]))));
        if (begins) words.Add({});
        words.Last() += static_cast<char>(std::tolower(static_cast<unsigned char>(name[i])));
    }
    if (words.IsEmpty()) words.Add({});
}

std::string FieldName::Subject() const {
    List<std::string> subject = words;
    subject.RemoveAll([](const std::string& word) { return Kinds.contains(word); });
    return Join(subject.IsEmpty() ? words : subject, "_");
}

std::string FieldName::InWords(const List<std::string>& tables) const {
    std::string key = Subject();
    for (const std::string& table : tables) {
        for (const char* ending : {"", "_title"}) {
            const std::string* text = StringTable::Named(table).Find(key + ending);
            if (text && IsName(*text)) return *text;
        }
    }
    return PutTogether(Split(key, "_"));
}

void FieldCaption::OnCreated() {
    Show();
    StringTables::LocaleChanged().Subscribe(*this, [this](Unit) { Show(); });
}

void FieldCaption::Show() {
    Ref<Label> label = Get<Label>();
    if (!label || label->IsBound() || label->Text() != shown) return;
    shown = FieldName(field).InWords(tables);
    label->SetText(shown);
}

}  // namespace engine_core::common_ui
