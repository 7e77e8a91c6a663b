#pragma once

#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "engine_core/networking/records/flag_defense/field.h"
#include "platform/data/date_time.h"

namespace engine_core::in_games {

// The state of a guild battle's field, as the server last told it.
class VersusGuildBattleData {
public:
    explicit VersusGuildBattleData(std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> apiObject);

    const std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData>& FieldData() const { return fieldData; }
    // The earliest date if the server's text is none.
    DateTime CurrenTime() const { return currentTime; }
    bool IsEnd() const;

    // `Left` is the player's own guild.
    const networking::FieldDataMember* GetMemberByUMasterId(int64_t uMasterId, BattleTeamSideType teamSide) const;
    BattleTeamSideType GetMemberSideByUMasterId(int64_t uMasterId) const;

private:
    std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> fieldData;
    DateTime currentTime;
};

// One line of the field's attack log, as views show it.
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

// Which of the field's events the player has seen. The save contains it, with the names of these members as its keys.
struct VersusGuildBattleLocalSaveData {
    int64_t LastVersusGuildBattleMatchingID = 0;
    int64_t LastReadChatId = 0;
    int64_t LastReadAttackLogId = 0;
};
RECORD(VersusGuildBattleLocalSaveData, LastVersusGuildBattleMatchingID, LastReadChatId, LastReadAttackLogId)

}  // namespace engine_core::in_games
