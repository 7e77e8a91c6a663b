#pragma once

#include "engine_core/networking/records/ad_rewards.h"
#include "sandbox/call.h"

namespace sandbox {

// Accepts a watched video in place of a price, once. Refuses a proof that isn't this player's, or is for something
// else.
networking::AdRewardUserStatus TakeAdvert(Call& call, const networking::AdRewardAdRewardInfo& proof,
                                          int64_t mAdRewardId);
// Whether the player may watch this video now.
bool HasAdvertLeft(const Call& call, int64_t mAdRewardId);

}  // namespace sandbox
