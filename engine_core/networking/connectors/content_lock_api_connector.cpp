/*
 * Tells the server which contents the player has viewed and returns its replies. The list version
 * starts the single version once for each content, then collects the results in the order of the
 * input.
 */
#include "engine_core/networking/connectors/content_lock_api_connector.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/networking/endpoints/combination.h"

namespace engine_core::networking {

using common_data::LockTargetContentType;

Task<UserUpdateViewedSystemEffectAPIResponse> ContentLockAPIConnector::CallUpdateViewedSystemEffectApiAsync(
    LockTargetContentType contentType, CancellationToken token) {
    UserUpdateViewedSystemEffectAPIResponse response =
        co_await UserUpdateViewedSystemEffectAPI::ConnectAsync({.systemNumber = int64_t(contentType)}, token);
    // Only this content needs a second request. Its result is dropped here, since the reply is
    // applied to the client's data before the await ends.
    if (contentType == LockTargetContentType::LinkSkillCollection) {
        co_await CombinationGetListOpenedAPI::ConnectAsync({}, token);
    }
    co_return response;
}

Task<List<UserUpdateViewedSystemEffectAPIResponse>> ContentLockAPIConnector::CallUpdateViewedSystemEffectListApiAsync(
    List<LockTargetContentType> contentTypes, CancellationToken token) {
    auto calls = List<Task<UserUpdateViewedSystemEffectAPIResponse>>::Empty();
    // Every call is created before the first one is awaited, so the requests can overlap. An empty
    // list gives an empty result.
    for (LockTargetContentType type : contentTypes) calls.Add(CallUpdateViewedSystemEffectApiAsync(type, token));
    auto replies = List<UserUpdateViewedSystemEffectAPIResponse>::Empty();
    for (auto& call : calls) replies.Add(co_await call);
    co_return replies;
}

}  // namespace engine_core::networking
