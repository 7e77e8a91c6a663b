#include "engine_core/save_data/local_save_data.h"

#include "engine_core/extensions/date_time_extensions.h"

namespace engine_core::save_data {

DateTime LocalSaveData::WebTextureLastCheckDateTime() const {
    return extensions::TryConvertToDateTime(webTextureLastCheckDateTimeString);
}

void LocalSaveData::SetWebTextureLastCheckDateTime(DateTime time) {
    webTextureLastCheckDateTimeString = extensions::ToApiDateTimeString(time);
}

}  // namespace engine_core::save_data
