#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/master_data/economy/common_stores.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/pages/shop/shop_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::LeagueSeason;

class GuildBattleMenuModal : public ModalBase<GuildBattleMenuModal> {
protected:
    Task<> OnPreOpen() override;

private:
    template <class TModal, class TArgs>
    void Lead(const Link<CommonButton>& button, TArgs arguments, bool hasSomething) {
        button->SetInteractable(hasSomething);
        OnTap(button, [arguments = std::move(arguments)](CancellationToken token) {
            return Open<TModal>(arguments, std::move(token));
        });
    }
    Task<> Exchange(CancellationToken token);

    Link<CommonButton> historyButton;
    Link<CommonButton> seasonButton;
    Link<CommonButton> pastButton;
    Link<CommonButton> rewardsButton;
    Link<CommonButton> rankingButton;
    Link<CommonButton> exchangeButton;
    Link<CommonButton> howToPlayButton;
    Link<CommonButton> chatButton;
};
COMPONENT(GuildBattleMenuModal, historyButton, seasonButton, pastButton, rewardsButton, rankingButton, exchangeButton,
          howToPlayButton, chatButton)

Task<> GuildBattleMenuModal::OnPreOpen() {
    Ref<LeagueSeason> season = Arguments().season;
    bool hasPlayed = common_data::HasPlayed(season->board.groupStatusDetailSelf);
    Lead<GuildBattleMatchHistoryModal>(historyButton, GuildBattleMatchHistoryModalArgs{season}, hasPlayed);
    Lead<GuildBattleSeasonRecordModal>(seasonButton, LeagueWindowArgs{season}, hasPlayed);
    Lead<GuildBattlePastRecordModal>(pastButton, NoArguments(), true);
    Lead<GuildBattleRewardListModal>(rewardsButton, LeagueWindowArgs{season}, season->calendar.IsInSeason());
    Lead<GuildBattleRankingModal>(rankingButton, LeagueWindowArgs{season},
                                  hasPlayed && !season->board.rowList.IsEmpty());
    OnTap(exchangeButton, [this](CancellationToken token) { return Exchange(std::move(token)); });
    OnTap(howToPlayButton,
          [](CancellationToken token) { return OpenGuildBattleHowToPlayModalAsync(std::move(token)); });
    OnTap(chatButton, [](CancellationToken) { return GoTo(MainPageType::Community); });
    co_return;
}

Task<> GuildBattleMenuModal::Exchange(CancellationToken token) {
    const auto& event = Arguments().season->calendar.Event();
    int64_t store = event ? event->mCommonStoreCategoryId : 0;
    if (!master_data::CommonStoreCategoryMasterObject::FindRow(store)) return GoToExchange();
    return Open<pages::ShopExchangeModal>({store}, std::move(token));
}

}  // namespace engine_core::common_ui
