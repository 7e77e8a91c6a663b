#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/stage/field_radar_view.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

class InGameBattleFieldWorldRadar;

// The small pitch of a match: where the ball is, and both teams around it. The player's team always attacks to the
// right. While a scene says nothing about places, the picture waits a little darker.
class InGameBattleFieldRadarUI : public Component {
public:
    Link<FieldRadarView> flat;
    Link<RawImage> outputImage;  // of the solid one

    // What the player has chosen in the settings.
    static bool IsFlat();

    Task<> ShowTeamsAsync(CancellationToken token);
    void UpdateRadar(const in_games::BattleLog& log);

protected:
    void OnDestroyed() override;

private:
    Task<Link<FieldRadarView>> ChooseViewAsync(CancellationToken token);
    FieldMoment KickOff(int32_t attacker) const;
    FieldMoment Run(const in_games::BattleDigestLog& digest, int32_t attacker) const;

    Link<InGameBattleFieldWorldRadar> world;
    Link<FieldRadarView> view;
    std::array<FieldTeam, 2> teams;
    Vector2 ball;
};

}  // namespace engine_core::pages
