#pragma once

#include <string>
#include <vector>

namespace platform {

// The callers of a function. It costs next to nothing to keep; its lines are looked up when somebody reads them.
class CallStack {
public:
    static CallStack Here();

    // "file:line function" of our own code, the caller of a checked access first, one a line. Where no symbolizer is
    // installed: addresses that one understands.
    std::string Lines() const;
    bool IsEmpty() const { return addresses.empty(); }

private:
    std::vector<void*> addresses;
};

}  // namespace platform
