#include "engine_core/pages/battle/match_segment.h"

#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/pages/battle/stage/battle_uniforms.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::BattleLog;
using in_games::BattleLogMediator;
using in_games::RecordedBattle;

namespace {

Ref<BattleDataMediator> MakeBattle(const RecordedBattle& recorded) {
    Ref<BattleDataMediator> battle = New<BattleDataMediator>();
    battle->SetBattleType(in_games::InGameSingleBattleCauseType::GuildBattle);
    battle->SetPlayerSide(static_cast<int64_t>(recorded.playerSide));
    battle->InitializeGameData(recorded.input);
    battle->SetAsReplayGameMode();
    for (const auto& stats : recorded.log->stats) battle->GetBattleCharacter(stats.CharacterId)->stats = stats;
    return battle;
}

// Continues the score. If the teams have changed sides, the goals change sides with them.
void GoOnFrom(const BattleDataMediator& before, BattleDataMediator& battle) {
    auto goalsUntilNow = [&](in_games::TeamSide side) { return before.ToDisplayScore(side, before.GetScore(side)); };
    battle.previousScore[static_cast<size_t>(battle.playerSide)] = goalsUntilNow(before.playerSide);
    battle.previousScore[static_cast<size_t>(battle.enemySide)] = goalsUntilNow(before.enemySide);
    battle.replaySaveCountByKeeper = before.replaySaveCountByKeeper;
}

}  // namespace

const in_games::BattleCharacters& MatchSegment::TeamOf(bool isOfPlayer) const {
    return battle->GetTeamDeck(isOfPlayer ? battle->playerSide : battle->enemySide);
}

bool MatchSegment::HasCaptain(int64_t uCharaId) const {
    return std::ranges::any_of(battle->decks, [&](const auto& deck) {
        return deck.Any([&](const auto& each) { return each->isAceCharacter && each->uCharaId == uCharaId; });
    });
}

List<networking::BattleReserveFormationSubstitutionPair> MatchSegment::SubstitutionsOf(bool isOfPlayer) const {
    auto groupIndex = static_cast<int64_t>(isOfPlayer ? battle->playerSide : battle->enemySide) + 1;
    auto* group = battle->originalBattleV2ClientData->reserveFormationInfoGroupList.Find(
        &networking::BattleV2ReserveFormationInfoGroup::groupIndex, groupIndex);
    return group ? group->substitutionPairList : List<networking::BattleReserveFormationSubstitutionPair>::Empty();
}

in_games::BattleCharacterRef MatchSegment::FindPlayer(const List<Ref<MatchSegment>>& match, int64_t uCharaId) {
    for (size_t i = match.size(); i-- > 0;) {
        for (const auto& deck : match[i]->battle->decks) {
            if (auto* player = deck.Find(&in_games::BattleCharacterModel::uCharaId, uCharaId)) return *player;
        }
    }
    return {};
}

List<Ref<MatchSegment>> MatchSegment::ListOf(const List<RecordedBattle>& match, int64_t eventMasterId) {
    BattleLogMediator& logStore = BattleLogMediator::Instance();
    List<Ref<MatchSegment>> segments;
    for (const RecordedBattle& recorded : match) {
        Ref<MatchSegment> segment = New<MatchSegment>();
        Ref<BattleDataMediator> battle = segment->battle = MakeBattle(recorded);
        battle->eventMasterId = eventMasterId;
        battle->isLastSegment = segments.Count() + 1 == match.Count();
        if (!segments.IsEmpty()) GoOnFrom(*segments.Last()->battle, *battle);
        DressTeams(segments.IsEmpty() ? battle->seed : segments.First()->battle->seed);

        for (const auto& entry : recorded.log->logData) {
            segment->logs.Add(New<BattleLog>(entry));
            if (entry.DigestLog && entry.DigestLog->Type == in_games::DigestType::Goal) {
                battle->score = entry.DigestLog->Score;
            }
        }
        logStore.battleLogs = segment->logs;
        logStore.AddDigestLogByReplayLogs(segment->logs);
        segment->goals = segment_display::CreateGoalList(*recorded.log, *recorded.input, battle->playerSide);
        segment->figures = in_games::TeamFigures::OfPlayerAndEnemy();
        for (const auto& deck : battle->decks) {
            for (const auto& player : deck) {
                if (auto before = FindPlayer(segments, player->uCharaId)) player->stats.MergeFrom(before->stats);
            }
        }
        segments.Add(std::move(segment));
    }
    return segments;
}

}  // namespace engine_core::pages
