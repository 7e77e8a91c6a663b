#pragma once

#include <cstdint>

namespace engine_core::networking {

// The codes of failed replies that have a meaning for clients. For all other codes only the thousands count: they say
// whether the error leads to the title, only shows a message, or leads home (see `ApiErrorType`).
struct ErrorCode {
    enum : int64_t {
        ToTitle = 1000,
        Maintenance = 1001,
        AppVersion = 1003,
        AssetVersion = 1004,
        LostLogin = 1005,
        TeamHasChanged = 2000,  // another member has changed the common team, so it is loaded again
        Refused = 2001,
        ToHome = 3000,
        NoSuchPurchase = 92001,
        Silent = 92601,
        FriendLimit = 93002,
        DamagedTraining = 93003,
        OnlyMessage = 93011,
        ShopMaintenance = 93098,
    };
};

}  // namespace engine_core::networking
