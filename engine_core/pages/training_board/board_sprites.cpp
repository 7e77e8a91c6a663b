#include "engine_core/pages/training_board/board_sprites.h"

#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"

namespace engine_core::pages {

Task<Ref<Sprite>> LoadBoardSpriteAsync(std::string address, CancellationToken token) {
    if (!co_await addressables::AddressableUtility::ExistsAssetAsync(address, token)) co_return nullptr;
    auto& assets = addressables::TessaroAddressableManager::Instance();
    co_return co_await assets.LoadAssetAsync<Sprite>(std::move(address), token);
}

void ShowBoardSprite(SpriteRenderer& renderer, Ref<Sprite> sprite) {
    renderer.Owner().SetActive(bool(sprite));
    renderer.SetSprite(std::move(sprite));
}

Task<> LoadAndShowBoardSpriteAsync(SpriteRenderer& renderer, std::string address, CancellationToken token) {
    ShowBoardSprite(renderer, co_await LoadBoardSpriteAsync(std::move(address), std::move(token)));
}

}  // namespace engine_core::pages
