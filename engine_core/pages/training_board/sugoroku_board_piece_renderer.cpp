#include "engine_core/pages/training_board/sugoroku_board_piece_renderer.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/pages/training_board/board_sprites.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardPieceRenderer, floorRenderer, tipRenderer, moveGoalMarker)

using addressables::AddressableAddressGetter;

Task<> SugorokuBoardPieceRenderer::SetDataAsync(Ref<const common_data::SugorokuBoardPieceData> data,
                                                CancellationToken token) {
    std::string floor = AddressableAddressGetter::GetTrainingSugorokuOverrideFloorWorldSpriteAddress(data->pieceType);
    std::string tip =
        data->HasMapTipVisual()
            ? AddressableAddressGetter::GetTrainingSugorokuMapTipWorldSpriteAddress(data->mapTipVisualNumber)
            : std::string();
    co_await WhenAll(ShowBoardSpriteAsync(*floorRenderer, floor, token),
                     ShowBoardSpriteAsync(*tipRenderer, tip, token));
}

void SugorokuBoardPieceRenderer::ShowMoveGoalMarker(bool isShown) {
    moveGoalMarker->SetActive(isShown);
}

void SugorokuBoardPieceRenderer::SetBrightness(float brightness) {
    floorRenderer->color = tipRenderer->color = Color(brightness, brightness, brightness, 1);
}

bool SugorokuBoardPieceRenderer::IsVisible() const {
    return floorRenderer->WasSeen() || tipRenderer->WasSeen();
}

}  // namespace engine_core::pages
