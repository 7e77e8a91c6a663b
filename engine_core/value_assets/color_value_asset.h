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

// The game's color table as designers write it: "ValueAssets/UIColor.asset".
class ColorValueAsset : public Component {
public:
    List<ColorValue> valueDatas;
};

// The loaded colors, for all code: texts, icons and previews name theirs by key.
struct ColorValueAssetLoader {
    // Transparent black, and an error in the log, for a key that the table lacks.
    static Color GetValue(std::string_view key);
    static bool Exists(std::string_view key);

    // Takes over the asset's colors in place of all others; the asset can go.
    static void LoadAsset(const Ref<ColorValueAsset>& asset);
    // Adds them, over those of the same keys.
    static void OverwriteDatas(const Ref<ColorValueAsset>& asset);
};

}  // namespace engine_core::value_assets
