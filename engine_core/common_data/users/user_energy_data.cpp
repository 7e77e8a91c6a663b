/*
 * Works out the player's present energy from the last value the server sent and the time since
 * then, so screens needn't ask the server again. Every reply may bring new records, which the
 * table hands to the matching energy. Passes add a daily amount that is counted apart from the
 * energy itself, and a start is paid from one or the other.
 */
#include "engine_core/common_data/users/user_energy_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/economy/stamina.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

namespace engine_core::common_data {

using namespace networking;
using apps::AppTime;

DEFINE_USER_DATA(EnergyDataTable, UserEnergyDataTable)

UserEnergyData::UserEnergyData(const StaminaBase& apiObject)
    : masterData(Tables().StaminaMaster().FindData(apiObject.mStaminaId)) {
    if (!masterData) throw ArgumentNullError("masterObject");
    UpdateDataFromApiResponse(apiObject);
}

void UserEnergyData::UpdateDataFromApiResponse(const StaminaBase& apiObject) {
    // `EnergyType()` reads `masterData`, so the constructor has to set that before it calls this.
    if (apiObject.EnergyType() != EnergyType()) throw InvalidOperationError("The record is of another energy");
    latestSyncCurrentValue = apiObject.currentStamina;
    // A missing time becomes the smallest date. Energy that recovers with time then counts as
    // recovering since long ago, and a daily one as not yet refilled today.
    latestRecoveryDateTime = apiObject.staminaCuredAt.Or(DateTime::Min());
    latestPayByAdditionDateTime = apiObject.additionUseDate.Or(DateTime::Min());
    latestPayByAdditionValue = apiObject.additionStaminaUsed;
}

common_data::EnergyType UserEnergyData::EnergyType() const {
    return static_cast<common_data::EnergyType>(masterData->id);
}

std::string UserEnergyData::Name() const {
    return ServerText(masterData->name);
}

int64_t UserEnergyData::MaxValue() const {
    return masterData->max;
}

bool UserEnergyData::IsFullyRecoveredEveryDay() const {
    return masterData->cureType == masterData->CureOnceADay;
}

int64_t UserEnergyData::SecondsSinceRecovery() const {
    // The clock may have been put back meanwhile.
    return static_cast<int64_t>(std::max((AppTime::Now() - latestRecoveryDateTime).TotalSeconds(), 0.0));
}

int64_t UserEnergyData::CalcCurrentValue() const {
    // Without this, the clamp below would cut 130 of 100 down to 100.
    if (latestSyncCurrentValue >= MaxValue()) return latestSyncCurrentValue;
    int64_t regained = 0;
    if (IsFullyRecoveredEveryDay()) {
        // The calendar day counts here, not 24 hours: a recovery at 23:59 is followed by a full
        // refill at midnight.
        if (latestRecoveryDateTime.Date() != AppTime::Now().Date()) regained = MaxValue();
    } else if (masterData->cureSecond > 0) {
        // Only whole steps count. With 300 seconds a step, a last value of 10 and 750 seconds
        // gone, 2 are regained and the result is 12.
        regained = SecondsSinceRecovery() / masterData->cureSecond;
    }
    return std::clamp<int64_t>(latestSyncCurrentValue + regained, 0, MaxValue());
}

// Doesn't check whether the energy is full, so ask `IsFull` first if that matters.
int32_t UserEnergyData::CalcTimeToNextRecoverySeconds() const {
    if (IsFullyRecoveredEveryDay()) {
        DateTime now = AppTime::Now();
        return static_cast<int32_t>((now.Date().AddDays(1) - now).TotalSeconds());
    }
    // An energy that doesn't recover with time has no remaining seconds.
    if (masterData->cureSecond <= 0) return 0;
    // Gives 1 to `cureSecond`, never 0. With steps of 300 seconds and 750 gone, the remainder is
    // 150 and so 150 seconds are left.
    return static_cast<int32_t>(masterData->cureSecond - SecondsSinceRecovery() % masterData->cureSecond);
}

int64_t UserEnergyData::GetMaxAdditionValue(bool isNonRepeatData) const {
    int64_t sum = 0;
    auto counted = List<int64_t>::Empty();
    for (const NativeApiTag& tag : User().TagDataList()) {
        if (tag.ExpireAtDateTime() < AppTime::Now()) continue;
        // Comes after the test for expiry, so that an expired copy of a pass doesn't hide a valid
        // one. If a pass adds 20 and the player has it twice, the sum is 40, or 20 with
        // `isNonRepeatData`.
        if (isNonRepeatData && counted.Contains(tag.adminTagId)) continue;
        counted.Add(tag.adminTagId);
        auto addition = Tables().StaminaAdditionMaster().FindByTag(tag.adminTagId, masterData->id);
        if (addition) sum += addition->additionValue;
    }
    return sum;
}

int64_t UserEnergyData::CalcCurrentAdditionValue(bool isNonRepeatData) const {
    // What was used on an earlier day no longer counts, so the full addition is back at midnight
    // without a new reply.
    bool wasUsedToday = latestPayByAdditionDateTime.Date() == AppTime::Now().Date();
    return GetMaxAdditionValue(isNonRepeatData) - (wasUsedToday ? latestPayByAdditionValue : 0);
}

int64_t UserEnergyData::GetAdditionValueRemainingUse(int64_t costValue, bool isNonRepeatData) const {
    // A price of 0 would divide by zero. It yields 0 uses, and `CanPay` then decides by the energy
    // itself. Otherwise the result is rounded down: 50 at a price of 20 pays for 2 starts.
    return costValue == 0 ? 0 : CalcCurrentAdditionValue(isNonRepeatData) / costValue;
}

bool UserEnergyData::CanPayByAddition(int64_t costValue) const {
    return GetAdditionValueRemainingUse(costValue, false) > 0;
}

bool UserEnergyData::CanPay(int64_t costValue) const {
    // The two sources are never added together: with 6 from passes and 6 energy, a price of 10
    // can't be paid.
    return CanPayByAddition(costValue) || CalcCurrentValue() >= costValue;
}

bool UserEnergyData::CanPlusByPoint(int64_t requiredCostValue) const {
    return !IsFull() && GetAdditionValueRemainingUse(requiredCostValue, false) < 1;
}

Ref<UserEnergyData> UserEnergyDataTable::GetData(common_data::EnergyType energyType) const {
    if (Ref<UserEnergyData> data = GetValueOrDefault(energyType)) return data;
    auto data = New<UserEnergyData>(StaminaBase{.mStaminaId = static_cast<int64_t>(energyType)});
    // Stores the new object although the method is const, so that later replies update the same
    // object that callers already hold.
    const_cast<UserEnergyDataTable*>(this)->SetData(energyType, data);
    return data;
}

void UserEnergyDataTable::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    for (const StaminaBase& stamina : response.itemContainer->stamina) {
        // The first replies of a new player come before the tables that describe them.
        if (!Tables().StaminaMaster().Contains(stamina.mStaminaId)) continue;
        GetData(stamina.EnergyType())->UpdateDataFromApiResponse(stamina);
    }
}

}  // namespace engine_core::common_data
