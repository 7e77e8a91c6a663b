#pragma once

#include "framework/framework.h"
#include "platform/data/format.h"
#include "platform/ui/label.h"

namespace framework {

// The label of the game's screens. Before the text is drawn it fills in the replacement tags, lays out readings above
// their words and turns itself around for languages that are written from right to left.
//
//     <r=reading>word</r>      a reading, small and above the word
//     {name:first=A,second=B}  what the function registered under that name returns
//     ¥                        shows the next character as it is; needed for quotes, which are left out otherwise
//
// All of it holds for the game's own texts. What players type, and prices, goes through `SetPlainText` or, inside a
// longer text, through `Escape`.
class OrnTextUI : public Label {
public:
    using Arguments = std::map<std::string, std::string>;
    using ReplaceFunction = std::function<std::string(const Arguments&)>;

    void SetText(std::string value);
    // Shown letter for letter.
    void SetPlainText(std::string value);
    // "12,345".
    void SetNumber(int64_t value) { SetPlainText(Format("{0:N0}", value)); }
    // A text that shows itself within one that has tags.
    static std::string Escape(std::string_view text);

    // The text is the format; `Text` returns it.
    template <class... Values>
    void SetFormatString(std::string format, const Values&... values) {
        SetText(std::move(format));
        SetFormatValues(values...);
    }
    // Fills the present text. Tags are read afterwards.
    template <class... Values>
    void SetFormatValues(const Values&... values) {
        SetFilled(Format(Text(), values...));
    }

    // For all labels, and for this one alone; the shared function of a name comes first.
    static void SetGlobalReplace(const std::string& key, ReplaceFunction replace);
    static void RemoveGlobalReplace(const std::string& key);
    static void ClearGlobalReplace();
    void SetLocalReplace(const std::string& key, ReplaceFunction replace);
    void RemoveLocalReplace(const std::string& key) { localReplaceFunc.erase(key); }
    void ClearLocalReplace() { localReplaceFunc.clear(); }

    // Reads the tags again. Replacements that fail reach the caller.
    void UpdateTextOrn();
    // With the real-time switch on, a text in a right-to-left script turns the label around, any other one back: an
    // input field calls it with what is being typed.
    void RealTimeAdjustProperty(const Optional<std::string>& inputText = {});

    // Off shows the text without the tags above; those of the label itself still work.
    bool IsDisableOrnExtentions() const { return isDisableOrnExtentions; }
    void SetIsDisableOrnExtentions(bool value) { Set(isDisableOrnExtentions, value); }
    bool IsEnableRuby() const { return isEnableRuby; }
    void SetIsEnableRuby(bool value) { Set(isEnableRuby, value); }
    // Some of its words may have readings, which need room above the line only where there are any.
    void SetTextWithReadings(std::string text);
    // Of texts with readings, in em.
    float FixedLineHeight() const { return fixedLineHeight; }
    void SetFixedLineHeight(float value) { Set(fixedLineHeight, value); }
    // The size of a reading, as a share of the text's.
    float RubyScale() const { return rubyScale; }
    void SetRubyScale(float value) { Set(rubyScale, value); }
    bool IsEnableReplace() const { return isEnableReplace; }
    void SetIsEnableReplace(bool value) { Set(isEnableReplace, value); }

    // True if a right-to-left language leaves its alignment as it is.
    bool IsDisableReplaceAlignment() const { return isDisableReplaceAlignment; }
    void SetIsDisableReplaceAlignment(bool value) { Set(isDisableReplaceAlignment, value); }
    bool IsDisableAdjustAutoSizeMin() const { return isDisableAdjustAutoSizeMin; }
    void SetIsDisableAdjustAutoSizeMin(bool value) { Set(isDisableAdjustAutoSizeMin, value); }
    bool IsDisableForceAutoSizeOn() const { return isDisableForceAutoSizeOn; }
    void SetIsDisableForceAutoSizeOn(bool value) { Set(isDisableForceAutoSizeOn, value); }

    bool isRealTimeAdjustProperty = false;

protected:
    std::string ShownText(std::string text) const override;
    void AdjustStyle(TextStyle& style) const override;

private:
    template <class T>
    void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        Changed();
    }
    void SetFilled(std::string text);
    std::string ReplaceStrings(const std::string& value) const;

    bool isDisableOrnExtentions = false;
    bool isEnableRuby = false;
    float fixedLineHeight = 2;
    float rubyScale = 0.5f;
    bool isEnableReplace = false;
    bool isDisableReplaceAlignment = false;
    bool isDisableAdjustAutoSizeMin = false;
    bool isDisableForceAutoSizeOn = false;

    std::map<std::string, ReplaceFunction> localReplaceFunc;
    bool isPlain = false;
    bool isUpdating = false;
    // The text with its values, where it is a format.
    Optional<std::string> filledText;
    // Of the text that was last looked at; none follows the language.
    Optional<bool> isRightToLeft;
};

}  // namespace framework
