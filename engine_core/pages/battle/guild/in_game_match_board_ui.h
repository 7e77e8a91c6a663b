#pragma once

#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

struct MatchSegment;

// Which clubs met, and how it stands: the player's on the left.
class InGameMatchBoardUI : public Component {
public:
    Link<common_ui::GuildEmblemImageUI> playerEmblem;
    Link<common_ui::GuildEmblemImageUI> enemyEmblem;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> playerScoreText;
    Link<OrnTextUI> enemyScoreText;

    // The clubs of any segment.
    void Show(const MatchSegment& segment, int64_t playerScore, int64_t enemyScore);
};

}  // namespace engine_core::pages
