/*
 * Decides which rankings the page lists and in what order, and keeps track of the rounds that the
 * player has seen. OnShow filters and sorts the preview table, and both ForgetPastOnes and the
 * news check at the end start from its result. The seen rounds are one list in the local save,
 * shared by IsNew, MarkAsSeen and ForgetPastOnes; whoever changes it calls SaveSoon afterwards.
 * What a ranking counts and how it is split comes from a settings row that SettingOf looks up and
 * that can be null.
 */
#include "engine_core/common_data/rankings/ranking_data.h"

#include <unordered_set>

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/period.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using namespace master_data;
using save_data::LocalSaveManager;
using RankingRow = RankingClientPreviewMasterObject;
using SettingRow = UserRankingSettingMasterObject;

namespace {

// Gives a reference into the save itself, so adding or removing through it changes the saved list
// directly.
List<int64_t>& SeenOnes() {
    return LocalSaveManager::SaveData().RankingLocalSaveData.ClientPreviewRankingIdConfirmList;
}

// Saves keep this number in place of the ranking's id.
int64_t RoundOf(const RankingRow& row) {
    return NumberOfRound(row.id, row.startAt);
}

// Rankings of points have no row of settings: this is null for them.
Ref<const SettingRow> SettingOf(const RankingRow& row) {
    return row.tableType == RankingRow::UserRanking ? SettingRow::FindRow(row.masterId) : Ref<const SettingRow>();
}

// The order of the checks matters: a daily ranking is Daily whatever its trigger type is. The
// result is empty for a user ranking without settings or with another trigger, and IsOfKind then
// rejects the row.
Optional<RankingTopCategorySheetType> CategoryOf(const RankingRow& row) {
    using enum RankingTopCategorySheetType;
    if (row.tableType == RankingRow::PointRanking) return TotalPoint;
    auto setting = SettingOf(row);
    if (!setting) return {};
    if (setting->isDaily) return Daily;
    if (setting->triggerType == SettingRow::TotalPower) return TotalPower;
    if (setting->triggerType == SettingRow::CharacterPower) return CharacterPower;
    return {};
}

bool IsOnDisplay(const RankingRow& row) {
    return Period{row.displayStartAt, row.displayEndAt}.IsOpen();
}
// Regular rankings are listed whatever their display dates say. OnShow's sorting still looks at
// those dates for them.
bool IsOnShow(const RankingRow& row) {
    return row.holdingType == RankingRow::RegularRanking || IsOnDisplay(row);
}

}  // namespace

bool RankingData::IsOfKind(const RankingRow& row) {
    return bool(CategoryOf(row));
}

// Goes through the table twice, because a part can stand before the ranking that it belongs to.
// The ids of parts are collected from all rows, even from those that aren't on show, so a part
// doesn't appear by itself when its main ranking is hidden.
List<Ref<RankingData>> RankingData::OnShow() {
    const auto& table = Tables().RankingClientPreviewMaster();
    std::unordered_set<int64_t> parts;
    for (const auto& row : table.Values()) {
        for (int64_t part : row.mRankingClientPreviewIdListSub) parts.insert(part);
    }
    auto shown = List<Ref<RankingData>>::Empty();
    for (const auto& row : table.Values()) {
        if (!parts.contains(row.id) && IsOnShow(row) && IsOfKind(row)) shown.Add(New<RankingData>(&row));
    }
    // False sorts before true: rankings whose points count now come first, then those on display,
    // then the higher priority. An open one with priority 10 gives (false, false, -10) and stands
    // before a finished one with priority 50, which gives (true, false, -50). The sort is stable,
    // so equal rankings keep the table's order.
    std::ranges::stable_sort(shown, {}, [](const Ref<RankingData>& ranking) {
        const RankingRow& row = ranking->Row();
        return std::tuple(!Period{row.startAt, row.endAt}.IsOpen(), !IsOnDisplay(row), -row.displayPriority);
    });
    return shown;
}

void RankingData::ForgetPastOnes() {
    std::unordered_set<int64_t> shown;
    for (const auto& ranking : OnShow()) shown.insert(RoundOf(ranking->Row()));
    // Removes each saved round that OnShow doesn't list at the moment. The save is only written if
    // something was removed.
    int32_t forgotten = SeenOnes().RemoveAll([&](int64_t round) { return !shown.contains(round); });
    if (forgotten > 0) LocalSaveManager::SaveSoon();
}

// Relies on IsOfKind having accepted the row: CategoryOf's result is read without a check.
RankingTopCategorySheetType RankingData::Category() const {
    return *CategoryOf(Row());
}

std::string RankingData::CountingPeriodText() const {
    return PeriodText(Texts().CommonMessage().OpenPeriodStyle4(), Row().startAt, Row().endAt);
}
std::string RankingData::ShowPeriodText() const {
    return PeriodText(Texts().CommonMessage().OpenPeriodStyle5(), Row().displayStartAt, Row().displayEndAt);
}
// Regular rankings return early with an empty text. For the others a missing date is replaced by
// DateTime::Min() before it is formatted.
std::string RankingData::PeriodText(const std::string& format, const ServerDate& from, const ServerDate& to) const {
    if (Row().holdingType == RankingRow::RegularRanking) return {};
    const std::string pattern = Texts().ParamUnitAndFormat().DateTimeFormat1();
    return Format(format, extensions::ToDateTimeString(from.Or(DateTime::Min()), pattern),
                  extensions::ToDateTimeString(to.Or(DateTime::Min()), pattern));
}

bool RankingData::IsNew() const {
    return !SeenOnes().Contains(RoundOf(Row()));
}
// The early return keeps a round from being added twice and spares a save and a refresh when
// nothing changes. The refresh comes after the round is added, since the Rankings news reads the
// same list through IsNew.
void RankingData::MarkAsSeen() const {
    if (!IsNew()) return;
    SeenOnes().Add(RoundOf(Row()));
    LocalSaveManager::SaveSoon();
    News::Refresh();
}

// A list is missing if the row has too few entries or a 0 in that place. With {0, 77}, index 0
// gives false and index 1 gives true.
bool RankingData::HasList(int32_t index) const {
    const List<int64_t>& lists = Row().mCommonRankingIdList;
    return index < lists.Count() && lists[index] != 0;
}

// Without settings this is the enum's zero value, so SplitBy also matches such rankings if zero is
// among its types.
RankingData::SplitType RankingData::Split() const {
    auto setting = SettingOf(Row());
    return setting ? SplitType(setting->additionalParamType) : SplitType();
}
int64_t RankingData::SplitId() const {
    auto setting = SettingOf(Row());
    return setting ? setting->additionalParamId : 0;
}

// Each match replaces the one before: a matching part is preferred to this ranking, and the last
// of several matching parts is returned. Parts that TryCreate can't make are skipped.
Ref<RankingData> RankingData::SplitBy(std::initializer_list<SplitType> types) const {
    auto isMeant = [&](const RankingData& ranking) { return std::ranges::find(types, ranking.Split()) != types.end(); };
    Ref<RankingData> found;
    if (isMeant(*this)) found = New<RankingData>(MId());
    for (int64_t id : Row().mRankingClientPreviewIdListSub) {
        if (auto part = TryCreate(id); part && isMeant(*part)) found = part;
    }
    return found;
}

// The settings' targetIdList holds ids of characters, of parents or of rarities, depending on
// targetType, so each case compares it with another column of the character.
List<int64_t> RankingData::CountedCharacterMIds() const {
    auto counted = List<int64_t>::Empty();
    auto setting = SettingOf(Row());
    if (!setting || setting->targetPositionType != SettingRow::TrainingTargetCharacter) return counted;
    auto isTarget = [&](int64_t id) { return setting->targetIdList.Contains(id); };
    for (const auto& character : Tables().CharaMaster().Values()) {
        bool counts = false;
        switch (setting->targetType) {
            case SettingRow::Characters: counts = isTarget(character.id); break;
            case SettingRow::Parents: counts = isTarget(character.parentMCharaId); break;
            case SettingRow::Rarities: counts = isTarget(character.mRarityId) && character.CanLevelUp(); break;
            default: break;
        }
        // The table also has scene cards and equipment, which can share a rarity with characters,
        // so they are left out here.
        if (counts && character.IsPlainCharacter()) counted.Add(character.id);
    }
    return counted;
}

NEWS_AT(Home, Rankings) {
    if (common_data::IsInTutorial()) return false;
    return RankingData::OnShow().Any([](const Ref<RankingData>& ranking) { return ranking->IsNew(); });
}

}  // namespace engine_core::common_data
