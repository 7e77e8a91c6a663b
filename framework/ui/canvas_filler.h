#pragma once

#include "framework/framework.h"
#include "platform/objects/component.h"

namespace framework {

// Reaches to the edges of its canvas, however narrow the page is that it belongs to: for backgrounds, films and dark
// covers, and for what a touch anywhere ends.
class CanvasFiller : public Component {
public:
    // The height stays as it is laid out: for bars.
    bool isBar = false;

protected:
    void OnEnabled() override { Fill(); }
    void OnLateUpdate() override { Fill(); }

private:
    void Fill();
};

}  // namespace framework
