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
    bool HasNews() const { return HasNewPack() || hasFreePack || HasNewOffer(); }
    bool IsNew(int64_t packMId) const;
    void MarkPacksAsSeen(const List<int64_t>& ids) const;

    bool hasFreePack = false;

    // Offers that the server wants to be shown, in their order. This device shows each once.
    const List<networking::NativeApiSaleIntroduction>& WaitingOffers() const { return waitingOffers; }
    void MarkOfferAsShown(int64_t saleIntroductionMId);
    // All that have come in this run, shown or not: their packs can be bought until they end. None for another id.
    const networking::NativeApiSaleIntroduction* FindOffer(int64_t saleIntroductionMId) const;
    // The shop has shown what they lead to.
    bool HasNewOffer() const;
    void MarkOffersAsSeen() const;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

private:
    List<int64_t> packMIds = List<int64_t>::Empty();
    List<networking::NativeApiSaleIntroduction> offers = List<networking::NativeApiSaleIntroduction>::Empty();
    List<networking::NativeApiSaleIntroduction> waitingOffers = List<networking::NativeApiSaleIntroduction>::Empty();
};

}  // namespace engine_core::common_data
