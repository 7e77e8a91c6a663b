#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct CharaMasterValueObject;
class CharaMasterObject;

// Whether a line belongs to all forms of a character, or only to one.
ENUM_OF(int64_t, CharaLibraryVoiceMasterType, None, Parent, Self)
ENUM_OF(int64_t, CharacterLibraryVoiceType, None, Part, System, In, InSpecial, Tutorial, Training)
// The situations in which a line is spoken.
ENUM_OF(int64_t, CharacterVoiceLocationType, None = -1, NotDialogue = 0, KickOffOut, KickOffIn, DribbleOwnerGood,
        DribbleOwnerImpatience, DribbleOwnerTired, DribbleSupporter, DribbleMaker, OnMatchUpOffence, OnMatchUpDefence,
        OnMatchUpSupportOffence, OnMatchUpSupportDefence, MatchUpWinOffence, MatchUpLoseOffence, MatchUpWinDefence,
        MatchUpLoseDefence, Cross, PassOut, PassIn, PassCut, Shoot, ShootBlockCatched, ShootBlockTouched,
        ShootBlockNotReach, GoalOwner, GoalOther, SecondBallGet, SecondBallFail, ThrowIn, SpecialShoot, SpecialGoal,
        Yell, GameWin, GameLose, SpeedMatchUpOffence, SpeedMatchUpDefence, PhysicalMatchUpOffence,
        PhysicalMatchUpDefence, TechnicMatchUpOffence, TechnicMatchUpDefence, ShootBlockReady, SpecialAbility, LongFeed,
        GkGoToBall = 501, GkNotReach, GkPunch, GkCatch, GkBallThrow, GkLongFeed, CommentaryKickOffStart = 3001,
        CommentaryKickOffRestart, CommentaryAfterGoal, CommentaryPhysicalMatchUp, CommentaryPhysicalMatchUpWin,
        CommentaryPhysicalMatchUpLose, CommentarySpeedMatchUp, CommentarySpeedMatchUpWin, CommentarySpeedMatchUpLose,
        CommentaryTechnicMatchUp, CommentaryTechnicMatchUpWin, CommentaryTechnicMatchUpLose, CommentaryBeforeBlowAway,
        CommentaryBlowAway, CommentaryDribble, CommentaryCross, CommentaryPass, CommentaryShoot,
        CommentaryBeforeShootBlock, CommentaryShootBlock, CommentaryShootBlockTouch, CommentaryShootBlockNotReach,
        CommentaryGoal, CommentaryGoalBreakNet, CommentaryGkPunch, CommentaryPost, CommentaryGkCatch,
        CommentaryGkThrowIn, CommentaryGkLongFeed, CommentarySecondBall, CommentaryBallOut, CommentaryThrowIn,
        CommentaryPassCutTouch, CommentaryPassCutSuccess, ResultWin = 5001, ResultLose, ResultDraw,
        TrainingCoachTrainer = 6001, TrainingCauseCoachSupporter, CommentaryNameCalm = 10001, CommentarySomewhatExcited,
        CommentarySlightlyFast, CommentaryWithASlightPause, CommentaryVeryHot)

struct CharaLibraryVoiceMasterValueObject {
    int64_t id = 0;
    CharaLibraryVoiceMasterType masterType = {};
    int64_t masterId = 0;
    std::string adminName;
    std::string name;
    int64_t voiceCharaNumber = 0;
    int64_t charaVoiceFileIndex = 0;
    int64_t locationType = 0;
    List<int64_t> receivedLocationTypeList;
    CharacterLibraryVoiceType voiceType = {};
    int64_t useType = 0;
    int64_t opponentMasterType = 0;
    int64_t opponentMasterId = 0;
    int64_t groupNumber = 0;
    int64_t priority = 0;
    std::string message;
    int64_t releaseTrustLevel = 0;
    int64_t mCharaLibraryVoiceEffectId = 0;
    int64_t mProfilePartId = 0;
    bool isPrimary = false;
    int64_t description = 0;
    List<int64_t> conditionTypeList;
    List<int64_t> conditionTypeSubList;
    List<int64_t> conditionValueList;
    List<std::string> conditionTextList;
    std::string announceText;
    bool isAddAnnounceNameVoice = false;
    bool isShowDirectory = false;
    bool deleteFlg = false;

    CharacterVoiceLocationType LocationType() const { return CharacterVoiceLocationType(locationType); }
    // Whether the line belongs to this character, in any of his forms.
    bool IsVoiceOf(const CharaMasterValueObject& character) const;
    // Whether exactly this form speaks the line.
    bool IsSpokenBy(const CharaMasterValueObject& character) const;
    bool IsAddressedTo(const CharaMasterValueObject& character) const;
};
RECORD(CharaLibraryVoiceMasterValueObject, id, masterType, masterId, adminName, name, voiceCharaNumber,
       charaVoiceFileIndex, locationType, receivedLocationTypeList, voiceType, useType, opponentMasterType,
       opponentMasterId, groupNumber, priority, message, releaseTrustLevel, mCharaLibraryVoiceEffectId, mProfilePartId,
       isPrimary, description, conditionTypeList, conditionTypeSubList, conditionValueList, conditionTextList,
       announceText, isAddAnnounceNameVoice, isShowDirectory, deleteFlg)
MASTER_TABLE_WITH(CharaLibraryVoice) {
    // A character's line by the number of its cue. A form's own line comes before the one that all forms share.
    Ref<const CharaLibraryVoiceMasterObject> FindDataByUseType(int64_t characterMId, int64_t useType) const;
    // Chooses one of several lines by chance.
    Ref<const CharaLibraryVoiceMasterObject> FindRandomBy(const CharaMasterValueObject& character,
                                                          CharacterLibraryVoiceType voiceType,
                                                          CharacterVoiceLocationType locationType) const;

    // The most important lines that a character has for a situation, among those that may be said now.
    List<Ref<const CharaLibraryVoiceMasterObject>> FindLines(
        CharacterVoiceLocationType locationType, const CharaMasterValueObject& character,
        const std::function<bool(const CharaLibraryVoiceMasterObject&)>& mayBeSaid = {}) const;
    // The words of a character in a match, and the answer of another one. Either can be missing. No line is repeated
    // until all others have been used.
    struct Exchange {
        Ref<const CharaLibraryVoiceMasterObject> line;
        Ref<const CharaLibraryVoiceMasterObject> answer;
    };
    Exchange FindExchange(CharacterVoiceLocationType locationType, const CharaMasterValueObject& character,
                          CharacterVoiceLocationType otherLocationType, Ref<const CharaMasterObject> other) const;
    // The commentator's words for a situation, and the name by which he calls the player.
    Ref<const CharaLibraryVoiceMasterObject> FindComment(CharacterVoiceLocationType locationType) const;
    Ref<const CharaLibraryVoiceMasterObject> FindNameCall(const CharaLibraryVoiceMasterValueObject& comment,
                                                          int64_t parentMCharaId) const;
    // The line for a character's own ability.
    Ref<const CharaLibraryVoiceMasterObject> FindAbilityLine(int64_t mCharaId) const;

private:
    Ref<const CharaLibraryVoiceMasterObject> TakeUnheard(const List<Ref<const CharaLibraryVoiceMasterObject>>& lines)
        const;

    mutable std::set<int64_t> heard;
};

struct CharaLibraryVoiceEffectMasterValueObject {
    int64_t id = 0;
    std::string effectPatternJson;
    bool deleteFlg = false;
};
RECORD(CharaLibraryVoiceEffectMasterValueObject, id, effectPatternJson, deleteFlg)
MASTER_TABLE(CharaLibraryVoiceEffect)

}  // namespace engine_core::master_data
