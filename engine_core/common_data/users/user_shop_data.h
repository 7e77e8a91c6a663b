#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/item_container.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// What the shop has for the player.
class UserShopData {
public:
    // The packs on offer. New ones get a badge until the player has seen them.
    const List<int64_t>& PackMIds() const { return packMIds; }
    void SetPackMIds(const List<int64_t>& ids) { packMIds = ids; }
    void RemoveSoldOut(const List<int64_t>& ids);
    bool HasNewPack() const;
    // Any reason for a visit.
    bool HasNews() const { return HasNewPack() || hasFreePack || !waitingOffers.IsEmpty(); }
    void MarkPacksAsSeen() const;

    bool hasFreePack = false;

    // Offers that the server wants to be shown, in their order. This device shows each once.
    const List<networking::NativeApiSaleIntroduction>& WaitingOffers() const { return waitingOffers; }
    void MarkOfferAsShown(int64_t saleIntroductionMId);

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

private:
    List<int64_t> packMIds = List<int64_t>::Empty();
    List<networking::NativeApiSaleIntroduction> waitingOffers = List<networking::NativeApiSaleIntroduction>::Empty();
};

}  // namespace engine_core::common_data
