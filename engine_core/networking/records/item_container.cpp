/*
 * Defines the expiry methods of the item records and the container's large-record part.
 */
#include "engine_core/networking/records/item_container.h"

#include "platform/data/date_time.h"

DEFINE_LARGE_RECORD(NativeApiItemContainer)

namespace engine_core::networking {

// Falls back to the earliest date, so a tag without a readable date counts as long expired. Gifts
// do the opposite and never expire.
DateTime NativeApiTag::ExpireAtDateTime() const {
    return expireAt.Or(DateTime::Min());
}

DateTime NativeApiSaleIntroduction::ExpireAtDateTime() const {
    return expireAt.Or(DateTime::Min());
}

}  // namespace engine_core::networking
