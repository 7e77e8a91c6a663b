/*
 * Describes the card table, which holds characters, scene cards and equipment alike, and the
 * tables for rarities, rarity changes and elements. A card's kind isn't a separate type: callers
 * ask the row with its Is... methods before they rely on fields that matter for one kind. A card
 * leads to its rarity in two steps, first through the changes of its category and then to the
 * rarity row, and RarityMasterContainer::FindData does both. That overload would hide the base's
 * lookup by id, so the container brings the latter back with a using declaration.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct CharaMasterValueObject {
    // The table contains characters, scene cards and equipment. `cardType` tells which of these a row is.
    bool IsPlainCharacter() const { return CardTypeNumber() == 1; }
    // The card type is parsed anew on each call, as in the other two checks, so a long loop may
    // prefer to call CardTypeNumber once and compare the result.
    bool IsSceneCard() const { return CardTypeNumber() == 2; }
    bool IsAssistEquipment() const { return CardTypeNumber() == 3; }
    // The number in `cardType`, or 0 if the text isn't a number.
    int64_t CardTypeNumber() const;
    // True for characters of the library; others only appear in stories.
    bool IsPlayable() const { return playableType == 1; }
    // Not the opposite of IsPlayable: a row whose playableType is neither 1 nor 3 fails both
    // checks.
    bool IsNpc() const { return playableType == 3; }
    // Whether players can collect pieces of the card, and raise its limits with them.
    bool CanLevelUp() const;

    int64_t id = 0;
    // Equipment refers to its kind with this id. FindAssistEquipmentTypes accepts the parent only
    // if it is equipment too.
    int64_t parentMCharaId = 0;
    int64_t liberationGroupMCharaId = 0;
    // Text, although the name reads like the numeric ids around it.
    std::string standingImageMCharaId;
    std::string name;
    std::string rubyName;
    std::string shortName;
    std::string nickname;
    std::string appearanceType;
    std::string appearanceType2;
    std::string motionType;
    std::string description;
    // The rarity before any change. Once liberation has reached a row of the card's change
    // category, that row's rarity replaces it.
    int64_t mRarityId = 0;
    // Selects the rows of CharaRarityChange for this card. If none has this category, the rarity
    // stays the same at every level.
    int64_t mCharaRarityChangeCategoryId = 0;
    int64_t hp = 0;
    int64_t mp = 0;
    int64_t atk = 0;
    int64_t def = 0;
    int64_t spd = 0;
    int64_t tec = 0;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    int64_t param5 = 0;
    int64_t exParam1 = 0;
    int64_t exParam2 = 0;
    int64_t exParam3 = 0;
    int64_t maxLevel = 0;
    int64_t charaType = 0;
    // A number written as text; compare it through CardTypeNumber. RarityMasterValueObject has a
    // field of the same name that is a real number.
    std::string cardType;
    int64_t roleType = 0;
    int64_t mElementId = 0;
    int64_t mSizeId = 0;
    int64_t mEnhanceIdGrowth = 0;
    int64_t mStatusAdditionIdGrowth = 0;
    int64_t mEnhanceIdLiberation = 0;
    // CanLevelUp looks for level rows with this id, not with mStatusAdditionIdGrowth.
    int64_t mStatusAdditionIdLiberation = 0;
    int64_t liberationExpRate = 0;
    // Zero or less means that the card can't be raised with pieces, whatever its liberation rows
    // say.
    int64_t priceFromPiece = 0;
    int64_t mCharaTrainerLotteryId = 0;
    int64_t voiceCharaNumber = 0;
    int64_t gachaEffectType = 0;
    int64_t actionPattern = 0;
    ServerDate recommendCharaStartAt;
    // A number despite its name, unlike deleteFlg, which is a bool.
    int64_t isExtraSupport = 0;
    int64_t deckConditionGroup = 0;
    int64_t leaveWeaponPriority = 0;
    int64_t imageEffectId = 0;
    int64_t mCharaBattleWarFieldGroup = 0;
    int64_t playableType = 0;
    List<int64_t> mTrainingBattleAllyNpcIdList;
    bool deleteFlg = false;
};
RECORD(CharaMasterValueObject, id, parentMCharaId, liberationGroupMCharaId, standingImageMCharaId, name, rubyName,
       shortName, nickname, appearanceType, appearanceType2, motionType, description, mRarityId,
       mCharaRarityChangeCategoryId, hp, mp, atk, def, spd, tec, param1, param2, param3, param4, param5, exParam1,
       exParam2, exParam3, maxLevel, charaType, cardType, roleType, mElementId, mSizeId, mEnhanceIdGrowth,
       mStatusAdditionIdGrowth, mEnhanceIdLiberation, mStatusAdditionIdLiberation, liberationExpRate, priceFromPiece,
       mCharaTrainerLotteryId, voiceCharaNumber, gachaEffectType, actionPattern, recommendCharaStartAt, isExtraSupport,
       deckConditionGroup, leaveWeaponPriority, imageEffectId, mCharaBattleWarFieldGroup, playableType,
       mTrainingBattleAllyNpcIdList, deleteFlg)
MASTER_TABLE_WITH(Chara) {
    // The kinds of equipment: the rows to which all pieces of a kind refer, in the order of the table.
    List<Ref<const CharaMasterObject>> FindAssistEquipmentTypes() const;
};

struct CharaRarityChangeMasterValueObject {
    int64_t id = 0;
    // Shared by all changes that belong together. Cards refer to this category, not to single
    // changes.
    int64_t mCharaRarityChangeCategoryId = 0;
    int64_t mRarityId = 0;
    // The lowest level at which this rarity applies. It holds until a change with a higher level
    // is reached.
    int64_t liberationLevel = 0;
    bool deleteFlg = false;
};
RECORD(CharaRarityChangeMasterValueObject, id, mCharaRarityChangeCategoryId, mRarityId, liberationLevel, deleteFlg)
MASTER_TABLE(CharaRarityChange)

struct ElementMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    bool deleteFlg = false;
};
RECORD(ElementMasterValueObject, id, adminName, name, deleteFlg)
MASTER_TABLE(Element)

struct RarityMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t value = 0;
    int64_t frameId = 0;
    int64_t detailImageType = 0;
    bool reinforcementFlg = false;
    int64_t cardType = 0;
    ServerDate displayStartAt;
    bool deleteFlg = false;
};
RECORD(RarityMasterValueObject, id, name, value, frameId, detailImageType, reinforcementFlg, cardType, displayStartAt,
       deleteFlg)
MASTER_TABLE_WITH(Rarity) {
    using MasterContainerBase::FindData;
    // The card's rarity at this level of liberation. Null for an unknown card.
    Ref<const RarityMasterObject> FindData(int64_t characterMId, int64_t liberationLevel) const;
};

}  // namespace engine_core::master_data
