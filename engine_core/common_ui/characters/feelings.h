#pragma once

#include "engine_core/addressables/image_id.h"

namespace engine_core::common_ui {

enum class Feeling { Triumph, Doubt, Disappointment };

// From head to feet, as he takes what has just happened: portrayals have one look each, stories draw all.
std::string PictureOf(ImageId character, Feeling feeling);

}  // namespace engine_core::common_ui
