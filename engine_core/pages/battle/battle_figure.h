#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/skeleton/skeleton_view.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// One of the match's players on its stage, in the kit of his team, with his name below him.
class BattleFigure : public Component {
public:
    Link<SkeletonGraphic> body;
    Link<Image> plate;
    Link<OrnTextUI> nameText;

    struct Role {
        in_games::BattleDigestCharacterData character;
        bool looksLeft = false;
        bool isOnMirroredStage = false;
    };
    // Nobody to be seen without a role, nor while the figure can't be had.
    Task<> CastAsync(Optional<Role> role, CancellationToken token);
    void Act(const std::string& animation, bool loops);
    void SetSpeed(float speed) { body->timeScale = speed; }

    // Has all players of the match drawn ahead of their first scene.
    static Task<> PrepareAsync(CancellationToken token);
};

}  // namespace engine_core::pages
