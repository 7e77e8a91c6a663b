#pragma once

namespace platform {

// Marks errors that aren't failures: the caller has canceled what he was waiting for. They aren't logged.
class Cancelled {
public:
    virtual ~Cancelled() = default;
};

}  // namespace platform
