/*
 * Runs four walks in a row: around the home page, through the rewards, through the menu and into a
 * chat. Each begins with a tap on the home page or its header and leaves its windows closed at the
 * end, because the next walk taps there straight away. A new step has to keep to that. Windows
 * within windows are closed from the inside out.
 */
#include "app/tour/tour.h"

namespace app {

namespace {

// Shows the first mission for new players, and the other places where the home page leads.
Task<> LookAroundHome(Tour& tour) {
    co_await tour.Tap("HomePage/NextStep/Card");
    co_await tour.Show("MissionEffect/Cover", "mission_complete", 1200);
    co_await tour.Tap("MissionEffect/Cover");
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    // The same card now does something else. The first tap completed a mission and brought its
    // reward, and this one opens a mission's window. The walk therefore needs a player whose first
    // mission is ready to be completed when it starts.
    co_await tour.Tap("HomePage/NextStep/Card");
    co_await tour.Show("MissionPopup/Buttons/Close", "beginner_mission");
    co_await tour.Tap("MissionPopup/Buttons/Close");
    co_await tour.Tap("HomePage/Pass");
    co_await tour.Show("SubscriptionModal/Close", "pass");
    co_await tour.Tap("SubscriptionModal/Close");
    co_await tour.Gone("SubscriptionModal");
    co_await tour.Tap("HomePage/Recommended");
    co_await tour.Show("RecommendCharacterPage/Item", "recommended");
    co_await tour.Tap("RecommendCharacterPage/Back");
    co_await tour.See("HomePage/Club");
}

// Collects the rewards that the player can get each day.
Task<> CollectRewards(Tour& tour) {
    co_await tour.Tap("HomePage/Missions");
    co_await tour.Show("MissionSelectionModal/Item", "missions");
    // Needs a mission whose reward is ready, as the reward window is awaited next.
    co_await tour.Tap("MissionSelectionModal/Item/Receive");
    co_await tour.Show("RewardGotModal/Item", "reward");
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    co_await tour.Tap("MissionSelectionModal/Tabs/Event");
    // The tab changes the content of a window that is already open, so a fixed wait takes the
    // place of a wait for a new window.
    co_await Delay(500);
    co_await tour.SavePicture("mission_events");
    co_await tour.Tap("MissionSelectionModal/Events/Item");
    co_await tour.Show("MissionDetailModal/Item", "mission_event");
    co_await tour.Tap("MissionDetailModal/Buttons/Close");
    co_await tour.Gone("MissionDetailModal");
    // The list of missions lies beneath the details, so it is closed after them.
    co_await tour.Tap("MissionSelectionModal/Buttons/Close");
    co_await tour.Gone("MissionSelectionModal");

    co_await tour.Tap("HomePage/Gifts");
    co_await tour.Show("GiftBoxModal/Item", "gifts");
    co_await tour.Tap("GiftBoxModal/ReceiveAll");
    // The reward window is closed without a picture this time, as the missions above have already
    // given one named "reward".
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    co_await tour.Tap("GiftBoxModal/Tabs/History");
    co_await Delay(800);
    co_await tour.SavePicture("gift_history");
    co_await tour.Tap("GiftBoxModal/Buttons/Close");
    co_await tour.Gone("GiftBoxModal");
}

// Shows the menu, with everything that isn't a part of playing.
Task<> LookAtMenu(Tour& tour) {
    co_await tour.Tap("MainScene/Header/Menu");
    co_await tour.Show("MainPageMenuModal/Configuration", "menu");
    co_await tour.Tap("MainPageMenuModal/Profile");
    co_await tour.Show("UserProfileModal/Item", "profile");
    co_await tour.Tap("UserProfileModal/Team/Detail");
    co_await tour.Show("TeamDetailGuildModal/Pitch", "profile_team");
    co_await tour.Tap("TeamDetailGuildModal/Close");
    co_await tour.Tap("UserProfileModal/Title/Edit");
    co_await tour.Show("UserTitleChangeModal/Item", "titles");
    co_await tour.Tap("UserTitleChangeModal/Close");
    co_await tour.Tap("UserProfileModal/Close");
    co_await tour.Gone("UserProfileModal");
    co_await tour.Tap("MainPageMenuModal/Configuration");
    co_await tour.Show("SystemConfigurationModal/Close", "settings");
    co_await tour.Tap("SystemConfigurationModal/Close");
    co_await tour.Gone("SystemConfigurationModal");
    co_await tour.Tap("MainPageMenuModal/Terms");
    co_await tour.Show("SystemTermsModal/Cancel", "terms_again");
    // Cancel leaves the terms without agreeing to them a second time.
    co_await tour.Tap("SystemTermsModal/Cancel");
    co_await tour.Gone("SystemTermsModal");
    // Each window opened from the menu has been closed by now, and the menu itself goes last.
    // Waiting for it to go leaves the home page free for the next walk.
    co_await tour.Tap("MainPageMenuModal/Panel/Close");
    co_await tour.Gone("MainPageMenuModal");
}

// Finds another player through the search, writes to him and waits for the answer. The player's
// own message is awaited before the other's, so the chat's picture is taken once both sides have
// spoken.
Task<> TalkToSomebody(Tour& tour) {
    co_await tour.Tap("HomePage/Friends");
    co_await tour.Tap("CommunityPage/Search");
    co_await tour.Show("CommunityFollowSearchModal/Item", "players");
    co_await tour.Tap("CommunityFollowSearchModal/Item/Chat");
    co_await tour.Gone("CommunityFollowSearchModal");
    // The tap picks the field that Type writes into, since Type is given only the text.
    co_await tour.Tap("CommunityPage/Chat/Message");
    co_await tour.Type("What a goal last night!");
    co_await tour.Tap("CommunityPage/Chat/Send");
    co_await tour.See("CommunityPage/Chat/Content/Own");
    // The other player answers after a moment.
    co_await tour.Show("CommunityPage/Chat/Content/Other", "chat");
    // Back is needed twice: the first leaves the chat for the list of partners, and the second
    // leaves the community for home.
    co_await tour.Tap("CommunityPage/Title/Back");
    co_await tour.Show("CommunityPage/Partners/Item", "community");
    co_await tour.Tap("CommunityPage/Title/Back");
    co_await tour.See("HomePage/Friends");
}

}  // namespace

// Shows what a player finds at home each day.
CHAPTER(Home) {
    // The first walk taps a card on the home page without waiting for the page, so home has to be
    // open by then.
    co_await tour.BeginAtHome();
    co_await LookAroundHome(tour);
    co_await CollectRewards(tour);
    co_await LookAtMenu(tour);
    co_await TalkToSomebody(tour);
}

}  // namespace app
