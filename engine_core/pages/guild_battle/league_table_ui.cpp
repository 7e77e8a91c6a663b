#include "engine_core/pages/guild_battle/league_table_ui.h"

#include <fmt/ranges.h>

#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/guilds/colosseum_events.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/guild_battle/league_texts.h"
#include "platform/animation/tween.h"
#include "platform/device/preferences.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LeagueSeason;

COMPONENT(LeagueTableLineUI, plate, placeText, emblem, nameText, figures)
COMPONENT(LeagueTableUI, parts, line, promotionLine, relegationLine)

List<int64_t> SeenOfLeague(const std::string& name) {
    auto seen = List<int64_t>::Empty();
    std::istringstream text(Preferences::Get("league_" + name));
    for (int64_t id = 0; text >> id;) seen.Add(id);
    return seen;
}

void RememberOfLeague(const std::string& name, const List<int64_t>& seen) {
    Preferences::Set("league_" + name, fmt::format("{}", fmt::join(seen, " ")));
}

void LeagueTableLineUI::Show(const networking::GroupLeagueMatchGroupStatusDetail& guild, Kind kind) {
    plate->SetStyle(kind == Kind::Own ? "row-on" : kind == Kind::OpponentOfToday ? "row-rival" : "row");
    bool hasPlayed = common_data::HasPlayed(guild);
    placeText->SetPlainText(hasPlayed && guild.ranking > 0 ? std::to_string(guild.ranking)
                                                           : Texts().CommonNoun().RankNone());
    emblem->Show(guild.mGuildEmblemId);
    nameText->SetPlainText(guild.name);
    std::array values{guild.winCount + guild.loseCount + guild.drawCount,
                      guild.winCount,
                      guild.drawCount,
                      guild.loseCount,
                      guild.pointGet,
                      guild.pointLost,
                      guild.pointGet - guild.pointLost,
                      guild.score};
    for (size_t i = 0; i < std::min(values.size(), figures.size()); ++i) {
        figures[i]->SetPlainText(hasPlayed ? std::to_string(values[i]) : Texts().ParamUnitAndFormat().LevelEmpty());
    }
}

void LeagueTableUI::Show(const LeagueSeason& season) {
    Guilds guilds = season.board.groupStatusDetailList;
    std::ranges::stable_sort(guilds, {}, [](const auto& guild) { return guild.ranking; });
    places = {};
    const auto& event = season.calendar.Event();
    auto grade = event ? Tables().ColosseumGradeMaster().FindGrade(event->mColosseumGradeGroupId, season.OwnGrade())
                       : Ref<const master_data::ColosseumGradeMasterObject>();
    if (grade && common_data::HasPlayed(season.board.groupStatusDetailSelf)) places = common_data::LinesOf(*grade);
    ShowLines(season, guilds);

    for (const Ref<Tween>& move : std::exchange(moves, {})) move->Kill();
    order = List<int64_t>::Empty();
    for (const auto& guild : guilds) order.Add(guild.sColosseumGroupStatusId);
    auto before = SeenOfLeague("table");
    bool isSameTable = before.Count() == order.Count() &&
                       std::ranges::all_of(order, [&](int64_t guild) { return before.Contains(guild); });
    for (int32_t i = 0; i < lines.Count(); ++i) {
        static_cast<RectTransform&>(lines[i]->GetTransform())
            .SetAnchoredPosition({0, HeightAt(isSameTable ? before.IndexOf(order[i]) : i)});
    }
    PlaceSeparators();
}

bool LeagueTableUI::MoveLines() {
    constexpr float Wait = 0.3f, Seconds = 0.7f;
    for (int32_t i = 0; i < lines.Count(); ++i) {
        auto& place = static_cast<RectTransform&>(lines[i]->GetTransform());
        float rise = HeightAt(i) - place.AnchoredPosition().y;
        if (std::abs(rise) < 1) continue;
        moves.push_back(tweens::Move(place, {0, HeightAt(i)}, Seconds));
        moves.back()->SetEase(Ease::InOutCubic).SetDelay(Wait);
        // A guild that rises passes in front of those that it overtakes.
        if (rise > 0) lines[i]->Owner().SetAsLastSibling();
    }
    RememberOfLeague("table", order);
    return !moves.empty();
}

void LeagueTableUI::ShowLines(const LeagueSeason& season, const Guilds& guilds) {
    if (lines.Count() != guilds.Count()) {
        parts->Clear();
        lines = List<Link<LeagueTableLineUI>>::Empty();
        for (int32_t i = 0; i < guilds.Count(); ++i) lines.Add(parts->Add(line).Get<LeagueTableLineUI>());
    }
    auto opponents = common_data::MatchesOfToday(season.board);
    for (int32_t i = 0; i < guilds.Count(); ++i) {
        int64_t id = guilds[i].sColosseumGroupStatusId;
        bool isOwn = id == season.board.groupStatusDetailSelf.sColosseumGroupStatusId;
        bool isOpponent = opponents.Any(&networking::GroupLeagueMatchTodayMatch::sColosseumGroupStatusId, id);
        using enum LeagueTableLineUI::Kind;
        lines[i]->Show(guilds[i], isOwn ? Own : isOpponent ? OpponentOfToday : Other);
    }
}

float LeagueTableUI::HeightAt(int32_t index) const {
    constexpr float Separator = 30;
    auto& original = static_cast<RectTransform&>(line->GetTransform());
    float room = static_cast<RectTransform&>(parts->GetTransform()).Size().y - 2 * Separator;
    float pitch = std::min(original.Size().y, room / static_cast<float>(std::max(lines.Count(), 1)));
    bool isBelowFirst = places.lastUp > 0 && index >= places.lastUp;
    bool isBelowSecond = places.firstDown > 0 && index >= places.firstDown - 1;
    return -pitch * static_cast<float>(index) - Separator * static_cast<float>(isBelowFirst + isBelowSecond);
}

void LeagueTableUI::PlaceSeparators() {
    constexpr float Height = 30;
    for (auto [sign, index] : {std::pair(promotionLine, places.lastUp), {relegationLine, places.firstDown - 1}}) {
        bool isThere = 0 < index && index < lines.Count();
        sign->SetActive(isThere);
        if (!isThere) continue;
        static_cast<RectTransform&>(sign->GetTransform())
            .SetAnchoredPosition({0, HeightAt(static_cast<int32_t>(index)) + Height});
    }
}

}  // namespace engine_core::pages
