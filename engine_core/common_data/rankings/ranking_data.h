#pragma once

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/guilds/rankings_and_seasons.h"
#include "engine_core/save_data/ranking_top_category_sheet_type.h"

namespace engine_core::common_data {

using save_data::RankingTopCategorySheetType;

// A ranking that players can look at: its lists are the server's.
class RankingData : public MasterWrapData<RankingData, master_data::RankingClientPreviewMasterObject> {
public:
    using MasterWrapData::MasterWrapData;
    // Those whose category the tables tell: `TryCreate` gives none for others.
    static bool IsOfKind(const master_data::RankingClientPreviewMasterObject& row);

    // In the page's order, each in one of four categories. Sub-rankings belong to their daily one and aren't here.
    static List<Ref<RankingData>> OnShow();
    // Events that are off show are new when they come again.
    static void ForgetPastOnes();

    RankingTopCategorySheetType Category() const;
    std::string Name() const { return ServerText(Row().name); }
    // How long it counts, and how long it can be looked at; both empty for those that are always there.
    std::string CountingPeriodText() const;
    std::string ShowPeriodText() const;

    bool IsNew() const;
    void MarkAsSeen() const;

    bool RanksPeople() const { return HasList(1); }
    bool RanksGuilds() const { return HasList(0); }
    // A daily one is split by something that players choose from: the ranking that is split so, or none.
    using SplitType = master_data::UserRankingSettingMasterValueObject::AdditionalParamType;
    Ref<RankingData> SplitBy(std::initializer_list<SplitType> types) const;
    SplitType Split() const;
    int64_t SplitId() const;

    // Whose training counts, where not everybody's does.
    List<int64_t> CountedCharacterMIds() const;

private:
    bool HasList(int32_t index) const;
    std::string PeriodText(const std::string& format, const ServerDate& from, const ServerDate& to) const;
};

}  // namespace engine_core::common_data
