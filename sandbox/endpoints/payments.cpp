#include "engine_core/networking/endpoints/shop.h"
#include "platform/data/text.h"
#include "sandbox/call.h"

using namespace sandbox;

namespace {

// "20100131", in the digits that the player's language uses.
Optional<platform::DateTime> ParseBirthday(const std::string& text) {
    std::string digits;
    for (char32_t letter : platform::ToCharacters(text)) {
        for (char32_t zero : {U'0', U'\u0660', U'\u06F0', U'\uFF10'}) {
            if (letter >= zero && letter < zero + 10) digits += static_cast<char>('0' + (letter - zero));
        }
    }
    return platform::DateTime::ParseExact(digits, "yyyyMMdd");
}

// In yen a month; 0 is no limit.
int64_t PaymentLimit(platform::DateTime birthday, platform::DateTime now) {
    if (birthday.AddYears(16) > now) return 5000;
    return birthday.AddYears(18) > now ? 20000 : 0;
}

}  // namespace

ANSWER(ShopUpdatePaymentLimit) {
    auto birthday = ParseBirthday(post.birthday);
    if (!birthday || *birthday > call.now) {
        throw Refusal{2003, call.In({"生年月日を確認してください。", "Please check your date of birth."})};
    }
    networking::UserLoggedIn& user = call.player->Edit<Profile>().user;
    if (user.hasRegisteredBirthday) {
        throw Refusal{2003, call.In({"生年月日は変更できません。", "Your date of birth can't be changed."})};
    }
    user.hasRegisteredBirthday = true;
    user.monthPaymentLimit = reply.monthPaymentLimit = PaymentLimit(*birthday, call.now);
    reply.monthPayment = user.monthPayment;
    reply.hasParentalConsent = user.hasParentalConsent;
}

ANSWER(ShopUpdateParentalConsent) {
    reply.hasParentalConsent = call.player->Edit<Profile>().user.hasParentalConsent = true;
}
