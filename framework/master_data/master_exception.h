#pragma once

#include "framework/framework.h"

namespace framework {

// Raised when master data can't be loaded, downloaded or saved.
class MasterException : public Error {
    using Error::Error;
};

}  // namespace framework
