#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "platform/ui/graphic.h"

namespace engine_core::common_ui {

// A speech balloon in a color of the game's table.
class CommonBalloonPop : public Component {
public:
    std::string balloonColorKey;
    List<Link<Graphic>> colorLinkedGraphics;

protected:
    void OnCreated() override;
};

class CommonWithBalloonButton : public CommonButton {
public:
    Maybe<CommonBalloonPop> balloonPop;

    void SetBalloonActive(bool isActive) { balloonPop->Owner().SetActive(isActive); }
};

}  // namespace engine_core::common_ui
