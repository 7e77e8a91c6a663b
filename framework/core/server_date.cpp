#include "framework/core/server_date.h"

#include "platform/data/format.h"

namespace framework {

ServerDate::ServerDate(DateTime date) : std::string(FormatDate(date, Format)) {}

Optional<DateTime> ServerDate::Date() const {
    // Nearly all dates have exactly this format, which is quick to read.
    Optional<DateTime> date = DateTime::ParseExact(*this, Format);
    return date ? date : DateTime::Parse(*this);
}

}  // namespace framework
