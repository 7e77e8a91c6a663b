#include "engine_core/pages/battle/stage/in_game_skill_cut_in_effect.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"
#include "platform/tasks/scoped_hold.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

COMPONENT(InGameSkillCutInEffect, background, pictures)

Task<> InGameSkillCutInEffect::PlayAsync(int64_t cutInId, ImageId userImageId, float speed, CancellationToken token) {
    auto row = Tables().AbilityCutInMaster().FindData(cutInId);
    if (!row) co_return;
    List<int64_t> images =
        row->imageIdList.IsEmpty() ? List<int64_t>{static_cast<int64_t>(userImageId)} : row->imageIdList;
    for (int32_t i = images.Count() - 1; i > 0; --i) std::swap(images[i], images[Random::Range(0, i + 1)]);
    background->SetActive(row->backgroundId > 0);

    List<Task<bool>> loads;
    for (int32_t i = 0; i < pictures.Count(); ++i) {
        pictures[i]->Owner().SetActive(i < images.Count());
        if (i >= images.Count()) continue;
        loads.Add(pictures[i]->SetAddressAsync(
            addressables::AddressableAddressGetter::GetCharacterPortrayalUIAddress(images[i]), token));
    }
    co_await WhenAll(loads);
    Owner().SetActive(true);
    Ref<Animator> animator = Get<Animator>();
    animator->speed = speed;
    co_await WaitUntil([&] { return animator->CurrentState().normalizedTime >= 1; }, token);
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
