/*
 * Turns one digest of a match into the words that go with its scene. ScriptOf picks voice
 * locations by the digest's type, with small helpers that refine the choice by stamina and side.
 * BattleLines::Of then looks these locations up in the voice tables for the characters involved
 * and keeps only what has a voice. The order of the script is kept in the result, because
 * BattleStage hands out exchanges and comments one by one with a counter for each. Nothing is
 * stored between calls, but the comment at a kick-off depends on the logs viewed so far.
 */
#include "engine_core/pages/battle/stage/battle_lines.h"

#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::pages {

using in_games::BattleDigestCharacterData;
using in_games::BattleDigestLog;
using in_games::BattleLogMediator;
using in_games::DigestType;
using Location = master_data::CharacterVoiceLocationType;

namespace {

// Holds locations only, not voices. None stands for a silent turn, so {None, GkGoToBall} is one
// exchange in which only the second one speaks.
struct Script {
    // Lines of the main character and answers to them, in turn.
    std::vector<Location> lines;
    // Independent of the pairs above: each entry gives at most one comment, and the two lists may
    // differ in length.
    std::vector<Location> comments;
};

// The bounds belong to the better state: a ratio of 0.3 gives impatience and 0.6 gives good, while
// 0.25 gives tired. Without a main character the ratio counts as 1.
Location LocationOfDribbler(const BattleDigestLog& digest) {
    float stamina = digest.MainCharacterData ? digest.MainCharacterData->StaminaRatio : 1;
    return stamina < 0.3f   ? Location::DribbleOwnerTired
           : stamina < 0.6f ? Location::DribbleOwnerImpatience
                            : Location::DribbleOwnerGood;
}

// Looks only at the first of the others, since he is the one who answers in BattleLines::Of.
// DribbleMaker is also the result if he or the main character is absent.
Location LocationOfCompanion(const BattleDigestLog& digest) {
    const auto& others = digest.OtherCharacterDataList;
    bool isTeamMate = !others.IsEmpty() && digest.MainCharacterData && others[0].Side == digest.MainCharacterData->Side;
    return isTeamMate ? Location::DribbleSupporter : Location::DribbleMaker;
}

// In each result the first list holds the players' lines and the second the comments. For
// TechnicMatchUpWinL the four lines make two exchanges: offence and defence before the duel, then
// winner and loser. Types that aren't listed, such as TimeUp, get an empty script, and their
// scenes pass without words.
Script ScriptOf(const BattleDigestLog& digest) {
    using enum Location;
    switch (digest.Type) {
        case DigestType::KickOffL:
        case DigestType::KickOffR: {
            // Goals count only when they have been shown: a recorded match knows its final score from the start.
            bool isStart = !BattleLogMediator::Instance().GetCurrentViewLogs().Any(&in_games::BattleLog::SceneType,
                                                                                   DigestType::Goal);
            // Goals alone decide this: with no Goal among the viewed logs the kick-off counts as a
            // start, whatever else has been shown.
            return {{KickOffOut, KickOffIn}, {isStart ? CommentaryKickOffStart : CommentaryKickOffRestart}};
        }
        case DigestType::DribbleL:
        case DigestType::DribbleR:
            return {{LocationOfDribbler(digest), LocationOfCompanion(digest)}, {CommentaryDribble}};
        case DigestType::MatchUp: return {{OnMatchUpOffence, OnMatchUpDefence}, {}};
        case DigestType::TechnicMatchUpWinL:
        case DigestType::TechnicMatchUpWinR:
            return {{TechnicMatchUpOffence, TechnicMatchUpDefence, MatchUpWinOffence, MatchUpLoseDefence},
                    {CommentaryTechnicMatchUp, CommentaryTechnicMatchUpWin}};
        case DigestType::TechnicMatchUpLoseL:
        case DigestType::TechnicMatchUpLoseR:
            return {{TechnicMatchUpOffence, TechnicMatchUpDefence, MatchUpLoseOffence, MatchUpWinDefence},
                    {CommentaryTechnicMatchUp, CommentaryTechnicMatchUpLose}};
        case DigestType::PhysicalMatchUpWinL:
        case DigestType::PhysicalMatchUpWinR:
            return {{PhysicalMatchUpOffence, PhysicalMatchUpDefence, MatchUpWinOffence, MatchUpLoseDefence},
                    {CommentaryPhysicalMatchUp, CommentaryPhysicalMatchUpWin}};
        case DigestType::PhysicalMatchUpLoseL:
        case DigestType::PhysicalMatchUpLoseR:
            return {{PhysicalMatchUpOffence, PhysicalMatchUpDefence, MatchUpLoseOffence, MatchUpWinDefence},
                    {CommentaryPhysicalMatchUp, CommentaryPhysicalMatchUpLose}};
        case DigestType::PhysicalMatchUpWinBlowAwayL:
        case DigestType::PhysicalMatchUpWinBlowAwayR:
            // The one who is blown away has no closing line. His place is still filled with None,
            // and the additional comment tells what happened to him.
            return {{PhysicalMatchUpOffence, PhysicalMatchUpDefence, MatchUpWinOffence, None},
                    {CommentaryPhysicalMatchUp, CommentaryBlowAway, CommentaryPhysicalMatchUpWin}};
        case DigestType::PhysicalMatchUpLoseBlowAwayL:
        case DigestType::PhysicalMatchUpLoseBlowAwayR:
            // Here the main character is the one blown away, so None comes before the winner's
            // line. Without it that line would go to the main character.
            return {{PhysicalMatchUpOffence, PhysicalMatchUpDefence, None, MatchUpWinDefence},
                    {CommentaryPhysicalMatchUp, CommentaryBlowAway, CommentaryPhysicalMatchUpLose}};
        case DigestType::SpeedMatchUpWinL:
        case DigestType::SpeedMatchUpWinR:
            return {{SpeedMatchUpOffence, SpeedMatchUpDefence, MatchUpWinOffence, MatchUpLoseDefence},
                    {CommentarySpeedMatchUp, CommentarySpeedMatchUpWin}};
        case DigestType::SpeedMatchUpLoseL:
        case DigestType::SpeedMatchUpLoseR:
            return {{SpeedMatchUpOffence, SpeedMatchUpDefence, MatchUpLoseOffence, MatchUpWinDefence},
                    {CommentarySpeedMatchUp, CommentarySpeedMatchUpLose}};
        case DigestType::CrossL:
        case DigestType::CrossR: return {{Cross}, {CommentaryCross}};
        case DigestType::PassFailed: return {{PassOut}, {CommentaryPass}};
        case DigestType::PassSuccess: return {{PassOut, PassIn}, {CommentaryPass}};
        case DigestType::PassCutBlock: return {{PassCut}, {CommentaryPassCutTouch}};
        case DigestType::PassCutCatch: return {{PassCut}, {CommentaryPassCutSuccess}};
        case DigestType::LongFeed: return {{LongFeed}, {CommentaryPass}};
        case DigestType::Shoot: return {{Shoot}, {CommentaryShoot}};
        case DigestType::ShootBlockL:
        case DigestType::ShootBlockR:
            // None keeps the pairs in step: entries 0 and 1 are the first exchange, and entry 2
            // opens the second. Without it the main character's own outcome would be spoken as the
            // other's answer.
            return {{ShootBlockReady, None, ShootBlockCatched}, {CommentaryBeforeShootBlock, CommentaryShootBlock}};
        case DigestType::ShootBlockTouchL:
        case DigestType::ShootBlockTouchR:
            return {{ShootBlockReady, None, ShootBlockTouched},
                    {CommentaryBeforeShootBlock, CommentaryShootBlockTouch}};
        case DigestType::ShootBlockNotReachL:
        case DigestType::ShootBlockNotReachR:
            return {{ShootBlockReady, None, ShootBlockNotReach},
                    {CommentaryBeforeShootBlock, CommentaryShootBlockNotReach}};
        case DigestType::ShootBlockBlowAwayL:
        case DigestType::ShootBlockBlowAwayR:
            return {{ShootBlockReady}, {CommentaryBeforeShootBlock, CommentaryBlowAway}};
        case DigestType::ShootResultSuccessL:
        // The keeper's lines stand at the odd places 1 and 3, so the first of the other characters
        // speaks them and the main character stays silent.
        case DigestType::ShootResultSuccessR: return {{None, GkGoToBall, None, GkNotReach}, {}};
        case DigestType::ShootResultSuccessBreakL:
        case DigestType::ShootResultSuccessBreakR:
            return {{None, GkGoToBall, None, GkNotReach}, {CommentaryGoalBreakNet}};
        case DigestType::ShootResultPunchL:
        case DigestType::ShootResultPunchR: return {{None, GkGoToBall, None, GkPunch}, {CommentaryGkPunch}};
        case DigestType::ShootResultPostL:
        case DigestType::ShootResultPostR: return {{None, GkGoToBall}, {CommentaryPost}};
        case DigestType::ShootResultCatchL:
        case DigestType::ShootResultCatchR: return {{None, GkGoToBall, None, GkCatch}, {CommentaryGkCatch}};
        case DigestType::Goal: return {{GoalOwner}, {CommentaryGoal}};
        case DigestType::SecondBall2:
        case DigestType::SecondBall3:
        case DigestType::SecondBall4: return {{SecondBallGet, SecondBallFail}, {CommentarySecondBall}};
        case DigestType::OutBall: return {{}, {CommentaryBallOut}};
        case DigestType::ThrowIn: return {{ThrowIn}, {CommentaryThrowIn}};
        case DigestType::ThrowInKeeper: return {{GkBallThrow, PassIn}, {CommentaryGkThrowIn}};
        case DigestType::LongFeedKeeper: return {{GkLongFeed}, {CommentaryGkLongFeed}};
        default: return {};
    }
}

// Decides whose name is called before a comment: that of the first other character if true,
// otherwise that of the main character. After a lost duel, for example, the comment names the
// other one, who has won it.
bool IsAboutOther(Location comment, DigestType type) {
    switch (comment) {
        case Location::CommentaryPhysicalMatchUpLose:
        case Location::CommentarySpeedMatchUpLose:
        case Location::CommentaryTechnicMatchUpLose:
        case Location::CommentaryBeforeShootBlock:
        case Location::CommentaryShootBlock:
        case Location::CommentaryShootBlockTouch:
        case Location::CommentaryShootBlockNotReach:
        case Location::CommentaryGkPunch:
        case Location::CommentaryGkCatch: return true;
        // This comment names whoever is blown away. That is the main character in the two lost
        // duels, and the other one in won duels and at blocked shots.
        case Location::CommentaryBlowAway:
            return type != DigestType::PhysicalMatchUpLoseBlowAwayL && type != DigestType::PhysicalMatchUpLoseBlowAwayR;
        default: return false;
    }
}

}  // namespace

BattleLines BattleLines::Of(const BattleDigestLog& digest) {
    const auto& voices = Tables().CharaLibraryVoiceMaster();
    const auto& characters = Tables().CharaMaster();
    const auto& others = digest.OtherCharacterDataList;
    const BattleDigestCharacterData* other = others.IsEmpty() ? nullptr : &others[0];
    // If the digest has no main character, the first of the others takes his place. He is then not
    // looked up as the answering one too, so he has no partner.
    const BattleDigestCharacterData* main = digest.MainCharacterData ? &*digest.MainCharacterData : other;
    Script script = ScriptOf(digest);
    BattleLines spoken;

    // Stays null for an id that the table doesn't know. The loop below then yields no exchanges,
    // but the comments are still found.
    auto character = main ? characters.FindData(main->MCharaId) : nullptr;
    auto answering = other && other != main ? characters.FindData(other->MCharaId) : nullptr;
    for (size_t i = 0; character && i < script.lines.size(); i += 2) {
        // A script may have an odd number of lines, such as {Cross}. The last one then gets None
        // as its answer.
        Location answer = i + 1 < script.lines.size() ? script.lines[i + 1] : Location::None;
        auto [line, reply] = voices.FindExchange(script.lines[i], *character, answer, answering);
        // An empty exchange would use up one of the stage's turns to speak. One with a single
        // voice is kept, and the null side is skipped when it is played.
        if (!line && !reply) continue;
        // These are the ids within the battle, not those of the master data used for the lookup
        // above, because BattleStage::Say compares them with the ids of its figures.
        spoken.exchanges.Add({{main->CharaId, line}, {other ? other->CharaId : 0, reply}});
    }
    for (Location location : script.comments) {
        VoiceLine phrase = voices.FindComment(location);
        if (!phrase) continue;
        // The entry is added first and filled in place. It always receives the phrase, so no
        // comment in the result is empty.
        Comment& comment = spoken.comments.Add({});
        const BattleDigestCharacterData* named = IsAboutOther(location, digest.Type) && other ? other : main;
        // The name goes in before the phrase, since the parts are spoken in order. If there is no
        // recording of the name, the phrase stands alone.
        if (phrase->isAddAnnounceNameVoice && named) {
            if (VoiceLine name = voices.FindNameCall(*phrase, named->ParentMCharaId)) comment.Add(name);
        }
        comment.Add(phrase);
    }
    return spoken;
}

}  // namespace engine_core::pages
