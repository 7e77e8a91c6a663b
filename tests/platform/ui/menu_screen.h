#pragma once

#include "tests/support/controls.h"

namespace platform {

// A typical screen of the game with pictures, texts in four scripts, buttons, a list and an input field. Tests use it
// like a player.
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
