#pragma once

#include "platform/ui/image.h"

namespace engine_core::pages {

// Rows of supporters behind the pitch. They sway, and jump when something happens.
class BattleCrowd : public Component {
public:
    List<Link<Image>> rows;

    void Cheer() { excitement = 1; }

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    std::vector<float> heights;
    double time = 0;
    float excitement = 0;  // fades from 1 to 0
};

}  // namespace engine_core::pages
