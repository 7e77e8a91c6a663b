#include "engine_core/common_ui/guilds/guild_post_ui.h"

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GuildPostUI, text)

void GuildPostUI::Show(common_data::GuildAccessLevel level) {
    const auto& texts = Texts().CommonNoun();
    Owner().SetActive(common_data::IsGuildManager(level));
    text->SetPlainText(level == common_data::GuildAccessLevel::Master ? texts.GuildMaster() : texts.GuildSubMaster());
}

}  // namespace engine_core::common_ui
