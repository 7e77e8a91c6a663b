// The films of a draw: an evening at the pier and the star that falls, and the light around whoever appears.

#include "engine_core/artwork/recipes.h"
#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/assets/built_in_content.h"
#include "platform/movie/movie.h"

namespace engine_core::artwork {
namespace {

// Films without an end of their own go on for this many seconds, which is longer than anybody watches.
constexpr double Endless = 600;
constexpr Color Blue = {0.25f, 0.5f, 1}, Gold = {1, 0.78f, 0.28f};

bool IsFilm(std::string_view address) {
    if (!address.ends_with(".usm")) return false;
    return address.starts_with("Movies/Gachas/mov_gacha_cut") ||
           address.find("/mov_character_get_") != std::string_view::npos ||
           address.find("/mov_scenecard_get_") != std::string_view::npos;
}

MovieText ShotOf(int32_t way) {
    bool isBlue = way == 1 || way == 3 || way == 5;
    Color color = isBlue ? Blue : Gold;
    return {.scenes = {{.seconds = 2.4, .shot = "STAR", .color = color, .variant = way},
                       {.seconds = 2.6, .shot = "FALL", .color = color, .variant = way}}};
}

MovieText AppearanceOf(int64_t cardMId) {
    Color color = Blue;
    int32_t rarity = 1;
    if (auto card = Tables().CharaMaster().FindData(cardMId)) {
        color =
            value_assets::ColorValueAssetLoader::GetValue("character.background." + std::to_string(card->charaType));
        rarity = static_cast<int32_t>(common_data::CardRarity(*card));
    }
    return {.scenes = {{.seconds = Endless, .shot = "BURST", .color = color.WithAlpha(1), .variant = rarity}}};
}

Task<Ref<Object>> MakeFilm(std::string address) {
    Subject subject(address);
    if (address.find("cut1_") != std::string::npos) {
        auto mood = static_cast<int32_t>(subject.Number(1));
        co_return Movie::Of({.scenes = {{.seconds = Endless, .shot = "RUNUP", .variant = mood}}}, address);
    }
    if (address.find("cut2_") != std::string::npos) {
        co_return Movie::Of(ShotOf(static_cast<int32_t>(subject.Number(1))), address);
    }
    co_return Movie::Of(AppearanceOf(subject.Number()), address);
}

[[maybe_unused]] const int recipe = BuiltInContent::AddRecipe({IsFilm, MakeFilm});

}  // namespace
}  // namespace engine_core::artwork
