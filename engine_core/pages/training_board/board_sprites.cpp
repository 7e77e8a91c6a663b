#include "engine_core/pages/training_board/board_sprites.h"

#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"

namespace engine_core::pages {

Task<bool> ShowBoardSpriteAsync(SpriteRenderer& renderer, std::string address, CancellationToken token) {
    Ref<Sprite> sprite;
    if (co_await addressables::AddressableUtility::ExistsAssetAsync(address, token)) {
        auto& assets = addressables::TessaroAddressableManager::Instance();
        sprite = co_await assets.LoadAssetAsync<Sprite>(std::move(address), token);
    }
    renderer.SetSprite(sprite);
    renderer.Owner().SetActive(bool(sprite));
    co_return bool(sprite);
}

}  // namespace engine_core::pages
