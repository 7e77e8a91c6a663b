#pragma once

#include "platform/record.h"

namespace engine_core::localizations {

// The languages the client knows. A name is a locale code with "-" written as "_".
ENUM(SupportedLanguage, None, ar, bn, zh_Hans, zh_Hant, en, fr, de, hi, id, it, ja, ko, mr_IN, pt, ru, es, ta, te, th,
     tr, ur)

}  // namespace engine_core::localizations
