#pragma once

#include "engine_core/pages/battle/stage/battle_lines.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// What the commentator says, until he says something else.
class InGameCommentaryUI : public Component {
public:
    Link<OrnTextUI> messageText;

    // Silent in matches that are fast.
    void Say(const BattleLines::Comment& comment, float speed);

private:
    static Task<> Speak(BattleLines::Comment comment, CancellationToken token);

    RenewableSource speech;
};

}  // namespace engine_core::pages
