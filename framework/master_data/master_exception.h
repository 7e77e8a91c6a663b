#pragma once

#include "framework/framework.h"

namespace framework {

// Thrown if master data can't be loaded, downloaded or saved.
class MasterException : public Error {
    using Error::Error;
};

}  // namespace framework
