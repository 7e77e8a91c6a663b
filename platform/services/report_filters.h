#pragma once

#include <vector>

#include "platform/list.h"
#include "platform/log.h"
#include "platform/record.h"

namespace platform {

// The builds that reports come from, numbered as rules name them.
ENUM(ReportEnvironment, ALL, DEV, PLN, EXA, COP, STG, PROD, PRE, XOLM, IDEA, OFE)

// Decides which failures are reported. Without rules these are all, but none from the players' own build:
//
//     {"filters": [{"Environment": 0, "RegexList": ["time ?out"], "MaxRecord": 3, "PersistentID": "timeouts",
//                   "IsAllowSend": true}]}
//
// How often a rule with an id has applied is kept between runs. For the main thread.
class ReportFilters {
public:
    explicit ReportFilters(ReportEnvironment environment);
    ~ReportFilters();

    // Replaces all rules. An empty text changes nothing, and neither does one with a wrong pattern, which raises a
    // format error.
    void Load(std::string_view json);
    // The first rule that applies decides. `message` is what the reporter says himself.
    bool CanSkip(const LogLine& failure, std::string_view message = {});

private:
    struct Rule;

    void Keep(const Rule& rule) const;

    ReportEnvironment environment;
    std::vector<Rule> rules;
};

}  // namespace platform
