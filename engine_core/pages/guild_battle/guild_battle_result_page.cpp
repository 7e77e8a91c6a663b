#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/guild_battle/guild_battle_pages.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/guild_battle/league_match_scroll.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

// All matches of the season with their results.
class GuildBattleResultPage : public PageBase<GuildBattlePageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<LeagueRecordUI> record;
    Link<LeagueMatchScroll> matches;
    Link<common_ui::CommonButton> menuButton;
};
COMPONENT(GuildBattleResultPage, record, matches, menuButton)

Task<PageResult> GuildBattleResultPage::OnPreOpen() {
    Ref<common_data::LeagueSeason> season = Manager()->Season();
    auto played = List<PlayedMatch>::Empty();
    for (auto& match : NumberedMatch::ListOf(co_await season->HistoryAsync(DestroyToken()))) {
        // Playoffs aren't listed: the outcome of the season tells about them.
        if (!match.IsPlayoff()) played.Add({match, match.Name()});
    }
    record->Show(*season, season->Outcome());
    matches->SetEmptyText(Texts().ModalTitleAndMessage().VersusGuildMatchRecordTopEmptyMessage());
    matches->SetItemDataList(std::move(played));
    OnTap(matches, ShowOpponent);
    OnHold(matches, ShowOpponent);
    OnTap(menuButton, [season](CancellationToken token) {
        return common_ui::Open<common_ui::GuildBattleMenuModal>({season}, std::move(token));
    });
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
