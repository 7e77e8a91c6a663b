#include "engine_core/pages/battle/stage/score_digits.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(ScoreDigits, digits)

void ScoreDigits::Show(int64_t score) {
    score = std::max<int64_t>(score, 0);
    int64_t unit = 1;
    for (size_t i = 1; i < digits.size(); ++i) unit *= 10;
    for (const auto& digit : digits) {
        std::string address = addressables::AddressableAddressGetter::GetInGameSegmentNumberAddress(score / unit);
        score %= unit;
        unit /= 10;
        Detach(digit->SetAddressAsync(address, DestroyToken()));
    }
}

}  // namespace engine_core::pages
