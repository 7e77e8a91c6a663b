#pragma once

#include "engine_core/common_data/community/message_type.h"
#include "engine_core/networking/records/community/users.h"

namespace engine_core::networking {
struct CommunityGetChatDetailAPIResponse;
struct CommunityGetChatListAPIResponse;
struct CommunityGetTodayYellDetailAPIResponse;
struct CommunitySendYellAPIResponse;
struct HomeGetDataAPIResponse;
struct UserGetDataAPIResponse;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// People whom the player follows, blocks and cheers, and what has come from others.
class UserCommunityData {
public:
    using Users = List<networking::UserCommunityUserStatus>;

    const Users& Followed() const { return followed; }
    const Users& Blocked() const { return blocked; }
    bool IsFollowing(int64_t uMasterId) const { return Contains(followed, uMasterId); }
    bool IsBlocking(int64_t uMasterId) const { return Contains(blocked, uMasterId); }

    // The player can cheer on each person once a day, and only a limited number of them.
    bool CanCheer(int64_t uMasterId) const;
    int64_t CheersLeft() const;
    std::string CheersLeftText() const;
    bool IsCheeredToday(int64_t uMasterId) const { return cheeredToday.Contains(uMasterId); }
    // The ids of those whom the player follows, or of the other members of his guild.
    List<int64_t> PeopleOf(CheerGroup group) const;
    bool CanCheerAnybodyOf(CheerGroup group) const;
    bool CanCheerAnybody() const;

    int64_t UnreadCheerCount() const { return unreadCheerCount; }
    int64_t UnreadChatCount() const { return unreadChatCount; }
    int64_t UnreadGuildChatCount() const { return unreadGuildChatCount; }
    int64_t UnreadGuildInfoCount() const { return unreadGuildInfoCount; }
    bool HasNews() const { return CanCheerAnybody() || unreadCheerCount + unreadChatCount + unreadGuildChatCount > 0; }

    // These functions enter a change that the server has accepted: its replies only say that it worked.
    void Follow(const networking::UserCommunityUserStatus& user);
    void Unfollow(int64_t uMasterId) { Remove(followed, uMasterId); }
    void Block(const networking::UserCommunityUserStatus& user);
    void Unblock(int64_t uMasterId) { Remove(blocked, uMasterId); }

    void Update(const networking::HomeGetDataAPIResponse& response);
    void Update(const networking::UserGetDataAPIResponse& response);
    void Update(const networking::CommunityGetTodayYellDetailAPIResponse& response);
    void Update(const networking::CommunitySendYellAPIResponse& response);
    void UpdateFollowed(const Users& users) { followed = users; }
    void UpdateBlocked(const Users& users) { blocked = users; }
    // The player himself may be among them.
    void UpdateGuildMembers(List<int64_t> uMasterIds) { guildMembers = std::move(uMasterIds); }
    void ReadCheers() { unreadCheerCount = 0; }
    void ReadGuildChat() { unreadGuildChatCount = unreadGuildInfoCount = 0; }
    // Call this when the player has opened a conversation. Its lines aren't new any more.
    void ReadRoom(const networking::CommunityGetChatDetailAPIResponse& room);
    void Update(const networking::CommunityGetChatListAPIResponse& response);

private:
    static bool Contains(const Users& users, int64_t uMasterId);
    static void Remove(Users& users, int64_t uMasterId);

    Users followed;
    Users blocked;
    List<int64_t> guildMembers;
    List<int64_t> cheeredToday;
    int64_t cheerCount = 0;
    int64_t unreadCheerCount = 0;
    int64_t unreadChatCount = 0;
    int64_t unreadGuildChatCount = 0;
    int64_t unreadGuildInfoCount = 0;
};

}  // namespace engine_core::common_data
