#include "engine_core/pages/battle/results/in_game_select_replay_scene_modal.h"

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_ui/modals/fit_panel.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/battle/stage/battle_display_data.h"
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

bool HasScene(const DigestLog& replay, std::initializer_list<DigestType> types) {
    return replay.battleLogList.Any(
        [&](const auto& log) { return std::find(types.begin(), types.end(), log->SceneType()) != types.end(); });
}
bool IsGoal(const DigestLog& replay) {
    return HasScene(replay, {DigestType::Goal});
}

// The ability, or how else it was done.
std::string MethodOf(const DigestLog& replay) {
    const auto& texts = Texts().CommonNoun();
    auto ability =
        replay.primaryCharacter ? replay.primaryCharacter->GetAbilityModelByAbilityId(replay.abilityId) : nullptr;
    if (ability) return ability->GetDisplayAbilityName();
    if (IsGoal(replay)) return replay.isCross ? texts.StatsCross() : texts.StatsShoot();
    bool isPunched = HasScene(replay, {DigestType::ShootResultPunchL, DigestType::ShootResultPunchR});
    return isPunched ? texts.StatsPunching() : texts.StatsBallCatch();
}

// In matches of clubs each has one.
std::string OwnerOf(const in_games::BattleCharacterModel& character) {
    auto* owner = in_games::BattleDataMediator::Instance().players.Find(
        [&](const auto& each) { return each->userId == character.userId; });
    return owner ? segment_display::ResolvePlayerDisplayName((*owner)->name, (*owner)->userType) : "";
}

// Where matches tire their players.
Optional<int64_t> HealthOf(const in_games::BattleCharacterModel& character) {
    const in_games::BattleDataMediator& battle = in_games::BattleDataMediator::Instance();
    auto rules = battle.IsGvG() ? common_data::PermanentDamage::OfColosseum(battle.eventMasterId)
                                : Optional<common_data::PermanentDamage>();
    if (!rules) return {};
    return rules->RemainingHealthPercentage(character.permanentDamageAfter);
}

}  // namespace

void InGameReplayCharacterUI::Show(const in_games::BattleCharacterRef& character, bool isAttacking,
                                   CancellationToken token) {
    Owner().SetActive(bool(character));
    if (!character) return;
    InGameCharacterCardUI::Show(
        {.character = character, .ownerName = OwnerOf(*character), .health = HealthOf(*character)}, token);
    const auto& texts = Texts().CommonNoun();
    taskText->SetText(isAttacking ? texts.Offence() : texts.Defence());
}

void InGameSelectReplaySceneScrollItem::SetDataProtected(const Ref<DigestLog>& replay, CancellationToken rxToken) {
    const auto& texts = Texts().CommonNoun();
    std::string title = IsGoal(*replay) ? texts.GoalScorePoint() : texts.GoalSaveCountFormat();
    sceneTitleText->SetPlainText(Format(title, replay->resultValue));
    methodText->SetPlainText(MethodOf(*replay));
    bool isGoal = IsGoal(*replay);
    mainCharacter->Show(replay->primaryCharacter, isGoal, rxToken);
    secondCharacter->Show(replay->secondCharacter, !isGoal || replay->isCross, rxToken);
    versusIcon->SetActive(!isGoal || !replay->isCross);
    assistIcon->SetActive(isGoal && replay->isCross);
}

Task<> InGameSelectReplaySceneModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    bool isKeeper = Arguments().character->position == in_games::PlayerPosition::GK;
    titleText->SetText(isKeeper ? texts.InGameReplaySceneSave() : texts.InGameReplaySceneGoal());
    auto replays = List<Ref<DigestLog>>::Empty();
    for (const auto& replay : BattleLogMediator::Instance().digestLogLists) {
        if (replay->IsAbout(*Arguments().character)) replays.Add(replay);
    }
    scenes->SetItemDataList(replays);
    common_ui::FitPanel(*panel, *scenes->scrollGrid);
    OnTap(scenes, [this](Ref<DigestLog> replay) { CloseWith(ReplayedScene{replay->index, Arguments()}); });
    co_return;
}

}  // namespace engine_core::pages
