#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/battle_character_stat_model.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/record.h"

namespace engine_core::in_games {

// The records of a battle's log. The server also sends logs as JSON, which contains the names of these members.
// Characters are given by their ids in the battle; -1 stands for none.

// The content of a line in the text log. Its kind decides the text. Lines about an ability have that in place of a
// kind.
struct MessageLine {
    ActionLogTiming LogTiming = ActionLogTiming::None;
    int64_t MainCharacterId = -1;
    int64_t OtherCharacterId = -1;
    int64_t AbilityId = -1;
};
RECORD(MessageLine, LogTiming, MainCharacterId, OtherCharacterId, AbilityId)

struct MessageLog : MessageLine {
    Optional<MessageLine> SubMessageData;  // a message whose text becomes part of this line

    static MessageLog Of(ActionLogTiming timing, const BattleCharacterRef& main = {},
                         const BattleCharacterRef& other = {}) {
        return {{timing, main ? main->id : -1, other ? other->id : -1, -1}, {}};
    }
    static MessageLog OfAbility(const BattleAbilityModel& ability, const BattleCharacterRef& user) {
        return {{ActionLogTiming::None, user ? user->id : -1, -1, ability.Id()}, {}};
    }

    bool HasDisplayableContent() const { return LogTiming != ActionLogTiming::None || AbilityId > 0; }
};
RECORD_DERIVED(MessageLog, MessageLine, SubMessageData)

// A character's state at the moment of a scene.
struct BattleDigestCharacterData {
    int64_t CharaId = 0;
    int64_t MCharaId = 0;
    int64_t ParentMCharaId = 0;
    float StaminaRatio = 0;
    TeamSide Side = TeamSide::Left;
    bool IsAce = false;
    engine_core::ImageId ImageId{};
    int64_t AbilityId = 0;  // the ability that is shown
    PlayerPosition Position = PlayerPosition::None;

    void SetData(const BattleCharacterModel& model) {
        CharaId = model.id;
        MCharaId = model.mCharaId;
        ParentMCharaId = model.parentMCharaId;
        StaminaRatio = model.GetStaminaRate();
        Side = model.side;
        IsAce = model.isAceCharacter;
        ImageId = model.imageId;
        Position = model.position;
    }
};
RECORD(BattleDigestCharacterData, CharaId, MCharaId, ParentMCharaId, StaminaRatio, Side, IsAce, ImageId, AbilityId,
       Position)

// A scene to be shown.
struct BattleDigestLog {
    DigestType Type = DigestType::None;
    Optional<BattleDigestCharacterData> MainCharacterData;
    Optional<BattleDigestCharacterData> MarkCharacterData;
    List<BattleDigestCharacterData> OtherCharacterDataList;
    TeamSide OffenceSide = TeamSide::Left;
    int32_t DistanceToGoal = 0;
    List<int32_t> Score;  // by side; only for goals
    in_games::MatchUpDigestType MatchUpDigestType = in_games::MatchUpDigestType::None;
    bool IsLastScoreToEnd = false;  // a goal now would end the battle
    int64_t OffenceAbilityId = 0;
    AbilityEvaluateTimingType AbilityTiming = AbilityEvaluateTimingType::None;
    int32_t RemainDistanceToShoot = 0;
    int32_t CommandData = 0;  // LogActionBits
    MatchUpActionType ActionType = MatchUpActionType::None;
    in_games::MatchUpResult MatchUpResult = in_games::MatchUpResult::None;
    int64_t AbilityCutInId = -1;
};
RECORD(BattleDigestLog, Type, MainCharacterData, MarkCharacterData, OtherCharacterDataList, OffenceSide, DistanceToGoal,
       Score, MatchUpDigestType, IsLastScoreToEnd, OffenceAbilityId, AbilityTiming, RemainDistanceToShoot, CommandData,
       ActionType, MatchUpResult, AbilityCutInId)

// An entry as it is stored.
struct BattleLogData {
    in_games::LogTiming LogTiming = in_games::LogTiming::None;
    TeamSide OffenceSide = TeamSide::Left;
    Optional<in_games::MessageLog> MessageLog;
    int64_t Rarity = 0;  // the rarity of the ability that has caused the entry
    int64_t AbilityCategory = 0;
    int64_t IconMCharaId = 0;
    float Delay = 0;  // seconds until the next entry
    Optional<BattleDigestLog> DigestLog;
    int32_t BallPosition = -1;
    bool IsInShootRange = false;
    float ElapsedTime = 0;
    int32_t ElapsedMatchMinute = 0;
    int32_t ElapsedMatchSecond = 0;
    bool IsNew = true;  // whether the entry hasn't been shown yet
};
RECORD(BattleLogData, LogTiming, OffenceSide, MessageLog, Rarity, AbilityCategory, IconMCharaId, Delay, DigestLog,
       BallPosition, IsInShootRange, ElapsedTime, ElapsedMatchMinute, ElapsedMatchSecond, IsNew)

// An entry in the battle's log: a line of text, a scene or both. Several lists share it.
struct BattleLog : Object, BattleLogData {
    BattleLog() = default;
    explicit BattleLog(BattleLogData data) : BattleLogData(std::move(data)) {}

    DigestType SceneType() const { return DigestLog ? DigestLog->Type : DigestType::None; }
};
using BattleLogList = List<Ref<BattleLog>>;

// The log of one segment of a battle, as the server sends it.
struct LogParse {
    List<BattleLogData> logData;
    List<BattleCharacterStatModel> stats;
};
RECORD(LogParse, logData, stats)

// The entries of an attack that ended in a goal or a save, to be played again.
struct DigestLog : Object {
    int32_t index = 0;
    int32_t resultValue = 0;  // the side's score, or the keeper's number of saves
    List<int32_t> scoreBefore = {0, 0};  // by side, without earlier segments
    BattleCharacters referencedCharacters;
    BattleLogList battleLogList;
    BattleCharacterRef primaryCharacter;
    BattleCharacterRef secondCharacter;
    bool isCross = false;
    int64_t abilityId = 0;

    // Whether the entry is about this character. If he plays several segments of a match, he has another model in each
    // of them, which may even be on the other side. Characters of different owners may have the same number.
    bool IsAbout(const BattleCharacterModel& character) const {
        return referencedCharacters.Any(
            [&](const auto& each) { return each->userId == character.userId && each->uCharaId == character.uCharaId; });
    }
};

}  // namespace engine_core::in_games
