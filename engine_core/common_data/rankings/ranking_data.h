#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/guilds/rankings_and_seasons.h"
#include "engine_core/save_data/ranking_top_category_sheet_type.h"

namespace engine_core::common_data {

using save_data::RankingTopCategorySheetType;

// A ranking that players can look at. The tables describe it, and the server sends its lists.
class RankingData : public MasterWrapData<RankingData, master_data::RankingClientPreviewMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Rankings of a kind that this game can show. `TryCreate` gives null for others.
    static bool IsOfKind(const master_data::RankingClientPreviewMasterObject& row);

    // All rankings that the page lists, in its order. Those in `mRankingClientPreviewIdListSub` are parts of another
    // one and not listed themselves.
    static List<Ref<RankingData>> OnShow();
    // Forgets that the player has seen rankings which are over, so that they count as new when they come again.
    static void ForgetPastOnes();

    RankingTopCategorySheetType Category() const;
    std::string Name() const { return ServerText(Row().name); }
    // When points count, and when the ranking can be looked at. Both are empty for permanent rankings.
    std::string CountingPeriodText() const;
    std::string ShowPeriodText() const;

    bool IsNew() const;
    void MarkAsSeen() const;

    bool RanksPeople() const { return HasList(1); }
    bool RanksGuilds() const { return HasList(0); }
    // A daily ranking can have parts, for example one for each character. Returns this ranking or a part of it,
    // whichever has its `Split` among `types`. Null if neither has.
    using SplitType = master_data::UserRankingSettingMasterValueObject::AdditionalParamType;
    Ref<RankingData> SplitBy(std::initializer_list<SplitType> types) const;
    SplitType Split() const;
    int64_t SplitId() const;

    // The characters whose training counts; empty if everybody's does.
    List<int64_t> CountedCharacterMIds() const;

private:
    bool HasList(int32_t index) const;
    std::string PeriodText(const std::string& format, const ServerDate& from, const ServerDate& to) const;
};

}  // namespace engine_core::common_data
