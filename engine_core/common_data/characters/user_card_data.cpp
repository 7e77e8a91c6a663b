/*
 * Holds a card that the player owns and works out its status, its limits and what raising it
 * costs. The server's record is the source; the two current levels are kept beside it, and the
 * table row and the status are cached on first use. The Can methods combine a limit, a price and
 * the player's stock, and the Affordable methods repeat them level by level.
 * UpdateDataFromApiResponse brings record, levels and status cache up to date together.
 */
#include "engine_core/common_data/characters/user_card_data.h"

#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using namespace master_data;
using networking::CharaV2Base;

namespace {

auto LiberationLevelsOf(const CharaMasterObject& card) {
    return Tables().EnhanceLevelMaster().RowsBy(&EnhanceLevelMasterValueObject::mEnhanceId, card.mEnhanceIdLiberation);
}

// The values that a level adds; a level that the tables don't know adds nothing.
StatusAdditionLevelMasterValueObject AdditionAt(int64_t statusAdditionMId, int64_t level) {
    auto addition = Tables().StatusAdditionLevelMaster().FindData(statusAdditionMId, level);
    return addition ? StatusAdditionLevelMasterValueObject(*addition) : StatusAdditionLevelMasterValueObject();
}

}  // namespace

UserCardData::UserCardData(const CharaV2Base& record)
    : record(record), currentLevel(record.level), currentLiberationLevel(record.newLiberationLevel) {}

const CharaMasterObject& UserCardData::Card() const {
    // The row is looked up only when it is needed, because the first replies of a login arrive before the tables.
    if (!card) card = CharaMasterObject::FindRow(record.mCharaId);
    return *card;
}

const CharacterStatus& UserCardData::CurrentStatus() const {
    // Growth and liberation add to the status separately, each from its own addition table id and
    // level.
    if (!currentStatus) {
        currentStatus = GrownStatus(Card(), AdditionAt(Card().mStatusAdditionIdGrowth, currentLevel.Value()),
                                    AdditionAt(Card().mStatusAdditionIdLiberation, currentLiberationLevel.Value()));
    }
    return *currentStatus;
}

int64_t UserCardData::GetMaxLevel(int64_t liberationLevel) const {
    return MaxLevel(Card(),
                    Tables().StatusAdditionLevelMaster().RowsBy(
                        &StatusAdditionLevelMasterValueObject::mStatusAdditionId, Card().mStatusAdditionIdLiberation),
                    liberationLevel);
}

int64_t UserCardData::GetMaxLiberationLevel() const {
    return MaxLiberationLevel(Card(), LiberationLevelsOf(Card()));
}

int64_t UserCardData::GetRarityAt(int64_t liberationLevel) const {
    auto rarity = Tables().RarityMaster().FindData(record.mCharaId, liberationLevel);
    // 0 means that the tables have no rarity for this level.
    return rarity ? rarity->value : 0;
}

PointAmounts UserCardData::GetRequiredPoints(int64_t afterLevel) const {
    return LevelUpPrice(Card(),
                        Tables().EnhanceLevelPointMaster().RowsBy(&EnhanceLevelPointMasterValueObject::mEnhanceId,
                                                                  Card().mEnhanceIdGrowth),
                        currentLevel.Value(), afterLevel);
}

bool UserCardData::CanLevelUp(int64_t afterLevel) const {
    if (IsMaxLevelInCurrentLiberationLevel()) return false;
    PointAmounts price = GetRequiredPoints(afterLevel);
    // An empty price means that there is none for this level, not that it is free.
    return !price.empty() && CanPay(price);
}

// Each check prices the whole way from the current level, not just the last step. At level 10,
// with points for 13 but not for 14, the result is 13. If nothing is affordable, it is the current
// level.
int64_t UserCardData::GetAffordableLevel() const {
    int64_t level = currentLevel.Value(), highest = GetCurrentMaxLevel();
    while (level < highest && CanLevelUp(level + 1)) ++level;
    return level;
}

Optional<int64_t> UserCardData::GetRequiredPieces(int64_t afterLiberationLevel) const {
    return LiberationPrice(Card(), LiberationLevelsOf(Card()), currentLiberationLevel.Value(), afterLiberationLevel);
}

int64_t UserCardData::GetPieceCount() const {
    return User().CardPieceDataTable().CountOf(record.mCharaId);
}

bool UserCardData::CanLiberationLevelUp(int64_t afterLiberationLevel) const {
    if (IsMaxLiberationLevel()) return false;
    Optional<int64_t> price = GetRequiredPieces(afterLiberationLevel);
    return price && GetPieceCount() >= *price;
}

// Has no upper limit of its own: the loop ends at the first level that has no price or costs more
// pieces than the player has.
int64_t UserCardData::GetAffordableLiberationLevel() const {
    int64_t level = currentLiberationLevel.Value();
    while (CanLiberationLevelUp(level + 1)) ++level;
    return level;
}

// The new record has to belong to the same card, because the cached table row is kept.
void UserCardData::UpdateDataFromApiResponse(const CharaV2Base& newer) {
    record = newer;
    // The cached status was calculated from the old levels; without this, CurrentStatus would go
    // on returning it.
    currentStatus = {};
    currentLevel.Set(newer.level);
    currentLiberationLevel.Set(newer.newLiberationLevel);
}

CharaV2Base UserCardData::RecordAtLevel(int64_t level) const {
    CharaV2Base copy = record;
    // Keeps the level between the current one and the current maximum. At level 30 with a maximum
    // of 50, 60 becomes 50 and 10 becomes 30.
    copy.level = std::max(currentLevel.Value(), std::min(level, GetCurrentMaxLevel()));
    return copy;
}

CharaV2Base UserCardData::RecordAtLiberationLevel(int64_t liberationLevel) const {
    CharaV2Base copy = record;
    // Taken as it is, without limits, unlike the level in RecordAtLevel. The card's own record
    // stays unchanged.
    copy.newLiberationLevel = liberationLevel;
    return copy;
}

}  // namespace engine_core::common_data
