#include "sandbox/solo_player.h"

#include "sandbox/master_data.h"

namespace sandbox {

SoloPlayer::SoloPlayer(Beginner beginner, platform::DateTime now)
    : players("", beginner), call{header, players, mails, address, now} {
    MasterData::TurnTo(now);
    call.player = &players.Create();
    players.Keep();
}

}  // namespace sandbox
