#pragma once

#include "framework/framework.h"
#include "platform/data/date_time.h"

namespace framework {

// A date in records and tables of the server. It stays the text that came; whoever reads it says what a missing or
// unreadable one stands for, since rules differ: without an end some things never end and others have ended.
class ServerDate : public std::string {
public:
    static constexpr std::string_view Format = "yyyy-MM-dd HH:mm:ss";

    using std::string::string;
    ServerDate(std::string text) : std::string(std::move(text)) {}
    explicit ServerDate(DateTime date);

    // What the server's clock shows by this device's: UTC+9.
    static DateTime Now() { return DateTime::Now() + TimeSpan(9, 0, 0); }

    Optional<DateTime> Date() const;
    DateTime Or(DateTime otherwise) const { return Date().ValueOr(otherwise); }
};

}  // namespace framework
