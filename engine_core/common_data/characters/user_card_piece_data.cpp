#include "engine_core/common_data/characters/user_card_piece_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(CardPieceDataTable, UserCardPieceDataTable)

Ref<UserCardPieceData> UserCardPieceDataTable::GetData(int64_t characterMId) const {
    if (Ref<UserCardPieceData> data = GetValueOrDefault(characterMId)) return data;
    auto data = New<UserCardPieceData>(characterMId);
    const_cast<UserCardPieceDataTable*>(this)->SetData(characterMId, data);
    return data;
}

void UserCardPieceDataTable::UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const networking::NativeApiCharaPiece& pieces : response.itemContainer->charaPiece) {
        GetData(pieces.mCharaId)->SetPossessionCount(pieces.value);
    }
}

}  // namespace engine_core::common_data
