#include "engine_core/pages/battle/stage/in_game_activate_ability_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;

COMPONENT(InGameActivateAbilityUI, characterPicture, characterNameText, abilityNameText, timeLimitText,
          toActivateSlider)

Task<> InGameActivateAbilityUI::OpenAsync(in_games::BattleDigestCharacterData user, CancellationToken token) {
    constexpr float Across = 0.95f;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    auto character = data.GetBattleCharacter(user.CharaId);
    auto ability = character ? character->GetAbilityModelByAbilityId(user.AbilityId) : nullptr;
    if (!ability) co_return;
    characterNameText->SetPlainText(character->GetShortName());
    abilityNameText->SetPlainText(ability->GetDisplayAbilityName());
    toActivateSlider->SetInteractable(!data.isAutoSwipe);
    toActivateSlider->SetValue(0);
    ScopedHold hold = shown.Take();
    Detach(characterPicture->SetAddressAsync(
        addressables::AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(user.ImageId), token));

    float remaining = data.Config().abilityActivationWaitSec;
    while (remaining > 0 && toActivateSlider->Value() < Across) {
        timeLimitText->SetPlainText(Format("{0:F1}", remaining));
        co_await NextFrame(token);
        auto passed = static_cast<float>(Clock::DeltaTime());
        remaining -= passed;
        // Let go, the handle slides back.
        float step = data.isAutoSwipe ? passed : toActivateSlider->IsPressed() ? 0 : -passed / 3;
        if (step != 0) toActivateSlider->SetValue(toActivateSlider->Value() + step);
    }
}

}  // namespace engine_core::pages
