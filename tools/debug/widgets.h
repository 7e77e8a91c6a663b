#pragma once

#include "platform/core.h"
#include "platform/math/color.h"
#include "platform/math/rect.h"
#include "platform/math/vector.h"
#include "platform/render/texture.h"

// The controls of the debug menu's windows. Each function draws a control and returns whether the tester has just used
// it. The caller keeps all values between frames. A label is also the control's name in its window; the part from "##"
// on isn't shown.
namespace tools::debug {

using namespace platform;

enum class Tone { Usual, Quiet, Good, Warning, Bad };

void Text(std::string_view text, Tone tone = Tone::Usual);
bool Button(std::string_view label, bool isEnabled = true);
bool Switch(std::string_view label, bool& value);
// A choice among names.
bool Choice(std::string_view label, int32_t& chosen, const List<std::string>& names);
bool TextField(std::string_view label, std::string& text);
// A field with several lines. A width or height of 0 takes the rest of the window.
bool TextArea(std::string_view label, std::string& text, Vector2 size = {});
// A number, which can be typed or dragged.
bool Number(std::string_view label, int64_t& value, int64_t least = 0, int64_t most = INT32_MAX);
bool Share(std::string_view label, float& value, float least = 0, float most = 1);
void Picture(const Ref<Texture>& picture, Vector2 size);
// Puts the next control beside the last one.
void Beside();
void Line();
// The size of an area that is this many letters wide and lines high.
Vector2 Letters(float wide, float high);
// The size of the window's free area.
Vector2 FreeSpace();
// The area of the window that is being drawn, in pixels of the screen.
Rect WindowArea();
// Tells controls with the same label apart, as long as the object lives.
class NameScope {
public:
    explicit NameScope(int64_t number);
    ~NameScope();
    NameScope(const NameScope&) = delete;
};

// A list of texts to choose from, with a search field above. A text is found if it contains all words of the search, in
// capitals or not. Only visible rows cost time. The search runs again when its text or the length of the list changes.
class SearchList {
public:
    using TextOf = std::function<std::string(int32_t)>;

    // True when an entry was chosen, even the same one again: by touch, Return or the arrow keys.
    bool Draw(std::string_view name, int32_t count, const TextOf& textOf, Vector2 size = {});
    bool Draw(std::string_view name, const List<std::string>& texts, Vector2 size = {});

    // The chosen entry. No value without one.
    Optional<int32_t> Chosen() const { return chosen; }
    void Choose(int32_t entry);
    // Call this if entries have changed and their number hasn't.
    void SearchAgain() { isFresh = false; }
    // Puts the cursor into the search field.
    void TakeFocus() { takesFocus = true; }
    void Clear();

    std::function<Tone(int32_t)> toneOf;

private:
    void Filter(int32_t count, const TextOf& textOf);
    bool Step();
    void ShowChosen();

    std::string search;
    std::vector<int32_t> shown;
    int32_t count = 0;
    bool isFresh = false;
    bool takesFocus = false;
    bool isSeen = true;  // whether the chosen row is in sight
    bool hasFocus = false;
    Optional<int32_t> chosen;
};

}  // namespace tools::debug
