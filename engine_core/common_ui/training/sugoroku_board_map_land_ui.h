#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "platform/math/vector2_int.h"

namespace engine_core::common_data {
class SugorokuBoardMapData;
}

namespace engine_core::common_ui {

// A picture beside the way, such as a tree, a house or a boat.
class SugorokuBoardMapSceneryUI : public CancellableImageBase {
public:
    // `placeWidth` is how wide a place is on the map.
    Task<> SetDataAsync(int64_t mapTip, float placeWidth, CancellationToken token);
};

// The town that lies below the road on a map.
class SugorokuBoardMapLandUI : public Component {
public:
    // Templates for the pictures. They are inactive, and copied for each place.
    Link<Image> ground;
    Link<SugorokuBoardMapSceneryUI> scenery;

    // Shows the town around this place, which lies in the middle of the map.
    Task<> ShowAsync(Ref<const common_data::SugorokuBoardMapData> map, Vector2Int middle, Vector2 placeSize,
                     CancellationToken token);

private:
    List<Ref<SceneObject>> shown;
};

}  // namespace engine_core::common_ui
