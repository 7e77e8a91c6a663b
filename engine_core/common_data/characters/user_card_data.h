#pragma once

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// A card that belongs to somebody: a character or a scene card. Both grow by the same rules. Screens that show a card
// watch its levels.
//
// Whatever isn't the player's own is made of a record with the members that are known; without an owner and an id it is
// one that nobody has yet.
class UserCardData : public Object {
public:
    int64_t OwnerUserId() const { return record.uMasterId; }
    // The server's id of this single card.
    int64_t CharacterUId() const { return record.id; }
    int64_t CharacterMId() const { return record.mCharaId; }
    bool IsUnobtained() const { return record.id == 0 && record.uMasterId == 0; }

    const Property<int64_t>& CurrentLevel() const { return currentLevel; }
    const Property<int64_t>& CurrentLiberationLevel() const { return currentLiberationLevel; }
    // The statuses with the card's level and liberation.
    const CharacterStatus& CurrentStatus() const;

    int64_t GetMaxLevel(int64_t liberationLevel) const;
    int64_t GetCurrentMaxLevel() const { return GetMaxLevel(currentLiberationLevel.Value()); }
    int64_t GetMaxLiberationLevel() const;
    bool IsMaxLevelInCurrentLiberationLevel() const { return currentLevel.Value() >= GetCurrentMaxLevel(); }
    bool IsMaxLiberationLevel() const { return currentLiberationLevel.Value() >= GetMaxLiberationLevel(); }

    int64_t GetRarityIncludeLiberation() const { return GetRarityAt(currentLiberationLevel.Value()); }
    int64_t GetRarityAt(int64_t liberationLevel) const;

    // The price of all levels from the present one up to `afterLevel`.
    PointAmounts GetRequiredPoints(int64_t afterLevel) const;
    // The highest level that the player can pay for now; the current one if there is none.
    int64_t GetAffordableLevel() const;
    bool CanLevelUp(int64_t afterLevel) const;
    bool CanNextLevelUp() const { return CanLevelUp(currentLevel.Value() + 1); }

    // The number of pieces for liberation up to this level. No value beyond the highest one.
    Optional<int64_t> GetRequiredPieces(int64_t afterLiberationLevel) const;
    int64_t GetPieceCount() const;
    bool CanLiberationLevelUp(int64_t afterLiberationLevel) const;
    int64_t GetAffordableLiberationLevel() const;
    bool CanNextLiberationLevelUp() const { return CanLiberationLevelUp(currentLiberationLevel.Value() + 1); }

    bool IsFullyGrown() const { return IsMaxLevelInCurrentLiberationLevel() && IsMaxLiberationLevel(); }
    // Whether the card can rise a level or be liberated.
    bool CanGrow() const { return CanNextLevelUp() || CanNextLiberationLevelUp(); }

    // A newer record of the same card.
    void UpdateDataFromApiResponse(const networking::CharaV2Base& newer);

protected:
    explicit UserCardData(const networking::CharaV2Base& record);

    // A copy of the record at another level, which is at least the current one and at most the highest one that is
    // possible now.
    networking::CharaV2Base RecordAtLevel(int64_t level) const;
    networking::CharaV2Base RecordAtLiberationLevel(int64_t liberationLevel) const;

private:
    const master_data::CharaMasterObject& Card() const;

    networking::CharaV2Base record;
    Property<int64_t> currentLevel;
    Property<int64_t> currentLiberationLevel;
    mutable Ref<const master_data::CharaMasterObject> card;
    mutable Optional<CharacterStatus> currentStatus;
};

// All of the player's cards of one kind, by their `CharacterUId`. The objects stay the same as long as the player is
// logged in.
template <class T>
class UserCardDataTable : public utilities::DataTableBase<int64_t, T> {
public:
    // Null if the player doesn't have this card.
    Ref<T> FindCard(int64_t characterMId) const {
        for (const Ref<T>& card : this->DataList()) {
            if (card->CharacterMId() == characterMId) return card;
        }
        return {};
    }

protected:
    // Takes the cards of this kind out of a list that also contains others.
    void Apply(const List<networking::CharaV2Base>& records) {
        for (const networking::CharaV2Base& record : records) {
            if (Ref<T> held = this->GetValueOrDefault(record.id))
                held->UpdateDataFromApiResponse(record);
            else if (T::CanWrap(record.mCharaId))
                this->SetData(record.id, New<T>(record));
        }
    }
};

}  // namespace engine_core::common_data
