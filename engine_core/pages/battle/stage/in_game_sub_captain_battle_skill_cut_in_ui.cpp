#include "engine_core/pages/battle/stage/in_game_sub_captain_battle_skill_cut_in_ui.h"

#include "engine_core/extensions/animator_extensions.h"
#include "engine_core/pages/battle/battle_speed_manager.h"
#include "engine_core/pages/battle/stage/type_battle_line.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(SubCaptainCutInSpeakerUI, plainCharacterIcon, dialogueText)
COMPONENT(InGameSubCaptainBattleSkillCutInUI, animator, ownCutInSpeaker, enemyCutInSpeaker)

Task<> SubCaptainCutInSpeakerUI::ShowAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                           Ref<const sounds::VoiceMaster> voice, std::string skillName,
                                           CancellationToken token) {
    if (plainCharacterIcon) {
        plainCharacterIcon->SetLayoutType(common_ui::PlainCharacterIconLayoutType::OnlyMain);
        Detach(plainCharacterIcon->SetDataAsync(std::move(character), token));
    }
    if (voice && BattleSpeedManager::Instance()->CurrentSpeedRateIndex() == 0) {
        Detach(sounds::VoiceManager::Instance()->PlayVoiceByVoiceMasterAsync(*voice, token));
    }
    if (dialogueText) co_await TypeBattleLineAsync(dialogueText, std::move(skillName), CharsPerSecond, token);
}

Task<> InGameSubCaptainBattleSkillCutInUI::PlaySecondPassiveSkillCutInAsync(
    Ref<common_data::PlainCharacterMasterWrapData> character, Ref<const sounds::VoiceMaster> voice, bool isOwnTeam,
    std::string skillName, CancellationToken token) {
    ScopedHold hold = shown.Take();
    ownCutInSpeaker->Owner().SetActive(isOwnTeam);
    enemyCutInSpeaker->Owner().SetActive(!isOwnTeam);
    const auto& speaker = isOwnTeam ? ownCutInSpeaker : enemyCutInSpeaker;
    co_await WhenAll(speaker->ShowAsync(std::move(character), std::move(voice), std::move(skillName), token),
                     extensions::PlayStateAsync(animator, isOwnTeam ? "Own" : "Enemy", token));
}

}  // namespace engine_core::pages
