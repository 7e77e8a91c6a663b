#pragma once

#include "engine_core/engine_core.h"
#include "platform/ui/label.h"

namespace engine_core::common_ui {

// What a member of a class means, from its name: "winCountText" is a text that shows the win count.
class FieldName {
public:
    explicit FieldName(std::string_view identifier);

    const std::string& Identifier() const { return identifier; }
    // In small letters, also those that only say what kind of control it is.
    bool Has(std::string_view word) const { return words.Contains(std::string(word)); }
    bool HasAny(std::initializer_list<const char*> wanted) const {
        return std::ranges::any_of(wanted, [this](const char* word) { return Has(word); });
    }
    bool EndsWith(std::string_view word) const { return words.Last() == word; }
    // "win_count".
    std::string Subject() const;

    // In the language of the moment: the game's own words where one of these text tables has some under that name, else
    // put together from single words.
    std::string InWords(const List<std::string>& tables) const;

private:
    std::string identifier;
    List<std::string> words;
};

// Names a control of a default screen after its field, in the language of the moment, until code sets another text.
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
