#pragma once

#include <string>

#include "platform/record.h"

namespace sandbox {

// What players read, beside each other in the files of sandbox/.
struct LocalText {
    std::string ja;
    std::string en;

    // By the language code of requests. Who speaks neither reads English.
    const std::string& In(std::string_view language) const { return language == "ja" ? ja : en; }
};
RECORD(LocalText, ja, en)

}  // namespace sandbox
