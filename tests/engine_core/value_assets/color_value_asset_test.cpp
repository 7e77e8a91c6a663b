/*
 * Checks the table of named colours that the loader keeps for the whole process. Loading an asset
 * replaces the table, overwriting merges into it, and lookups read whatever the last of these
 * calls left. The second test loads the game's own asset and looks for the keys it needs.
 */
#include "engine_core/value_assets/color_value_asset.h"

#include <gmock/gmock.h>

#include "platform/assets/assets.h"
#include "platform/objects/scene_object.h"

using namespace engine_core;
using namespace engine_core::value_assets;

namespace {

Ref<SceneObject> Asset(List<ColorValue> values) {
    Ref<SceneObject> asset = SceneObject::CreateTemplate("Colors");
    asset->Add<ColorValueAsset>()->valueDatas = std::move(values);
    return asset;
}

void Load(const Ref<SceneObject>& asset) {
    ColorValueAssetLoader::LoadAsset(asset->Get<ColorValueAsset>());
}

TEST(ColorValueAsset, TheLastValueOfAKeyHolds) {
    Color red = Color::Hex(0xFF0000), blue = Color::Hex(0x0000FF);
    // Key "a" appears twice, and the later blue wins.
    Load(Asset({{"a", red}, {"a", blue}, {"b", red}}));
    EXPECT_EQ(ColorValueAssetLoader::GetValue("a"), blue);
    // Overwriting changes "b" and leaves "a" alone, whereas the full load further down drops both.
    ColorValueAssetLoader::OverwriteDatas(Asset({{"b", blue}})->Get<ColorValueAsset>());
    EXPECT_EQ(ColorValueAssetLoader::GetValue("b"), blue);
    EXPECT_TRUE(ColorValueAssetLoader::Exists("a"));
    Load(Asset({{"c", red}}));
    EXPECT_FALSE(ColorValueAssetLoader::Exists("a"));

    // If one asset fails to load, the others are still there.
    EXPECT_THROW(ColorValueAssetLoader::LoadAsset({}), ArgumentNullError);
    EXPECT_TRUE(ColorValueAssetLoader::Exists("c"));

    std::string error;
    int listener = Log::AddListener([&](const LogLine& line) { error = line.text; });
    // An unknown key does not throw. It gives a fully transparent black and logs the key, so a
    // misspelt name shows up just in the log and as something invisible.
    EXPECT_EQ(ColorValueAssetLoader::GetValue("a"), (Color{0, 0, 0, 0}));
    Log::RemoveListener(listener);
    EXPECT_EQ(error, "ColorValueAssetLoader : Key not found [a].");
}

TEST(ColorValueAsset, TheGamesTableHasTheKeysThatCodeNames) {
    auto table = Assets::Load<ColorValueAsset>("ValueAssets/UIColor.asset");
    table.WaitInPlace();
    ColorValueAssetLoader::LoadAsset(table.Result());
    // The handle is given back before the lookups, so the colours must remain available without
    // it.
    table.Release();
    // A key that is renamed or removed in the asset has to be changed here and wherever it is
    // used.
    for (const char* key :
         {"white", "count.after", "icon.gray_out", "likeability.level_up", "portrayal.grayscale",
          "possession_preview.gain", "possession_preview.shortage", "status.debuff.level1", "status.debuff.level2",
          "training.board_item.activating", "training.skill.activating", "training_preview_negative",
          "training_preview_positive", "highlight.orange", "inGame.stats.player", "inGame.stats.enemy"}) {
        EXPECT_TRUE(ColorValueAssetLoader::Exists(key)) << key;
    }
    EXPECT_EQ(ColorValueAssetLoader::GetValue("white"), colors::White);
}

}  // namespace
