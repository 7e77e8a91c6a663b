#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// Shows a character who shouts the name of his skill.
class SubCaptainCutInSpeakerUI : public Component {
public:
    static constexpr float CharsPerSecond = 30;

    Maybe<common_ui::PlainCharacterIconUI> plainCharacterIcon;
    Maybe<OrnTextUI> dialogueText;

    // The voice is heard only at the lowest speed. Returns when the whole name is written.
    Task<> ShowAsync(Ref<common_data::PlainCharacterMasterWrapData> character, Ref<const sounds::VoiceMaster> voice,
                     std::string skillName, CancellationToken token);
};

// A vice-captain rushes in from his team's side when he uses his second passive skill.
class InGameSubCaptainBattleSkillCutInUI : public Component {
public:
    Link<Animator> animator;  // states "Own" and "Enemy"
    Link<SubCaptainCutInSpeakerUI> ownCutInSpeaker;
    Link<SubCaptainCutInSpeakerUI> enemyCutInSpeaker;

    // Returns when he has gone again. `voice` can be null.
    Task<> PlaySecondPassiveSkillCutInAsync(Ref<common_data::PlainCharacterMasterWrapData> character,
                                            Ref<const sounds::VoiceMaster> voice, bool isOwnTeam, std::string skillName,
                                            CancellationToken token);

private:
    ShownWhileHeld shown{*this};
};

}  // namespace engine_core::pages
