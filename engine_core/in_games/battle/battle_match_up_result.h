#pragma once

#include "engine_core/in_games/battle/battle_ability_model.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/record.h"

namespace engine_core::in_games {

class BattleCharacterModel;

struct ActivatedAbility {
    Ref<BattleCharacterModel> character;
    Ref<BattleAbilityModel> ability;
};

// An ability that is shown in the scenes of a match-up.
struct AbilityDigest {
    DigestTiming timing = DigestTiming::None;
    Ref<BattleCharacterModel> character;
    Ref<BattleAbilityModel> ability;
};

// The result of a match-up, as far as it is decided in advance. Characters are given by their ids in the battle; -1
// stands for none.
struct BattleMatchUpOutcome {
    int64_t offenceCharacterId = -1;
    int64_t defenceCharacterId = -1;
    int64_t offenceAbilityUserCharacterId = -1;
    KnockBackSideType knockBackSideType = KnockBackSideType::None;
    bool isSwiped = false;  // the player has confirmed the active ability, which then counts as one level higher
    bool isInShootRange = false;
    int32_t remainDistanceToShoot = 0;
    bool isProgress = false;  // everything but the final result is decided
    int64_t offenceAbilityId = -1;
    int64_t defenceAbilityId = -1;
    List<int64_t> joinLooseBallCompetitionCharacterIds;
    MatchUpActionType actionType = MatchUpActionType::None;
    MatchUpActionDetailType actionDetailType = MatchUpActionDetailType::Type0;
    AbilityEvaluateTimingType activateAbilityTimingType = AbilityEvaluateTimingType::None;
    MatchUpDigestType matchUpDigestType = MatchUpDigestType::None;
    MatchUpResult matchUpResult = MatchUpResult::None;
    BallInterferenceType shootBlockType = BallInterferenceType::None;
    BallInterferenceType ballInterferenceType = BallInterferenceType::None;
    int64_t scoredCharacterId = -1;
    int64_t nextBallOwnerId = -1;
    int64_t targetCharacterId = -1;
    int64_t defenceActionCharacterId = -1;  // the defender who cut, blocked or caught the ball
    int64_t throwInCharacterId = 0;
    bool isNicePass = false;
    int32_t nextBallPosition = -1;
    float changedGameTimeValue = 0;
    bool isSideChanged = false;
    bool isResetRound = false;
    List<int64_t> roundOffenceCharacterIds;
    List<int64_t> roundDefenceCharacterIds;
    bool isBreakThroughNet = false;
    int64_t abilityCutInId = -1;
};
RECORD(BattleMatchUpOutcome, offenceCharacterId, defenceCharacterId, offenceAbilityUserCharacterId, knockBackSideType,
       isSwiped, isInShootRange, remainDistanceToShoot, isProgress, offenceAbilityId, defenceAbilityId,
       joinLooseBallCompetitionCharacterIds, actionType, actionDetailType, activateAbilityTimingType, matchUpDigestType,
       matchUpResult, shootBlockType, ballInterferenceType, scoredCharacterId, nextBallOwnerId, targetCharacterId,
       defenceActionCharacterId, throwInCharacterId, isNicePass, nextBallPosition, changedGameTimeValue, isSideChanged,
       isResetRound, roundOffenceCharacterIds, roundDefenceCharacterIds, isBreakThroughNet, abilityCutInId)

// Everything that a match-up has decided. The rules fill it, the data mediator applies it, and the logs describe it.
struct BattleMatchUpResult : BattleMatchUpOutcome {
    struct ChangedStamina {
        int64_t characterId;
        BigValue value;  // the stamina that was spent; negative if some was regained
    };

    List<ChangedStamina> changedStamina;  // one entry per character
    List<AbilityDigest> insertDigests;
    List<AbilityDigest> replaceDigests;  // abilities that are shown in place of the normal scene
    List<ActivatedAbility> beforeAbilityLogs;
    List<ActivatedAbility> afterAbilityLogs;

    void SetRoundMembers(const List<Ref<BattleCharacterModel>>& offence,
                         const List<Ref<BattleCharacterModel>>& defence);
    void AddReplaceDigest(DigestTiming timing, Ref<BattleCharacterModel> character, Ref<BattleAbilityModel> ability);
    void AddInsertDigest(Ref<BattleCharacterModel> character, Ref<BattleAbilityModel> ability);
    void AddChangedStaminaValue(int64_t characterId, const BigValue& changedValue);
    void ResetActivatedAbilityData();
};

// An action that the ball's owner can take in a match-up.
struct BattleMatchUpCommandData {
    MatchUpActionType actionType = MatchUpActionType::None;
    MatchUpActionDetailType actionDetailType = MatchUpActionDetailType::Type0;
    int64_t targetCharaId = 0;  // the character who receives the pass, or shoots after the cross
    bool isAutoChosen = false;
    bool isEnoughClose = false;  // whether he is close enough for a good shot
    uint8_t index = 0;
};

}  // namespace engine_core::in_games
