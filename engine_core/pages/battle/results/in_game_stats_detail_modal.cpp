/*
 * Shows what one character did in a match: his deeds, the skills he used and a way to his replays.
 * The position decides which deeds are listed and how the replay button is labelled. The lists are
 * built once from the character's statistics when the modal opens. Choosing a replay opens a
 * second modal with the same arguments, and its answer is passed on as the result of this one, so
 * that the page below can act on it.
 */
#include "engine_core/pages/battle/results/in_game_stats_detail_modal.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::OwnedBattleSkillData;
using in_games::BattleCharacterModel;
using in_games::BattleCharacterStatModel;

COMPONENT(InGameDeedScrollItem, nameText, valueText)
COMPONENT(InGameDeedScroll)
COMPONENT(InGameStatsDetailModal, iconUI, nameUI, ownerNameText, activityPointText, healthUI, statusUI, deeds, skills,
          replayButton, replayButtonText)

namespace {

// The order here is the order of the rows. Keepers get a list of their own, so goals or passes of
// a keeper do not appear.
List<InGameDeed> DeedsOf(const BattleCharacterStatModel& stats, bool isKeeper) {
    const auto& texts = Texts().CommonNoun();
    auto count = [](int32_t number) { return std::to_string(number); };
    // The second number is the total of attempts, not the failures: 3 successes and 2 failures
    // pass 3 and 5 to the format. Without attempts both are 0, and nothing is divided.
    auto outOf = [](int32_t succeeded, int32_t failed) {
        const auto& formats = Texts().ParamUnitAndFormat();
        return Format(formats.FractionFormat(), succeeded, succeeded + failed);
    };
    if (isKeeper) {
        return {{texts.StatsSave(), outOf(stats.GoalSaveSuccessCount, stats.GoalSaveFailedCount)},
                {texts.StatsBallCatch(), count(stats.BallCatchCount)},
                {texts.StatsPunching(), count(stats.PunchingCount)},
                {texts.StatsBallThrow(), count(stats.BallThrowCount)},
                {texts.StatsGoalKick(), count(stats.GoalKickCount)}};
    }
    return {{texts.Goal(), count(stats.GoalCount)},
            {texts.Assist(), count(stats.GoalAssistCount)},
            {texts.StatsShoot(), outOf(stats.ShootSucceedCount, stats.ShootFailedCount)},
            {texts.StatsBlock(), count(stats.ShootBlockSucceedCount)},
            {texts.StatsBreakthrough(), outOf(stats.ThroughSucceedCount, stats.ThroughFailedCount)},
            {texts.StatsBlockBreakthrough(), outOf(stats.ThroughBlockSucceedCount, stats.ThroughBlockFailedCount)},
            {texts.StatsPass(), outOf(stats.PassSucceedCount, stats.PassFailedCount)},
            {texts.StatsPassCut(), count(stats.PassCutSucceedCount)},
            {texts.StatsCross(), outOf(stats.CrossSucceedCount, stats.CrossFailedCount)},
            {texts.StatsSecondball(), outOf(stats.SecondBallSucceedCount, stats.SecondBallFailedCount)}};
}

// The skills that the player has used, with the number of times.
List<common_data::SkillData> UsedSkills(const BattleCharacterModel& character) {
    auto skills = List<common_data::SkillData>::Empty();
    // The ids and the counts are parallel lists: the count at a position belongs to the skill at
    // the same position, so both must keep the same order and length.
    for (int32_t i = 0; i < character.stats.ActivatedSkillIds.Count(); ++i) {
        auto ability = character.GetAbilityModelByAbilityId(character.stats.ActivatedSkillIds[i]);
        // An ability that the character does not have, or that has no entry as a battle skill, is
        // left out. The index still advances, so the later counts stay with their skills.
        if (!ability || !common_data::BattleSkillMasterWrapData::CanWrap(ability->Id())) continue;
        const auto& formats = Texts().ParamUnitAndFormat();
        common_data::SkillData skill = OwnedBattleSkillData(ability->Id(), ability->AbilityLevel()).Display();
        // The mark for the highest level belongs to the level, before the number of uses.
        if (std::exchange(skill.isMaxLevel, false)) skill.value = Format(formats.MaxLevelFormat1(), skill.value);
        // The count goes last, after the level and its mark. The flag for the highest level has
        // been cleared by then, since the mark is already part of the text.
        skill.value += "  " + Format(formats.CountFormat1(), character.stats.SkillActivatedCounts[i]);
        skills.Add(std::move(skill));
    }
    return skills;
}

}  // namespace

void InGameDeedScrollItem::SetDataProtected(const InGameDeed& deed, CancellationToken) {
    nameText->SetText(deed.name);
    valueText->SetText(deed.value);
}

Task<> InGameStatsDetailModal::OnPreOpen() {
    const BattleCharacterModel& character = *Arguments().character;
    bool isKeeper = character.position == in_games::PlayerPosition::GK;
    auto trained = New<common_data::UserTrainedCharacterData>(*character.record, character.userId);
    iconUI->SetData(trained, DestroyToken());
    nameUI->SetData(*trained->PlainCharacterData());
    ownerNameText->SetPlainText(Arguments().ownerName);
    activityPointText->SetNumber(character.stats.ActivityPoint);
    // Health is optional. Without a value the whole display is hidden, so no number from the
    // layout remains visible.
    healthUI->Owner().SetActive(bool(Arguments().health));
    if (Arguments().health) healthUI->SetHealth(*Arguments().health);
    statusUI->SetData(trained->FullStatus(), isKeeper);
    deeds->SetItemDataList(DeedsOf(character.stats, isKeeper));
    // Skills that were never activated are not in the statistics, so this list can be empty even
    // if the character has some.
    skills->SetItemDataList(UsedSkills(character));
    OnTap(skills, common_ui::ShowSkill);

    const auto& texts = Texts().Button();
    replayButtonText->SetText(isKeeper ? texts.StatsReplaySave() : texts.StatsReplayGoal());
    // The button stays visible without replays but cannot be pressed, so the modal for choosing a
    // scene is not opened with an empty list.
    replayButton->SetInteractable(HasReplays(character));
    OnTap(replayButton, [this](CancellationToken token) { return ChooseReplay(token); });
    co_return;
}

Task<> InGameStatsDetailModal::ChooseReplay(CancellationToken token) {
    ReplayChoice choice = co_await common_ui::Open<InGameSelectReplaySceneModal>(Arguments(), token);
    // An empty choice means that no scene was picked, and this modal stays open. Otherwise it
    // closes with the same choice, which carries the replay's index and the character's arguments.
    if (choice) CloseWith(choice);
}

}  // namespace engine_core::pages
