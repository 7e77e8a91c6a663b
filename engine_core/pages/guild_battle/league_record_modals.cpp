#include "engine_core/common_data/guilds/guild_texts.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/league_match_scroll.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace pages;
using networking::ColosseumGroupSeasonHistory;

// The running season: how the guild is doing, and its matches, the latest first.
class GuildBattleSeasonRecordModal : public ModalBase<GuildBattleSeasonRecordModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<LeagueRecordUI> record;
    Link<LeagueMatchScroll> matches;
};
COMPONENT(GuildBattleSeasonRecordModal, record, matches)

Task<> GuildBattleSeasonRecordModal::OnPreOpen() {
    Ref<common_data::LeagueSeason> season = Arguments().season;
    auto numbered = NumberedMatch::ListOf(co_await season->HistoryAsync(DestroyToken()));
    auto played = List<PlayedMatch>::Empty();
    for (int32_t i = numbered.Count(); i-- > 0;) played.Add({numbered[i], numbered[i].DayName()});
    // The season goes on for a day after its last table.
    record->Show(*season, {});
    matches->SetEmptyText(Texts().ModalTitleAndMessage().GuildBattleSeasonRecordEmpty());
    matches->SetItemDataList(std::move(played));
    OnTap(matches, ShowOpponent);
}

// A finished season: its grade, the guild's place, and what followed from it.
class GuildBattlePastRecordListItem : public ScrollItemBase<ColosseumGroupSeasonHistory> {
protected:
    void SetDataProtected(const ColosseumGroupSeasonHistory& season, CancellationToken) override;

private:
    Link<OrnTextUI> periodText;
    Link<OrnTextUI> gradeText;
    Link<OrnTextUI> placeText;
    Link<OrnTextUI> changeText;
};
COMPONENT(GuildBattlePastRecordListItem, periodText, gradeText, placeText, changeText)
class GuildBattlePastRecordList
    : public SelectablePoolScrollGridBase<GuildBattlePastRecordListItem, ColosseumGroupSeasonHistory> {};
COMPONENT(GuildBattlePastRecordList)

class GuildBattlePastRecordModal : public ModalBase<GuildBattlePastRecordModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<GuildBattlePastRecordList> seasons;
};
COMPONENT(GuildBattlePastRecordModal, seasons)

namespace {

// For example "Win Promoted" after a playoff. Empty if the guild has stayed in its grade without one.
std::string ChangeOf(const ColosseumGroupSeasonHistory& season) {
    const auto& texts = Texts().CommonNoun();
    const auto playoff = in_games::BattleResultType(season.shiftMatchProgress);
    // Only a promotion can be lost without a change: whoever plays for his own grade and loses is relegated.
    std::string change = season.gradeBefore < season.gradeAfter        ? texts.VersusGuildRankUp()
                         : season.gradeAfter < season.gradeBefore      ? texts.VersusGuildRankDown()
                         : playoff == in_games::BattleResultType::Lose ? texts.GuildBattleLabelPromotionSave1()
                                                                       : texts.VersusGuildRankStay();
    if (season.shiftMatchProgress < 1 || season.shiftMatchProgress > 3)
        return season.gradeBefore == season.gradeAfter ? "" : change;
    return Format(Texts().ParamUnitAndFormat().TextCombineFormatSpace(), ResultWord(playoff), change);
}

}  // namespace

void GuildBattlePastRecordListItem::SetDataProtected(const ColosseumGroupSeasonHistory& season, CancellationToken) {
    const auto& formats = Texts().ParamUnitAndFormat();
    auto day = [&](const ServerDate& date) { return FormatDate(date.Or(DateTime::Min()), formats.DateTimeFormat5()); };
    periodText->SetPlainText(Format(formats.PastRecordDate(), day(season.startAt), day(season.endAt)));
    auto event = master_data::ColosseumEventMasterObject::FindRow(season.mColosseumEventId);
    gradeText->SetPlainText(event ? common_data::GradeName(event->mColosseumGradeGroupId, season.gradeBefore) : "");
    placeText->SetPlainText(PlaceText(season.scoreRanking));
    changeText->SetPlainText(ChangeOf(season));
}

Task<> GuildBattlePastRecordModal::OnPreOpen() {
    constexpr auto Handling = static_cast<int64_t>(common_data::ColosseumClientHandlingType::VersusGuild);
    auto reply = co_await networking::ColosseumGetGuildSeasonStatusPastListAPI::ConnectAsync(
        {.clientHandlingTypeList = {Handling}}, DestroyToken());
    auto played = List<ColosseumGroupSeasonHistory>::Empty();
    for (const auto& season : reply.groupSeasonHistoryList) {
        bool isKnown = bool(master_data::ColosseumEventMasterObject::FindRow(season.mColosseumEventId));
        if (season.scoreRanking >= 0 && isKnown) played.Add(season);
    }
    std::ranges::stable_sort(played, std::greater(),
                             [](const auto& season) { return season.startAt.Or(DateTime::Min()); });
    seasons->SetEmptyText(Texts().ModalTitleAndMessage().VersusGuildPastRecordEmptyMessage());
    seasons->SetItemDataList(std::move(played));
}

}  // namespace engine_core::common_ui
