#include "engine_core/common_data/master_wrap_data.h"

#include "engine_core/localizations/language_dictionary_master_manager.h"

namespace engine_core::common_data {

std::string ServerText(std::string_view key) {
    return localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(key);
}

}  // namespace engine_core::common_data
