#pragma once

#include "engine_core/in_games/battle/battle_input.h"
#include "platform/streams/stream.h"
#include "tools/debug/debug_menu.h"

// Saves matches as files, and plays them again: with the same input and the same swipes a match always takes the same
// course.
namespace tools::debug {

struct BattleReplay {
    std::string path;
    std::string name;
    std::string result;  // "Harbor 2:1 Valley"; empty for one that was recorded elsewhere
    bool isReadable = true;
};

class BattleReplays {
public:
    // Saves a match. Does nothing while recording is off.
    static void SaveToJson(const networking::BattleV2ClientData& input, const std::string& result);
    // All saved matches, the newest first.
    static List<BattleReplay> All();
    // Reads a match. Raises an error if it can't be played.
    static in_games::BattleInput Read(const std::string& path);

    // Lets the tester choose a match in the game's own windows, beginning with the newest.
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
