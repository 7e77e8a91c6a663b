#pragma once

#include "engine_core/pages/battle/stage/field_radar_view.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// A player as a dot.
class InGameFieldRadarPlayer2DIcon : public Component {
public:
    Link<Image> dotImage;
    Link<Image> backImage;  // a halo

    // Fades the dot in while its halo swells twice.
    void FlashIcon();
};

// The small pitch from above, with dots for the players. The ball covers the player who has it.
class FlatFieldRadar : public FieldRadarView {
public:
    // The dots to copy for each player: the first for the player's team, the second for the enemy's.
    List<Link<InGameFieldRadarPlayer2DIcon>> dots;
    Link<Image> ball;
    Link<SceneObject> arrow;  // points at the trainee, or at the ball while he has it

    radar::Pitch UsualPitch(float playerScale) const override { return radar::Pitch::Flat(playerScale); }
    Task<> ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken token) override;
    void Show(const FieldMoment& moment) override;

private:
    void PlaceDots(const FieldMoment& moment);
    void MoveBall(Vector2 place, float seconds);
    Vector2 OnPicture(Vector2 place) const;

    std::array<List<Link<InGameFieldRadarPlayer2DIcon>>, 2> shown;
    int32_t trainee = -1;
    Ref<Tween> ballRun;
    Vector2 ballTarget;
};

}  // namespace engine_core::pages
