#include "engine_core/pages/battle/stage/score_digits.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(ScoreDigits, digits)

void ScoreDigits::Show(int64_t score) {
    int64_t end = 1;
    for (size_t i = 0; i < digits.size(); ++i) end *= 10;
    score = std::clamp<int64_t>(score, 0, end - 1);
    for (const auto& digit : digits) {
        end /= 10;
        std::string address = addressables::AddressableAddressGetter::GetInGameSegmentNumberAddress(score / end % 10);
        Detach(digit->SetAddressAsync(address, DestroyToken()));
    }
}

}  // namespace engine_core::pages
