#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

class SugorokuBoardMapTipRenderer;

// A place of the board: its floor or the scenery on it, and the marker that says where a roll leads.
class SugorokuBoardPieceRenderer : public Component {
public:
    // Shows the pictures of the space. Parts without a picture are hidden.
    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> data, CancellationToken token);
    void ShowMoveGoalMarker(bool isShown);
    // Shows the direction in which the road leads on. If there are several ways, one of them is open at a time.
    void ShowWay(const common_data::SugorokuBoardPieceData& data);
    // Sets the brightness, from 0 to 1. It doesn't affect the marker.
    void SetBrightness(float brightness);
    // Whether a camera has seen it in the last frame.
    bool IsVisible() const;

private:
    Link<SpriteRenderer> floorRenderer;
    Link<SugorokuBoardMapTipRenderer> tipRenderer;
    Link<SceneObject> moveGoalMarker;
    // Points to the right and down; mirrored for the other ways.
    Link<SpriteRenderer> wayMarker;
};

}  // namespace engine_core::pages
