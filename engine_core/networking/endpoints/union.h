#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/community/unions.h"

namespace engine_core::networking {

struct UnionAgreeJoinRequestAPIPost : AppAPIPostBase {
    int64_t gUnionJoinRequestId = 0;
};
RECORD_DERIVED(UnionAgreeJoinRequestAPIPost, AppAPIPostBase, gUnionJoinRequestId)
struct UnionAgreeJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionAgreeJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionAgreeJoinRequest, "union/agreeJoinRequest")

struct UnionCreateAPIPost : AppAPIPostBase {
    std::string name;
    std::string introduction;
};
RECORD_DERIVED(UnionCreateAPIPost, AppAPIPostBase, name, introduction)
struct UnionCreateAPIResponse : AppAPIResponseBase {
    UnionUnionStatus union_;
};
RECORD_DERIVED(UnionCreateAPIResponse, AppAPIResponseBase, union_)
ENDPOINT(UnionCreate, "union/create")

struct UnionDisagreeJoinRequestAPIPost : AppAPIPostBase {
    int64_t gUnionJoinRequestId = 0;
};
RECORD_DERIVED(UnionDisagreeJoinRequestAPIPost, AppAPIPostBase, gUnionJoinRequestId)
struct UnionDisagreeJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionDisagreeJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionDisagreeJoinRequest, "union/disagreeJoinRequest")

struct UnionDissoluteAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UnionDissoluteAPIPost, AppAPIPostBase)
struct UnionDissoluteAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionDissoluteAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionDissolute, "union/dissolute")

struct UnionGetUnionAPIPost : AppAPIPostBase {
    int64_t gUnionId = 0;
};
RECORD_DERIVED(UnionGetUnionAPIPost, AppAPIPostBase, gUnionId)
struct UnionGetUnionAPIResponse : AppAPIResponseBase {
    UnionUnionStatus union_;
};
RECORD_DERIVED(UnionGetUnionAPIResponse, AppAPIResponseBase, union_)
ENDPOINT(UnionGetUnion, "union/getUnion")

struct UnionJoinRequestAPIPost : AppAPIPostBase {
    int64_t targetGUnionId = 0;
};
RECORD_DERIVED(UnionJoinRequestAPIPost, AppAPIPostBase, targetGUnionId)
struct UnionJoinRequestAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionJoinRequestAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionJoinRequest, "union/joinRequest")

struct UnionTransferLeaderAPIPost : AppAPIPostBase {
    int64_t targetGMasterId = 0;
};
RECORD_DERIVED(UnionTransferLeaderAPIPost, AppAPIPostBase, targetGMasterId)
struct UnionTransferLeaderAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionTransferLeaderAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionTransferLeader, "union/transferLeader")

struct UnionWithdrawAPIPost : AppAPIPostBase {};
RECORD_DERIVED(UnionWithdrawAPIPost, AppAPIPostBase)
struct UnionWithdrawAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(UnionWithdrawAPIResponse, AppAPIResponseBase)
ENDPOINT(UnionWithdraw, "union/withdraw")

}  // namespace engine_core::networking
