#include "sandbox/training/festivals.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/data/number.h"
#include "sandbox/master_data.h"
#include "sandbox/tallies.h"

namespace sandbox {

using namespace engine_core::master_data;
using platform::DateTime;

namespace {

enum Factor : int64_t { FinalRank = 1, Victories, Coins };
constexpr int64_t BonusRate = 2000, BonusHours = 1;

const FestivalTimetableMasterObject* TimetableOf(int64_t festivalId) {
    return Table<FestivalTimetableMasterContainer>()
        .RowsBy(&FestivalTimetableMasterValueObject::mFestivalId, festivalId)
        .First()
        .get();
}

// Festivals come again; each time begins anew.
FestivalRecord RecordOf(const Call& call, int64_t festivalId) {
    const auto* timetable = TimetableOf(festivalId);
    const FestivalRecord now{.festivalId = festivalId,
                             .startAt = timetable ? timetable->startAt : framework::ServerDate()};
    const auto* record = FindBy(call.player->Get<Festivals>().festivals, &FestivalRecord::festivalId, festivalId);
    return record && record->startAt == now.startAt ? *record : now;
}

// Prizes that its coins can hold.
List<const FestivalPrizeContentMasterObject*> CoinsOf(int64_t festivalId) {
    auto contents = List<const FestivalPrizeContentMasterObject*>::Empty();
    auto setting = Table<FestivalPrizeSettingMasterContainer>()
                       .RowsBy(&FestivalPrizeSettingMasterValueObject::mFestivalId, festivalId)
                       .First();
    if (!setting) return contents;
    for (const auto& content : Table<FestivalPrizeContentMasterContainer>().RowsBy(
             &FestivalPrizeContentMasterValueObject::mFestivalPrizeContentGroup, setting->mFestivalPrizeContentGroup)) {
        contents.Add(&content);
    }
    return contents;
}

List<networking::PrizeJsonWrap> PrizesIn(const FestivalPrizeContentMasterObject& content) {
    return engine_core::extensions::TryParseJson<List<networking::PrizeJsonWrap>>(content.prizeJson).ValueOr({});
}

networking::FestivalPrizeContent* StatusOf(TrainingRun& run, int64_t contentId) {
    auto& festivals = run.pending.festivalPrizeStatusList;
    return festivals.IsEmpty() ? nullptr
                               : FindBy(festivals[0].festivalPrizeContentList,
                                        &networking::FestivalPrizeContent::mFestivalPrizeContentId, contentId);
}

// Coins that lie on the board are spoken for.
bool IsLeft(TrainingRun& run, const FestivalPrizeContentMasterObject& content) {
    const auto* status = StatusOf(run, content.id);
    if (!status || status->isUnlimited) return true;
    int64_t lying = 0;
    for (const auto& piece : run.pending.sugorokuList) {
        for (const auto& coin : piece.festivalPrizeList) lying += coin.mFestivalPrizeContentId == content.id;
    }
    return lying < status->restCount;
}

// The highest row that the number reaches.
int64_t PointsFor(const TrainingRun& run, Factor factor, int64_t reached) {
    int64_t threshold = -1, points = 0;
    for (const auto& row :
         Table<FestivalPointMasterContainer>().RowsBy(&FestivalPointMasterValueObject::mFestivalId, run.festivalId)) {
        bool isMeant = row.type == factor && row.mTrainingScenarioId == run.pending.mTrainingScenarioId;
        if (!isMeant || row.thresholdMin > reached || row.thresholdMin < threshold) continue;
        threshold = row.thresholdMin;
        points = row.value;
    }
    return points;
}

}  // namespace

int64_t FestivalOf(int64_t scenarioId, DateTime now) {
    auto isMeant = [&](const auto& row) {
        if (row.mTrainingScenarioId != 0 && row.mTrainingScenarioId != scenarioId) return false;
        const auto* timetable = TimetableOf(row.mFestivalId);
        return timetable && Period{timetable->startAt, timetable->deadlineAt}.Contains(now);
    };
    auto setting = Table<FestivalPrizeSettingMasterContainer>().FindFirst(isMeant);
    return setting ? setting->mFestivalId : 0;
}

List<networking::FestivalPrizeStatus> PrizesOf(const Call& call, int64_t festivalId) {
    if (festivalId == 0) return List<networking::FestivalPrizeStatus>::Empty();
    const FestivalRecord record = RecordOf(call, festivalId);
    networking::FestivalPrizeStatus status{.mFestivalId = festivalId};
    for (const auto* content : CoinsOf(festivalId)) {
        const int64_t taken =
            TimesOf(*call.player, Tally::FestivalPrize, content->id, record.startAt.Or(DateTime::Min()));
        status.festivalPrizeContentList.Add({.mFestivalPrizeContentId = content->id,
                                             .samePrizeContentId = content->samePrizeContentId,
                                             .isUnlimited = content->maxObtainCount == 0,
                                             .maxObtainCount = content->maxObtainCount,
                                             .restCount = std::max<int64_t>(content->maxObtainCount - taken, 0),
                                             .festivalPoint = content->festivalPoint,
                                             .prizeJson = PrizesIn(*content),
                                             .isFeatured = content->isFeatured});
    }
    return {std::move(status)};
}

List<networking::TrainingBoardFestivalPrize> DrawCoin(TrainingStep& step) {
    List<const FestivalPrizeContentMasterObject*> contents;
    List<int64_t> weights;
    for (const auto* content : CoinsOf(step.run.festivalId)) {
        if (!IsLeft(step.run, *content)) continue;
        contents.Add(content);
        weights.Add(content->rate);
    }
    if (contents.IsEmpty()) return List<networking::TrainingBoardFestivalPrize>::Empty();
    const auto& content = *contents[step.luck.Weigh(weights)];
    return {{.mFestivalId = step.run.festivalId,
             .mFestivalPrizeContentId = content.id,
             .festivalPoint = content.festivalPoint,
             .isFeatured = content.isFeatured,
             .prizeJson = PrizesIn(content),
             .value = 1}};
}

void TakeCoins(TrainingStep& step, const networking::TrainingSugorokuPiece& piece) {
    auto& pending = step.run.pending.prizePending;
    for (const auto& coin : piece.festivalPrizeList) {
        step.reward.festivalPrizeList.Add(coin);
        if (auto* prize = StatusOf(step.run, coin.mFestivalPrizeContentId); prize && prize->restCount > 0)
            --prize->restCount;
        pending.festivalPrizeContentPendingList.Add(
            {coin.mFestivalPrizeContentId, coin.isFeatured, coin.prizeJson, coin.value});
        pending.additionalFestivalPointList.Add({coin.mFestivalId, coin.festivalPoint});
    }
}

networking::FestivalUserStatus StandingIn(const Call& call, int64_t timetableId) {
    auto timetable = Table<FestivalTimetableMasterContainer>().FindData(timetableId);
    if (!timetable) throw Refusal{2030, call.In({"いまはできません。", "That can't be done now."})};
    const FestivalRecord record = RecordOf(call, timetable->mFestivalId);
    return {.mFestivalTimetableId = timetableId,
            .mFestivalId = timetable->mFestivalId,
            .pointValue = record.points,
            .effectStatus = record.bonus};
}

List<networking::FestivalEffectStatus> FestivalBonuses(const Call& call, int64_t justEndedIn) {
    auto bonuses = List<networking::FestivalEffectStatus>::Empty();
    for (const FestivalRecord& record : call.player->Get<Festivals>().festivals) {
        if (record.bonus.value <= 0 || call.now >= record.bonus.expireAt.Or(DateTime::Min())) continue;
        bonuses.Add(record.bonus).isCausedNow = record.festivalId == justEndedIn;
    }
    return bonuses;
}

void EarnFestivalPoints(Call& call, const TrainingRun& run, networking::TrainingProgressAPIResponse& reply) {
    if (run.festivalId == 0) return;
    networking::FestivalPointProgress progress{.mFestivalId = run.festivalId};
    int64_t coins = 0;
    for (const auto& each : run.pending.prizePending.additionalFestivalPointList) coins += each.value;
    progress.valueDeltaOriginalPointList = {
        {FinalRank, PointsFor(run, FinalRank, platform::ParseInteger(run.character.rank).ValueOr(1))},
        {Victories, PointsFor(run, Victories, run.victories)},
        {Coins, coins}};
    int64_t points = 0, rate = 10000;
    for (const auto& each : progress.valueDeltaOriginalPointList) points += each.value;

    for (const auto& boost : Table<FestivalSpecificCharaMasterContainer>().RowsBy(
             &FestivalSpecificCharaMasterValueObject::mFestivalId, run.festivalId)) {
        bool isOpen = boost.mTrainingScenarioId == run.pending.mTrainingScenarioId &&
                      Period{boost.startAt, boost.endAt}.Contains(call.now);
        if (!isOpen || !FindBy(run.pending.supportDetailList, &networking::TrainingSupport::mCharaId, boost.mCharaId))
            continue;
        progress.specificCharaBonusRateList.Add({boost.mCharaId, boost.rate});
        rate += boost.rate;
    }
    FestivalRecord record = RecordOf(call, run.festivalId);
    if (call.now < record.bonus.expireAt.Or(DateTime::Min())) progress.effectStatusBonusRate = record.bonus.value;
    rate += progress.effectStatusBonusRate;

    progress.beforeValue = record.points;
    progress.valueDelta = points * rate / 10000;
    record.points += progress.valueDelta;
    progress.afterValue = record.points;
    reply.festivalPointProgressList.Add(progress);

    // The next run within the hour is worth more.
    const auto* timetable = TimetableOf(run.festivalId);
    record.bonus = {.mFestivalId = run.festivalId,
                    .mFestivalTimetableId = timetable ? timetable->id : 0,
                    .expireAt = call.Date(call.now.AddHours(BonusHours)),
                    .value = BonusRate};
    reply.festivalPrizeContentList = run.pending.prizePending.festivalPrizeContentPendingList;
    for (const auto& prize : reply.festivalPrizeContentList) {
        Give(call, prize.prizeJson);
        CountTimes(call, Tally::FestivalPrize, prize.mFestivalPrizeContentId, record.startAt.Or(DateTime::Min()));
    }
    auto& festivals = call.player->Edit<Festivals>().festivals;
    festivals.RemoveAll([&](const FestivalRecord& each) { return each.festivalId == run.festivalId; });
    festivals.Add(record);
}

}  // namespace sandbox
