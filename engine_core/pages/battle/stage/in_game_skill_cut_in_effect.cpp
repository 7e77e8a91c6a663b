#include "engine_core/pages/battle/stage/in_game_skill_cut_in_effect.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/shuffle.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(InGameSkillCutInEffect, background, picture)

void InGameSkillCutInEffect::Prepare(int64_t cutInId, ImageId imageId, const CancellationToken& token) {
    loads.Clear();
    auto row = Tables().AbilityCutInMaster().FindData(cutInId);
    if (!row) return;
    background->SetActive(row->backgroundId > 0);
    List<int64_t> images = row->imageIdList.IsEmpty() ? List<int64_t>{static_cast<int64_t>(imageId)} : row->imageIdList;
    Shuffle(images);
    while (pictures.Count() < images.Count()) {
        pictures.Add(Copy<common_ui::CommonAddressableAssetImage>(picture, &Owner()));
    }
    for (const auto& each : pictures) each->Owner().SetActive(false);
    for (int32_t i = 0; i < images.Count(); ++i) {
        loads.Add(pictures[i]->SetAddressAsync(
            addressables::AddressableAddressGetter::GetCharacterPortrayalUIAddress(images[i]), token));
    }
}

Task<> InGameSkillCutInEffect::PlayAsync(CancellationToken token) {
    constexpr float SecondsBetween = 0.08f, MostSpacing = 230;
    co_await WhenAll(loads);
    ScopedHold hold = shown.Take();
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Battle, "Sfx_Rush");
    // The faces rush in from left and right in turn, one below the other.
    auto count = static_cast<float>(loads.Count());
    float spacing = std::min(MostSpacing, static_cast<RectTransform&>(GetTransform()).Size().y / count);
    List<Task<>> rushes;
    for (int32_t i = 0; i < loads.Count(); ++i) {
        auto& place = static_cast<RectTransform&>(pictures[i]->GetTransform());
        place.SetAnchoredPosition({0, ((count - 1) / 2 - static_cast<float>(i)) * spacing});
        pictures[i]->Owner().SetActive(true);
        rushes.Add(Conductor().Play(pictures[i]->Get<Animator>(), i % 2 ? "FromRight" : "FromLeft", token));
        co_await Conductor().Pass(SecondsBetween, token);
    }
    co_await WhenAll(rushes);
}

}  // namespace engine_core::pages
