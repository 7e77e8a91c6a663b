#pragma once

namespace platform {

// An error that derives from this too is no failure: somebody no longer wanted what he waited for, and the log is
// silent.
class Cancelled {
public:
    virtual ~Cancelled() = default;
};

}  // namespace platform
