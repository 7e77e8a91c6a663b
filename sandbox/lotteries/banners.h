#pragma once

#include "sandbox/lotteries/lotteries.h"

namespace sandbox {

// The number of a lottery's pictures. They show up to three of the best characters that it really contains, with three
// digits for each. 311182 is 10031001 and, in his second version, 10018002. Numbers below 100 show things.
int64_t BannerOf(const Call& call, const Lottery& lottery);

}  // namespace sandbox
