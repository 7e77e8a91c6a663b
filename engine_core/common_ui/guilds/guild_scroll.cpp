#include "engine_core/common_ui/guilds/guild_scroll.h"

#include "engine_core/common_data/guilds/guild_texts.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::GuildMatchPolicy;

COMPONENT(GuildScrollItem, cancelButton, emblem, rank, nameText, powerText, memberCountText, habitsText, commentText,
          masterIcon, newBadge)
COMPONENT(GuildScroll)

GuildListEntry GuildListEntry::Of(const networking::GuildInvitationInvitationStatus& invitation, bool isNew) {
    return {.guild = {.gMasterId = invitation.gMasterId,
                      .name = invitation.name,
                      .combatPower = invitation.combatPower,
                      .mGuildPlayStyleId = invitation.mGuildPlayStyleId,
                      .mGuildEmblemId = invitation.mGuildEmblemId,
                      .mGuildRankId = invitation.mGuildRankId,
                      .autoEnrollmentFlg = invitation.autoEnrollmentFlg,
                      .guildBattleStyleType = invitation.guildBattleStyleType,
                      .lang = invitation.lang,
                      .numberOfPeople = invitation.numberOfPeople,
                      .guildMasterMIconId = invitation.guildMasterMIconId},
            .kind = Kind::Invitation,
            .message = invitation.message,
            .isNew = isNew};
}

void GuildScrollItem::SetDataProtected(const GuildListEntry& entry, CancellationToken rxToken) {
    const auto& guild = entry.guild;
    emblem->Show(guild.mGuildEmblemId);
    rank->Show(guild.mGuildRankId);
    nameText->SetPlainText(guild.name);
    powerText->SetNumber(guild.CombatPowerAsLong());
    memberCountText->SetPlainText(common_data::MemberCountText(guild.numberOfPeople));
    habitsText->SetPlainText(common_data::HabitsText(
        {common_data::ActivityPolicyName(guild.mGuildPlayStyleId),
         common_data::MatchPolicyName(GuildMatchPolicy(guild.guildBattleStyleType)),
         common_data::ApprovalText(guild.autoEnrollmentFlg), common_data::GuildLanguageName(guild.lang)}));
    const bool isInvitation = entry.kind == GuildListEntry::Kind::Invitation;
    commentText->SetPlainText(ReplaceAll(isInvitation ? entry.message : guild.membersWantedComment, "\n", " "));
    Detach(masterIcon->SetDataAsync(guild.guildMasterMIconId, std::move(rxToken)));
    newBadge->SetActive(entry.isNew);
    cancelButton->Owner().SetActive(entry.kind == GuildListEntry::Kind::Requested);
}

}  // namespace engine_core::common_ui
