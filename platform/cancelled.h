#pragma once

namespace platform {

// Marks errors that aren't failures: somebody no longer wanted what he waited for. They aren't logged.
class Cancelled {
public:
    virtual ~Cancelled() = default;
};

}  // namespace platform
