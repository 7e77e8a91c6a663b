#pragma once

#include <string>
#include <vector>

namespace platform {

// The callers of a function. Recording them is cheap, because their lines are only looked up when somebody reads them.
class CallStack {
public:
    static CallStack Here();

    // Our own functions as "file:line function", one per line, beginning with the one that made the checked access. If
    // no symbolizer is installed, these are addresses for one.
    std::string Lines() const;
    bool IsEmpty() const { return addresses.empty(); }

private:
    std::vector<void*> addresses;
};

}  // namespace platform
