/*
 * Fills those parts of a match-up's result that take more than an assignment. Round members are
 * reduced to ids, while digests keep references to their character and ability. Stamina changes
 * are summed up for each character.
 */
#include "engine_core/in_games/battle/battle_match_up_result.h"

#include "engine_core/in_games/battle/battle_character_model.h"

namespace engine_core::in_games {

void BattleMatchUpResult::SetRoundMembers(const BattleCharacters& offence, const BattleCharacters& defence) {
    auto copyIds = [](const BattleCharacters& characters, List<int64_t>& ids) {
        // Starts afresh, so a repeated call replaces the members of the earlier one.
        ids.Clear();
        ids.reserve(characters.size());
        for (const auto& character : characters) ids.Add(character->id);
    };
    copyIds(offence, roundOffenceCharacterIds);
    copyIds(defence, roundDefenceCharacterIds);
}

void BattleMatchUpResult::AddReplaceDigest(DigestTiming timing, Ref<BattleCharacterModel> character,
                                           Ref<BattleAbilityModel> ability) {
    replaceDigests.Add({timing, std::move(character), std::move(ability)});
}

void BattleMatchUpResult::AddInsertDigest(Ref<BattleCharacterModel> character, Ref<BattleAbilityModel> ability) {
    // Inserted digests have a fixed timing, whereas replacing ones get theirs from the caller.
    insertDigests.Add({DigestTiming::Special, std::move(character), std::move(ability)});
}

void BattleMatchUpResult::AddChangedStaminaValue(int64_t characterId, const BigValue& changedValue) {
    // Keeps one entry per character: spending 5 and then regaining 2 leaves a single entry of 3.
    auto* entry = changedStamina.Find(&BattleMatchUpResult::ChangedStamina::characterId, characterId);
    if (entry) {
        entry->value += changedValue;
    } else {
        changedStamina.Add({characterId, changedValue});
    }
}

// Restores the defaults of these three members only; the defence's ability, `isSwiped` and the
// digests keep their values.
void BattleMatchUpResult::ResetActivatedAbilityData() {
    activateAbilityTimingType = AbilityEvaluateTimingType::None;
    offenceAbilityId = -1;
    offenceAbilityUserCharacterId = -1;
}

}  // namespace engine_core::in_games
