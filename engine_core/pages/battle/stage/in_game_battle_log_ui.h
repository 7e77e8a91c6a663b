#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_dynamic.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Tells the match in words, and sets its pace: it takes one entry of the log after the other, has its scene played, and
// asks the simulation for more when there is none left.
class InGameBattleLogUI : public Component {
public:
    Link<ScrollDynamic> scroll;
    Link<CanvasGroup> canvasGroup;

    // Whenever an entry was added.
    void SetLogMessage();
    // Nothing more is shown; the match is over at once. One that is over already stays as it is.
    void SkipToFinish();
    // Stops where it is, for good.
    void Cancel() { playback.Cancel(); }

    // Out of sight for a while, and back unless the player has put it away.
    void SetVisible(bool isShown);
    void ChangeVisible();

private:
    void UpdateVisibility();
    Task<> Play(CancellationToken token);
    Task<> Show(Ref<in_games::BattleLog> log, CancellationToken token);
    void AddLines();

    in_games::BattleLogList untold;  // lines that wait for their scene
    bool isShown = true;
    bool isPutAway = false;
    RenewableSource playback;
};

// A line of it; its colour tells whose attack it belongs to.
class InGameBattleLogScrollItem : public common_ui::ScrollDynamicItemBase<in_games::BattleLog> {
public:
    Link<OrnTextUI> minuteText;
    Link<OrnTextUI> messageText;
    Link<Image> sideImage;

protected:
    void SetDataProtected(const Ref<in_games::BattleLog>& log, CancellationToken rxToken) override;
};

// An ability, with the face of who has it.
class InGameBattleLogSkillScrollItem : public InGameBattleLogScrollItem {
public:
    Link<common_ui::PlainCharacterIconMainUI> characterIconUI;

protected:
    void SetDataProtected(const Ref<in_games::BattleLog>& log, CancellationToken rxToken) override;
};

// Goals and abilities look different, and what decides stands out from the steps that lead there.
class InGameBattleLogScrollItemSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> messageItem;
    Ref<ScrollDynamicItem> stepItem;
    Ref<ScrollDynamicItem> skillItem;
    Ref<ScrollDynamicItem> goalItem;

    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& item) override;
};

}  // namespace engine_core::pages
