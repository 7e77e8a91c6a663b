/*
 * Turns the points a character has received into a level, and finds the presents he accepts.
 * LoadLikeability fetches the totals by character, and ProgressAt sets such a total against the
 * level table that the character's reward row names. That table is read anew at each call.
 */
#include "engine_core/common_data/characters/character_likeability.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/chara_likeability.h"

namespace engine_core::common_data {

using namespace master_data;

namespace {

// The points that each level needs in all, in ascending order.
std::map<int64_t, int64_t> TotalPointsByLevel(int64_t enhanceMId) {
    std::map<int64_t, int64_t> levels;
    for (const auto& row :
         Tables().EnhanceLevelMaster().RowsBy(&EnhanceLevelMasterValueObject::mEnhanceId, enhanceMId)) {
        // If a level occurs twice, the later row counts.
        levels[row.level] = row.totalExp;
    }
    return levels;
}

}  // namespace

Ref<CharacterLikeabilityMasterWrapData> CharacterLikeabilityMasterWrapData::OfCharacter(int64_t characterMId) {
    auto row = Tables()
                   .CharaLikeabilityRewardMaster()
                   .RowsBy(&CharaLikeabilityRewardMasterValueObject::mCharaId, characterMId)
                   .First();
    // ProgressAt and MaxLevel read the first or last level without a check, so a character whose
    // table has no levels gets no object here.
    if (!row || TotalPointsByLevel(row->mEnhanceId).empty()) return {};
    return New<CharacterLikeabilityMasterWrapData>(row);
}

CharacterLikeabilityMasterWrapData::Progress CharacterLikeabilityMasterWrapData::ProgressAt(int64_t totalPoints) const {
    auto levels = TotalPointsByLevel(Row().mEnhanceId);
    // Moves on while the next threshold has been met; meeting it exactly is enough. With
    // thresholds of 0, 100 and 250 for levels 1 to 3, a total of 120 stops at level 2, with 20
    // points of the 150 needed.
    auto reached = levels.begin(), next = std::next(reached);
    while (next != levels.end() && next->second <= totalPoints) reached = next++;
    // Both point fields stay 0 at the highest level, which makes Rate return 1.
    if (next == levels.end()) return {reached->first};
    return {reached->first, totalPoints - reached->second, next->second - reached->second};
}

int64_t CharacterLikeabilityMasterWrapData::MaxLevel() const {
    return TotalPointsByLevel(Row().mEnhanceId).rbegin()->first;
}

List<Ref<UserPointData>> CharacterLikeabilityMasterWrapData::AcceptedPresents() const {
    auto presents = List<Ref<UserPointData>>::Empty();
    for (const auto& owned : User().PointDataTable().DataList()) {
        auto point = PointMasterObject::FindRow(owned->PointMId());
        // A point without a row in the table is skipped, as is one of which the player has none
        // left.
        if (point && Row().mPointCategoryIdList.Contains(point->mPointCategoryId) &&
            owned->PossessionCount().Value() > 0)
            presents.Add(owned);
    }
    std::ranges::stable_sort(presents, {}, &UserPointData::PointMId);
    return presents;
}

Task<std::map<int64_t, int64_t>> LoadLikeability(CancellationToken token) {
    auto reply = co_await networking::CharaLikeabilityGetListAPI::ConnectAsync({}, std::move(token));
    std::map<int64_t, int64_t> points;
    // Each line holds the character, his level and his points.
    for (const auto& [line] : reply.likabilityList) {
        // Lines of another length are skipped. The level in line[1] isn't kept, since ProgressAt
        // derives it from the points.
        if (line.Count() == 3) points[line[0]] = line[2];
    }
    co_return points;
}

}  // namespace engine_core::common_data
