#pragma once

#include "engine_core/common_data/energy_type.h"
#include "engine_core/networking/records/stamina.h"
#include "engine_core/utilities/data_table_base.h"
#include "platform/data/date_time.h"

namespace engine_core::master_data {
class StaminaMasterObject;
}
namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// One kind of the player's energy. The server sends its value at the last recovery, and the present value is calculated
// from that and the time.
class UserEnergyData : public Object {
public:
    explicit UserEnergyData(const networking::StaminaBase& apiObject);

    common_data::EnergyType EnergyType() const;
    std::string Name() const;
    int64_t MaxValue() const;

    // The value may be above the maximum, for example after a reward. It then stays until the player uses it.
    int64_t CalcCurrentValue() const;
    bool IsFull() const { return CalcCurrentValue() >= MaxValue(); }
    int32_t CalcTimeToNextRecoverySeconds() const;
    // Whether the energy is refilled once a day and doesn't recover bit by bit.
    bool IsFullyRecoveredEveryDay() const;

    // The energy that the player's passes add each day. With `isNonRepeatData` a pass counts once, however often he has
    // it.
    int64_t GetMaxAdditionValue(bool isNonRepeatData = false) const;
    int64_t CalcCurrentAdditionValue(bool isNonRepeatData) const;
    // How many starts at this price the additional energy still pays for.
    int64_t GetAdditionValueRemainingUse(int64_t costValue, bool isNonRepeatData) const;

    bool CanPay(int64_t costValue) const;
    bool CanPayByAddition(int64_t costValue) const;
    // Whether the player can be offered more energy for points.
    bool CanPlusByPoint(int64_t requiredCostValue) const;

    void UpdateDataFromApiResponse(const networking::StaminaBase& apiObject);

private:
    int64_t SecondsSinceRecovery() const;

    Ref<const master_data::StaminaMasterObject> masterData;
    int64_t latestSyncCurrentValue = 0;
    DateTime latestRecoveryDateTime;
    DateTime latestPayByAdditionDateTime;
    int64_t latestPayByAdditionValue = 0;
};

class UserEnergyDataTable : public utilities::DataTableBase<EnergyType, UserEnergyData> {
public:
    // Never null: energy that the server hasn't mentioned is full.
    Ref<UserEnergyData> GetData(EnergyType energyType) const override;
    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
};

}  // namespace engine_core::common_data
