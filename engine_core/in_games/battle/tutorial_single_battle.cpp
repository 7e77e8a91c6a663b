/*
 * Plays a battle from a script. The overridden steps take the next entry of their list in the
 * current action, put it into the shared battle data and start the following state; a step without
 * an entry falls back to FormationBattle. Until GetNextState moves on to the next action, steps
 * keep reading from the same one. A match-up takes two steps: the preliminary one leaves its entry
 * in matchUp and its result in nextMatchUpResult, and the final one picks up both.
 */
#include "engine_core/in_games/battle/tutorial_single_battle.h"

#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

namespace {

// Adds the owner first, then the others in script order. Ids that aren't in this deck and
// characters already in the round are skipped, which lets the caller pass the same owner id for
// both decks.
void AddScriptedPlayers(const BattleCharacters& deck, BattleCharacters& round, int64_t ownerId,
                        const List<int64_t>& characterIds) {
    auto add = [&](int64_t id) {
        auto* character = deck.Find(&BattleCharacterModel::id, id);
        if (character && !round.Contains(*character)) round.Add(*character);
    };
    add(ownerId);
    for (int64_t id : characterIds) add(id);
}

// The characters with their abilities. The list ends before the first one that doesn't exist.
List<ActivatedAbility> FindAbilities(const List<int64_t>& characterIds, const List<int64_t>& abilityIds) {
    List<ActivatedAbility> found;
    for (size_t i = 0; i < std::min(characterIds.size(), abilityIds.size()); ++i) {
        BattleCharacterRef character = BattleDataMediator::Instance().GetBattleCharacter(characterIds[i]);
        Ref<BattleAbilityModel> ability = character ? character->GetAbilityModelByAbilityId(abilityIds[i]) : nullptr;
        // Stopping here, rather than skipping the pair, keeps each position in the result equal to
        // its position in the script, on which the timings and cut-ins rely.
        if (!ability) break;
        found.Add({character, ability});
    }
    return found;
}

void SetCutIns(const List<ActivatedAbility>& abilities, const List<int64_t>& cutInIds) {
    for (size_t i = 0; i < std::min(abilities.size(), cutInIds.size()); ++i) {
        abilities[i].ability->SetLastResolvedCutInId(cutInIds[i]);
    }
}

BattleMatchUpResult ToResult(const BattleMatchUpOutcome& outcome) {
    BattleMatchUpResult result;
    // Only the outcome part is copied; everything that BattleMatchUpResult adds to it keeps its
    // default value.
    static_cast<BattleMatchUpOutcome&>(result) = outcome;
    return result;
}

}  // namespace

// Each call moves the index on by one, but only if there was an entry. The pointer leads into the
// scenario itself, so it stays valid only while the scenario's lists aren't changed.
template <class Entry>
const Entry* TutorialSingleBattle::GetNext(List<Entry> TutorialBattleAction::* list, size_t& index) const {
    if (currentActionIndex >= scenario.actions.size()) return nullptr;
    const List<Entry>& entries = scenario.actions[currentActionIndex].*list;
    return index < entries.size() ? &entries[index++] : nullptr;
}

BattleState TutorialSingleBattle::GetNextState(BattleMatchUpResult& result) {
    ++currentActionIndex;
    roundMemberIndex = markIndex = runIndex = matchUpIndex = 0;
    return FormationBattle::GetNextState(result);
}

void TutorialSingleBattle::SelectRoundMemberStateAction() {
    auto* members = GetNext(&TutorialBattleAction::selectRoundMemberDataList, roundMemberIndex);
    if (!members) return FormationBattle::SelectRoundMemberStateAction();
    BattleDataMediator& data = BattleDataMediator::Instance();
    // This has to be read before the next line overwrites the owner. An id below 1 means that
    // nobody had the ball yet, and only then is a kick-off logged.
    bool isKickOff = data.ballOwnerCharacterId < 1;
    data.ballOwnerCharacterId = members->ownerId;
    AddScriptedPlayers(data.GetOffenceDeck(), data.offenceCharacters, members->ownerId, members->offenceCharacterList);
    AddScriptedPlayers(data.GetDefenceDeck(), data.defenceCharacters, members->ownerId, members->defenceCharacterList);
    if (isKickOff) {
        BattleMatchUpResult result = CreateRoundResult();
        BattleLogMediator::Instance().AddKickOffLog(result);
    }
    StateAction(BattleState::KickOff);
}

void TutorialSingleBattle::SetMarkTargetStateAction() {
    auto* marks = GetNext(&TutorialBattleAction::setMarkTargetStateDataList, markIndex);
    if (!marks) return FormationBattle::SetMarkTargetStateAction();
    BattleDataMediator& data = BattleDataMediator::Instance();
    data.ResetMarkTarget();
    for (const auto& character : data.offenceCharacters) {
        // This comes before the search for a mark, so that attackers without one get their
        // parameter too.
        character->primaryParam = character->GetConsParam();
        auto* mark = marks->markDataList.Find(&TutorialMark::offenceCharacterId, character->id);
        if (!mark) continue;
        for (int64_t id : mark->defenceCharacterIdList) {
            auto* defender = data.defenceCharacters.Find(&BattleCharacterModel::id, id);
            if (!defender) continue;
            // With several defenders the last one found stays as the mark, while each of them is
            // counted. For the ids 7 and 8, the attacker keeps 8, and both counts go up by one.
            character->markCharacter = *defender;
            ++(*defender)->markedCount;
        }
    }
    StateAction(BattleState::JustRunAction);
}

void TutorialSingleBattle::JustRunActionStateAction() {
    auto* run = GetNext(&TutorialBattleAction::justRunActionStateDataList, runIndex);
    if (!run) return FormationBattle::JustRunActionStateAction();
    BattleMatchUpResult result = ToResult(run->matchUpResult);
    BattleDataMediator::Instance().ApplyBattleMatchUpResult(result);
    BattleLogMediator::Instance().AddMatchUpResultLog(result);
    StateAction(BattleState::SelectMatchUpAction);
}

void TutorialSingleBattle::JudgeMatchUpPreResultStateAction(MatchUpActionType offenceAction, int64_t targetCharacterId,
                                                            MatchUpActionDetailType actionDetailType) {
    // If there is an entry, the chosen action, target and detail have no effect; they matter only
    // to the fallback. The member also tells the final step which of the two ways was taken.
    matchUp = GetNext(&TutorialBattleAction::selectMatchUpActionStateDataList, matchUpIndex);
    if (!matchUp) {
        FormationBattle::JudgeMatchUpPreResultStateAction(offenceAction, targetCharacterId, actionDetailType);
        return;
    }
    const TutorialBattleMatchUpResult& script = matchUp->matchUpResult;
    BattleDataMediator::Instance().nextMatchUpResult = ToResult(script);
    BattleLogMediator::Instance().AddAbilityLog(
        FindAbilities(script.preResultCharacterIds, script.preResultAbilityIds));
    StateAction(BattleState::JudgeMatchUpFinalResult);
}

void TutorialSingleBattle::JudgeMatchUpFinalResultStateAction() {
    if (!matchUp) return FormationBattle::JudgeMatchUpFinalResultStateAction();
    // Clearing the member makes a later final step fall back unless a new entry was taken before
    // it. The reference remains valid, since the entry belongs to the scenario.
    const TutorialBattleMatchUpResult& script = std::exchange(matchUp, nullptr)->matchUpResult;
    BattleDataMediator& data = BattleDataMediator::Instance();
    BattleLogMediator& logs = BattleLogMediator::Instance();
    BattleMatchUpResult& result = data.nextMatchUpResult;

    List<ActivatedAbility> replacing = FindAbilities(script.replaceCharacterIds, script.replaceAbilityIds);
    for (size_t i = 0; i < std::min(replacing.size(), script.replaceDigestTimings.size()); ++i) {
        result.AddReplaceDigest(script.replaceDigestTimings[i], replacing[i].character, replacing[i].ability);
    }
    List<ActivatedAbility> inserted = FindAbilities(script.insertCharacterIds, script.insertAbilityIds);
    // Both calls start at the first cut-in id, so the first replacing and the first inserted
    // ability get the same one.
    SetCutIns(replacing, script.activeAbilityCutInIds);
    SetCutIns(inserted, script.activeAbilityCutInIds);

    if (result.offenceAbilityId < 1) logs.AddMatchUpActivatedLog(result);
    data.ApplyBattleMatchUpResult(result);
    logs.AddAbilityLog(result.beforeAbilityLogs);
    // Only the last inserted ability gets a log of its own, even if the script names several.
    if (!inserted.IsEmpty()) logs.AddActiveAbilityLog(result, inserted.Last().ability->Id());
    logs.AddMatchUpResultLog(result);
    logs.AddAbilityLog(result.afterAbilityLogs);
    data.ApplyFieldDataByMatchUpResult(result);

    if (script.addEndLog) {
        // The scripted score replaces the one counted so far, and does so before the end log is
        // added.
        data.score = {scenario.leftScore, scenario.rightScore};
        logs.AddBattleEndLog();
        StateAction(BattleState::Finish);
    } else {
        Detach(AddNextMatchUpLogAfterFrames());
    }
}

}  // namespace engine_core::in_games
