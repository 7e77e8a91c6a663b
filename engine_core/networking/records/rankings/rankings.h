/*
 * Whole rankings seen from one participant: their own rank and value, lists of ranked rows, and
 * prize bands. Rows and prizes are not joined here; to find what a rank earns, a caller tests it
 * against the RankingPrize bands with IsWithinRank. The participant's own value is an integer in
 * the simpler rankings and text in the three UserRanking records.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/rankings/entries.h"
#include "platform/record.h"

namespace engine_core::networking {

struct RankingPrize {
    int64_t upperRanking = 0;  // the best rank of the band
    int64_t lowerRanking = 0;  // the worst rank of the band
    List<PrizeJsonWrap> prizeList;

    // Both ends count, and the better rank is the smaller number. With upperRanking 4 and
    // lowerRanking 10, ranks 4 and 10 match while 3 and 11 do not. A band for a single rank has
    // equal ends, and one with its ends reversed matches nothing.
    bool IsWithinRank(int64_t rank) const { return upperRanking <= rank && rank <= lowerRanking; }
};
RECORD(RankingPrize, upperRanking, lowerRanking, prizeList)

struct UserBase {
    // 0 until set, which lies below a band that starts at rank 1, so IsWithinRank then finds no
    // prize there.
    int64_t myRank = 0;
    int64_t myValue = 0;
    int64_t mPointId = 0;
    List<RankUser> userRankList;
    List<RankingPrize> rankingPrizeList;
    std::string userName;
    int64_t mIconId = 0;
    int64_t mTitleId = 0;
    int64_t paramValue = 0;
};
RECORD(UserBase, myRank, myValue, mPointId, userRankList, rankingPrizeList, userName, mIconId, mTitleId, paramValue)

struct GuildBase {
    int64_t myRank = 0;
    int64_t myValue = 0;
    int64_t mPointId = 0;
    List<RankGuild> guildRankList;
    List<RankingPrize> rankingPrizeList;
    std::string guildName;
    int64_t mGuildEmblemId = 0;
    int64_t paramValue = 0;
};
RECORD(GuildBase, myRank, myValue, mPointId, guildRankList, rankingPrizeList, guildName, mGuildEmblemId, paramValue)

struct TagBase {
    int64_t myRank = 0;
    int64_t myValue = 0;
    int64_t mPointId = 0;
    List<RankTag> tagRankList;
    List<RankingPrize> rankingPrizeList;
    int64_t paramValue = 0;
};
RECORD(TagBase, myRank, myValue, mPointId, tagRankList, rankingPrizeList, paramValue)

struct RoomRoomRanking {
    int64_t myRank = 0;
    int64_t myValue = 0;
    std::string userName;
    int64_t mPointId = 0;
    List<RankUser> userRankList;
    List<RankingPrize> rankingPrizeList;
};
RECORD(RoomRoomRanking, myRank, myValue, userName, mPointId, userRankList, rankingPrizeList)

struct RankingAdminTagPrizeList {
    int64_t adminTagId = 0;
    List<RankingPrize> prizeList;
};
RECORD(RankingAdminTagPrizeList, adminTagId, prizeList)

struct UserUserTag {
    int64_t myRank = 0;
    int64_t myValue = 0;
    int64_t mPointId = 0;
    int64_t adminTagId = 0;
    List<RankUser> userRankList;
    List<RankingPrize> rankingPrizeList;
    // Bands split by adminTagId, kept beside the common ones in rankingPrizeList; pick the entry
    // by tag first, then the band by rank.
    List<RankingAdminTagPrizeList> factionRankingPrizeListList;
    int64_t paramValue = 0;
};
RECORD(UserUserTag, myRank, myValue, mPointId, adminTagId, userRankList, rankingPrizeList, factionRankingPrizeListList,
       paramValue)

struct UserRankingUser {
    int64_t myRank = 0;
    // Convert before comparing: as text, "900" sorts after "1000".
    std::string myValue;
    RankDeckChara myChara;
    List<RankDeckChara> myDeckCharaList;
    // One record has room for five kinds of ranking, each with its own row type. No field here
    // says which list is in use, so expect empty ones.
    List<RankUserDeck> deckRankList;
    List<RankCharaVariable> charaRankList;
    List<RankUser> pointRankList;
    List<RankJourneyProgress> journeyRankList;
    List<RankHuntProgress> huntRankList;
    List<RankingPrize> rankingPrizeList;
};
RECORD(UserRankingUser, myRank, myValue, myChara, myDeckCharaList, deckRankList, charaRankList, pointRankList,
       journeyRankList, huntRankList, rankingPrizeList)

struct UserRankingUserLight {
    int64_t myRank = 0;
    std::string myValue;
    RankDeckChara myChara;
    // These rows have no deck members, and this record has no myDeckCharaList either, so whole
    // decks cannot be shown from it.
    List<RankUserDeckLight> deckRankList;
    List<RankCharaVariable> charaRankList;
    List<RankUser> pointRankList;
    List<RankJourneyProgress> journeyRankList;
    List<RankHuntProgress> huntRankList;
    List<RankingPrize> rankingPrizeList;
    bool usesFbFormation = false;
};
RECORD(UserRankingUserLight, myRank, myValue, myChara, deckRankList, charaRankList, pointRankList, journeyRankList,
       huntRankList, rankingPrizeList, usesFbFormation)

struct UserRankingGuild {
    int64_t myRank = 0;
    std::string myValue;
    std::string guildName;
    int64_t mGuildEmblemId = 0;
    int64_t mGuildRankId = 0;
    List<RankGuild> guildRankList;
    List<RankingPrize> rankingPrizeList;
};
RECORD(UserRankingGuild, myRank, myValue, guildName, mGuildEmblemId, mGuildRankId, guildRankList, rankingPrizeList)

}  // namespace engine_core::networking
