#pragma once

#include "engine_core/pages/battle/stage/field_radar_view.h"

namespace platform {
class SpriteRenderer;
}
namespace engine_core::skeletons {
class CharacterModel;
}
namespace engine_core::utilities {
class CameraOutputSender;
}

namespace engine_core::pages {

// The small pitch as a 3D world, with figures in the kits of their teams. Players who have no part in the scene are
// translucent.
class InGameBattleFieldWorldRadar : public FieldRadarView {
public:
    Link<utilities::CameraOutputSender> cameraOutputSender;
    Link<SpriteRenderer> ground;
    Link<SceneObject> ball;
    Link<Animator> ballSpin;
    Link<skeletons::CharacterModel> figure;  // copied for each player
    Link<SceneObject> arrow;  // above the trainee

    radar::Pitch UsualPitch(float playerScale) const override { return radar::Pitch::Solid(playerScale); }
    Task<> ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken token) override;
    void Show(const FieldMoment& moment) override;

    // Loads the figures of all players before the kick-off.
    static Task<> PrepareAsync(CancellationToken token);

protected:
    void OnUpdate() override;

private:
    Task<> DressAsync(size_t side, int32_t index, in_games::BattleCharacterRef character, CancellationToken token);
    void Pose(size_t side, int32_t index);

    std::array<List<Link<skeletons::CharacterModel>>, 2> figures;
    int32_t trainee = -1;
    Optional<FieldMoment> shown;
    float sinceLastPicture = 0;
};

}  // namespace engine_core::pages
