#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/component_event.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

// A field for texts that other players will read. It belongs on the object of the `InputField`:
//
//     nameInput->SetText(User().ProfileData().Name());
//     OnChange(nameInput, [this](const std::string& name) { saveButton->SetInteractable(!name.empty()); });
//
// Emoji and characters that no font can draw are removed while the player types. Everything else is cleaned when he has
// finished.
class TextInput : public Component {
public:
    // Kinds of text: a player's or club's name, a single line, or several lines.
    CLASS_ENUM(Kind, Name, Line, Text)

    Kind kind = Kind::Line;
    int32_t limit = 256;  // in UTF-16 units
    Maybe<OrnTextUI> countText;  // "5/12"
    // Whether the count is only visible while the player types. Beside the name of a team it would look like a number
    // of places.
    bool countsOnlyTyping = false;

    void SetText(std::string text) { Field()->SetText(std::move(text)); }
    // The text as it would be sent now.
    std::string CleanText() const { return Clean(Field()->Text()); }
    // Sends each change of the text, as it would be sent to the server.
    Stream<std::string> OnValueChanged() const;
    // Sent when the player has finished, with the cleaned text. The field then shows that text, too.
    Stream<std::string> OnEndEdit() const { return ended.Of(*this); }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Ref<InputField> Field() const { return Get<InputField>(); }
    std::string Clean(std::string_view text) const;

    ComponentEvent<std::string> ended;
};

}  // namespace engine_core::common_ui
