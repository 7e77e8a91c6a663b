#include "sandbox/payments.h"

#include "engine_core/master_data/economy/point_exchanges.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/text.h"
#include "sandbox/expiring_points.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"
#include "sandbox/tallies.h"

using namespace sandbox;
using namespace engine_core::master_data;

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

struct PaidGems {
    int64_t paidGems = 0;
};
RECORD(PaidGems, paidGems)
PLAYER_PART(PaidGems, "paid_gems")

// The birthday that the player has entered. His limit rises as he grows older.
struct Birthday {
    framework::ServerDate birthday;
};
RECORD(Birthday, birthday)
PLAYER_PART(Birthday, "birthday")

constexpr int64_t AnyPack = 0;

int64_t PaidThisMonth(const Call& call) {
    return TimesOf(*call.player, Tally::Yen, AnyPack, StartOf(Cycle::Month, call.now));
}

// The limits are in yen a month. Clients have no value for "unlimited", so this number stands for it.
constexpr int64_t NoLimit = 999'999'999;
int64_t PaymentLimit(platform::DateTime birthday, platform::DateTime now) {
    if (birthday.AddYears(16) > now) return 5000;
    return birthday.AddYears(18) > now ? 20000 : NoLimit;
}

int64_t PaymentLimitOf(const Call& call) {
    const networking::UserLoggedIn& user = call.player->Get<Profile>().user;
    if (auto birthday = call.player->Get<Birthday>().birthday.Date()) return PaymentLimit(*birthday, call.now);
    // Some accounts have a limit without a birthday. In old ones a limit of 0 means that there is none.
    return user.hasRegisteredBirthday && user.monthPaymentLimit != 0 ? user.monthPaymentLimit : NoLimit;
}

}  // namespace

void sandbox::PayWithStandIns(Call& call, int64_t pointId, int64_t price, const List<int64_t>& standInIds) {
    for (int64_t id : standInIds) {
        auto standIn = Table<PointAlternativeMasterContainer>().FindFirst([&](const auto& row) {
            return row.mPointId == pointId && row.mPointIdAlternative == id && row.IsForLotteries() &&
                   Period{row.startAt, row.endAt}.Contains(call.now);
        });
        if (!standIn) {
            throw Refusal{
                {"代わりに使えるポイントの期限が過ぎました。", "The points you could use instead have expired."}};
        }
        int64_t share = std::min(BalanceOf(call, id), price);
        AddPoints(call, id, -share);
        price -= share;
    }
    if (price > 0) AddPoints(call, pointId, -price);
}

void sandbox::AddPaidGems(Call& call, int64_t value) {
    call.Changes().pointPaid = call.player->Edit<PaidGems>().paidGems += value;
}

void sandbox::LimitPaidGems(Call& call, int64_t balance) {
    if (call.player->Get<PaidGems>().paidGems > balance)
        call.Changes().pointPaid = call.player->Edit<PaidGems>().paidGems = balance;
}

void sandbox::CheckPayment(const Call& call, int64_t price) {
    const networking::UserLoggedIn& user = call.player->Get<Profile>().user;
    if (!user.hasRegisteredBirthday || (!user.hasParentalConsent && PaymentLimitOf(call) != NoLimit))
        throw Refusal{{"この商品は現在購入できません。", "This can't be bought now."}};
    if (PaidThisMonth(call) + price > PaymentLimitOf(call))
        throw Refusal{{"今月の購入限度額を超えます。", "That is more than you may spend this month."}};
}

int64_t sandbox::CountPayment(Call& call, int64_t price) {
    CountTimes(call, Tally::Yen, AnyPack, StartOf(Cycle::Month, call.now), price);
    call.player->Edit<Profile>().user.isPaid = true;
    return PaidThisMonth(call);
}

ADD_TO_ANSWER(UserGetData) {
    reply.user.monthPayment = PaidThisMonth(call);
    if (reply.user.hasRegisteredBirthday) {
        reply.user.monthPaymentLimit = PaymentLimitOf(call);
        reply.user.hasParentalConsent |= reply.user.monthPaymentLimit == NoLimit;
    }
    call.Changes().pointPaid = call.player->Get<PaidGems>().paidGems;
}

ANSWER(ShopUpdatePaymentLimit) {
    auto birthday = ParseBirthday(post.birthday);
    if (!birthday || *birthday > call.now) {
        throw Refusal{{"生年月日を確認してください。", "Please check your date of birth."}};
    }
    networking::UserLoggedIn& user = call.player->Edit<Profile>().user;
    if (user.hasRegisteredBirthday) {
        throw Refusal{{"生年月日は変更できません。", "Your date of birth can't be changed."}};
    }
    user.hasRegisteredBirthday = true;
    call.player->Edit<Birthday>().birthday = call.Date(*birthday);
    user.monthPaymentLimit = reply.monthPaymentLimit = PaymentLimit(*birthday, call.now);
    reply.monthPayment = PaidThisMonth(call);
    // Adults need nobody's consent.
    if (user.monthPaymentLimit == NoLimit) user.hasParentalConsent = true;
    reply.hasParentalConsent = user.hasParentalConsent;
}

ANSWER(ShopUpdateParentalConsent) {
    reply.hasParentalConsent = call.player->Edit<Profile>().user.hasParentalConsent = true;
}
