/*
 * Describes how decks are built: the slots of a format, the conditions on it, and the uses to
 * which a format is put. The format id ties these together, and several uses can share one format.
 * A caller starts from a deck type and gets its slots through DeckFormatUse, or starts from a
 * format id and asks for a condition by its operator.
 */
#pragma once

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct DeckFormatConditionMasterValueObject {
    int64_t id = 0;
    int64_t mDeckFormatId = 0;
    int64_t conditionType = 0;
    int64_t conditionTarget = 0;
    std::string conditionTargetColumn;
    // The key for FindByOperator, together with the format id.
    std::string operatorType;
    // Kept as text, so a numeric comparison has to convert it first.
    std::string compareValue;
    int64_t charaCount = 0;
    std::string errorMessage;
    std::string description;
    std::string name;
    int64_t displayPriority = 0;
    bool deleteFlg = false;
};
RECORD(DeckFormatConditionMasterValueObject, id, mDeckFormatId, conditionType, conditionTarget, conditionTargetColumn,
       operatorType, compareValue, charaCount, errorMessage, description, name, displayPriority, deleteFlg)
MASTER_TABLE_WITH(DeckFormatCondition) {
    // The condition for decks of this format with the given comparison: "EQ", "NOT_IN", "MAX_DUPLICATE" and others.
    Ref<const DeckFormatConditionMasterObject> FindByOperator(int64_t deckFormatMId, std::string_view operatorType)
        const;
};

struct DeckFormatSlotMasterValueObject {
    int64_t id = 0;
    int64_t mDeckFormatId = 0;
    // FindSlots sorts by this number. Nothing here requires the indexes to be unique or without
    // gaps.
    int64_t index = 0;
    int64_t roleNumber = 0;
    int64_t unitNumber = 0;
    int64_t conditionTableType = 0;
    // A ConditionCardType stored as a plain number; FindSlots casts the wanted type to compare
    // them.
    int64_t conditionCardType = 0;
    bool conditionRequired = false;
    int64_t traineeMinLevel = 0;
    bool isExtraSupport = false;
    int64_t mDeckFormatConditionId = 0;
    int64_t entryType = 0;
    bool deleteFlg = false;
};
RECORD(DeckFormatSlotMasterValueObject, id, mDeckFormatId, index, roleNumber, unitNumber, conditionTableType,
       conditionCardType, conditionRequired, traineeMinLevel, isExtraSupport, mDeckFormatConditionId, entryType,
       deleteFlg)
MASTER_TABLE_WITH(DeckFormatSlot) {
    // The slots of decks for this use, by their indexes. Empty for a kind of deck that the tables don't have.
    List<Ref<const DeckFormatSlotMasterObject>> FindSlots(common_data::DeckType useType) const;
    // The same slots in the same order, but only those for one type of card. Also empty if no slot
    // takes that type.
    List<Ref<const DeckFormatSlotMasterObject>> FindSlots(common_data::DeckType useType,
                                                          common_data::ConditionCardType cardType) const;
};

struct DeckFormatUseMasterValueObject {
    int64_t id = 0;
    int64_t useType = 0;
    // The link that FindSlots follows to the slots. A use type without such a row has no slots.
    int64_t mDeckFormatId = 0;
    std::string defaultName;
    bool deleteFlg = false;
};
RECORD(DeckFormatUseMasterValueObject, id, useType, mDeckFormatId, defaultName, deleteFlg)
MASTER_TABLE(DeckFormatUse)

struct DeckUseTypeDerivationMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t visualNumber = 0;
    int64_t useType = 0;
    // FindSlots doesn't follow this link from one use type to another. A derived type therefore
    // gets slots only through its own row in DeckFormatUse, or if the caller passes the original
    // type.
    int64_t useTypeOriginal = 0;
    bool deleteFlg = false;
};
RECORD(DeckUseTypeDerivationMasterValueObject, id, name, visualNumber, useType, useTypeOriginal, deleteFlg)
MASTER_TABLE(DeckUseTypeDerivation)

}  // namespace engine_core::master_data
