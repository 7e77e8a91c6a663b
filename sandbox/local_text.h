#pragma once

#include <string>

#include "platform/record.h"

namespace sandbox {

// What players read, beside each other in the files of sandbox/. Other languages have a file each in sandbox/texts,
// with their wording by the English one.
struct LocalText {
    std::string ja;
    std::string en;

    // By the language code of requests. What nobody has translated is English.
    const std::string& In(std::string_view language) const;
};
RECORD(LocalText, ja, en)

}  // namespace sandbox
