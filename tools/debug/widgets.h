#pragma once

#include "platform/core.h"
#include "platform/math/color.h"
#include "platform/math/rect.h"
#include "platform/math/vector.h"
#include "platform/render/texture.h"

// What the windows of the debug menu are made of. Each call draws a control and tells whether the tester has just used
// it; what has to last between frames is the caller's. A label is also the control's name in its window: what stands
// behind "##" isn't shown.
namespace tools::debug {

using namespace platform;

enum class Tone { Usual, Quiet, Good, Warning, Bad };

void Text(std::string_view text, Tone tone = Tone::Usual);
bool Button(std::string_view label, bool isEnabled = true);
bool Switch(std::string_view label, bool& value);
// One of several names.
bool Choice(std::string_view label, int32_t& chosen, const List<std::string>& names);
bool TextField(std::string_view label, std::string& text);
// Of several lines; no width or height takes what is left.
bool TextArea(std::string_view label, std::string& text, Vector2 size = {});
// Typed or dragged.
bool Number(std::string_view label, int64_t& value, int64_t least = 0, int64_t most = INT32_MAX);
bool Share(std::string_view label, float& value, float least = 0, float most = 1);
void Picture(const Ref<Texture>& picture, Vector2 size);
// The next control stands beside the last one.
void Beside();
void Line();
// So many letters wide and lines high.
Vector2 Letters(float wide, float high);
// What is left of the window.
Vector2 FreeSpace();
// Of the window that is being drawn, in pixels of the screen.
Rect WindowArea();
// For several controls of one name.
class NameScope {
public:
    explicit NameScope(int64_t number);
    ~NameScope();
    NameScope(const NameScope&) = delete;
};

// Texts to choose from, with a search above them: all parts of it have to be there, in any case. Of a long list only
// the rows in sight cost anything; it is searched when the text changes, or the list's length.
class SearchList {
public:
    using TextOf = std::function<std::string(int32_t)>;

    // True when another entry, or the same again, was chosen: by touch, Return or the arrow keys.
    bool Draw(std::string_view name, int32_t count, const TextOf& textOf, Vector2 size = {});
    bool Draw(std::string_view name, const List<std::string>& texts, Vector2 size = {});

    // None without one.
    Optional<int32_t> Chosen() const { return chosen; }
    void Choose(int32_t entry);
    // The entries have changed although they are as many as before.
    void SearchAgain() { isFresh = false; }
    // To the search text.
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
    bool isSeen = true;  // the chosen row
    bool hasFocus = false;
    Optional<int32_t> chosen;
};

}  // namespace tools::debug
