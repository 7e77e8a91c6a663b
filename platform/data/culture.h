#pragma once

#include <array>
#include <string>
#include <string_view>

namespace platform {

// How a language and region write numbers and dates. Cultures live as long as the process.
struct Culture {
    std::string decimalPoint = ".";
    std::string groupSeparator = ",";
    std::string minus = "-";
    std::string percent = "%";
    // The number of digits in the group next to the point, and in the other groups. They differ in India, for example,
    // which writes 12,34,567.
    int32_t firstGroup = 3;
    int32_t otherGroups = 3;
    std::string dateSeparator = "/";
    std::string timeSeparator = ":";
    std::array<std::string, 12> months, shortMonths;
    std::array<std::string, 7> days, shortDays;  // beginning with Sunday
    std::array<std::string, 2> halfDays;  // the words for before and after noon

    // A culture that is the same everywhere, for texts that are read back, sent or compared.
    static const Culture& Invariant();
    // The player's culture.
    static const Culture& Device();
    // Sets the player's culture by a tag such as "fr-CA". Without it the device's settings are used.
    static void SetDevice(std::string_view locale);
    static const Culture& Of(std::string_view locale);
};

}  // namespace platform
