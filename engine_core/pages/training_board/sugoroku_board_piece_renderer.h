#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

class SugorokuBoardMapTipRenderer;

// A place of the board: its floor or the scenery on it, and the marker that says where a roll leads.
class SugorokuBoardPieceRenderer : public Component {
public:
    // With its pictures; parts without one are hidden.
    Task<> SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> data, CancellationToken token);
    void ShowMoveGoalMarker(bool isShown);
    // Where the road leads on. Of several ways one is open at a time.
    void ShowWay(const common_data::SugorokuBoardPieceData& data);
    // From dark to 1. The marker keeps its light.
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
