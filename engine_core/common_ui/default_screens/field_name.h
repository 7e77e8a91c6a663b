#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/label.h"

namespace engine_core::common_ui {

// Reads the meaning of a class's member from its name: "winCountText" is a text that shows the win count.
class FieldName {
public:
    explicit FieldName(std::string_view identifier);

    const std::string& Identifier() const { return identifier; }
    // Whether the name contains this word, in small letters. Words for the kind of control count, too.
    bool Has(std::string_view word) const { return words.Contains(std::string(word)); }
    bool HasAny(std::initializer_list<const char*> wanted) const {
        return std::ranges::any_of(wanted, [this](const char* word) { return Has(word); });
    }
    bool EndsWith(std::string_view word) const { return words.Last() == word; }
    // The name without the words for the kind of control, such as "win_count".
    std::string Subject() const;

    // The name in the present language. If one of these text tables has a text with this key, that is used. Otherwise
    // it is put together from single words.
    std::string InWords(const List<std::string>& tables) const;

private:
    std::string identifier;
    List<std::string> words;
};

// Shows the name of a field on a default screen. It changes with the language, until code sets another text.
class FieldCaption : public Component {
public:
    std::string field;
    List<std::string> tables;

protected:
    void OnCreated() override;

private:
    void Show();

    std::string shown;
};

}  // namespace engine_core::common_ui
