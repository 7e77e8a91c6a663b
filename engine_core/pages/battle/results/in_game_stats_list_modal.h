#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/battle/results/in_game_character_card_ui.h"

namespace engine_core::in_games {
class BattleDataMediator;
}

namespace engine_core::pages {

// Whether scenes of this character can be watched again. In a match with several segments he has another model in each.
bool HasReplays(const in_games::BattleCharacterModel& character);

// The statistics of a player in the match.
struct InGameStats : Object {
    InGameStatsOfCharacter player;
    enum class Substitution { None, Out, In } substitution = Substitution::None;
};

class InGameStatsScrollItem : public common_ui::ScrollItemBase<InGameStats> {
public:
    Link<InGameCharacterCardUI> card;
    Link<OrnTextUI> deedsText;
    Link<OrnTextUI> activityPointText;
    Link<SceneObject> outMark;
    Link<SceneObject> inMark;
    Link<SceneObject> replayMark;

protected:
    void SetDataProtected(const Ref<InGameStats>& stats, CancellationToken rxToken) override;
};
class InGameStatsScroll : public common_ui::SelectablePoolScrollGridBase<InGameStatsScrollItem, InGameStats> {};

// The players of both teams in two columns, sorted by activity. A touch shows the details of a player, from which his
// scenes can be opened.
class InGameStatsColumnsUI : public Component, public common_ui::TapTarget {
public:
    Link<OrnTextUI> playerNameText;
    Link<OrnTextUI> enemyNameText;
    Link<InGameStatsScroll> playerStats;
    Link<InGameStatsScroll> enemyStats;

    // Shows the players. `onScene` is called with the scene that the player wants to watch again.
    void Show(const in_games::BattleDataMediator& battle, List<Ref<InGameStats>> ofPlayer,
              List<Ref<InGameStats>> ofEnemy, std::function<void(ReplayedScene)> onScene);

private:
    Task<> ShowDetail(InGameStatsOfCharacter player, CancellationToken token);

    std::function<void(ReplayedScene)> chosen;
};

// The statistics of all players in the match.
class InGameStatsListModal : public common_ui::ModalBase<InGameStatsListModal> {
public:
    Link<InGameStatsColumnsUI> columns;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
