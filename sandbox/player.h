#pragma once

#include "engine_core/networking/records/gifts.h"
#include "engine_core/networking/records/item_container.h"
#include "engine_core/networking/records/users/users.h"

namespace sandbox {

namespace networking = engine_core::networking;
using platform::List;
using platform::Optional;

// What the server keeps of one player. sandbox/world/starter.json is how everybody begins.
struct Player {
    // Tokens are kept as digests only.
    std::string appTokenDigest;
    std::string sessionDigest;
    std::string loginId;
    std::string createdAt;
    std::string lastLoginAt;

    networking::UserLoggedIn user;
    List<networking::NativeApiPoint> points;
    List<networking::StaminaBase> energies;
    List<networking::CharaV2Base> characters;  // scene cards among them
    List<networking::NativeApiCharaPiece> pieces;
    List<networking::CharaVariableBase> trainedCharacters;
    List<networking::DeckBase> decks;
    List<networking::WrapperIntList> selectedDecks;  // each: use type, party number
    List<int64_t> icons;
    List<int64_t> titles;
    List<int64_t> unlockedSystems;

    List<networking::MissionUserAndGuild> missions;
    List<networking::GiftUnreceived> gifts;
    List<networking::GiftReceived> receivedGifts;
    int64_t stampedDays = 0;
    std::string lastStampAt;
};
RECORD(Player, appTokenDigest, sessionDigest, loginId, createdAt, lastLoginAt, user, points, energies, characters,
       pieces, trainedCharacters, decks, selectedDecks, icons, titles, unlockedSystems, missions, gifts, receivedGifts,
       stampedDays, lastStampAt)

}  // namespace sandbox
