#pragma once

#include "engine_core/pages/battle/stage/battle_lines.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// Shows what the commentator says, until his next sentence.
class InGameCommentaryUI : public Component {
public:
    Link<OrnTextUI> messageText;
    Link<SceneObject> liveSign;

    Task<> SayAsync(BattleLines::Comment comment, CancellationToken token);
    void ShowMessage(const BattleLines::Comment& comment);
};

}  // namespace engine_core::pages
