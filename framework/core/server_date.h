#pragma once

#include "framework/framework.h"
#include "platform/data/date_time.h"

namespace framework {

// A date in records and tables of the server. It stays the text that came; whoever reads it says what a missing or
// unreadable one stands for, since rules differ: without a start most things have begun, without an end some never end
// and others have ended.
//
//     bool isOpen = row.startAt.Or(DateTime::Min()) <= now && now <= row.endAt.Or(DateTime::Max());
class ServerDate : public std::string {
public:
    static constexpr std::string_view Format = "yyyy-MM-dd HH:mm:ss";

    using std::string::string;
    ServerDate(std::string text) : std::string(std::move(text)) {}
    explicit ServerDate(DateTime date);

    Optional<DateTime> Date() const;
    DateTime Or(DateTime otherwise) const { return Date().ValueOr(otherwise); }
};

}  // namespace framework
