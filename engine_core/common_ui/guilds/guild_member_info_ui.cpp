#include "engine_core/common_ui/guilds/guild_member_info_ui.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_ui/community/social_actions.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::GuildAccessLevel;
using localizations::ParamUnitAndFormatTable;

COMPONENT(GuildMemberInfoUI, userIcon, nameText, powerText, title, userRank, loginTimeText, post, profileButton)

void GuildMemberInfoUI::OnCreated() {
    auto open = [this](CancellationToken) { return OpenProfile(); };
    OnTap(profileButton, open);
    OnHold(profileButton, open);
}

Task<> GuildMemberInfoUI::OpenProfile() {
    if (showProfile) {
        co_await showProfile(uMasterId);
    } else {
        co_await ShowProfile(uMasterId);
    }
}

void GuildMemberInfoUI::Show(const Person& person, GuildAccessLevel level) {
    uMasterId = person.uMasterId;
    nameText->SetPlainText(person.name);
    powerText->SetNumber(person.power);
    Detach(userIcon->SetDataAsync(person.iconMId, DestroyToken()));
    if (title) Detach(title->SetDataAsync(person.titleMId, DestroyToken()));
    if (userRank) {
        using Type = common_data::CharacterRankStatusType;
        auto rank = Tables().CharaRankMaster().FindCurrentRankData(Type::UserVersusEnemyDeckCombatPower, person.power);
        Detach(userRank->SetDataAsync(rank ? rank->rankNumber : 0, DestroyToken()));
    }
    if (loginTimeText) loginTimeText->SetPlainText(ParamUnitAndFormatTable::FormatLastLoginDateTime(person.lastLogin));
    if (post) post->Show(level);
}

}  // namespace engine_core::common_ui
