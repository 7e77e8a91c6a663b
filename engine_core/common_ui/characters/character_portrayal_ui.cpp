#include "engine_core/common_ui/characters/character_portrayal_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CharacterPortrayalUI)

Task<bool> CharacterPortrayalUI::SetDataAsync(int64_t imageId, CancellationToken token) {
    return LoadAddressableAssetAndSetAsync(
        addressables::AddressableAddressGetter::GetCharacterStandingSpriteAddress(imageId), std::move(token));
}

void CharacterPortrayalUI::OnUpdate() {
    constexpr float JumpSeconds = 0.45f, Height = 0.05f;
    constexpr double BreathsPerSecond = 0.3, Depth = 0.006;
    secondsSinceJump += static_cast<float>(Clock::DeltaTime());
    float way = std::min(1.0f, secondsSinceJump / JumpSeconds);
    auto breath = static_cast<float>(Depth * std::sin(Clock::Time() * BreathsPerSecond * 2 * std::numbers::pi));
    auto& place = static_cast<RectTransform&>(targetImage->GetTransform());
    place.SetAnchoredPosition({0, 4 * way * (1 - way) * Height * place.Size().y});
    place.SetLocalScale({1 - breath / 2, 1 + breath, 1});
}

}  // namespace engine_core::common_ui
