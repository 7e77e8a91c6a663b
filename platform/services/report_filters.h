#pragma once

#include <vector>

#include "platform/list.h"
#include "platform/log.h"
#include "platform/record.h"

namespace platform {

// The builds that reports come from, with the numbers that rules use.
ENUM(ReportEnvironment, ALL, DEV, PLN, EXA, COP, STG, PROD, PRE, XOLM, IDEA, OFE)

// Decides which failures are reported. Without rules, all are reported, except for those in the players' own build:
//
//     {"filters": [{"Environment": 0, "RegexList": ["time ?out"], "MaxRecord": 3, "PersistentID": "timeouts",
//                   "IsAllowSend": true}]}
//
// If a rule has an id, the number of its reports is kept between runs. For the main thread.
class ReportFilters {
public:
    explicit ReportFilters(ReportEnvironment environment);
    ~ReportFilters();

    // Replaces all rules. An empty text changes nothing. If a pattern is wrong, this raises a format error and changes
    // nothing either.
    void Load(std::string_view json);
    // Whether this failure isn't reported. The first rule that matches decides. `message` is an additional text from
    // the code that reports it.
    bool CanSkip(const LogLine& failure, std::string_view message = {});

private:
    struct Rule;

    void Keep(const Rule& rule) const;

    ReportEnvironment environment;
    std::vector<Rule> rules;
};

}  // namespace platform
