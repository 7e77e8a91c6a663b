#pragma once

#include "platform/objects/bound_event.h"
#include "platform/render/window.h"
#include "platform/ui/component_event.h"
#include "platform/ui/label.h"
#include "platform/ui/selectable.h"

namespace platform {

// A text that the player can edit. Editing starts with a tap. It ends with Return (if there is a single line), with a
// tap elsewhere, or when the keyboard is closed. Tab moves to the next field. Positions are in UTF-16 units.
class InputField : public Selectable, public PointerClickHandler, public PotentialDragHandler, public DragHandler {
public:
    CLASS_ENUM(Content, Standard, Digits, Password)

    const std::string& Text() const { return text; }
    void SetText(std::string value) { Set(std::move(value), true); }
    void SetTextSilently(std::string value) { Set(std::move(value), false); }

    BoundEvent<std::string> onValueChanged;
    BoundEvent<std::string> onEndEdit;
    // Sends the present text first, then changes.
    Stream<std::string> OnValueChanged() const;
    Stream<std::string> OnEndEdit() const { return ended.Of(*this); }

    // The longest text, in UTF-16 units; 0 for no limit.
    int32_t CharacterLimit() const { return characterLimit; }
    void SetCharacterLimit(int32_t value);
    void SetContent(Content value);
    void SetSingleLine(bool value) { singleLine = value; }
    // A function that gets the text so far and each typed character. It returns the character to insert, or 0 for none.
    using Filter = std::function<char32_t(const std::string& text, char32_t added)>;
    void SetFilter(Filter value) { filter = std::move(value); }
    // Japanese input methods write digits as wide as their letters. Returns those as "0" to "9", and any other
    // character as it is.
    static char32_t NarrowDigit(char32_t character) {
        return character >= U'０' && character <= U'９' ? character - U'０' + U'0' : character;
    }
    // Sets the label for the text, and one that is visible while the text is empty.
    void SetLabels(Ref<Label> newLabel, Ref<Label> newPlaceholder = {});
    Ref<Label> GetLabel() const { return label; }

    bool IsFocused() const { return isFocused; }
    void Focus();
    // Ends the edit, and sends `OnEndEdit`.
    void Unfocus();
    // Ends the edit that is under way on the screen, as the back key does. False if there is none.
    static bool UnfocusAny();

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    void OnInitializePotentialDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;

protected:
    void OnFirstFrame() override;
    void OnEnabled() override { ShowText(); }
    void OnDisabled() override;
    void OnUpdate() override;

private:
    void Set(std::string value, bool withEvent);
    void Take(const WindowEvent& event);
    // Takes the keys that have waited for the input method.
    void TakeWaiting();
    // Takes what is being composed, as if it had been typed. False if there is nothing.
    bool TakeComposition();
    void TakeKey(const std::string& key);
    void GoToNeighbour(bool forward);
    // Inserts a text in place of the selected one.
    void Insert(std::string_view added);
    void Replace(int32_t from, int32_t to, const std::u16string& by);
    void Select(int32_t newAnchor, int32_t newCursor);
    std::string Selected() const;
    int32_t Step(int32_t from, bool forward) const;
    // The place in this line that is as far from the edge as the cursor.
    int32_t PlaceInLine(int32_t line) const;
    int32_t LineOf(int32_t position) const;
    int32_t PlaceAt(const PointerEvent& event) const;
    void ShowText();
    void ShowCursor();
    // The area of the cursor in the label's rectangle, before a letter or at the end of the text.
    Rect CursorArea(int32_t position) const;
    Ref<Graphic> AddMark(const char* name, Color color) const;

    std::string text;
    Link<Label> label;
    Maybe<Label> placeholder;
    int32_t characterLimit = 0;
    Content content = Content::Standard;
    bool singleLine = true;

    Filter filter;
    std::string composition;
    std::vector<WindowEvent> waiting;
    // Whether a composed text has arrived behind the waiting keys.
    bool hasComposed = false;
    int32_t anchor = 0;
    int32_t cursor = 0;
    bool isFocused = false;
    // The back key has been pressed, but letters that were typed before it may still arrive in this frame.
    bool isEnding = false;
    bool isShiftDown = false;
    bool isControlDown = false;
    int64_t shortcutFrame = -1;
    double cursorMoved = 0;
    Vector2 labelHome;
    Link<Graphic> cursorMark;
    Link<Graphic> selectionMark;
    Subscription keyboard;
    ComponentEvent<std::string> changed;
    ComponentEvent<std::string> ended;
};

}  // namespace platform
