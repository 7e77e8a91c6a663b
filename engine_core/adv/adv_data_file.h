#pragma once

#include "engine_core/adv/adv_command.h"

namespace engine_core::adv {

// A story as its writer typed it; content/README.md says how. "TzLo/AdvData/first_evening.adv.asset" is one.
class AdvDataFile : public Object {
public:
    AdvDataFile(std::string text, std::string address) : text(std::move(text)), address(std::move(address)) {}

    // The commands of the story, made anew at each call. Errors name the file and the line.
    List<Ref<AdvCommand>> Commands(const TessaroAdvSystemConfigData& config) const;

private:
    const std::string text;
    const std::string address;
};

}  // namespace engine_core::adv
