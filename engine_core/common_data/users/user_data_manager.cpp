/*
 * Passes the common part of each reply to the parts that follow it, and releases the missions
 * together with the player's data.
 */
#include "engine_core/common_data/users/user_data_manager.h"

#include "engine_core/common_data/missions/mission_manager.h"

namespace engine_core::common_data {

UserData::UserData() = default;
UserData::~UserData() = default;

std::map<UserData::Part, UserData::Follower>& UserData::Followers() {
    // Created on first use, because `DEFINE_USER_DATA` registers parts during static
    // initialization, whose order between .cpp files isn't fixed.
    static std::map<Part, Follower> followers;
    return followers;
}

void UserData::UpdateFromEveryReply(const networking::AppAPIResponseBase& response) {
    for (const auto& [place, follow] : Followers()) follow(*this, place, response);
}

void UserDataManager::OnRelease() {
    MissionManager::ReleaseInstance();
}

}  // namespace engine_core::common_data
