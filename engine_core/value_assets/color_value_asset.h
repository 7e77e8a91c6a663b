#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/color.h"
#include "platform/objects/component.h"
#include "platform/record.h"

namespace engine_core::value_assets {

struct ColorValue {
    std::string key;
    Color value;
};

// The table of the game's colors, as designers write it: "ValueAssets/UIColor.asset".
class ColorValueAsset : public Component {
public:
    List<ColorValue> valueDatas;
};

// The loaded colors, which all code uses by their keys.
struct ColorValueAssetLoader {
    // The color with this key. If it is missing, this logs an error and returns a transparent black.
    static Color GetValue(std::string_view key);
    static bool Exists(std::string_view key);

    // Replaces all colors by those of the asset. The asset isn't needed after that.
    static void LoadAsset(const Ref<ColorValueAsset>& asset);
    // Adds the colors of the asset. They replace colors with the same keys.
    static void OverwriteDatas(const Ref<ColorValueAsset>& asset);
};

}  // namespace engine_core::value_assets
