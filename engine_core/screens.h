#pragma once

// Headers that nearly every screen needs. They are precompiled for common_ui and pages, so screens don't include this
// file. Only two windows of the tools do, since nothing is precompiled for them. Screens still include each header that
// they use, which takes no time.

#include "platform/core.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/master_data/master_table.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/root_page_manager_base.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/data_table_base.h"
#include "framework/addressables/addressable_asset_loader.h"
#include "framework/ui/orn_button.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_grid.h"
#include "platform/animation/animator.h"
#include "platform/data/ordered_map.h"
#include "platform/objects/component_class.h"
#include "platform/ui/image.h"
