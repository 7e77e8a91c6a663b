#pragma once

#include "framework/framework.h"
#include "platform/data/date_time.h"

namespace framework {

// A date in the server's records and tables. It keeps the original text. If the date is missing or can't be read, its
// reader has to decide what that means: some things then never end, and others have already ended.
class ServerDate : public std::string {
public:
    static constexpr std::string_view Format = "yyyy-MM-dd HH:mm:ss";

    using std::string::string;
    ServerDate(std::string text) : std::string(std::move(text)) {}
    explicit ServerDate(DateTime date);

    // The server's time, by this device's clock. It is UTC+9, and only tests change that.
    static DateTime Now() { return DateTime::Now() + ahead; }
    static inline TimeSpan ahead = TimeSpan(9, 0, 0);

    Optional<DateTime> Date() const;
    DateTime Or(DateTime otherwise) const { return Date().ValueOr(otherwise); }
};

}  // namespace framework
