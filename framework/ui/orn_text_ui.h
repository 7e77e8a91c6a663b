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
// This is for the game's own texts. Use `SetPlainText` for prices and for texts that players have typed. If such a text
// is part of a longer one, use `Escape`.
class OrnTextUI : public Label {
public:
    using Arguments = std::map<std::string, std::string>;
    using ReplaceFunction = std::function<std::string(const Arguments&)>;

    void SetText(std::string value);
    // Shows the text letter for letter, without reading tags.
    void SetPlainText(std::string value);
    // Shows a number such as "12,345".
    void SetNumber(int64_t value) { SetPlainText(Format("{0:N0}", value)); }
    // Escapes a text, so that it is shown letter for letter within one that has tags.
    static std::string Escape(std::string_view text);

    // Sets a format and its values. `Text` returns the format.
    template <class... Values>
    void SetFormatString(std::string format, const Values&... values) {
        SetText(std::move(format));
        SetFormatValues(values...);
    }
    // Fills the values into the present text. Tags are read afterward.
    template <class... Values>
    void SetFormatValues(const Values&... values) {
        SetFilled(Format(Text(), values...));
    }

    // Register functions for replacement tags, either for all labels or only for this one. If a name has both, the
    // shared one is used.
    static void SetGlobalReplace(const std::string& key, ReplaceFunction replace);
    static void RemoveGlobalReplace(const std::string& key);
    static void ClearGlobalReplace();
    void SetLocalReplace(const std::string& key, ReplaceFunction replace);
    void RemoveLocalReplace(const std::string& key) { localReplaceFunc.erase(key); }
    void ClearLocalReplace() { localReplaceFunc.clear(); }

    // Reads the tags again. Replacements that fail reach the caller.
    void UpdateTextOrn();
    // If `isRealTimeAdjustProperty` is set, adjusts the label to the direction of this text. Input fields call this
    // while somebody types.
    void RealTimeAdjustProperty(const Optional<std::string>& inputText = {});

    // Disables the tags described above. Those of the platform's labels still work.
    bool IsDisableOrnExtentions() const { return isDisableOrnExtentions; }
    void SetIsDisableOrnExtentions(bool value) { Set(isDisableOrnExtentions, value); }
    bool IsEnableRuby() const { return isEnableRuby; }
    void SetIsEnableRuby(bool value) { Set(isEnableRuby, value); }
    // Sets a text whose words may have readings. Room for them is added only if there are any.
    void SetTextWithReadings(std::string text);
    // The height of lines in texts with readings, in em.
    float FixedLineHeight() const { return fixedLineHeight; }
    void SetFixedLineHeight(float value) { Set(fixedLineHeight, value); }
    // The size of readings, as a fraction of the text's size.
    float RubyScale() const { return rubyScale; }
    void SetRubyScale(float value) { Set(rubyScale, value); }
    bool IsEnableReplace() const { return isEnableReplace; }
    void SetIsEnableReplace(bool value) { Set(isEnableReplace, value); }

    // Whether the alignment stays as it is in a right-to-left language.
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
    // The text with its values filled in, if it is a format.
    Optional<std::string> filledText;
    // The direction of the last text that was checked. No value: the language decides.
    Optional<bool> isRightToLeft;
};

}  // namespace framework
