#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/guilds/guild_actions.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/rankings/ranking_rows.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "engine_core/pages/training_festival/training_festival_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using networking::RankGuild;
using networking::RankUser;

class TrainingFestivalRankingModal : public common_ui::ModalBase<TrainingFestivalRankingModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void BindRows();
    void ShowGuilds();
    Task<> ShowFellows(CancellationToken token);
    void ShowPrizes(bool areShown);

    Link<common_ui::CommonToggle> guildTab;
    Link<common_ui::CommonToggle> fellowTab;
    Link<common_ui::CommonToggle> rowsTab;
    Link<common_ui::CommonToggle> prizesTab;
    Link<common_ui::RankingGuildList> guilds;
    Link<common_ui::RankingPointList> fellows;
    Link<common_ui::CommonButton> closeButton;

    RenewableSource loading;
};
COMPONENT(TrainingFestivalRankingModal, guildTab, fellowTab, rowsTab, prizesTab, guilds, fellows, closeButton)

Task<> TrainingFestivalRankingModal::OnPreOpen() {
    ShowGuilds();
    BindRows();
    OnTabs(
        {guildTab, fellowTab},
        [this](int32_t tab) {
            CancellationToken token = loading.Renew(DestroyToken());
            guilds->Owner().SetActive(tab == 0);
            fellows->Owner().SetActive(false);
            if (tab == 1) Detach(ShowFellows(std::move(token)));
        },
        0);
    OnTabs({rowsTab, prizesTab}, [this](int32_t tab) { ShowPrizes(tab == 1); }, 0);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

// A touch or a long touch opens the club or the player of a row. On the player's own row above the list only a long one
// does.
void TrainingFestivalRankingModal::BindRows() {
    auto showGuild = [](const common_ui::RankingEntry<RankGuild>& entry, CancellationToken token) {
        return common_ui::OpenGuildInfo(entry.record.id, std::move(token));
    };
    auto showFellow = [](const common_ui::RankingEntry<RankUser>& entry, CancellationToken token) {
        return common_ui::ShowRankedPlayer(entry.record.id, std::move(token));
    };
    OnTap(guilds->rows, showGuild);
    OnHold(guilds->rows, showGuild);
    OnHold(guilds->own->button, [this, showGuild](CancellationToken token) {
        return showGuild(guilds->own->CurrentData(), std::move(token));
    });
    OnTap(fellows->rows, showFellow);
    OnHold(fellows->rows, showFellow);
    OnHold(fellows->own->button, [this, showFellow](CancellationToken token) {
        return showFellow(fellows->own->CurrentData(), std::move(token));
    });
}

void TrainingFestivalRankingModal::ShowGuilds() {
    const networking::GuildBase& ranking = Arguments().guilds;
    int64_t own = User().ProfileData().CurrentGuildId().Value();
    guilds->Show(
        ranking.guildRankList, [own](const RankGuild& guild) { return guild.id == own; },
        {.mGuildEmblemId = ranking.mGuildEmblemId,
         .id = own,
         .rank = ranking.myRank,
         .name = ranking.guildName,
         .value = std::to_string(ranking.myValue)},
        ranking.rankingPrizeList);
}

// Loaded each time the tab opens, since the members go on training.
Task<> TrainingFestivalRankingModal::ShowFellows(CancellationToken token) {
    auto ranking =
        (co_await networking::RankingGetGuildInternalAPI::ConnectAsync({.mPointId = Arguments().pointMId}, token))
            .ranking;
    // An empty list means that the player has lost his club meanwhile.
    if (ranking.userRankList.IsEmpty()) co_return co_await common_ui::OpenNoGuildModalAsync(std::move(token));
    const auto& profile = User().ProfileData();
    int64_t own = profile.UMasterId();
    fellows->Show(
        ranking.userRankList, [own](const RankUser& user) { return user.id == own; },
        {.mIconId = profile.CurrentUserIconMId(),
         .id = own,
         .rank = ranking.myRank,
         .name = profile.Name(),
         .value = std::to_string(ranking.myValue)},
        List<networking::RankingPrize>::Empty());
    fellows->Owner().SetActive(true);
}

void TrainingFestivalRankingModal::ShowPrizes(bool areShown) {
    guilds->ShowPrizes(areShown);
    fellows->ShowPrizes(areShown);
}

}  // namespace engine_core::pages
