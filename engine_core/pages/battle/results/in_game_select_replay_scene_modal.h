#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/results/in_game_character_card_ui.h"

namespace engine_core::pages {

// One of a scene, who attacks or defends.
class InGameReplayCharacterUI : public InGameCharacterCardUI {
public:
    Link<OrnTextUI> taskText;

    void Show(const in_games::BattleCharacterRef& character, bool isAttacking, CancellationToken token);
};

class InGameSelectReplaySceneScrollItem : public common_ui::ScrollItemBase<in_games::DigestLog> {
public:
    Link<OrnTextUI> sceneTitleText;
    Link<OrnTextUI> methodText;
    // The one who did it, and his opponent or helper.
    Link<InGameReplayCharacterUI> mainCharacter;
    Link<InGameReplayCharacterUI> secondCharacter;
    Link<SceneObject> versusIcon;
    Link<SceneObject> assistIcon;

protected:
    void SetDataProtected(const Ref<in_games::DigestLog>& replay, CancellationToken rxToken) override;
};
class InGameSelectReplaySceneScroll
    : public common_ui::SelectablePoolScrollGridBase<InGameSelectReplaySceneScrollItem, in_games::DigestLog> {};

class InGameSelectReplaySceneModal : public common_ui::ModalBase<InGameSelectReplaySceneModal> {
public:
    Link<SceneObject> panel;
    Link<OrnTextUI> titleText;
    Link<InGameSelectReplaySceneScroll> scenes;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
