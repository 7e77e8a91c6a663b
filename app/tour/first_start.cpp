/*
 * Answers each question of a first start in the order in which it appears, and pictures the steps
 * between. There is no BeginAtHome, because the chapter starts at the launch screen and reaches
 * home only at its end. It needs a player who hasn't answered any of these questions yet.
 */
#include <fmt/format.h>

#include "app/tour/tour.h"
#include "platform/data/text.h"

namespace app {

namespace {

// Nothing here opens the news; the window has to come by itself. Back leaves the article for the
// list, and only then does Close end the window.
Task<> ReadNews(Tour& tour) {
    co_await tour.Show("SystemNewsModal/Item", "news");
    co_await tour.Tap("SystemNewsModal/Item");
    co_await Delay(800);
    co_await tour.SavePicture("news_article");
    co_await tour.Tap("SystemNewsModal/Buttons/Back");
    co_await tour.Tap("SystemNewsModal/Buttons/Close");
    co_await tour.Gone("SystemNewsModal");
}

}  // namespace

// A new player's first start, from the logo to his club, with all questions that he is asked.
CHAPTER(FirstStart) {
    co_await tour.See("LaunchScreen");
    co_await tour.SavePicture("launch");
    co_await tour.Gone("LaunchScreen");
    co_await tour.SavePicture("studio");

    // The buttons' names have underscores where the language has hyphens: "en-US" would give
    // "LanguageSelectModal/en_US".
    co_await tour.Tap("LanguageSelectModal/" + ReplaceAll(tour.language, "-", "_"));
    co_await tour.SavePicture("language");
    co_await tour.Tap("LanguageSelectModal/Apply");
    co_await tour.Tap("SystemConfirmationModal/Second");

    co_await tour.See("OpMovieUI/Movie");
    for (const char* shot : {"opening_lights", "opening_flight"}) {
        co_await Delay(3800);
        co_await tour.SavePicture(shot);
    }
    co_await tour.Tap("OpMovieUI/Skip");
    co_await tour.Show("LoginPage/LoopMovie", "title", 1500);

    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.Tap("SystemTermsModal/Agree");
    co_await tour.SavePicture("terms");
    co_await tour.Tap("SystemTermsModal/Apply");

    // Type gets no target, so each field is tapped first: "Month" gives
    // "PurchaseAgeConfirmationModal/Month/Input", then "7" is typed. The first entry spells out
    // std::pair because the list's type is deduced from it.
    for (auto [field, digits] : {std::pair("Year", "1998"), {"Month", "7"}, {"Day", "12"}}) {
        co_await tour.Tap(fmt::format("PurchaseAgeConfirmationModal/{}/Input", field));
        co_await tour.Type(digits);
    }
    co_await tour.SavePicture("birthday");
    co_await tour.Tap("PurchaseAgeConfirmationModal/Register");
    co_await tour.Show("SystemConfirmationModal/Second", "birthday_confirmation");
    co_await tour.Tap("SystemConfirmationModal/Second");

    co_await tour.See("TipsPage/Arrows");
    co_await tour.Show("SystemConfirmationModal/Second", "download_question");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("Downloads/Panel", "download");

    co_await tour.Show("LoginBonusPage/Today", "login_bonus");
    co_await tour.Tap("LoginBonusPage/Weeks/Next");
    co_await Delay(400);
    co_await tour.SavePicture("login_bonus_second_week");
    co_await tour.Tap("LoginBonusPage/Everywhere");
    co_await ReadNews(tour);
    co_await tour.Show("SystemCampaignModal/Buttons/Close", "first_visit");
    co_await tour.Tap("SystemCampaignModal/Buttons/Close");
    co_await tour.Gone("SystemCampaignModal");
    // After the last window has gone there is no further element to wait for, so a fixed wait
    // gives the home page time to settle.
    co_await Delay(1500);
    co_await tour.SavePicture("home");
}

}  // namespace app
