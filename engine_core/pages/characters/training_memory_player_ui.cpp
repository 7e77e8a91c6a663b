#include "engine_core/pages/characters/training_memory_player_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using sounds::SfxCueSheetType;
using sounds::SfxManager;

COMPONENT(TrainingMemoryCutInUI, nickNameText, nameText)
COMPONENT(TrainingMemoryPlayerUI, cutIn, picture, film, blur, upperLid, lowerLid, tapSign, tapEffect, fade)

namespace {

constexpr double BeatsPerMinute[] = {60, 66, 72};

}  // namespace

void TrainingMemoryCutInUI::SetData(const common_data::PlainCharacterMasterWrapData& character) {
    nickNameText->SetText(character.NickName());
    nameText->SetText(character.Name());
}

Task<> TrainingMemoryCutInUI::OpenAndCloseAsync(float waitSeconds, CancellationToken token) {
    SfxManager::Instance()->Play(SfxCueSheetType::Training, "Sfx_KissChanceStartEffect");
    ScopedHold shown = showings.Take();
    Ref<common_ui::UITransitionAnimator> transition = Get<common_ui::UITransitionAnimator>();
    co_await transition->OpenAsync(token);
    co_await Delay(static_cast<int64_t>(waitSeconds * 1000), token);
    co_await transition->CloseAsync(token);
}

Task<> TrainingMemoryPlayerUI::LoadAsync(TrainingMemory newMemory, CancellationToken token) {
    memory = std::move(newMemory);
    // The last entry is used for taps after the picture is complete.
    List<int64_t> counts = Tables().ConfigMaster().FindUniqueSettingKissSceneTapCountList({5, 10, 20, 20});
    if (counts.Count() == 4) wantedTaps = {counts[0], counts[1], counts[2]};
    cutIn->SetData(*memory.character);
    std::string address = AddressableAddressGetter::GetTrainingMemoryMovieAddress(memory.visualNumber);
    film->SetMovie({});
    if (AddressableManager::ExistsKey(address)) {
        Ref<Movie> movie =
            co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<Movie>(address, token);
        co_await film->PrepareAsync(std::move(movie), token);
    }
    co_await picture->SetAddressAsync(
        AddressableAddressGetter::GetTrainingMemoryImageSpriteAddress(memory.visualNumber), token);
}

Task<> TrainingMemoryPlayerUI::PlayAsync(CancellationToken token) {
    CancellationToken run = remembering.Renew(token);
    try {
        co_await Remember(run);
    } catch (const CancelledError&) {
        // If the player has only skipped the film, the memory continues.
        if (token.IsCancelled()) throw;
        film->Stop();
    }
    phase = {};
    tapSign->SetActive(false);
    co_await tweens::Fade(*fade, 1, 3)->Wait(token);
}

Task<> TrainingMemoryPlayerUI::Remember(CancellationToken token) {
    taps = 0;
    isDazzled = true;
    ShowSight(0);
    fade->SetColor(colors::White.WithAlpha(0));
    co_await sounds::MusicManager::Instance()->StopAllAsync(token);
    co_await cutIn->OpenAndCloseAsync(1, token);
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Training, "Music_KissChance");
    co_await WaitForTaps(0, token);
    SfxManager::Instance()->Play(SfxCueSheetType::Training, "Sfx_KissChanceEffectPhase1");
    co_await WaitForTaps(1, token);
    SfxManager::Instance()->Play(SfxCueSheetType::Training, "Sfx_KissChanceEffectPhase2");
    co_await WaitForTaps(2, token);

    phase = {};
    tapSign->SetActive(false);

    // The eyes close once more and then open completely.
    co_await MoveLids(0, token);
    isDazzled = false;
    co_await ShowMoment(token);
}

Task<> TrainingMemoryPlayerUI::MoveLids(float open, CancellationToken token) {
    return tweens::To<float>(
               this, [this] { return sight; }, [this](float value) { ShowSight(value); }, open, 0.3f)
        ->Wait(std::move(token));
}

Task<> TrainingMemoryPlayerUI::ShowMoment(CancellationToken token) {
    film->Owner().SetActive(bool(film->GetMovie()));
    if (film->GetMovie()) film->Play();
    co_await MoveLids(1, token);
    co_await sounds::VoiceManager::Instance()->PlaySystemVoiceAsync(sounds::SystemVoiceType::TrainingResultMax,
                                                                    memory.character->Row(), token);
    if (!film->GetMovie()) co_return co_await Delay(2500, token);
    co_await WaitUntil([this] { return film->Status() == MovieStatus::Ended; }, token);
}

Task<> TrainingMemoryPlayerUI::WaitForTaps(int32_t newPhase, CancellationToken token) {
    phase = newPhase;
    tapSign->SetActive(true);
    return WaitUntil([this, newPhase] { return taps >= wantedTaps[newPhase]; }, std::move(token));
}

void TrainingMemoryPlayerUI::Tap() {
    if (!phase || taps >= wantedTaps[*phase]) return;
    ++taps;
    // The heart grows from size 1 over 4 and 9 to 16, phase by phase.
    int64_t from = *phase == 0 ? 0 : wantedTaps[*phase - 1];
    float way = static_cast<float>(*phase + 1) +
                static_cast<float>(taps - from) / static_cast<float>(wantedTaps[*phase] - from);
    tapEffect->GetTransform().SetLocalScale({way * way, way * way, 1});
    tapEffect->Restart();
    // With each tap the view opens a little too far, and then returns.
    sight += 0.08f;
    SfxManager::Instance()->Play(SfxCueSheetType::Button, "Sfx_KissChanceTap");
}

void TrainingMemoryPlayerUI::ShowLastImage() {
    film->Owner().SetActive(false);
    fade->SetColor(colors::White.WithAlpha(0));
    tapSign->SetActive(false);
    phase = {};
    isDazzled = false;
    ShowSight(1);
}

void TrainingMemoryPlayerUI::OnUpdate() {
    if (!phase) return;
    constexpr float Widest = 0.8f, Speed = 5;
    float wanted = Widest * static_cast<float>(taps) / static_cast<float>(std::max<int64_t>(wantedTaps.Last(), 1));
    ShowSight(sight + (wanted - sight) * std::min(1.0f, Speed * static_cast<float>(Clock::DeltaTime())));
    if (Clock::Time() > lastBeat + 60 / BeatsPerMinute[*phase]) Beat();
}

void TrainingMemoryPlayerUI::Beat() {
    lastBeat = Clock::Time();
    SfxManager::Instance()->Play(SfxCueSheetType::Training, "Sfx_KissChanceHeartBeat");
    tapSign->GetTransform().SetLocalScale({1.12f, 1.12f, 1});
    tweens::Scale(tapSign->GetTransform(), {1, 1, 1}, 0.5f);
}

void TrainingMemoryPlayerUI::ShowSight(float value) {
    sight = std::clamp(value, 0.0f, 1.0f);
    constexpr float Softest = 0.02f, Brightest = 0.45f;
    blur->SetDistance(Softest * (1 - sight));
    blur->SetExposure(isDazzled ? Brightest * sight : 0);
    // The eyelids are placed by their anchors, so that they cover the same part of the page when its size changes.
    float way = sight / 2;
    static_cast<RectTransform&>(upperLid->GetTransform()).SetAnchors({0, 0.5f + way}, {1, 1 + way});
    static_cast<RectTransform&>(lowerLid->GetTransform()).SetAnchors({0, -way}, {1, 0.5f - way});
}

}  // namespace engine_core::pages
