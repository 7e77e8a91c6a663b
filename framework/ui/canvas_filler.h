#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"

namespace framework {

// Fills its canvas to the edges, however narrow its page is. Used for backgrounds, films, dark covers, and areas that
// react to any touch.
class CanvasFiller : public Component {
public:
    // Whether only the width is filled. Used for bars, which keep the height of the layout.
    bool isBar = false;

protected:
    void OnEnabled() override { Fill(); }
    void OnLateUpdate() override { Fill(); }

private:
    void Fill();
};

}  // namespace framework
