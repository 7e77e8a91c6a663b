#include "engine_core/common_ui/characters/feelings.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "platform/data/format.h"

namespace engine_core::common_ui {

std::string PictureOf(ImageId character, Feeling feeling) {
    const char* look = feeling == Feeling::Triumph ? "laughing_cheering"
                       : feeling == Feeling::Doubt ? "smiling_thinking"
                                                   : "sad_bashful";
    return addressables::AddressableAddressGetter::GetAdvCharacterAddress(
        Format("{0}_{1}", static_cast<int64_t>(character), look));
}

}  // namespace engine_core::common_ui
