#include "engine_core/pages/guild_battle/highlight_lines.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "platform/data/format.h"

namespace engine_core::pages {

using in_games::HighlightLogActionType;
using networking::BattleV2HighlightLog;

namespace {

enum class ScoreState { Even, Lead, Behind, EvenFromBehind };

using Score = std::array<int64_t, 2>;  // own goals first

const localizations::InGameSingleBattleTable& Words() {
    return Texts().InGameSingleBattle();
}

bool IsGoal(const BattleV2HighlightLog& moment) {
    auto action = static_cast<HighlightLogActionType>(moment.actionType);
    return action == HighlightLogActionType::Goal || action == HighlightLogActionType::GoalFromCross ||
           action == HighlightLogActionType::GoalFromPass;
}

Optional<Score> ScoreOf(const BattleV2HighlightLog& moment) {
    if (moment.winningPointList.Count() < 2) return {};
    return Score{moment.winningPointList[0], moment.winningPointList[1]};
}

ScoreState StateAfter(int64_t own, int64_t other, ScoreState before) {
    if (own != other) return own > other ? ScoreState::Lead : ScoreState::Behind;
    return before == ScoreState::Behind ? ScoreState::EvenFromBehind : ScoreState::Even;
}

// Names a goal from the view of the team that has scored it, for example as an equalizer.
std::string MeaningOf(const Optional<Score>& score, bool isOurs, ScoreState before) {
    if (!score) return Words().HighlightLogGoalScore();
    int64_t own = (*score)[isOurs ? 0 : 1], other = (*score)[isOurs ? 1 : 0], ownBefore = own - 1;
    if (ownBefore == 0 && other == 0) return Words().HighlightLogGoalFirst();
    if (own == other) return Words().HighlightLogGoalTie();
    if (ownBefore == other) {
        return before == ScoreState::EvenFromBehind ? Words().HighlightLogGoalReversal()
                                                    : Words().HighlightLogGoalGoAhead();
    }
    return ownBefore > other ? Words().HighlightLogGoalAdditionalPoint() : Words().HighlightLogGoalPullBack();
}

std::string NameOf(int64_t mCharaId, int64_t userType, const std::string& userName) {
    constexpr int64_t Computer = 2;
    std::string name;
    if (common_data::PlainCharacterMasterWrapData::CanWrap(mCharaId))
        name = New<common_data::PlainCharacterMasterWrapData>(mCharaId)->Name();
    std::string owner = userType == Computer ? Texts().CommonNoun().PlayerTypeNpc() : userName;
    return owner.empty() ? name : Format(Words().HighlightLogPlayerOfOwner(), name, owner);
}

std::string AbilityOf(int64_t mAbilityId) {
    auto ability = Tables().AbilityMaster().FindData(mAbilityId);
    return ability ? Format(Words().HighlightLogAbilityNameFormat(), common_data::ServerText(ability->name)) : "";
}

// The second player of a moment: who has given the assist, or who comes on in a substitution.
std::string PartnerOf(const BattleV2HighlightLog& moment) {
    if (moment.mCharaIdListInvolved.IsEmpty()) return {};
    return NameOf(moment.mCharaIdListInvolved[0],
                  moment.userTypeListInvolved.IsEmpty() ? 0 : moment.userTypeListInvolved[0],
                  moment.userNameListInvolved.IsEmpty() ? "" : moment.userNameListInvolved[0]);
}

std::string AssistOf(const BattleV2HighlightLog& moment) {
    std::string ability = moment.mAbilityIdInvolved.IsEmpty() ? "" : AbilityOf(moment.mAbilityIdInvolved[0]);
    if (!ability.empty()) return ability;
    const auto& texts = Texts().CommonNoun();
    return moment.actionType == static_cast<int64_t>(HighlightLogActionType::GoalFromPass) ? texts.StatsPass()
                                                                                           : texts.StatsCross();
}

// The sentence for a moment. No value for a kind that this game doesn't know.
Optional<std::string> TextOf(const BattleV2HighlightLog& moment, const std::string& meaning,
                             const Optional<Score>& score) {
    using enum HighlightLogActionType;
    std::string time = (moment.round <= 1 ? Words().MatchFirstHalf() : Words().MatchSecondHalf()) +
                       Format(Texts().ParamUnitAndFormat().LabelMinutes(), Format("{0:D2}", moment.time));
    std::string player = NameOf(moment.mCharaId, moment.userType, moment.userName);
    std::string ability = AbilityOf(moment.mAbilityId);
    std::string now = score ? ScoreText((*score)[0], (*score)[1]) : "";
    const std::string& shot = Texts().CommonNoun().StatsShoot();
    bool hasAbility = !ability.empty();
    auto tell = [&](const std::string& plain, const std::string& able) {
        return hasAbility ? Format(able, time, player, ability) : Format(plain, time, player);
    };
    switch (static_cast<HighlightLogActionType>(moment.actionType)) {
        case Goal:
            return hasAbility ? Format(Words().HighlightLogAbilityGoal(), time, player, ability, now)
                              : Format(Words().HighlightLogGoal(), time, player, shot, meaning, now);
        case GoalFromCross:
        case GoalFromPass:
            return Format(
                hasAbility ? Words().HighlightLogAbilityGoalFromAssist() : Words().HighlightLogGoalFromAssist(), time,
                player, hasAbility ? ability : shot, PartnerOf(moment), AssistOf(moment), meaning, now);
        case GkSaveCatch: return tell(Words().HighlightLogGkSaveCatch(), Words().HighlightLogAbilityGkSaveCatch());
        case GkSavePunch: return tell(Words().HighlightLogGkSavePunch(), Words().HighlightLogAbilityGkSavePunch());
        case ShootBlock: return tell(Words().HighlightLogShootBlock(), Words().HighlightLogAbilityShootBlock());
        case PassCutCatch: return tell(Words().HighlightLogPassCut(), Words().HighlightLogAbilityPassCut());
        case ThroughSuccess:
            return tell(Words().HighlightLogThroughSuccess(), Words().HighlightLogAbilityThroughSuccess());
        case ThroughBlock: return tell(Words().HighlightLogThroughBlock(), Words().HighlightLogAbilityThroughBlock());
        case HalfTimeSubstitution: return Format(Words().HighlightLogSubstitution(), player, PartnerOf(moment));
        case None: break;
    }
    return {};
}

}  // namespace

List<HighlightLine> LinesOf(const List<BattleV2HighlightLog>& highlights) {
    auto moments = highlights;
    std::ranges::stable_sort(moments, {}, [](const auto& each) { return std::pair(each.round, each.time); });
    // Some recordings don't say whose moments they are: there the player's team is the left one.
    bool knowsOurs = moments.Any([](const auto& each) { return each.isOurs; });
    Score firstHalf{};
    for (const auto& moment : moments) {
        if (moment.round <= 1 && IsGoal(moment)) firstHalf = ScoreOf(moment).ValueOr(firstHalf);
    }
    ScoreState ours = ScoreState::Even, theirs = ScoreState::Even;
    auto lines = List<HighlightLine>::Empty();
    for (const auto& moment : moments) {
        bool isOurs = knowsOurs ? moment.isOurs : moment.isLeft;
        Optional<Score> score = ScoreOf(moment);
        if (score && moment.round > 1) score = Score{(*score)[0] + firstHalf[0], (*score)[1] + firstHalf[1]};
        std::string meaning = MeaningOf(score, isOurs, isOurs ? ours : theirs);
        if (score && IsGoal(moment)) {
            ours = StateAfter((*score)[0], (*score)[1], ours);
            theirs = StateAfter((*score)[1], (*score)[0], theirs);
        }
        if (auto text = TextOf(moment, meaning, score)) lines.Add({*text, isOurs});
    }
    return lines;
}

List<BattleV2HighlightLog> HighlightsOf(const networking::BattleReserveFormationMatchInfo& match) {
    constexpr int32_t UsualMost = 10;
    auto halves = match.matchLineupList;
    halves.Sort([](const auto& a, const auto& b) { return a.roundNumber < b.roundNumber; });
    List<BattleV2HighlightLog> all;
    for (const auto& half : halves) all.AddRange(half.highlightLogList);
    return in_games::BattleGameLogic::GetFilteredHighlightLogs(
        all, Tables().ConfigMaster().FindBattleHighlightLogCountMax(UsualMost));
}

}  // namespace engine_core::pages
