#include "engine_core/common_ui/characters/character_portrayal_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;

COMPONENT(CharacterPortrayalUI, formerImage, film, showsFilm, isWallpaper)
COMPONENT(CharacterPortrayalPremiumUI)
COMPONENT(CharacterPortrayalNameUI)
COMPONENT(CharacterBackgroundColorSetter, targetImage)

namespace {

bool IsLively() {
    return save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.characterPortrayalPlayMode == 0;
}

}  // namespace

Task<bool> CharacterPortrayalUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    std::string movie = AddressableAddressGetter::GetGachaCharacterAppearanceAwaitMovieAddress(imageId);
    if (shownImageId != imageId) FadeFormer();
    if (shownFilm != movie) StopFilm();
    bool isThere = co_await LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetCharacterStandingSpriteAddress(imageId), token);
    if (std::exchange(shownImageId, imageId) != imageId) {
        secondsSinceEntrance = 0;
        OnUpdate();
    }
    co_await ShowFilm(std::move(movie), std::move(token));
    co_return isThere;
}

Task<> CharacterPortrayalUI::ShowFilm(std::string address, CancellationToken token) {
    if (!film || !showsFilm) co_return;
    CancellationToken run = filming.Renew(std::move(token));
    if (!IsLively() || !AddressableManager::ExistsKey(address)) co_return StopFilm();
    if (shownFilm == address) co_return;
    // If the film can't be loaded, the picture stays, and nobody is asked whether to try again.
    AssetResult<Ref<Movie>> movie = Assets::Load<Movie>(address);
    AtEnd released = [&] { movie.Release(); };
    try {
        co_await movie.Wait(run);
    } catch (const CancelledError&) {
        throw;
    } catch (const Error& error) {
        Log::Warning(address + " can't be loaded: " + error.Text());
        co_return;
    }
    if (!co_await film->PrepareAsync(movie.Result(), run, true)) co_return;
    film->Play();
    film->Owner().SetActive(true);
    SetLeftOut(true);
    shownFilm = std::move(address);
}

void CharacterPortrayalUI::StopFilm() {
    if (!film || !showsFilm) return;
    filming.Cancel();
    shownFilm.clear();
    film->Stop();
    film->Owner().SetActive(false);
    SetLeftOut(false);
}

void CharacterPortrayalUI::FadeFormer() {
    constexpr float Seconds = 0.25f;
    if (!formerImage || !IsImageLoaded()) return;
    // The old picture is faded out only if the player could see it: not behind a film, or while the page was closed.
    auto page = GetInParent<CanvasGroup>();
    if (!shownFilm.empty() || !Owner().IsActiveInHierarchy() || (page && page->alpha == 0)) return;
    formerImage->SetSprite(targetImage->GetSprite());
    formerImage->SetAlpha(1);
    tweens::Fade(*formerImage, 0, Seconds);
}

bool CharacterPortrayalUI::IsBreathing() const {
    return IsLively();
}

void CharacterPortrayalUI::OnUpdate() {
    constexpr float StepAside = 0.08f, TooLarge = 0.12f;
    constexpr float JumpSeconds = 0.45f, Height = 0.05f;
    constexpr double BreathsPerSecond = 0.3, Depth = 0.006;
    const float EntranceSeconds = isWallpaper ? 0.6f : 0.3f;
    bool isBreathing = IsBreathing();
    bool stands = secondsSinceJump >= JumpSeconds && secondsSinceEntrance >= EntranceSeconds;
    if (!isBreathing && stands) return;
    auto passed = static_cast<float>(Clock::DeltaTime());
    float entered = std::min(1.0f, (secondsSinceEntrance += passed) / EntranceSeconds);
    float jumped = std::min(1.0f, (secondsSinceJump += passed) / JumpSeconds);
    double breath = isBreathing ? Depth * std::sin(Clock::Time() * BreathsPerSecond * 2 * std::numbers::pi) : 0;
    float away = (1 - entered) * (1 - entered);
    Take({.place = {isWallpaper ? 0 : -StepAside * away, 4 * jumped * (1 - jumped) * Height},
          .breath = static_cast<float>(breath),
          .size = isWallpaper ? 1 + TooLarge * away : 1});
    targetImage->SetColor(colors::White.WithAlpha(1 - away));
}

void CharacterPortrayalUI::Take(const Pose& pose) {
    auto& figure = static_cast<RectTransform&>(targetImage->GetTransform());
    figure.SetAnchoredPosition(pose.place * figure.Size().y);
    figure.SetLocalScale({pose.size * (1 - pose.breath / 2), pose.size * (1 + pose.breath), 1});
}

Task<bool> CharacterPortrayalPremiumUI::SetDataAsync(ImageId imageId, CancellationToken token) {
    std::string movie = AddressableAddressGetter::GetCharacterPortrayalPremiumMovieAddress(imageId);
    if (shownFilm != movie) StopFilm();
    bool isThere = co_await LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetCharacterPortrayalPremiumImageAddress(imageId), token);
    co_await ShowFilm(std::move(movie), std::move(token));
    co_return isThere;
}

Task<bool> CharacterPortrayalNameUI::SetDataAsync(const common_data::PlainCharacterMasterWrapData& character,
                                                  CancellationToken token, Type type) {
    return LoadAddressableAssetAndSetAsync(
        AddressableAddressGetter::GetCharacterPortrayalNameSpriteAddress(type, character.MId()), std::move(token));
}

void CharacterBackgroundColorSetter::SetColor(common_data::CharacterGrowthType type) {
    bool isKnown = type != common_data::CharacterGrowthType::None;
    targetImage->Owner().SetActive(isKnown);
    if (!isKnown) return;
    targetImage->SetColor(value_assets::ColorValueAssetLoader::GetValue("character.background." +
                                                                        std::to_string(static_cast<int>(type))));
}

}  // namespace engine_core::common_ui
