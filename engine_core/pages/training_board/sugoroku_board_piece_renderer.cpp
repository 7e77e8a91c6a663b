/*
 * Draws one space of the board: its floor, its scenery, an arrow along the road and a goal marker.
 * SetDataAsync loads the pictures, while the arrow, the marker and the brightness are set by
 * separate calls that load nothing. None of these calls stores the data, so a changed road needs a
 * new call of ShowWay.
 */
#include "engine_core/pages/training_board/sugoroku_board_piece_renderer.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/town_ground.h"
#include "engine_core/pages/training_board/board_sprites.h"
#include "engine_core/pages/training_board/sugoroku_board_map_tip_renderer.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardPieceRenderer, floorRenderer, tipRenderer, moveGoalMarker, wayMarker)

using addressables::AddressableAddressGetter;
using common_data::SugorokuBoardRouteDirection;

Task<> SugorokuBoardPieceRenderer::SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> data,
                                                CancellationToken token) {
    std::string floor = AddressableAddressGetter::GetTrainingSugorokuOverrideFloorWorldSpriteAddress(data->pieceType);
    co_await WhenAll(LoadAndShowBoardSpriteAsync(*floorRenderer, floor, token),
                     tipRenderer->SetDataAsync(town_ground::Varied(data->mapTipVisualNumber, data->position), token));
}

void SugorokuBoardPieceRenderer::ShowWay(const common_data::SugorokuBoardPieceData& data) {
    wayMarker->Owner().SetActive(!data.nextSteps.IsEmpty());
    if (!data.nextSteps.IsEmpty()) {
        // Two mirrorings of one picture give all four directions. Left becomes (-1, -1), which
        // points up and to the left on the screen; Up becomes (-1, 1), which points down and to
        // the left, as rows run that way.
        SugorokuBoardRouteDirection way = data.nextSteps.First().direction;
        bool isLeft = way == SugorokuBoardRouteDirection::Left || way == SugorokuBoardRouteDirection::Up;
        bool isUp = way == SugorokuBoardRouteDirection::Left || way == SugorokuBoardRouteDirection::Down;
        wayMarker->GetTransform().SetLocalScale({isLeft ? -1.0f : 1.0f, isUp ? -1.0f : 1.0f, 1});
    }
}

void SugorokuBoardPieceRenderer::ShowMoveGoalMarker(bool isShown) {
    moveGoalMarker->SetActive(isShown);
}

void SugorokuBoardPieceRenderer::SetBrightness(float brightness) {
    floorRenderer->color = wayMarker->color = Color(brightness, brightness, brightness, 1);
    tipRenderer->SetBrightness(brightness);
}

bool SugorokuBoardPieceRenderer::IsVisible() const {
    // Either part can be hidden for lack of a picture, so one seen part is enough.
    return floorRenderer->WasSeen() || tipRenderer->WasSeen();
}

}  // namespace engine_core::pages
