#include "engine_core/pages/training_board/sugoroku_board_map_tip_renderer.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/town_ground.h"
#include "engine_core/pages/training_board/board_sprites.h"
#include "engine_core/pages/training_board/sugoroku_board_place.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardMapTipRenderer)

using addressables::AddressableAddressGetter;

Task<> SugorokuBoardMapTipRenderer::SetDataAsync(int64_t mapTip, CancellationToken token) {
    Ref<Sprite> sheet;
    if (town_ground::IsStanding(mapTip)) {
        sheet = co_await LoadBoardSpriteAsync(
            AddressableAddressGetter::GetTrainingSugorokuMapTipWorldSpriteAddress(mapTip), token);
    }
    List<Ref<Sprite>> sprites = sheet ? sheet->Parts() : List<Ref<Sprite>>::Empty();
    if (sheet && sprites.IsEmpty()) sprites.Add(sheet);
    while (parts.Count() < sprites.Count()) parts.Add(SceneObject::Create("Part", &Owner())->Add<SpriteRenderer>());
    for (int64_t i = 0; i < parts.Count(); ++i) {
        bool isUsed = i < sprites.Count();
        ShowBoardSprite(*parts[i], isUsed ? sprites[i] : Ref<Sprite>());
        float side = static_cast<float>(i - sprites.Count() / 2) * board_place::PieceSize.x / 2;
        float back = std::abs(side) * board_place::PieceSize.y / board_place::PieceSize.x;
        if (isUsed) parts[i]->GetTransform().SetLocalPosition({side, 0, board_place::DepthAt(back)});
    }
}

void SugorokuBoardMapTipRenderer::SetBrightness(float brightness) {
    for (const auto& part : parts) part->color = Color(brightness, brightness, brightness, 1);
}

bool SugorokuBoardMapTipRenderer::WasSeen() const {
    return parts.Any([](const auto& part) { return part->WasSeen(); });
}

}  // namespace engine_core::pages
