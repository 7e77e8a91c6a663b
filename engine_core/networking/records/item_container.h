/*
 * Holds the changes to a player's possessions that a reply can bring along. The container gathers
 * them in one record, mostly as lists: new or changed items as records or ids, and removed ones in
 * separate lists with "Lost" in their names. Small records for pieces, tags, skins, sale offers
 * and prize packs are defined first because the container uses them. Its large-record support is
 * spread over three places, the macro inside the struct, the table at the end of this header and
 * the definition in the .cpp, and they have to name the same type.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/large_record.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/characters/enhancement.h"
#include "engine_core/networking/records/characters/trained_characters.h"
#include "engine_core/networking/records/characters/trainers.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/missions.h"
#include "engine_core/networking/records/points.h"
#include "engine_core/networking/records/prizes.h"
#include "engine_core/networking/records/shop.h"
#include "engine_core/networking/records/stamina.h"
#include "engine_core/networking/records/training/cards.h"
#include "engine_core/networking/records/wrappers.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace platform {
// A declaration is enough here, since DateTime is only a return type of methods that are defined
// in the .cpp, which includes the full header.
class DateTime;
}

namespace engine_core::networking {

struct NativeApiCharaPiece {
    int64_t mCharaId = 0;
    int64_t value = 0;
};
RECORD(NativeApiCharaPiece, mCharaId, value)

struct NativeApiTag {
    int64_t adminTagId = 0;
    ServerDate expireAt;

    DateTime ExpireAtDateTime() const;  // the earliest possible date if the text can't be read
};
RECORD(NativeApiTag, adminTagId, expireAt)

struct NativeApiCharaSkin {
    int64_t mCharaSkinId = 0;
    int64_t stack = 0;
};
RECORD(NativeApiCharaSkin, mCharaSkinId, stack)

struct NativeApiSaleIntroduction {
    int64_t mSaleIntroductionId = 0;
    ServerDate expireAt;
    // Held by value, so it exists even for an offer without a bonus.
    BillingRewardBonusDetail billingRewardBonusDetail;
    bool isRemind = false;
    std::string description;
    int64_t displayType = 0;

    DateTime ExpireAtDateTime() const;  // the earliest possible date if the text can't be read
};
RECORD(NativeApiSaleIntroduction, mSaleIntroductionId, expireAt, billingRewardBonusDetail, isRemind, description,
       displayType)

struct NativeApiPrizePack {
    List<int64_t> mCommonPrizePackIdList;
    // Nested lists in wrapper records. Nothing here ties its length to the id list above, so check
    // both before pairing entries by index.
    List<WrapperPrizeListList> packResultList;
};
RECORD(NativeApiPrizePack, mCommonPrizePackIdList, packResultList)

// Everything that a call has changed in the player's possessions. Every reply can contain it.
struct NativeApiItemContainer {
    // Belongs with the table macro at the end of this header and the definition macro in the .cpp.
    LARGE_RECORD(NativeApiItemContainer)

    List<NativeApiPoint> point;
    // Zero is a real amount, so it can't mark absence. Test for a negative value before copying
    // this over a known balance: 0 means that no paid points are left, -1 means that nothing was
    // said about them.
    int64_t pointPaid = -1;  // negative if the reply doesn't contain it
    List<NativeApiCharaPiece> charaPiece;
    List<int64_t> icon;
    List<int64_t> title;
    List<int64_t> chatStamp;
    // Tags come in two forms: bare ids here, and records with an expiry date in tagObj. Removed
    // ones are listed in tagLost.
    List<int64_t> tag;
    List<NativeApiTag> tagObj;
    List<int64_t> tagLost;
    List<CharaV2Base> chara;
    List<NativeApiCharaSkin> charaSkin;
    List<WrapperIntList> charaSeason;
    List<CharaVariableBase> charaVariable;
    // Removals are bare ids, while additions and changes are full records. Leaving an item out of
    // charaVariable therefore doesn't remove it; only this list names it as lost.
    List<int64_t> charaVariableLost;
    List<CharaVariableTrainerBase> charaVariableTrainer;
    List<int64_t> charaVariableTrainerLost;
    List<int64_t> armamentVariableIdLostList;
    List<ArmamentBoardBase> armamentBoard;
    List<ArmamentUnique> armamentUnique;
    List<ArmamentVariable> armamentVariable;
    List<PlayerEnhanceData> playerEnhance;
    List<StaminaBase> stamina;
    List<int64_t> unlockedSystemNumber;
    List<NativeApiSaleIntroduction> saleIntroductionList;
    List<int64_t> saleIntroductionLostList;
    List<MissionUserAndGuild> updatedMissionList;
    List<DeckBase> deckUpdated;
    // A single record, not a list, so it is present even if the reply had no such data. There is
    // no empty list to test for.
    BattleV2ClientDataSingle idlingBattleData;
    List<NativeApiPointExpiry> pointExpiryList;
    List<int64_t> mProfilePartIdList;
    NativeApiPrizePack prizePack;
    List<DTOTrainingCard> trainingCard;
};
// A field added to the struct must be named here as well, in the same order as above.
RECORD(NativeApiItemContainer, point, pointPaid, charaPiece, icon, title, chatStamp, tag, tagObj, tagLost, chara,
       charaSkin, charaSeason, charaVariable, charaVariableLost, charaVariableTrainer, charaVariableTrainerLost,
       armamentVariableIdLostList, armamentBoard, armamentUnique, armamentVariable, playerEnhance, stamina,
       unlockedSystemNumber, saleIntroductionList, saleIntroductionLostList, updatedMissionList, deckUpdated,
       idlingBattleData, pointExpiryList, mProfilePartIdList, prizePack, trainingCard)

// Rewards that were sold at once, and the points for them.
struct NativeApiAutoSell {
    // Both sides of the sale use the same type, so swapping the two lists would compile.
    List<PrizeJsonWrap> prizeListGot;
    List<PrizeJsonWrap> prizeListSold;
};
RECORD(NativeApiAutoSell, prizeListGot, prizeListSold)

}  // namespace engine_core::networking

// Stands after the complete struct and outside the namespace, just as the matching macro in the
// .cpp does.
LARGE_RECORD_TABLE(NativeApiItemContainer)
