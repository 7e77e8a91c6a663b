#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

class SugorokuBoardMapTipRenderer;

// A space of the board: its floor or scenery, and a marker if a roll leads there.
class SugorokuBoardPieceRenderer : public Component {
public:
    // Shows the pictures of the space. Parts without a picture are hidden.
    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> data, CancellationToken token);
    void ShowMoveGoalMarker(bool isShown);
    // Shows the direction of the road. If the road divides, the open branch is shown.
    void ShowWay(const common_data::SugorokuBoardPieceData& data);
    // Sets the brightness, from 0 to 1. It doesn't affect the marker.
    void SetBrightness(float brightness);
    // Whether a camera saw the space in the last frame.
    bool IsVisible() const;

private:
    Link<SpriteRenderer> floorRenderer;
    Link<SugorokuBoardMapTipRenderer> tipRenderer;
    Link<SceneObject> moveGoalMarker;
    // An arrow to the right and down. It is mirrored for other directions.
    Link<SpriteRenderer> wayMarker;
};

}  // namespace engine_core::pages
