/*
 * Turns training records from the server, together with the master tables, into the data that
 * describe an event: its story, its rewards and the state in which the training waits.
 * TrainingProgressEventData::Of builds that state and asks TrainingEventAdvData::TryCreate for the
 * story, which may be swapped for a variant made for the trainee. Rewards take a path of their own
 * through TrainingEventRewardData::Of, where RewardOf does the same work for the event and for the
 * coach. Progress data carry over only the combos of the last hand, and only when a last spurt is
 * resumed.
 */
#include "engine_core/common_data/training/training_event_data.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/networking/records/training/pending.h"
#include "engine_core/networking/records/training/rewards.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_data {

using master_data::TrainingEventMasterObject;
using networking::TrainingAbilityFluctuation;
using networking::TrainingCharaVariable;
using networking::TrainingCoachReward;
using networking::TrainingEventReward;
using networking::TrainingPending;
using networking::TrainingTrainingEvent;
using networking::WrapperIntList;

namespace {

// Stands in when the event's row exists but names no story file, as can happen for a rest.
constexpr const char* MissingStory = "error_notfound_advdata";
constexpr const char* SectionGoalStory = "training_section_goal_event";

// The learned skills, each once with the highest level that it reached.
List<OwnedBattleSkillData> SkillsOf(const List<TrainingAbilityFluctuation>& learned) {
    // Each entry is a pair of skill id and level, the form that OwnedBattleSkillData::ListOf takes
    // below.
    auto highest = List<WrapperIntList>::Empty();
    for (const TrainingAbilityFluctuation& ability : learned) {
        auto* known = highest.Find([&](const WrapperIntList& skill) { return skill.l[0] == ability.id; });
        if (!known) {
            highest.Add({{ability.id, ability.levelAfter}});
        } else {
            // One reward can raise a skill in several steps. Records for skill 7 that end at
            // levels 2 and 3 leave the single pair {7, 3}, in whichever order they come.
            known->l[1] = std::max(known->l[1], ability.levelAfter);
        }
    }
    auto skills = OwnedBattleSkillData::ListOf(highest);
    skills.Sort([](const auto& a, const auto& b) { return a.Skill().Rarity() < b.Skill().Rarity(); });
    return skills;
}

// A template because the event's and the coach's records are separate types that offer the same
// members. The record's hp becomes tipCount.
template <class TReward>
TrainingEventRewardDataBase RewardOf(const TReward& reward) {
    auto learned = reward.GetNewBattleSkills();
    TrainingEventRewardDataBase data{CharacterStatus::Of(reward), reward.hp, SkillsOf(learned)};
    // The reward's skill list is already built, so this affects only the flag below. A unique
    // skill that goes from level 0 to 1 sets it; one that goes from 2 to 3 doesn't.
    learned.RemoveAll([](const auto& ability) { return ability.levelBefore > 0; });
    data.isAnyUniqueSkillUnlocked =
        SkillsOf(learned).Any([](const auto& skill) { return skill.Skill().IsUniqueSkill(); });
    return data;
}

// Maps each choice to the reward that it gives. The result is empty if one entry can't be read.
OrderedMap<int64_t, int64_t> ChoiceRewardsOf(const List<WrapperIntList>& choicePrizes) {
    OrderedMap<int64_t, int64_t> rewards;
    for (const WrapperIntList& entry : choicePrizes) {
        // The length check protects the two reads below. A zero spoils the whole table, not just
        // its entry: {1, 501} and {2, 0} together give an empty map.
        if (entry.l.Count() < 2 || entry.l.Contains(0)) return {};
        rewards.Set(entry.l[0], entry.l[1]);
    }
    return rewards;
}

// The story for this trainee. Some stories have a version for a certain character, or for all versions of a person.
Ref<const TrainingEventMasterObject> FindVariant(const std::string& story,
                                                 const PlainCharacterMasterWrapData& trainee) {
    // The trainee's own id is tried first, so a version for this very character wins over one for
    // all versions of the person.
    for (int64_t id : {trainee.MId(), trainee.ParentMId()}) {
        // A variant's name is the story's name with the id put directly behind it: "story" and id
        // 12 give "story12".
        auto row = Tables().TrainingEventMaster().FindFirst(
            [name = story + std::to_string(id)](const auto& event) { return event.scenarioNumber == name; });
        if (!row) continue;
        bool isTalk = static_cast<TrainingEventType>(row->eventType) == TrainingEventType::Talk;
        // The first row found settles the search. If it isn't a talk, the result is null and the
        // parent's id is no longer tried.
        return isTalk ? row : Ref<const TrainingEventMasterObject>();
    }
    return {};
}

}  // namespace

Optional<TrainingEventAdvData> TrainingEventAdvData::TryCreate(const TrainingTrainingEvent& event,
                                                               const PlainCharacterMasterWrapData& trainee) {
    auto row = TrainingEventMasterObject::FindRow(event.mTrainingEventId);
    // The event's own scenario number only decides whether there is a story. The file name comes
    // from the table row. A rest passes even without a number.
    bool hasStory = !event.scenarioNumber.empty() || event.EventType() == TrainingEventType::Rest;
    if (!row || !hasStory) return {};
    TrainingEventAdvData story{.eventName = ServerText(row->name),
                               .advDataFileName = row->scenarioNumber.empty() ? MissingStory : row->scenarioNumber,
                               .advChoiceRewardIdTable = ChoiceRewardsOf(event.choicePrizeList),
                               .causeTrainingCharacterMId = row->trainingMCharaId,
                               .causeSupportMId = row->supportMCharaId};
    story.advChoiceIdList.AddRange(event.choiceList);
    // Without this check, an empty name would make the search look for a story called by the bare
    // id.
    auto variant = row->scenarioNumber.empty() ? Ref<const TrainingEventMasterObject>()
                                               : FindVariant(row->scenarioNumber, trainee);
    if (variant) story.advDataFileName = variant->scenarioNumber;
    // A variant brings its own speaker, so the speaker of the base row counts only if no variant
    // was found.
    story.mainTalkCharacter =
        PlainCharacterMasterWrapData::TryCreate(variant ? variant->scenarioTalkMCharaId : row->scenarioTalkMCharaId);
    // Must come after the variant and the speaker are settled, since either one is enough to make
    // the story cinematic.
    story.isCinematicAdv = variant || story.mainTalkCharacter;
    return story;
}

// Needs no table row. With the support id left at 0, the trainee is the only cause, and there are
// no choices to make.
TrainingEventAdvData TrainingEventAdvData::OfSectionGoal(std::string eventName, int64_t traineeMId) {
    return {.eventName = std::move(eventName),
            .advDataFileName = SectionGoalStory,
            .causeTrainingCharacterMId = traineeMId};
}

// The trainee takes precedence; the supporter is looked up only if the first id leads to no
// character.
Ref<PlainCharacterMasterWrapData> TrainingEventAdvData::GetCauseCharacter() const {
    auto trainee = PlainCharacterMasterWrapData::TryCreate(causeTrainingCharacterMId);
    return trainee ? trainee : PlainCharacterMasterWrapData::TryCreate(causeSupportMId);
}

// Reads the same id that GetCauseCharacter falls back on, but as a scene card, because that id can
// stand for either.
Ref<SceneCardMasterWrapData> TrainingEventAdvData::GetCauseSceneCard() const {
    return SceneCardMasterWrapData::TryCreate(causeSupportMId);
}

// ExistsNormalSkillReward builds this list too, just to see whether it is empty.
List<OwnedBattleSkillData> TrainingEventRewardDataBase::NewNormalSkills() const {
    auto skills = newSkills;
    skills.RemoveAll([](const auto& skill) { return !skill.Skill().IsNormalSkill(); });
    return skills;
}

List<OwnedBattleSkillData> TrainingEventRewardDataBase::NewUniqueSkills() const {
    auto skills = newSkills;
    skills.RemoveAll([](const auto& skill) { return !skill.Skill().IsUniqueSkill(); });
    return skills;
}

TrainingEventRewardData TrainingEventRewardData::Of(const TrainingEventReward& reward,
                                                    const TrainingCoachReward& coachReward) {
    // Rates arrive in hundredths of a percent. The division drops the rest, so 12550 becomes 125.
    // Both rates must be cut in the same way, since IsTriggeredExtraBonus compares them.
    constexpr int64_t PermyriadPerPercent = 100;
    // The inner braces fill the fields by position: first the base, then the others as the header
    // declares them. Many are plain int64_t, so a new order there would mix them up without a
    // compile error.
    TrainingEventRewardData data{
        .commonRewardData = {RewardOf(reward), reward.conditionEffectRate / PermyriadPerPercent,
                             reward.baseConditionEffectRate / PermyriadPerPercent, reward.sugorokuReward.id,
                             reward.sugorokuReward.mTrainingBoardEventStatusId, reward.diceFixCount},
        .coachRewardData = {RewardOf(coachReward), coachReward.IsCoach(), coachReward.IsSuperCoach(),
                            coachReward.coachEffectMCharaIdChara, coachReward.coachEffectMCharaIdSpecialSupport,
                            coachReward.GetEffectNumber()}};
    data.commonRewardData.trainingCardRoleComboList.AddRange(reward.sugorokuReward.cardRoleComboList);
    return data;
}

TrainingProgressEventData TrainingProgressEventData::Of(const TrainingTrainingEvent& event,
                                                        const TrainingPending& pending,
                                                        const TrainingCharaVariable& trainee, bool isResume) {
    TrainingProgressEventData data{.currentEventType = event.EventType(),
                                   .currentBattleType = event.BattleType(),
                                   .eventName = event.name,
                                   .trainingEventMId = event.mTrainingEventId};
    const auto& save = save_data::LocalSaveManager::SaveData().TrainingSaveData;
    if (isResume) {
        // No section is left to play, yet the combos of a hand are still pending: the final hand
        // has been played.
        bool isAfterLastHand = !pending.ExistsCurrentSection() && !pending.cardRoleComboList.IsEmpty();
        // The server still reports an ordinary talk here. Only the status saved on this device for
        // the trainee tells that the last spurt was reached.
        if (event.EventType() == TrainingEventType::Talk && isAfterLastHand &&
            save.FindStatusAtLastSpurt(trainee.mCharaId)) {
            data.currentEventType = TrainingEventType::ResumeAtLastSpurt;
            // The rest of the previous rewards keeps its defaults; only the combos can be restored
            // from the pending record.
            data.previousEventRewardData.commonRewardData.trainingCardRoleComboList = pending.cardRoleComboList;
        } else if (event.EventType() == TrainingEventType::RollDice && save.HasInterruptedRoll(pending, event)) {
            // The event stays the same and only its type changes, so that the roll can go on from
            // the dice already rolled.
            data.currentEventType = TrainingEventType::ResumeAtRolledDice;
        }
    }
    // If the tables don't have the trainee, the event simply has no story. TryCreate gets the
    // server's event, so a type changed for resuming doesn't affect it.
    if (auto character = PlainCharacterMasterWrapData::TryCreate(trainee.mCharaId))
        data.currentEventAdvData = TrainingEventAdvData::TryCreate(event, *character);
    const auto& advice = pending.adviceChara;
    // Advice needs both a character and a story; with one of them missing, the field stays without
    // a value.
    if (advice.mCharaId > 0 && !advice.scenarioNumber.empty())
        data.currentAdviceCharacterData = {{advice.scenarioNumber, advice.mCharaId, advice.voiceCueName}};
    auto preview = Tables().TrainingEventPreviewMaster().FindByEventMId(event.mTrainingEventId);
    // An event without a preview row doesn't count as a memory.
    data.isTrainingMemory = preview && preview->IsTrainingMemory();
    return data;
}

}  // namespace engine_core::common_data
