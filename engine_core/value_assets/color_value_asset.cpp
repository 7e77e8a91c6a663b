#include "engine_core/value_assets/color_value_asset.h"

#include "platform/data/ordered_map.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"

namespace engine_core::value_assets {

RECORD(ColorValue, key, value)
COMPONENT(ColorValueAsset, valueDatas)

namespace {

OrderedMap<std::string, Color>& Values() {
    static OrderedMap<std::string, Color> values;
    return values;
}

}  // namespace

Color ColorValueAssetLoader::GetValue(std::string_view key) {
    if (const Color* value = Values().Find(key)) return *value;
    Log::Error("ColorValueAssetLoader : Key not found [" + std::string(key) + "].");
    return colors::Clear;
}

bool ColorValueAssetLoader::Exists(std::string_view key) {
    return Values().Contains(key);
}

void ColorValueAssetLoader::LoadAsset(const Ref<ColorValueAsset>& asset) {
    if (!asset) throw ArgumentNullError("asset");
    Values().Clear();
    OverwriteDatas(asset);
}

void ColorValueAssetLoader::OverwriteDatas(const Ref<ColorValueAsset>& asset) {
    if (!asset) throw ArgumentNullError("asset");
    for (const ColorValue& data : asset->valueDatas) Values().Set(data.key, data.value);
}

}  // namespace engine_core::value_assets
