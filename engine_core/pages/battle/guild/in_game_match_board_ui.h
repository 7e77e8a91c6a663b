#pragma once

#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

struct MatchSegment;

// The two clubs of a match and its score. The player's club is on the left.
class InGameMatchBoardUI : public Component {
public:
    Link<common_ui::GuildEmblemImageUI> playerEmblem;
    Link<common_ui::GuildEmblemImageUI> enemyEmblem;
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<OrnTextUI> playerScoreText;
    Link<OrnTextUI> enemyScoreText;

    // Shows the clubs of this segment, which are the same in all segments of a match.
    void Show(const MatchSegment& segment, int64_t playerScore, int64_t enemyScore);
};

}  // namespace engine_core::pages
