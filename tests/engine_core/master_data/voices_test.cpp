/*
 * Checks which voice lines two characters say to each other when one acts and the other answers.
 * FindExchange picks a line for the first character at one location, then an answer for the second
 * at another. The container remembers what was said lately, so the calls of the test build on each
 * other and their order counts.
 */
#include "engine_core/master_data/characters/voices.h"

#include <gmock/gmock.h>

#include "engine_core/master_data/characters/cards.h"

namespace engine_core::master_data {

using Location = CharacterVoiceLocationType;

TEST(VoicesTest, PlayersAnswerEachOtherAndRepeatNothingTooSoon) {
    auto voices = New<CharaLibraryVoiceMasterContainer>();
    // Lines belong to the parent character, so their masterId is 10 or 20 and not the 11 or 21 of
    // the cards. A voice without a type becomes In, and a type that is given stays.
    auto add = [&](CharaLibraryVoiceMasterValueObject voice) {
        voice.masterType = CharaLibraryVoiceMasterType::Parent;
        if (voice.voiceType == CharacterLibraryVoiceType::None) voice.voiceType = CharacterLibraryVoiceType::In;
        voices->UpdateLocalData(New<CharaLibraryVoiceMasterObject>(voice));
    };
    auto passer = New<CharaMasterObject>(CharaMasterValueObject{.id = 11, .parentMCharaId = 10, .voiceCharaNumber = 1});
    auto receiver =
        New<CharaMasterObject>(CharaMasterValueObject{.id = 21, .parentMCharaId = 20, .voiceCharaNumber = 2});
    int64_t pass = int64_t(Location::PassOut), thanks = int64_t(Location::PassIn);
    for (int64_t id : {1, 2, 3}) add({.id = id, .masterId = 10, .voiceCharaNumber = 1, .locationType = pass});
    add({.id = 4, .masterId = 20, .voiceCharaNumber = 2, .locationType = thanks});
    // This line has the highest priority, but it is a System voice, so it must never be chosen as
    // the answer.
    add({.id = 9,
         .masterId = 20,
         .voiceCharaNumber = 2,
         .locationType = thanks,
         .voiceType = CharacterLibraryVoiceType::System,
         .priority = 9});

    std::set<int64_t> heard;
    // Three lines of equal priority fill three exchanges, so each has to be heard once, in
    // whatever order. The receiver has only one fitting answer, which may therefore be repeated.
    for (int i = 0; i < 3; ++i) {
        auto [line, answer] = voices->FindExchange(Location::PassOut, *passer, Location::PassIn, receiver);
        heard.insert(line->id);
        EXPECT_EQ(answer->id, 4);
    }
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_FALSE(voices->FindExchange(Location::Shoot, *passer, Location::PassIn, receiver).answer)
        << "nobody answers silence";

    // Lines that belong to two certain characters come first.
    add({.id = 5,
         .masterId = 10,
         .voiceCharaNumber = 1,
         .locationType = pass,
         .opponentMasterType = 1,
         .opponentMasterId = 20,
         .groupNumber = 7,
         .priority = 1});
    add({.id = 6,
         .masterId = 20,
         .voiceCharaNumber = 2,
         .locationType = thanks,
         .opponentMasterType = 1,
         .opponentMasterId = 10,
         .groupNumber = 7});
    auto [line, answer] = voices->FindExchange(Location::PassOut, *passer, Location::PassIn, receiver);
    EXPECT_EQ(line->id, 5);
    EXPECT_EQ(answer->id, 6);

    // With any other character the usual lines are used, even if the special ones have a higher priority.
    auto stranger = New<CharaMasterObject>(CharaMasterValueObject{.id = 31, .parentMCharaId = 30});
    EXPECT_TRUE(voices->FindExchange(Location::PassOut, *passer, Location::PassIn, stranger).line);
}

}  // namespace engine_core::master_data
