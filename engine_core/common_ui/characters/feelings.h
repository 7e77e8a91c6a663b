#pragma once

#include "engine_core/addressables/image_id.h"

namespace engine_core::common_ui {

enum class Feeling { Triumph, Doubt, Disappointment };

// The address of a full picture of the character with this feeling. It is one of the pictures for stories, since
// portrayals have only one expression.
std::string PictureOf(ImageId character, Feeling feeling);

}  // namespace engine_core::common_ui
