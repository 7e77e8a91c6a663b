#pragma once

#include "tests/support/controls.h"

namespace platform {

// A screen as the game has many: pictures, texts in four scripts, buttons, a list, an input field. Tests press it.
struct MenuScreen {
    MenuScreen();

    Ref<SceneObject> root;
    Ref<ScrollView> list;
    Ref<InputField> name;
    Ref<Toggle> notices;
    Ref<Slider> volume;
    Ref<Dropdown> language;
    Ref<Button> start;
    List<Ref<Button>> rowButtons;
};

}  // namespace platform
