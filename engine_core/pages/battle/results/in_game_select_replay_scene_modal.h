#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/results/in_game_character_card_ui.h"

namespace engine_core::pages {

// A character in a scene, and whether he attacks or defends.
class InGameReplayCharacterUI : public InGameCharacterCardUI {
public:
    Link<OrnTextUI> taskText;

    void Show(const InGameStatsOfCharacter& player, bool isAttacking, CancellationToken token);
};

// A scene with its two characters. The second one may be missing.
struct InGameReplayScene : Object {
    Ref<in_games::DigestLog> replay;
    InGameStatsOfCharacter main;
    InGameStatsOfCharacter second;
};

class InGameSelectReplaySceneScrollItem : public common_ui::ScrollItemBase<InGameReplayScene> {
public:
    Link<OrnTextUI> sceneTitleText;
    Link<OrnTextUI> methodText;
    // The character who scored or saved, and his opponent or helper.
    Link<InGameReplayCharacterUI> mainCharacter;
    Link<InGameReplayCharacterUI> secondCharacter;
    Link<SceneObject> versusIcon;
    Link<SceneObject> assistIcon;

protected:
    void SetDataProtected(const Ref<InGameReplayScene>& scene, CancellationToken rxToken) override;
};
class InGameSelectReplaySceneScroll
    : public common_ui::SelectablePoolScrollGridBase<InGameSelectReplaySceneScrollItem, InGameReplayScene> {};

class InGameSelectReplaySceneModal : public common_ui::ModalBase<InGameSelectReplaySceneModal> {
public:
    Link<SceneObject> panel;
    Link<OrnTextUI> titleText;
    Link<InGameSelectReplaySceneScroll> scenes;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
