#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/component_event.h"
#include "platform/ui/input_field.h"

namespace engine_core::common_ui {

// What players type for others to read, on the object of its `InputField`:
//
//     nameInput->SetText(User().ProfileData().Name());
//     OnChange(nameInput, [this](const std::string& name) { saveButton->SetInteractable(!name.empty()); });
//
// While they type, only characters that no font can draw are kept out. The rest is cleaned once the edit has ended.
class TextInput : public Component {
public:
    // The name of a player or a club; one line; several.
    CLASS_ENUM(Kind, Name, Line, Text)

    Kind kind = Kind::Line;
    int32_t limit = 256;  // in UTF-16 units
    Maybe<OrnTextUI> countText;  // "5/12"

    void SetText(std::string text) { Field()->SetText(std::move(text)); }
    // As it would be sent now.
    std::string CleanText() const { return Clean(Field()->Text()); }
    // Each change, as it would be sent.
    Stream<std::string> OnValueChanged() const;
    // The field shows the same.
    Stream<std::string> OnEndEdit() const { return ended.Of(*this); }

protected:
    void OnCreated() override;

private:
    Ref<InputField> Field() const { return Get<InputField>(); }
    std::string Clean(std::string_view text) const;

    ComponentEvent<std::string> ended;
};

}  // namespace engine_core::common_ui
