#pragma once

#include "engine_core/in_games/battle/battle_input.h"
#include "platform/streams/stream.h"
#include "tools/debug/debug_menu.h"

// Matches as files: with the same input and the same swipes a match goes the same way again.
namespace tools::debug {

struct BattleReplay {
    std::string path;
    std::string name;
    std::string result;  // "Harbour 2:1 Valley"; empty for one that was recorded elsewhere
    bool isReadable = true;
};

class BattleReplays {
public:
    // Nothing while recording is off.
    static void SaveToJson(const networking::BattleV2ClientData& input, const std::string& result);
    // Newest first.
    static List<BattleReplay> All();
    // What can't be played is an error.
    static in_games::BattleInput Read(const std::string& path);

    // Walks through them in the game's own windows. None left off at an earlier walk.
    static Task<> OpenReplayFileSelection(CancellationToken token);
    static Task<> AskToStart(std::string path, CancellationToken token);

    struct Recorded {
        std::string json;
        std::string timestamp;
        std::string result;
    };
    static Stream<Recorded> OnRecordingCompleted();
};

}  // namespace tools::debug
