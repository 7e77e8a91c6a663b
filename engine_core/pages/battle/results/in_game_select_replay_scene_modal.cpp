/*
 * Lists the replays that concern one character and lets the player choose one. When the modal
 * opens, it filters the digest logs, pairs each with the statistics of its two characters and
 * hands the scenes to the scroll. Each row then works out its title, method and roles from the
 * log. A tap closes the modal with the index of the replay and the arguments it was opened with,
 * so the caller learns both the scene and whose it was.
 */
#include "engine_core/pages/battle/results/in_game_select_replay_scene_modal.h"

#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/battle/guild/guild_battle_in_game_stats_list_modal.h"
#include "engine_core/pages/battle/match_segment.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleLogMediator;
using in_games::DigestLog;
using in_games::DigestType;

COMPONENT(InGameReplayCharacterUI, taskText)
COMPONENT(InGameSelectReplaySceneScrollItem, sceneTitleText, methodText, mainCharacter, secondCharacter, versusIcon,
          assistIcon)
COMPONENT(InGameSelectReplaySceneScroll)
COMPONENT(InGameSelectReplaySceneModal, panel, titleText, scenes)

namespace {

// One log entry with one of the given types is enough. A replay without entries matches nothing.
bool HasScene(const DigestLog& replay, std::initializer_list<DigestType> types) {
    return replay.battleLogList.Any(
        [&](const auto& log) { return std::find(types.begin(), types.end(), log->SceneType()) != types.end(); });
}
bool IsGoal(const DigestLog& replay) {
    return HasScene(replay, {DigestType::Goal});
}

// The ability with which it was done, or otherwise the kind of shot or save.
std::string MethodOf(const DigestLog& replay) {
    // An ability that either candidate knows comes first, and the first candidate to know it
    // supplies the name. Only if none is found does the generic name for the kind of goal or save
    // apply.
    const auto& texts = Texts().CommonNoun();
    // If somebody crossed the ball, the ability can be that of the one who shot. Without a cross, the second character
    // is an opponent, who may know it, too.
    for (const auto& character : {replay.primaryCharacter, replay.isCross ? replay.secondCharacter : nullptr}) {
        auto ability = character ? character->GetAbilityModelByAbilityId(replay.abilityId) : nullptr;
        if (ability) return ability->GetDisplayAbilityName();
    }
    if (IsGoal(replay)) return replay.isCross ? texts.StatsCross() : texts.StatsShoot();
    // The side of the punch does not matter for the name. A save without a punch in its log counts
    // as a catch.
    bool isPunched = HasScene(replay, {DigestType::ShootResultPunchL, DigestType::ShootResultPunchR});
    return isPunched ? texts.StatsPunching() : texts.StatsBallCatch();
}

// The player with his statistics. His combat power is the one with which he started the match.
InGameStatsOfCharacter PlayerOf(const List<Ref<MatchSegment>>& match, const in_games::BattleCharacterRef& character) {
    // Statistics need both segments and a character. Without them only the character is passed on,
    // which may be null; the view then hides itself.
    if (match.IsEmpty() || !character) return {.character = character};
    InGameStatsOfCharacter player = StatsOfPlayer(match, character);
    // With no power set, the card leaves the icon as the character's record filled it, instead of
    // replacing its power and rank.
    player.combatPower.Reset();
    return player;
}

}  // namespace

void InGameReplayCharacterUI::Show(const InGameStatsOfCharacter& player, bool isAttacking, CancellationToken token) {
    // The object is switched in both directions, so a view that was hidden for a scene without
    // this character appears again for one that has him.
    Owner().SetActive(bool(player.character));
    if (!player.character) return;
    InGameCharacterCardUI::Show(player, token);
    const auto& texts = Texts().CommonNoun();
    taskText->SetText(isAttacking ? texts.Offence() : texts.Defence());
}

void InGameSelectReplaySceneScrollItem::SetDataProtected(const Ref<InGameReplayScene>& scene,
                                                         CancellationToken rxToken) {
    const Ref<DigestLog>& replay = scene->replay;
    const auto& texts = Texts().CommonNoun();
    // A replay without a goal in its log is treated as a save, here and for the roles below.
    std::string title = IsGoal(*replay) ? texts.GoalScorePoint() : texts.GoalSaveCountFormat();
    sceneTitleText->SetPlainText(Format(title, replay->resultValue));
    methodText->SetPlainText(MethodOf(*replay));
    bool isGoal = IsGoal(*replay);
    mainCharacter->Show(scene->main, isGoal, rxToken);
    // The second character attacks in two cases: he shot at the keeper who saved, or he crossed
    // for the scorer. In a goal without a cross he is an opponent and defends.
    secondCharacter->Show(scene->second, !isGoal || replay->isCross, rxToken);
    // The two icons exclude each other: a goal from a cross shows the assist, and a save or a goal
    // without a cross shows the duel. A cross that ended in a save still counts as a duel.
    versusIcon->SetActive(!isGoal || !replay->isCross);
    assistIcon->SetActive(isGoal && replay->isCross);
}

Task<> InGameSelectReplaySceneModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    bool isKeeper = Arguments().character->position == in_games::PlayerPosition::GK;
    titleText->SetText(isKeeper ? texts.InGameReplaySceneSave() : texts.InGameReplaySceneGoal());
    auto found = List<Ref<InGameReplayScene>>::Empty();
    for (const auto& replay : BattleLogMediator::Instance().digestLogLists) {
        if (!replay->IsAbout(*Arguments().character)) continue;
        Ref<InGameReplayScene> scene = New<InGameReplayScene>();
        scene->replay = replay;
        scene->main = PlayerOf(Arguments().match, replay->primaryCharacter);
        scene->second = PlayerOf(Arguments().match, replay->secondCharacter);
        found.Add(std::move(scene));
    }
    scenes->SetItemDataList(std::move(found));
    common_ui::FitPanel(*panel, *scenes->scrollGrid);
    OnTap(scenes,
          [this](Ref<InGameReplayScene> scene) { CloseWith(ReplayedScene{scene->replay->index, Arguments()}); });
    co_return;
}

}  // namespace engine_core::pages
