#pragma once

#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "platform/data/date_time.h"

namespace engine_core::in_games {

// The field of a guild battle, as the server last described it.
class VersusGuildBattleData {
public:
    explicit VersusGuildBattleData(std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> apiObject);

    const std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData>& FieldData() const { return fieldData; }
    // The earliest possible date if the server's text can't be read.
    DateTime CurrenTime() const { return currentTime; }
    bool IsEnd() const;

    // `Left` is the player's own guild.
    const networking::FieldDataMember* GetMemberByUMasterId(int64_t uMasterId, BattleTeamSideType teamSide) const;
    BattleTeamSideType GetMemberSideByUMasterId(int64_t uMasterId) const;

private:
    std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> fieldData;
    DateTime currentTime;
};

// A line of the field's log of attacks, for use in views.
struct VersusGuildBattleFormattedBattleLogData {
    int64_t id = 0;
    int64_t representativeCharaId = 0;
    std::string name;
    std::string message;
    DateTime createAt;
    BattleTeamSideType sideType = BattleTeamSideType::None;

    VersusGuildBattleFormattedBattleLogData() = default;
    VersusGuildBattleFormattedBattleLogData(int64_t id, int64_t representativeCharaId, std::string name,
                                            std::string message, std::string_view createAt,
                                            BattleTeamSideType sideType);
};

// The events of the field that the player has seen. The save uses the names of these members.
struct VersusGuildBattleLocalSaveData {
    int64_t LastVersusGuildBattleMatchingID = 0;
    int64_t LastReadChatId = 0;
    int64_t LastReadAttackLogId = 0;
};
RECORD(VersusGuildBattleLocalSaveData, LastVersusGuildBattleMatchingID, LastReadChatId, LastReadAttackLogId)

}  // namespace engine_core::in_games
