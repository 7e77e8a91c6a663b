#include "engine_core/networking/app_api_records.h"

template const platform::RecordInfo& platform::RecordOf<engine_core::networking::AppAPIPostBase>();
template const platform::RecordInfo& platform::RecordOf<engine_core::networking::AppAPIResponseBase>();
