#include "engine_core/networking/records/item_container.h"

DEFINE_LARGE_RECORD(NativeApiItemContainer)
