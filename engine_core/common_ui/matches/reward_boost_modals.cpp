#include "engine_core/common_ui/matches/match_windows.h"
#include "engine_core/common_ui/matches/reward_boost_rows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::RewardBoosts;

namespace {

List<PointBoost> PointsOf(const std::map<int64_t, int64_t>& rates) {
    auto points = List<PointBoost>::Empty();
    for (const auto& [point, rate] : rates) points.Add({point, rate});
    return points;
}

// The characters who raise the rewards. If no team is given, all characters count as members.
List<CardBoost> CharactersOf(const RewardBoosts::Rates& boosts, const List<int64_t>& team = {}) {
    auto characters = List<CardBoost>::Empty();
    for (const auto& [id, rates] : boosts) {
        auto boost = CardBoost::Of(id, PointsOf(rates), team.IsAbsent() || team.Contains(id));
        if (boost && boost->character) characters.Add(*boost);
    }
    return characters;
}

}  // namespace

class RewardBoostListModal : public ModalBase<RewardBoostListModal> {
protected:
    Task<> OnPreOpen() override {
        characters->SetItemDataList(CharactersOf(Arguments().boosts));
        OnTap(characters, ShowBoostedCard);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<RewardBoostsByCharacterScroll> characters;
    Link<CommonButton> closeButton;
};
COMPONENT(RewardBoostListModal, characters, closeButton)

class RewardBoostDetailModal : public ModalBase<RewardBoostDetailModal> {
protected:
    Task<> OnPreOpen() override {
        characters->SetItemDataList(CharactersOf(Arguments().boosts, Arguments().characterMIds));
        teamBoosts->SetItemDataList(PointsOf(TeamRates()));
        OnTap(characters, ShowBoostedCard);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    std::map<int64_t, int64_t> TeamRates() const {
        std::map<int64_t, int64_t> sums;
        for (const auto& [character, rates] : Arguments().boosts) {
            if (!Arguments().characterMIds.Contains(character)) continue;
            for (const auto& [point, rate] : rates) sums[point] += rate;
        }
        return sums;
    }

    Link<RewardBoostsByCharacterScroll> characters;
    Link<RewardBoostScroll> teamBoosts;
    Link<CommonButton> closeButton;
};
COMPONENT(RewardBoostDetailModal, characters, teamBoosts, closeButton)

}  // namespace engine_core::common_ui
