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

// The town around the board. Its map is drawn in its template, a letter for each place and the road's beginning at @:
//
//     g grass   s sand      p planks   w water   t tree    f flowers       c crates   a lamp    b boat    m stall
//     h house   k clubhouse y lighthouse         o paving  i j l houses in other colours        u bush    n bench
//     q fountain            x parasol            r rock    . nothing
//
// Where the board has something of its own, nothing of the town stands.
class SugorokuBoardWorldMapVisual : public Component {
public:
    Task<> InitializeAsync(Ref<const common_data::SugorokuBoardMapData> map,
                           List<Ref<common_data::PlainCharacterMasterWrapData>> supporters, CancellationToken token);
    // The player sees nothing beyond the town.
    void ApplyCameraDragBounds(utilities::ManualControllableCamera& camera) const;
    void SetBrightness(float brightness);

private:
    std::map<std::pair<int32_t, int32_t>, int64_t> ReadPlan(Vector2Int start) const;

    List<std::string> plan;
    // Below it everything is placed from the road's beginning.
    Link<Transform> mapRoot;
    Link<SugorokuBoardGroundRenderer> ground;
    Link<SpriteRenderer> sea;
    Link<Transform> cameraDragAreaRoot;
    Maybe<SugorokuBoardNpcCharacterManager> boardNpcCharacterManager;
    Link<SugorokuBoardMapTipRenderer> sceneryPrefab;
    List<Link<SugorokuBoardMapTipRenderer>> scenery;
};

}  // namespace engine_core::pages
