#pragma once

#include "engine_core/common_ui/images/common_images.h"

namespace engine_core::pages {

// A score made of pictures, one for each digit, the highest digit first. Leading zeros are shown.
class ScoreDigits : public Component {
public:
    List<Link<common_ui::CommonAddressableAssetImage>> digits;

    // A score that doesn't fit shows as the highest or lowest number that does.
    void Show(int64_t score);
};

}  // namespace engine_core::pages
