/*
 * Rows of ranking lists, with a type for each kind of thing ranked, such as users, guilds, tags
 * and decks. Each row repeats id, rank, name, value, valueLength, mServerId, additionalParam and
 * profileExtensionList instead of inheriting them, so a change to that common part has to be made
 * in every row type. Scores are held as text in value; RankUser and RankGuild can convert theirs
 * to a number. RankDeckChara is not a row but a deck member used inside deck rows.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/trained_characters.h"
#include "engine_core/networking/records/users/users.h"
#include "platform/data/number.h"
#include "platform/record.h"

namespace engine_core::common_data {
// Giving the underlying type lets PositionType return the enum by value without including its
// header. It has to match the type in the full definition.
enum class UnitCharacterPositionType : int32_t;
}

namespace engine_core::networking {

struct RankUser {
    int64_t mIconId = 0;
    int64_t mTitleId = 0;
    int64_t level = 0;
    std::string customIconUrl;
    int64_t adminTagId = 0;
    int64_t userType = 0;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;  // decimal text
    // Stored, not computed, so changing value does not update it.
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;

    // Parses the text on each call. "12500" gives 12500, and text that does not parse gives 0, so
    // a result of 0 stands for both cases; look at value itself where the difference matters.
    int64_t ValueAsLong() const { return ParseInteger(value).ValueOr(0); }
};
RECORD(RankUser, mIconId, mTitleId, level, customIconUrl, adminTagId, userType, id, rank, name, value, valueLength,
       mServerId, additionalParam, profileExtensionList)

struct RankGuild {
    int64_t mGuildEmblemId = 0;
    int64_t mGuildRankId = 0;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;  // decimal text
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;

    // Same rule as in RankUser: "980" gives 980, and text that does not parse counts as 0.
    int64_t ValueAsLong() const { return ParseInteger(value).ValueOr(0); }
};
RECORD(RankGuild, mGuildEmblemId, mGuildRankId, id, rank, name, value, valueLength, mServerId, additionalParam,
       profileExtensionList)

struct RankTag {
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    // Text with no converter here, unlike in RankUser and RankGuild; a caller that needs a number
    // has to parse it and decide what a failure means.
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankTag, id, rank, name, value, valueLength, mServerId, additionalParam, profileExtensionList)

struct RankCharaVariable {
    int64_t mIconId = 0;
    int64_t mCharaId = 0;
    int64_t combatPower = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t charaRank = 0;
    CharaVariableMinimum charaVariableSimple;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankCharaVariable, mIconId, mCharaId, combatPower, mTrainingScenarioId, charaRank, charaVariableSimple, id, rank,
       name, value, valueLength, mServerId, additionalParam, profileExtensionList)

struct RankDeckChara {
    int64_t mCharaId = 0;
    int64_t combatPower = 0;
    int64_t charaRank = 0;
    int64_t mTrainingScenarioId = 0;
    int64_t unitNumber = 0;  // as in BattleV2Chara
    int64_t roleNumber = 0;  // a UnitCharacterPositionType
    int64_t dutyNumber = 0;
    CharaVariableMinimum charaVariableSimple;

    // Works from roleNumber on each call, so it follows later changes to that field. Just Captain
    // and SubCaptain come through; unitNumber and dutyNumber play no part.
    common_data::UnitCharacterPositionType PositionType() const;  // None for an unknown role
};
RECORD(RankDeckChara, mCharaId, combatPower, charaRank, mTrainingScenarioId, unitNumber, roleNumber, dutyNumber,
       charaVariableSimple)

struct RankDeckInfo {
    std::string name;
    int64_t formationId = 0;
    List<RankDeckChara> deckCharaList;
    int64_t id = 0;
    int64_t rank = 0;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankDeckInfo, name, formationId, deckCharaList, id, rank, value, valueLength, mServerId, additionalParam,
       profileExtensionList)

struct RankHuntProgress {
    int64_t mIconId = 0;
    std::string customIconUrl;
    // A number, whereas value is text; both are stored and neither is derived from the other here.
    int64_t progress = 0;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankHuntProgress, mIconId, customIconUrl, progress, id, rank, name, value, valueLength, mServerId,
       additionalParam, profileExtensionList)

struct RankJourneyProgress {
    int64_t mIconId = 0;
    std::string customIconUrl;
    int64_t progress = 0;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankJourneyProgress, mIconId, customIconUrl, progress, id, rank, name, value, valueLength, mServerId,
       additionalParam, profileExtensionList)

struct RankUserDeck {
    int64_t mIconId = 0;
    // Text here, though RankDeckChara and RankCharaVariable keep combatPower as an integer, so
    // comparing them needs a conversion.
    std::string combatPower;
    int64_t deckRank = 0;
    List<RankDeckChara> deckCharaList;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankUserDeck, mIconId, combatPower, deckRank, deckCharaList, id, rank, name, value, valueLength, mServerId,
       additionalParam, profileExtensionList)

struct RankUserDeckLight {
    // Has the fields of RankUserDeck except deckCharaList, so code that shows the members of a
    // deck needs the full row.
    int64_t mIconId = 0;
    std::string combatPower;
    int64_t deckRank = 0;
    int64_t id = 0;
    int64_t rank = 0;
    std::string name;
    std::string value;
    int64_t valueLength = 0;
    int64_t mServerId = 0;
    int64_t additionalParam = 0;
    List<UserProfileUserStatusExtension> profileExtensionList;
};
RECORD(RankUserDeckLight, mIconId, combatPower, deckRank, id, rank, name, value, valueLength, mServerId,
       additionalParam, profileExtensionList)

}  // namespace engine_core::networking
