#include "engine_core/common_ui/training/sugoroku_board_map_land_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/common_data/training/town_ground.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::common_ui {

COMPONENT(SugorokuBoardMapSceneryUI)
COMPONENT(SugorokuBoardMapLandUI, ground, scenery)

namespace {

Color ColorOf(int64_t ground) {
    switch (ground) {
        case town_ground::Sand: return Color::Hex(0xF6E2A6);
        case town_ground::Planks: return Color::Hex(0xD3A271);
        case town_ground::Water: return Color::Hex(0x55B9EE);
        case town_ground::Paving: return Color::Hex(0xEADFCD);
        default: return Color::Hex(0x8FD36F);
    }
}

}  // namespace

Task<> SugorokuBoardMapSceneryUI::SetDataAsync(int64_t mapTip, float placeWidth, CancellationToken token) {
    // The width of a board place on the pictures, in pixels.
    constexpr float PixelsOfAPlace = 256;
    using Getter = addressables::AddressableAddressGetter;
    co_await LoadAddressableAssetAndSetAsync(Getter::GetTrainingSugorokuMapTipWorldSpriteAddress(mapTip),
                                             std::move(token));
    static_cast<RectTransform&>(GetTransform()).SetSize(GetTextureSize() * (placeWidth / PixelsOfAPlace));
}

Task<> SugorokuBoardMapLandUI::ShowAsync(Ref<const common_data::SugorokuBoardMapData> map, Vector2Int middle,
                                         Vector2 placeSize, CancellationToken token) {
    for (const Ref<SceneObject>& each : shown) Destroy(each);
    shown.Clear();
    auto add = [&](SceneObject& original, Vector2Int place) {
        Vector2 steps(static_cast<float>(place.x - middle.x), static_cast<float>(middle.y - place.y));
        Ref<SceneObject> copy = Copy(&original, original.Parent());
        copy->GetTransform().SetLocalPosition(steps * placeSize);
        copy->SetActive(true);
        return shown.Add(copy);
    };
    Vector2Int first = middle, last = middle;
    for (const auto& piece : map->Pieces()) {
        first = {std::min(first.x, piece->position.x), std::min(first.y, piece->position.y)};
        last = {std::max(last.x, piece->position.x), std::max(last.y, piece->position.y)};
    }
    // The ground at the edge of the board continues outside of it.
    auto addGround = [&](Vector2Int place, Color color) {
        constexpr float Beyond = 8;
        auto beyond = [](bool isEdge) { return isEdge ? Beyond : 0; };
        float left = beyond(place.x == first.x), right = beyond(place.x == last.x);
        float up = beyond(place.y == first.y), down = beyond(place.y == last.y);
        Ref<SceneObject> tile = add(ground->Owner(), place);
        auto& area = static_cast<RectTransform&>(tile->GetTransform());
        area.SetSize(Vector2{1.01f + left + right, 1.01f + up + down} * placeSize);
        area.SetLocalPosition(area.LocalPosition().Xy() + Vector2{right - left, up - down} / 2 * placeSize);
        tile->Get<Image>()->SetColor(color);
    };
    auto standing = List<std::pair<Vector2Int, int64_t>>::Empty();
    for (const auto& piece : map->Pieces()) {
        int64_t tip = piece->HasMapTipVisual() ? piece->mapTipVisualNumber : town_ground::Paving;
        addGround(piece->position, ColorOf(town_ground::Under(tip)));
        if (town_ground::IsStanding(tip)) standing.Add({piece->position, town_ground::Varied(tip, piece->position)});
    }
    // Things that stand lower on the map are drawn in front of the others.
    std::ranges::stable_sort(standing, {}, [](const auto& thing) { return thing.first.y; });
    List<Task<>> pictures;
    for (const auto& [place, tip] : standing) {
        pictures.Add(
            add(scenery->Owner(), place)->Get<SugorokuBoardMapSceneryUI>()->SetDataAsync(tip, placeSize.x, token));
    }
    co_await WhenAllEnded(std::move(pictures));
}

}  // namespace engine_core::common_ui
