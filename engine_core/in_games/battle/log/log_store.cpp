/*
 * Creates the log entries of a battle, hands them out to a view one by one and turns their
 * messages into text. AddLog builds full entries from a match-up result and also stores them in
 * temporaryDigestLogs, while markers and the entries of AddAbilityLog go straight to Append, which
 * raises the callback for each entry. A view moves through battleLogs by viewedIndex, and what it
 * has taken collects in viewableLog. These two belong together, so ResetViewState resets both.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

namespace {

void RaiseOnAddLog() {
    if (BattleEventDispatcher::ExistsInstance()) BattleEventDispatcher::Instance().OnAddLogCallback();
}

}  // namespace

// Converts game time to the match time on display. With battleTime 300 and displayMatchMinutes 90,
// 150 gives 0.5 * 5400 = 2700, which is minute 45, and 400 is limited to 5400. A battleTime of 0
// can't be divided by, so the result is 0.
int32_t BattleLogMediator::GetElapsedDisplayMatchTotalSeconds(float elapsedTime) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    if (config.battleTime <= 0) return 0;
    int32_t total = config.displayMatchMinutes * 60;
    float seconds = std::floor(elapsedTime / config.battleTime * static_cast<float>(total));
    return static_cast<int32_t>(std::clamp(seconds, 0.0f, static_cast<float>(total)));
}

void BattleLogMediator::AddLog(BattleMatchUpResult& result, Entry entry) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    Ref<BattleLog> log = New<BattleLog>();
    log->LogTiming = entry.timing;
    log->OffenceSide = entry.side;
    log->BallPosition = result.nextBallPosition;
    log->ElapsedTime = data.gameTime;
    int32_t seconds = GetElapsedDisplayMatchTotalSeconds(data.gameTime);
    log->ElapsedMatchMinute = seconds / 60;
    log->ElapsedMatchSecond = seconds % 60;
    log->MessageLog = std::move(entry.line);
    if (entry.triggeredCharacter && entry.abilityId >= 1) {
        Ref<BattleAbilityModel> ability = entry.triggeredCharacter->GetAbilityModelByAbilityId(entry.abilityId);
        log->IconMCharaId = entry.triggeredCharacter->mCharaId;
        log->Rarity = ability->BattleAbilityMaster().rarity;
        log->AbilityCategory = ability->BattleAbilityMaster().abilityCategory;
    }
    log->DigestLog = CreateDigestLog(entry.side, result, entry.scene, entry.triggeredCharacter, entry.abilityId);
    log->IsInShootRange = result.isInShootRange;
    // The entry goes into the other lists before Append, whose callback may already look at them.
    // Append also takes over the reference, so it has to come last.
    if (log->SceneType() == DigestType::Goal) data.scoreLog.Add(log);
    temporaryDigestLogs.Add(log);
    Append(std::move(log));
}

void BattleLogMediator::Append(Ref<BattleLog> log) {
    battleLogs.Add(std::move(log));
    RaiseOnAddLog();
}

// Adds the closing scene from an empty result, then a second entry without a scene that marks the
// end of the battle.
void BattleLogMediator::AddEndLog(DigestTiming scene) {
    BattleMatchUpResult result;
    AddLog(result, {.side = BattleDataMediator::Instance().offenceSide, .scene = scene});
    Ref<BattleLog> end = New<BattleLog>();
    end->LogTiming = LogTiming::OnBattleEnd;
    Append(std::move(end));
}

void BattleLogMediator::AddNextMatchUpLog() {
    Ref<BattleLog> next = New<BattleLog>();
    next->LogTiming = LogTiming::DoNextMatchUp;
    Append(std::move(next));
}

// These entries don't pass through AddLog, so they carry no digest or match time and stay out of
// temporaryDigestLogs. Each one also counts in the character's statistics.
void BattleLogMediator::AddAbilityLog(const List<ActivatedAbility>& activatedAbilities) {
    for (const auto& [character, ability] : activatedAbilities) {
        Ref<BattleLog> log = New<BattleLog>();
        log->Delay = 0.1f;
        log->MessageLog = MessageLog::OfAbility(*ability, character);
        log->Rarity = ability->BattleAbilityMaster().rarity;
        log->AbilityCategory = ability->BattleAbilityMaster().abilityCategory;
        log->IconMCharaId = character->mCharaId;
        log->OffenceSide = character->side;
        Append(std::move(log));
        character->stats.AddActivityStat(BattleCharacterStatModel::StatType::PassiveSkill, false, ability->Id());
    }
}

void BattleLogMediator::AddAbilityLogGuildBattle(const List<ActivatedAbility>& activatedAbilities) {
    for (const auto& [character, ability] : activatedAbilities) {
        if (ability->BattleAbilityMaster().abilityType != static_cast<int64_t>(AbilityType::GuildBattleAuto)) continue;
        Ref<BattleLog> log = New<BattleLog>();
        log->Delay = 0.1f;
        log->IconMCharaId = character->mCharaId;
        Append(std::move(log));
    }
}

List<AbilityDigest> BattleLogMediator::GetReplaceDigests(const BattleMatchUpResult& result, DigestTiming timing) {
    List<AbilityDigest> digests;
    for (const AbilityDigest& digest : result.replaceDigests) {
        if (digest.timing == timing) digests.Add(digest);
    }
    return digests;
}

// The first digest of this timing wins. A null actor accepts the ability of any character, and 0
// means that none was found.
int64_t BattleLogMediator::GetReplaceDigestAbilityId(const BattleMatchUpResult& result, DigestTiming timing,
                                                     const BattleCharacterRef& actor) {
    auto* digest = result.replaceDigests.Find([&](const AbilityDigest& each) {
        return each.timing == timing && (!actor || each.character->id == actor->id);
    });
    return digest ? digest->ability->Id() : 0;
}

void BattleLogMediator::ClearLogs() {
    battleLogs.Clear();
    digestLogLists.Clear();
    highLightLogs.Clear();
    temporaryDigestLogs.Clear();
    pending = {};
    ResetViewState();
}

// View

void BattleLogMediator::ResetViewState() {
    viewableLog.Clear();
    viewedIndex = 0;
}

// Each call takes one more entry: with three entries in battleLogs, the list grows to 1, 2 and 3,
// and the fourth call returns null. The pointer leads to the member itself, so its content changes
// with later calls.
const BattleLogList* BattleLogMediator::GetViewableLog() {
    if (viewedIndex >= battleLogs.size()) return nullptr;
    viewableLog.Add(battleLogs[viewedIndex++]);
    return &viewableLog;
}

Ref<BattleLog> BattleLogMediator::GetNextLog() const {
    return viewedIndex < battleLogs.size() ? battleLogs[viewedIndex] : nullptr;
}

void BattleLogMediator::RemoveLog(const Ref<BattleLog>& log) {
    if (!log || BattleDataMediator::Instance().isSkipToFinishWithoutView) return;
    battleLogs.Remove(log);
    viewableLog.Remove(log);
    // The entries behind the removed one move up. If 3 of 5 were viewed and one of them goes,
    // index 2 leads to the same next entry as 3 did before.
    if (viewedIndex > 0) --viewedIndex;
}

// The end entry keeps its digest. When skipping to the finish, match-up entries keep theirs with
// the type None. Otherwise a match-up digest stays only if it isn't of the right side and its main
// character is an ace. The rest are dropped.
void BattleLogMediator::RemoveCachedLogDigest() {
    bool isSkipToFinish = BattleDataMediator::Instance().isSkipToFinish;
    for (const auto& log : battleLogs) {
        if (!log->DigestLog || log->LogTiming == LogTiming::OnBattleEnd) continue;
        const auto& main = log->DigestLog->MainCharacterData;
        if (log->LogTiming == LogTiming::OnMatchUp && isSkipToFinish) {
            log->DigestLog->Type = DigestType::None;
        } else if (log->LogTiming != LogTiming::OnMatchUp || log->DigestLog->OffenceSide == TeamSide::Right || !main ||
                   !main->IsAce) {
            log->DigestLog.Reset();
        }
    }
}

// Leaves the last entry unviewed, so the next GetViewableLog returns it. The entries passed over
// don't enter viewableLog.
void BattleLogMediator::SkipToEndLog() {
    if (stopPlayback) stopPlayback();
    viewedIndex = battleLogs.IsEmpty() ? 0 : battleLogs.size() - 1;
    RaiseOnAddLog();
}

// With -1 the entries already in battleLogs are replayed. Another index must exist in
// digestLogLists, and its entries replace the current ones.
void BattleLogMediator::PrepareForReplay(int32_t index) {
    if (index != -1) battleLogs = digestLogLists[index]->battleLogList;
    ResetViewState();
}

// Texts

namespace {

BattleCharacterRef ResolveCharacter(int64_t characterId) {
    return characterId < 0 ? nullptr : BattleDataMediator::Instance().GetBattleCharacter(characterId);
}

std::string NameOfCharacter(int64_t characterId) {
    BattleCharacterRef character = ResolveCharacter(characterId);
    return character ? character->GetNameWithTeamSideColorCode() : "";
}

std::string TextOf(const MessageLine& line, const std::string& subText) {
    // The text keys in the order of ActionLogTiming.
    static constexpr std::string_view keys[] = {
        "",
        "battle_log_kickoff",
        "battle_log_matchup_vs",
        "battle_log_dribble",
        "battle_log_through_attempt",
        "battle_log_through_success",
        "battle_log_through_fail",
        "battle_log_ball_steal",
        "battle_log_ball_repel",
        "battle_log_pass_to",
        "battle_log_long_feed",
        "battle_log_pass_success",
        "battle_log_pass_intercept",
        "battle_log_pass_cut_deflect",
        "ball_steal_continuation",
        "battle_log_shoot",
        "battle_log_ball_toward_goal",
        "battle_log_cross_great",
        "battle_log_cross_normal",
        "battle_log_cross_from_to",
        "battle_log_second_ball",
        "battle_log_ball_out",
        "battle_log_throw_in",
    };
    // The kind is the index into keys, so a new kind needs its key at the same position. Kind 0
    // and kinds past the end give no text.
    auto kind = static_cast<size_t>(line.LogTiming);
    if (kind == 0 || kind >= std::size(keys)) return "";
    return BattleTexts::BattleText(keys[kind], NameOfCharacter(line.MainCharacterId),
                                   NameOfCharacter(line.OtherCharacterId), subText);
}

}  // namespace

std::string BattleLogMediator::GetActionLog(const Optional<MessageLog>& messageLog) {
    if (!messageLog) return "";
    // The sub message becomes text first and is then inserted into the main one. Its own sub text
    // is empty, so nesting ends after one level.
    return TextOf(*messageLog, messageLog->SubMessageData ? TextOf(*messageLog->SubMessageData, "") : "");
}

std::string BattleLogMediator::GetSkillActivationLogMessage(const MessageLog& messageLog) {
    BattleCharacterRef character = ResolveCharacter(messageLog.MainCharacterId);
    Ref<BattleAbilityModel> ability = character ? character->GetAbilityModelByAbilityId(messageLog.AbilityId) : nullptr;
    return BattleTexts::BattleText("skill_log_message", character ? character->GetNameWithTeamSideColorCode() : "",
                                   ability ? ability->GetColoredAbilityName() : "");
}

}  // namespace engine_core::in_games
