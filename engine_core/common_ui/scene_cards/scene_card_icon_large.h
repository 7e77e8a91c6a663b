#pragma once

#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

namespace engine_core::common_ui {

// A scene card as the game knows it, with the whole card in place of its moment.
class SceneCardIconUILarge : public Component {
public:
    Link<SceneCardLargeImageUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(Ref<common_data::SceneCardMasterWrapData> data, CancellationToken token);
};

}  // namespace engine_core::common_ui
