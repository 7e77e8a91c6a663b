#include "sandbox/adverts.h"

#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/networking/endpoints/ad_reward.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/crypto.h"
#include "sandbox/master_data.h"
#include "sandbox/tallies.h"

using namespace sandbox;
using engine_core::master_data::AdRewardMasterContainer;
using engine_core::master_data::AdRewardMasterObject;
using platform::DateTime;
using platform::TimeSpan;

namespace {

// The video that the player may watch now. A newer one replaces it.
struct Adverts {
    int64_t advertId = 0;
    std::string advertTokenDigest;
};
RECORD(Adverts, advertId, advertTokenDigest)
PLAYER_PART(Adverts, "adverts")

int64_t WatchedToday(const Call& call, int64_t id) {
    return TimesOf(*call.player, Tally::Advert, id, StartOf(Cycle::Day, call.now));
}

networking::AdRewardUserStatus StatusOf(const Call& call, int64_t id) {
    auto last = LastTimeOf(*call.player, Tally::Advert, id);
    return {.mAdRewardId = id,
            .date = call.Date(call.now.Date()),
            .grantedCount = WatchedToday(call, id),
            .lastGrantedAt = last ? framework::ServerDate(*last) : framework::ServerDate(),
            .isEnabled = HasAdvertLeft(call, id)};
}

[[noreturn]] void Refuse() {
    throw Refusal{{"いまは動画のごほうびを受け取れません。", "There is no reward for a video now."}};
}

}  // namespace

bool sandbox::HasAdvertLeft(const Call& call, int64_t mAdRewardId) {
    auto row = Table<AdRewardMasterContainer>().FindData(mAdRewardId);
    if (!row || !Period{row->startAt, row->endAt}.Contains(call.now)) return false;
    auto last = LastTimeOf(*call.player, Tally::Advert, row->id);
    return WatchedToday(call, row->id) < row->limit &&
           (!last || call.now > last->AddSeconds(static_cast<double>(row->intervalSecond)));
}

networking::AdRewardUserStatus sandbox::TakeAdvert(Call& call, const networking::AdRewardAdRewardInfo& proof,
                                                   int64_t mAdRewardId) {
    Adverts watched = std::exchange(call.player->Edit<Adverts>(), {});
    bool isRight = proof.mAdRewardId == mAdRewardId && watched.advertId == mAdRewardId && !proof.oneTimeToken.empty() &&
                   Players::DigestOf(proof.oneTimeToken) == watched.advertTokenDigest;
    if (!isRight || !HasAdvertLeft(call, mAdRewardId)) Refuse();
    CountTimes(call, Tally::Advert, mAdRewardId, StartOf(Cycle::Day, call.now));
    return StatusOf(call, mAdRewardId);
}

ANSWER(AdRewardGenerateOneTimeToken) {
    if (!HasAdvertLeft(call, post.mAdRewardId)) Refuse();
    reply.oneTimeToken = platform::NewGuid();
    call.player->Edit<Adverts>() = {post.mAdRewardId, Players::DigestOf(reply.oneTimeToken)};
}

ADD_TO_ANSWER(UserGetData) {
    for (const AdRewardMasterObject& row : Table<AdRewardMasterContainer>().Values()) {
        reply.uAdRewardList.Add(StatusOf(call, row.id));
    }
}
