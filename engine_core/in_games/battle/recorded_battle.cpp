/*
 * Turns a battle packed as text into teams and a log that can be played. `Unpack` reads and checks
 * the teams first, because the log is later compared with them. Blanks must leave the log before
 * anything else happens to it, as the later steps take what is left as real. A log without
 * entries, or with a broken one, ends in a `FormatError`.
 */
#include "engine_core/in_games/battle/recorded_battle.h"

#include "engine_core/in_games/battle/battle_input_check.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/json.h"
#include "platform/data/read_limit.h"

namespace engine_core::in_games {

using networking::BattleV2ClientData;

namespace {

// Undoes the packing from the outside in: base64, then gzip, then JSON.
template <class T>
std::shared_ptr<T> Read(const std::string& packed, const char* what) {
    // The largest possible size of an unpacked log. Half a match needs about one megabyte.
    constexpr size_t Most = size_t{8} << 20;
    // Lives until the function returns, so it spans the whole reading.
    ReadLimit limit;
    return std::make_shared<T>(ReadJson<T>(DecompressGzip(FromBase64(packed), Most), what));
}

bool IsSide(TeamSide side) {
    return side == TeamSide::Left || side == TeamSide::Right;
}

// Removes members that contain nothing: the server also sends scenes without a type, and actors that stand for nobody.
void RemoveBlanks(LogParse& log) {
    for (BattleLogData& entry : log.logData) {
        auto& scene = entry.DigestLog;
        if (!scene) continue;
        if (scene->Type == DigestType::None) {
            scene.Reset();
            continue;
        }
        for (auto* character : {&scene->MainCharacterData, &scene->MarkCharacterData}) {
            // A null pointer lets `LeaveOutStrangers` tell a missing main character from an
            // unknown one, who would cost the log the whole entry.
            if (*character && (*character)->CharaId < 1) character->Reset();
        }
    }
}

void CheckLog(const LogParse& log) {
    if (log.logData.IsEmpty()) throw FormatError("The recorded match has no log");
    for (const BattleLogData& entry : log.logData) {
        const auto& scene = entry.DigestLog;
        int32_t scores = scene ? scene->Score.Count() : 0;
        // A score has two numbers or is absent. A goal can't do without it: with 0 numbers a goal
        // is broken, but another scene, or no scene at all, passes.
        bool hasScore = scores == 2 || (scores == 0 && !(scene && scene->Type == DigestType::Goal));
        if (!IsSide(entry.OffenceSide) || !hasScore) throw FormatError("The recorded match has a broken log");
    }
}

void LeaveOutStrangers(LogParse& log, const BattleV2ClientData& input) {
    auto isKnown = [&](const BattleDigestCharacterData& character) {
        return IsSide(character.Side) && input.charaList.Any(&networking::BattleV2Chara::charaIndex, character.CharaId);
    };
    log.logData.RemoveAll([&](const BattleLogData& entry) {
        // An entry without a scene has no characters to compare, so it stays.
        if (!entry.DigestLog) return false;
        const BattleDigestLog& scene = *entry.DigestLog;
        return (scene.MainCharacterData && !isKnown(*scene.MainCharacterData)) ||
               !std::ranges::all_of(scene.OtherCharacterDataList, isKnown);
    });
    log.stats.RemoveAll([&](const BattleCharacterStatModel& each) {
        return !input.charaList.Any(&networking::BattleV2Chara::charaIndex, each.CharacterId);
    });
}

// Adds the end of the match if the recording lacks it. Without it the result would never be shown.
void AddMissingEnd(LogParse& log) {
    if (log.logData.Any(&BattleLogData::LogTiming, LogTiming::OnBattleEnd)) return;
    log.logData.Add({.LogTiming = LogTiming::OnBattleEnd});
}

}  // namespace

RecordedBattle PackedBattle::Unpack() const {
    auto match = Read<BattleV2ClientData>(input, "recorded match");
    CheckBattleInput(*match);
    auto entries = Read<LogParse>(log, "recorded log");
    RemoveBlanks(*entries);
    CheckLog(*entries);
    LeaveOutStrangers(*entries, *match);
    // Comes last, since the step before may have removed the recorded end.
    AddMissingEnd(*entries);
    return {match, entries, playerIndex == 0 ? TeamSide::Left : TeamSide::Right};
}

}  // namespace engine_core::in_games
