#pragma once

#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

namespace engine_core::common_ui {

// A large icon of a scene card from the game's tables, which shows the whole card.
class SceneCardIconUILarge : public Component {
public:
    Link<SceneCardLargeImageUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token);
};

}  // namespace engine_core::common_ui
