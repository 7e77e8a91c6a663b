#include "engine_core/artwork/artwork.h"

#include "engine_core/artwork/recipes.h"
#include "platform/assets/built_in_content.h"

namespace engine_core::artwork {
namespace {

struct Recipe {
    std::string_view begin;  // of the file's name
    int32_t width;
    int32_t height;
    float units;  // the width as the recipe sees it
    void (*draw)(Painter& painter, const Subject& subject);
};

// The first that fits counts.
constexpr Recipe Recipes[] = {
    {"img_character_icon_", 256, 256, 100, DrawCharacterIcon},
    {"img_character_portrait_", 480, 640, 100, DrawCharacterPortrait},
    {"bg_ingame_", 1080, 1920, 100, DrawStadium},
    {"bg_loginbonus_", 1080, 1920, 100, DrawStadium},
    {"img_introduction_", 960, 1280, 100, DrawStadium},
};

const Recipe* Find(std::string_view address) {
    if (!address.starts_with("Sprites/") || !address.ends_with(".png")) return nullptr;
    std::string_view name = address.substr(address.rfind('/') + 1);
    for (const Recipe& recipe : Recipes) {
        if (name.starts_with(recipe.begin)) return &recipe;
    }
    return nullptr;
}

[[maybe_unused]] const int recipes = BuiltInContent::SetPictureRecipes({Artwork::Has, Artwork::Draw});

}  // namespace

bool Artwork::Has(std::string_view address) {
    return Find(address) != nullptr;
}

Optional<Bitmap> Artwork::Draw(std::string_view address) {
    const Recipe* recipe = Find(address);
    if (!recipe) return {};
    Painter painter(recipe->width, recipe->height, recipe->units);
    recipe->draw(painter, Subject(address));
    return painter.Take();
}

}  // namespace engine_core::artwork
