#pragma once

#include "framework/ui/orn_text_ui.h"

#include "engine_core/engine_core.h"

namespace engine_core::common_data {
enum class GuildAccessLevel : int64_t;
}

namespace engine_core::common_ui {

// A plate with somebody's post in his guild, hidden for ordinary members.
class GuildPostUI : public Component {
public:
    void Show(common_data::GuildAccessLevel level);

private:
    Link<OrnTextUI> text;
};

}  // namespace engine_core::common_ui
