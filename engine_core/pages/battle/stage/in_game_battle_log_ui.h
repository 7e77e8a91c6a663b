#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/lists/scroll_item_base.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_dynamic.h"
#include "platform/tasks/task.h"

namespace engine_core::pages {

// Tells the match in words, and sets its pace. It takes one entry of the log after the other and plays its scene. When
// there are no more entries, it asks the simulation to go on.
class InGameBattleLogUI : public Component {
public:
    Link<ScrollDynamic> scroll;
    Link<CanvasGroup> canvasGroup;

    // Call this whenever an entry has been added to the log.
    void SetLogMessage();
    // Ends the match at once, without showing the rest. Does nothing if it is over already.
    void SkipToFinish();
    // Stops for good, at the present entry.
    void Cancel() { playback.Cancel(); }

    // Hides the log for a while. `true` shows it again, unless the player has hidden it himself.
    void SetVisible(bool isShown);
    void ChangeVisible();

private:
    void UpdateVisibility();
    Task<> Play(CancellationToken token);
    Task<> Show(Ref<in_games::BattleLog> log, CancellationToken token);
    void AddLines();

    in_games::BattleLogList untold;  // lines that wait for their scene
    bool isShown = true;
    RenewableSource playback;
};

// A line of the log. Its color tells which side was attacking.
class InGameBattleLogScrollItem : public common_ui::ScrollDynamicItemBase<in_games::BattleLog> {
public:
    Link<OrnTextUI> minuteText;
    Link<OrnTextUI> messageText;
    Link<Image> sideImage;

protected:
    void SetDataProtected(const Ref<in_games::BattleLog>& log, CancellationToken rxToken) override;
};

// The line for an ability, with the face of the character who has used it.
class InGameBattleLogSkillScrollItem : public InGameBattleLogScrollItem {
public:
    Link<common_ui::PlainCharacterIconMainUI> characterIconUI;

protected:
    void SetDataProtected(const Ref<in_games::BattleLog>& log, CancellationToken rxToken) override;
};

// Goals and abilities have lines of their own. Of the others, decisive moments stand out from the steps that lead to
// them.
class InGameBattleLogScrollItemSelector : public ScrollDynamicItemSelector {
public:
    Ref<ScrollDynamicItem> messageItem;
    Ref<ScrollDynamicItem> stepItem;
    Ref<ScrollDynamicItem> skillItem;
    Ref<ScrollDynamicItem> goalItem;

    Ref<ScrollDynamicItem> GetItem(const Ref<Object>& item) override;
};

}  // namespace engine_core::pages
