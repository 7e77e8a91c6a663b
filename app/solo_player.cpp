#include "app/solo_player.h"

#include "sandbox/master_data.h"

namespace app {

SoloPlayer::SoloPlayer(sandbox::Beginner beginner, platform::DateTime now)
    : players("", beginner), call{header, players, mails, address, now} {
    sandbox::MasterData::TurnTo(now);
    call.player = &players.Create();
    players.Keep();
}

}  // namespace app
