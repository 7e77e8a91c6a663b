#pragma once

#include "engine_core/navigation/page_types.h"

// Defines that something new waits for the player. Each feature does this in its own .cpp:
//
//     NEWS_AT(Home, Gifts) { return User().GiftData().hasUnreceivedGift.Value(); }
//
// This shows a red dot on the section's button in the footer, and on every button that names the news in its layout:
//
//     + NewsBadge  news=[Gifts]
//
// The condition is checked after each reply, closed window and opened page, so nobody has to report changes.
#define NEWS_AT(Section, Name)                                                                                \
    static bool AreThere##Name();                                                                             \
    static const ::engine_core::News Name##News(::engine_core::MainPageType::Section, #Name, AreThere##Name); \
    static bool AreThere##Name()

namespace engine_core {

class News {
public:
    using Question = bool (*)();
    News(MainPageType section, std::string_view name, Question areThere);

    static bool AreThere(const std::string& name);
    static bool AreAnyAt(MainPageType section);

    // Call this after any change that can affect them.
    static void Refresh() { ++refreshes; }
    static int64_t Refreshes() { return refreshes; }

private:
    static inline int64_t refreshes = 0;
};

}  // namespace engine_core
