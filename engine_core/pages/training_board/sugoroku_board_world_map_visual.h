#pragma once

#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "platform/render/renderer.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::utilities {
class ManualControllableCamera;
}

namespace engine_core::pages {

class SugorokuBoardGroundRenderer;
class SugorokuBoardMapTipRenderer;
class SugorokuBoardNpcCharacterManager;

// The town around the board. Its template contains a drawing of the map, with a letter for each place and @ for the
// beginning of the road. content/README.md explains the letters. The contents of the board replace those of the town.
class SugorokuBoardWorldMapVisual : public Component {
public:
    Task<> InitializeAsync(Ref<const common_data::SugorokuBoardMapData> map,
                           List<Ref<common_data::PlainCharacterMasterWrapData>> supporters, CancellationToken token);
    // Limits the camera, so that it never shows what is beyond the town.
    void ApplyCameraDragBounds(utilities::ManualControllableCamera& camera) const;
    void SetBrightness(float brightness);
    // Hides the supporter who visits the trainee. 0 if nobody visits him.
    void SetVisitor(int64_t parentMId);

private:
    void LimitCamera(const common_data::SugorokuBoardMapData& map, Vector2Int start);
    std::map<std::pair<int32_t, int32_t>, int64_t> ReadPlan(Vector2Int start) const;

    List<std::string> plan;
    Vector2 roadSize;
    // The parent of all parts of the map. Its origin is the beginning of the road.
    Link<Transform> mapRoot;
    Link<SugorokuBoardGroundRenderer> ground;
    Link<SpriteRenderer> sea;
    Link<Transform> cameraDragAreaRoot;
    Maybe<SugorokuBoardNpcCharacterManager> boardNpcCharacterManager;
    Link<SugorokuBoardMapTipRenderer> sceneryPrefab;
    List<Link<SugorokuBoardMapTipRenderer>> scenery;
};

}  // namespace engine_core::pages
