#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/stage/field_radar_view.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

class InGameBattleFieldWorldRadar;

// The small pitch of a match, with the ball and both teams. The player's team always attacks to the right. During
// scenes that don't tell where players are, the last picture stays and is a little darker.
class InGameBattleFieldRadarUI : public Component {
public:
    Link<FieldRadarView> flat;
    Link<RawImage> outputImage;  // shows the picture of the solid view

    // Whether the player has chosen the flat view in the settings.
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
