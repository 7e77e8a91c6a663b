#include "engine_core/save_data/local_save_data.h"

#include "framework/core/server_date.h"

namespace engine_core::save_data {

DateTime LocalSaveData::WebTextureLastCheckDateTime() const {
    return ServerDate(webTextureLastCheckDateTimeString).Or(DateTime::Min());
}

void LocalSaveData::SetWebTextureLastCheckDateTime(DateTime time) {
    webTextureLastCheckDateTimeString = ServerDate(time);
}

}  // namespace engine_core::save_data
