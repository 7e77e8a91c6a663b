#pragma once

#include <cstdint>

namespace engine_core::networking {

// The codes of failed replies that mean something to clients. Of all others only the thousands count: they lead to the
// title, show the message alone, or lead home (see `ApiErrorType`).
struct ErrorCode {
    enum : int64_t {
        ToTitle = 1000,
        Maintenance = 1001,
        AppVersion = 1003,
        AssetVersion = 1004,
        LostLogin = 1005,
        TeamHasChanged = 2000,  // somebody else was faster: the common team is shown anew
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
