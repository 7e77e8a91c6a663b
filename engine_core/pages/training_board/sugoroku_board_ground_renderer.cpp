#include "engine_core/pages/training_board/sugoroku_board_ground_renderer.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/town_ground.h"
#include "engine_core/pages/training_board/board_sprites.h"
#include "engine_core/pages/training_board/sugoroku_board_place.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardGroundRenderer)

namespace {

std::string GroundAddress(int64_t ground) {
    return addressables::AddressableAddressGetter::GetTrainingSugorokuMapTipWorldSpriteAddress(ground);
}
// The picture for the edges of the ground where it is higher than its neighbor: a quay, a beach, or the posts of a
// pier.
std::string EdgeAddress(int64_t ground) {
    return Format("Sprites/Trainings/BoardMaps/img_ground_edge_{0}.png", ground);
}

}  // namespace

Task<> SugorokuBoardGroundRenderer::SetDataAsync(List<Place> places, CancellationToken token) {
    std::map<int64_t, List<Vector2>> middles;
    for (const Place& place : places) middles[place.ground].Add(board_place::OfPiece(place.cell).Xy());
    List<std::pair<std::string, int64_t>> pictures = {{GroundAddress(town_ground::Water), town_ground::Water}};
    for (auto address : {EdgeAddress, GroundAddress}) {
        for (const auto& [ground, at] : middles) {
            if (ground != town_ground::Water) pictures.Add({address(ground), ground});
        }
    }
    List<Layer> made = List<Layer>::Empty();
    Optional<Rect> covered;
    for (const auto& [address, ground] : pictures) {
        Ref<Sprite> sprite = co_await LoadBoardSpriteAsync(address, token);
        if (!sprite) continue;
        Layer layer{sprite->GetTexture(), {}};
        Vector2 size = sprite->Size() / sprite->PixelsPerUnit();
        for (Vector2 middle : middles[ground]) {
            Vector2 corner = middle - size * sprite->Pivot();
            AddSprite(layer.mesh, {corner.x, corner.y, size.x, size.y}, *sprite);
            covered = Rect::FromEdges(std::min(corner.x, covered ? covered->x : corner.x),
                                      std::min(corner.y, covered ? covered->y : corner.y),
                                      std::max(corner.x + size.x, covered ? covered->XMax() : corner.x + size.x),
                                      std::max(corner.y + size.y, covered ? covered->YMax() : corner.y + size.y));
        }
        made.Add(std::move(layer));
    }
    layers = std::move(made);
    area = covered.ValueOr({});
}

void SugorokuBoardGroundRenderer::Draw(DrawList& list, const Camera&) {
    for (const Layer& layer : layers) list.Draw(layer.mesh, GetTransform().LocalToWorld(), StyleFor(layer.texture));
}

}  // namespace engine_core::pages
