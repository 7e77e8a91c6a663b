#include "engine_core/pages/main/main_page_header.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/main/main_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;

COMPONENT(MainPageHeader, userRank, teamRank, combatPowerText, gemText, gemPicture, coinText, coinPicture,
          gemPlusButton, menuButton, longFormParts)

namespace {

// The club's own currency, for trainings and transfers.
constexpr int64_t CoinPointMId = 2;

}  // namespace

void MainPageHeader::OnCreated() {
    ShowPoint(Tables().ConfigMaster().FindGoldPointMId(0), gemText, gemPicture);
    ShowPoint(CoinPointMId, coinText, coinPicture);
    const common_data::UserProfileData& profile = User().ProfileData();
    profile.CombatPower().Subscribe(
        DestroyToken(), [this](const std::string& power) { ShowCombatPower(ParseInteger(power).ValueOr(0)); });
    profile.MaxDeckRank().Subscribe(DestroyToken(),
                                    [this](int64_t rank) { Detach(userRank->SetDataAsync(rank, DestroyToken())); });

    OnTap(gemPlusButton, [](CancellationToken) { return GoTo(MainPageType::Shop); });
    OnTap(menuButton, [](CancellationToken token) { return common_ui::Open<MainPageMenuModal>({}, token); });
}

void MainPageHeader::ShowPoint(int64_t pointMId, const Link<OrnTextUI>& count,
                               const Link<common_ui::CommonAddressableAssetImage>& picture) {
    User().PointDataTable().GetData(pointMId)->PossessionCount().Subscribe(
        DestroyToken(), [count](int64_t value) { count->SetNumber(value); });
    if (auto point = Tables().PointMaster().FindData(pointMId))
        Detach(picture->SetAddressAsync(AddressableAddressGetter::GetPointMainSpriteAddress(point->symbolName),
                                        DestroyToken()));
}

void MainPageHeader::ShowCombatPower(int64_t power) {
    combatPowerText->SetNumber(power);
    using Type = common_data::CharacterRankStatusType;
    auto rank = Tables().CharaRankMaster().FindCurrentRankData(Type::UserVersusEnemyDeckCombatPower, power);
    Detach(teamRank->SetAddressAsync(rank ? AddressableAddressGetter::GetDeckRankSpriteAddress(rank->rankNumber) : "",
                                     DestroyToken()));
}

}  // namespace engine_core::pages
