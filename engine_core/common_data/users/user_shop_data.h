#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/item_container.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// News from the shop for the player.
class UserShopData {
public:
    // The packs on offer. New ones get a badge until the player has seen them.
    const List<int64_t>& PackMIds() const { return packMIds; }
    void SetPackMIds(const List<int64_t>& ids) { packMIds = ids; }
    void RemoveSoldOut(const List<int64_t>& ids);
    bool HasNewPack() const;
    // Whether there is any news that makes a visit worthwhile.
    bool HasNews() const { return HasNewPack() || hasFreePack || HasNewOffer(); }
    bool IsNew(int64_t packMId) const;
    void MarkPacksAsSeen(const List<int64_t>& ids) const;

    bool hasFreePack = false;

    // Offers that the server wants to be shown, in their order. This device shows each once.
    const List<networking::NativeApiSaleIntroduction>& WaitingOffers() const { return waitingOffers; }
    void MarkOfferAsShown(int64_t saleIntroductionMId);
    // Finds an offer among all that have come since the game was started, whether it was shown or not. Its pack can be
    // bought until the offer ends. Null for an unknown id.
    const networking::NativeApiSaleIntroduction* FindOffer(int64_t saleIntroductionMId) const;
    // Whether an offer is running whose pack the player hasn't seen in the shop yet.
    bool HasNewOffer() const;
    void MarkOffersAsSeen() const;

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);

private:
    List<int64_t> packMIds = List<int64_t>::Empty();
    List<networking::NativeApiSaleIntroduction> offers = List<networking::NativeApiSaleIntroduction>::Empty();
    List<networking::NativeApiSaleIntroduction> waitingOffers = List<networking::NativeApiSaleIntroduction>::Empty();
};

}  // namespace engine_core::common_data
