/*
 * Answers questions about a guild battle's field from the server's data: its time, whether it is
 * over, and which guild a member belongs to. The constructor rejects null, so the other methods
 * read the shared data without a check. The log entry's constructor turns the server's date text
 * into a date for views.
 */
#include "engine_core/in_games/battle/versus_guild_battle_data.h"

#include "engine_core/extensions/date_time_extensions.h"

namespace engine_core::in_games {

namespace {

const networking::FieldDataMember* FindMember(const networking::FieldDataGuild& guild, int64_t uMasterId) {
    return guild.memberList.Find(&networking::FieldDataMember::uMasterId, uMasterId);
}

}  // namespace

VersusGuildBattleData::VersusGuildBattleData(
    std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> apiObject)
    : fieldData(std::move(apiObject)) {
    if (!fieldData) throw ArgumentNullError("apiObject");
    currentTime = fieldData->game.currentTime.Or(DateTime::Min());
}

bool VersusGuildBattleData::IsEnd() const {
    // Any one of these is enough: the end flag, a winning guild or the timeout.
    return fieldData->game.isEnded || fieldData->game.victoryGMasterId != 0 || fieldData->game.isTimeout;
}

const networking::FieldDataMember* VersusGuildBattleData::GetMemberByUMasterId(int64_t uMasterId,
                                                                               BattleTeamSideType teamSide) const {
    // Any side other than `Left`, including `None`, searches the enemy guild.
    return FindMember(teamSide == BattleTeamSideType::Left ? fieldData->player : fieldData->enemy, uMasterId);
}

BattleTeamSideType VersusGuildBattleData::GetMemberSideByUMasterId(int64_t uMasterId) const {
    // The enemy guild isn't searched, so an id that belongs to neither guild gives `Right` as
    // well.
    return FindMember(fieldData->player, uMasterId) ? BattleTeamSideType::Left : BattleTeamSideType::Right;
}

VersusGuildBattleFormattedBattleLogData::VersusGuildBattleFormattedBattleLogData(int64_t id,
                                                                                 int64_t representativeCharaId,
                                                                                 std::string name, std::string message,
                                                                                 std::string_view createAt,
                                                                                 BattleTeamSideType sideType)
    : id(id),
      representativeCharaId(representativeCharaId),
      name(std::move(name)),
      message(std::move(message)),
      createAt(ServerDate(std::string(createAt)).Or(DateTime::Min())),
      sideType(sideType) {}

}  // namespace engine_core::in_games
