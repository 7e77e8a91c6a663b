#include "engine_core/common_ui/controls/text_input.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"
#include "platform/text/font.h"

namespace engine_core::common_ui {

COMPONENT(TextInput, kind, limit, countText, countsOnlyTyping)

void TextInput::OnCreated() {
    Ref<InputField> field = Field();
    field->SetSingleLine(kind != Kind::Text);
    field->SetCharacterLimit(limit);
    field->SetFilter([wasRefused = false](const std::string&, char32_t added) mutable {
        // An emoji can have several parts, with joiners in between.
        constexpr char32_t Joiner = 0x200D, PictureForm = 0xFE0F;
        bool goesOn = wasRefused && (added == Joiner || added == PictureForm);
        bool isShown = added == '\n' || Font::Regular()->HasGlyph(added);
        wasRefused = goesOn || !isShown || extensions::IsRemoveCharacter(added);
        return wasRefused ? char32_t() : added;
    });
    if (countText) {
        countText->Owner().SetActive(!countsOnlyTyping);
        // The count stands at the end of the lines. In languages that are written from right to left, that is on the
        // left.
        if (countText->GetTextStyle().rightToLeft) {
            countText->SetAlignment(HorizontalAlignment::Left, VerticalAlignment::Middle);
        }
        field->OnValueChanged().Subscribe(*this, [this](const std::string& text) {
            countText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(Utf16Length(text), limit));
        });
    }
    // Arabic is shown from right to left, whatever the game's language is.
    field->OnValueChanged().Subscribe(*this, [shown = Link<Label>(field->GetLabel())](const std::string& text) {
        Ref<OrnTextUI> label = As<OrnTextUI>(Ref<Label>(shown));
        if (label && !text.empty()) label->RealTimeAdjustProperty(text);
    });
    field->OnEndEdit().Subscribe(*this, [this](const std::string& text) {
        std::string clean = Clean(text);
        // When a window closes, it ends the editing of its fields, and this field may already be destroyed.
        if (Ref<InputField> field = Field()) field->SetText(clean);
        ended.Send(clean);
    });
}

void TextInput::OnUpdate() {
    if (countText && countsOnlyTyping) countText->Owner().SetActive(Field()->IsFocused());
}

Stream<std::string> TextInput::OnValueChanged() const {
    return Field()->OnValueChanged().Select(
        [input = Link<const TextInput>(this)](const std::string& text) { return input->Clean(text); });
}

std::string TextInput::Clean(std::string_view text) const {
    if (kind == Kind::Name) return extensions::CleanName(text, limit);
    return extensions::CleanText(text, limit, kind == Kind::Line);
}

}  // namespace engine_core::common_ui
