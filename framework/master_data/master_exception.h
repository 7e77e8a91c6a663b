#pragma once

#include "framework/framework.h"

namespace framework {

// Master data couldn't be loaded, downloaded or saved.
class MasterException : public Error {
    using Error::Error;
};

}  // namespace framework
