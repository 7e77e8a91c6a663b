#pragma once

#include "engine_core/common_ui/images/common_images.h"

namespace engine_core::pages {

// A score made of pictures, one for each digit, the highest digit first. Leading zeros are shown. If the score has more
// digits than there are pictures, the first picture shows all that don't fit in the others.
class ScoreDigits : public Component {
public:
    List<Link<common_ui::CommonAddressableAssetImage>> digits;

    // Shows a negative score as 0.
    void Show(int64_t score);
};

}  // namespace engine_core::pages
