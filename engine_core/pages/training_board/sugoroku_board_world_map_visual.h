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

// The town around the board. Its map is drawn in its template, a letter for each place and the road's beginning at @;
// content/README.md tells what they mean. Where the board has something of its own, nothing of the town stands.
class SugorokuBoardWorldMapVisual : public Component {
public:
    Task<> InitializeAsync(Ref<const common_data::SugorokuBoardMapData> map,
                           List<Ref<common_data::PlainCharacterMasterWrapData>> supporters, CancellationToken token);
    // The player sees nothing beyond the town.
    void ApplyCameraDragBounds(utilities::ManualControllableCamera& camera) const;
    void SetBrightness(float brightness);

private:
    void LimitCamera(const common_data::SugorokuBoardMapData& map, Vector2Int start);
    std::map<std::pair<int32_t, int32_t>, int64_t> ReadPlan(Vector2Int start) const;

    List<std::string> plan;
    // The parent of all parts of the map. Their places are counted from the road's beginning.
    Link<Transform> mapRoot;
    Link<SugorokuBoardGroundRenderer> ground;
    Link<SpriteRenderer> sea;
    Link<Transform> cameraDragAreaRoot;
    Maybe<SugorokuBoardNpcCharacterManager> boardNpcCharacterManager;
    Link<SugorokuBoardMapTipRenderer> sceneryPrefab;
    List<Link<SugorokuBoardMapTipRenderer>> scenery;
};

}  // namespace engine_core::pages
