#pragma once

// Describes the members of vectors, colors and rectangles, so that these can be fields of components.

#include "platform/math/color.h"
#include "platform/math/matrix.h"
#include "platform/math/rect.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

namespace platform {

RECORD(Vector2, x, y)
RECORD(Vector2Int, x, y)
RECORD(Vector3, x, y, z)
RECORD(Quaternion, x, y, z, w)
RECORD(Rect, x, y, width, height)
RECORD(Color, r, g, b, a)

}  // namespace platform
