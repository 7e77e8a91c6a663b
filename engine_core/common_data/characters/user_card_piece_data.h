#pragma once

#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/streams/stream.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// The player's pieces of a character or scene card. With enough of them he gets the card, and more of them liberate it.
class UserCardPieceData : public Object {
public:
    explicit UserCardPieceData(int64_t characterMId) : characterMId(characterMId) {}

    int64_t CharacterMId() const { return characterMId; }
    const Property<int64_t>& PossessionCount() const { return possessionCount; }
    void SetPossessionCount(int64_t count) { possessionCount.Set(count); }

private:
    int64_t characterMId;
    Property<int64_t> possessionCount;
};

// The player's pieces, by the id of their card. Replies carry new counts, never differences.
class UserCardPieceDataTable : public utilities::DataTableBase<int64_t, UserCardPieceData> {
public:
    // Never null: without any pieces the count is 0, and can be watched.
    Ref<UserCardPieceData> GetData(int64_t characterMId) const override;
    int64_t CountOf(int64_t characterMId) const { return GetData(characterMId)->PossessionCount().Value(); }
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
