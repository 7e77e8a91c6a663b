#include "engine_core/pages/guild_battle/league_match_card_ui.h"

#include "engine_core/pages/guild_battle/league_texts.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

COMPONENT(LeagueMatchCardUI, bestButton, nameText, content, skippedSign, emblem, guildNameText, beforeMatch, startText,
          afterMatch, result, scoreText, firstHalfText, secondHalfText)

void LeagueMatchCardUI::Show(int32_t newNumber, Optional<Match> match, bool isNewResult) {
    turning.Cancel();
    number = newNumber;
    hasNewResult = false;
    GetTransform().SetLocalScale({1, 1, 1});
    nameText->SetPlainText(MatchName(number));
    content->SetActive(match.HasValue());
    skippedSign->SetActive(!match);
    details = match ? match->details : nullptr;
    auto outcome = match ? common_data::ResultOf(match->today.result) : Optional<in_games::BattleResultType>();
    bestButton->Owner().SetActive(outcome.HasValue());
    bestButton->SetInteractable(details && common_data::HasRecording(*details));
    if (!match) return;

    emblem->Show(match->today.mGuildEmblemId);
    guildNameText->SetPlainText(match->today.name);
    auto start = details ? common_data::StartOfHalf(*details) : Optional<DateTime>();
    startText->SetPlainText(start ? KickoffText(*start) : "");
    std::array<int64_t, 2> goals{}, conceded{};
    for (int64_t half = 1; details && half <= 2; ++half) {
        const auto* lineup =
            details->matchLineupList.Find(&networking::BattleReserveFormationMatchLineup::roundNumber, half);
        auto place = static_cast<size_t>(half - 1);
        if (lineup) std::tie(goals[place], conceded[place]) = std::pair(lineup->pointGet, lineup->pointLost);
    }
    scoreText->SetPlainText(ScoreText(goals[0] + goals[1], conceded[0] + conceded[1]));
    firstHalfText->SetPlainText(ScoreText(goals[0], conceded[0]));
    secondHalfText->SetPlainText(ScoreText(goals[1], conceded[1]));
    result->Show(outcome);
    ShowResult(outcome && !isNewResult);
    hasNewResult = outcome && isNewResult;
    if (hasNewResult) bestButton->Owner().SetActive(false);
}

void LeagueMatchCardUI::ShowResult(bool isKnown) {
    beforeMatch->SetActive(!isKnown);
    afterMatch->SetActive(isKnown);
}

void LeagueMatchCardUI::TurnOver() {
    if (std::exchange(hasNewResult, false)) Detach(TurnOverAsync(turning.Renew(DestroyToken())));
}

Task<> LeagueMatchCardUI::TurnOverAsync(CancellationToken token) {
    constexpr float Half = 0.16f;
    constexpr int32_t Wait = 400, MillisecondsBetween = 500;
    result->Owner().SetActive(false);
    co_await Delay(Wait + MillisecondsBetween * number, token);
    auto away = tweens::Scale(GetTransform(), {0, 1, 1}, Half);
    away->SetEase(Ease::InQuad);
    co_await away->Wait(token);
    ShowResult(true);
    auto back = tweens::Scale(GetTransform(), {1, 1, 1}, Half);
    back->SetEase(Ease::OutBack);
    co_await back->Wait(token);
    result->Owner().SetActive(true);
    bestButton->Owner().SetActive(true);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_LeagueResult");
    co_await result->StrikeAsync(token);
}

}  // namespace engine_core::pages
