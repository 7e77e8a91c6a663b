/*
 * Scripts whole runs of the game as coroutines and lists them by name for a caller to play. A
 * chapter waits through its `Tour` until the game has brought up an object, touches it, and saves
 * pictures; the tour keeps the numbering and the clock. Longer chapters are put together from
 * helpers that take the same `Tour`. Each step relies on the page or window that the step before
 * has left open, so lines can't be moved without following the way through the game.
 */
#include <fmt/format.h>

#include "app/tour.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/pages/battle/guild/guild_battle_recording.h"
#include "engine_core/pages/battle/results/in_game_stats_list_modal.h"
#include "engine_core/pages/battle/stage/battle_stage.h"
#include "engine_core/pages/versus_enemy/versus_enemy_pages.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/json.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/text/string_tables.h"
#include "platform/ui/pointers.h"

namespace app {

namespace {

// Goes from the list of news into one article and back. The article's Back button belongs to the
// same window as the list, so a fixed delay gives the article its time instead of a wait for a
// window of its own.
Task<> ReadNews(Tour& tour) {
    co_await tour.Show("SystemNewsModal/Item", "news");
    co_await tour.Tap("SystemNewsModal/Item");
    co_await Delay(800);
    co_await tour.SavePicture("news_article");
    co_await tour.Tap("SystemNewsModal/Buttons/Back");
    co_await tour.Tap("SystemNewsModal/Buttons/Close");
    // `Tap` ends with the touch, not with what the touch causes. Without this wait the caller
    // could go on while the window is still closing.
    co_await tour.Gone("SystemNewsModal");
}

// The first of the missions that lead new players, and what else home leads to.
Task<> LookAroundHome(Tour& tour) {
    co_await tour.Tap("HomePage/NextStep/Card");
    // `Show` gives an object 800 milliseconds before the picture unless told otherwise. The effect
    // gets 1200.
    co_await tour.Show("MissionEffect/Cover", "mission_complete", 1200);
    co_await tour.Tap("MissionEffect/Cover");
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    // The same card leads elsewhere now: the first touch brought the finished mission's effect and
    // its reward, this one opens the missions themselves.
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
    // The next helper begins with a touch on the home page, so this one returns only when that
    // page is there again.
    co_await tour.See("HomePage/Club");
}

// What waits for a player each day.
Task<> CollectRewards(Tour& tour) {
    co_await tour.Tap("HomePage/Missions");
    co_await tour.Show("MissionSelectionModal/Item", "missions");
    // This needs a mission whose reward is ready to be received. Without one the button never
    // comes, and the tour ends here with its error.
    co_await tour.Tap("MissionSelectionModal/Item/Receive");
    co_await tour.Show("RewardGotModal/Item", "reward");
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    co_await tour.Tap("MissionSelectionModal/Tabs/Event");
    // The window was there before the tab was touched, so waiting for the window would prove
    // nothing. Half a second lets its content change.
    co_await Delay(500);
    co_await tour.SavePicture("mission_events");
    co_await tour.Tap("MissionSelectionModal/Events/Item");
    co_await tour.Show("MissionDetailModal/Item", "mission_event");
    co_await tour.Tap("MissionDetailModal/Buttons/Close");
    co_await tour.Gone("MissionDetailModal");
    co_await tour.Tap("MissionSelectionModal/Buttons/Close");
    co_await tour.Gone("MissionSelectionModal");

    co_await tour.Tap("HomePage/Gifts");
    co_await tour.Show("GiftBoxModal/Item", "gifts");
    co_await tour.Tap("GiftBoxModal/ReceiveAll");
    // Gifts and missions show what was received in a window of the same name. The earlier wait
    // until that window was gone makes sure that this touch meets the new one.
    co_await tour.Tap("RewardGotModal/Close");
    co_await tour.Gone("RewardGotModal");
    co_await tour.Tap("GiftBoxModal/Tabs/History");
    co_await Delay(800);
    co_await tour.SavePicture("gift_history");
    co_await tour.Tap("GiftBoxModal/Buttons/Close");
    co_await tour.Gone("GiftBoxModal");
}

// What isn't part of playing.
Task<> LookAtMenu(Tour& tour) {
    co_await tour.Tap("MainScene/Header/Menu");
    co_await tour.Show("MainPageMenuModal/Configuration", "menu");
    // The menu stays open beneath the windows that it opens. That is why the next entry can be
    // touched without opening the menu again, once the window before it has gone.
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
    co_await tour.Tap("MainPageMenuModal/Friends");
    co_await tour.Tap("CommunityFollowModal/Search");
    co_await tour.Show("CommunityFollowSearchModal/Item", "players");
    // The search was opened from the friends' window, so the two are closed from the inside out.
    co_await tour.Tap("CommunityFollowSearchModal/Buttons/Close");
    co_await tour.Tap("CommunityFollowModal/Buttons/Close");
    co_await tour.Gone("CommunityFollowModal");
    co_await tour.Tap("MainPageMenuModal/Configuration");
    co_await tour.Show("SystemConfigurationModal/Close", "settings");
    co_await tour.Tap("SystemConfigurationModal/Close");
    co_await tour.Gone("SystemConfigurationModal");
    co_await tour.Tap("MainPageMenuModal/Terms");
    co_await tour.Show("SystemTermsModal/Cancel", "terms_again");
    // Cancel is enough to leave the terms here. At the first start the same window is answered
    // with Agree and Apply.
    co_await tour.Tap("SystemTermsModal/Cancel");
    co_await tour.Gone("SystemTermsModal");
    co_await tour.Tap("MainPageMenuModal/Panel/Close");
    co_await tour.Gone("MainPageMenuModal");
}

// How characters grow.
Task<> RaiseCharacters(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Show("FunctionHubTopPage/Tiles", "team");
    co_await tour.Tap("FunctionHubTopPage/Characters");
    co_await tour.Tap("PlainCharacterHubTopPage/Inventory");
    co_await tour.Show("PlainCharacterInventoryPage/Item", "characters");
    co_await tour.Tap("PlainCharacterInventoryPage/Item");
    co_await tour.Show("UserPlainCharacterDetailModal/Close", "character");
    co_await tour.Tap("UserPlainCharacterDetailModal/Close");
    co_await tour.Tap("PlainCharacterInventoryPage/Back");
    // Back has led from the inventory to the hub page, which has the entries for both the
    // inventory and the growth.
    co_await tour.Tap("PlainCharacterHubTopPage/Growth");
    co_await tour.Tap("PlainCharacterGrowthSelectionPage/Item");
    co_await tour.Tap("PlainCharacterGrowthDetailPage/Max");
    co_await Delay(800);
    co_await tour.SavePicture("growth");
    co_await tour.Tap("PlainCharacterGrowthDetailPage/Grow");
    co_await tour.Show("PlainCharacterLevelUpConfirmationModal/Yes", "growth_question");
    // This question is answered with Yes instead of being closed, because the level-up effect
    // below comes only from a growth that takes place.
    co_await tour.Tap("PlainCharacterLevelUpConfirmationModal/Yes");
    co_await tour.Show("Effect/Cover", "level_up", 1200);
    co_await tour.Tap("Effect/Cover");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Library");
    co_await tour.Show("CharacterLibrarySelectionPage/Item", "library");
    constexpr int64_t Idris = 10011001;
    // Going by the character's number, and not by a touch on an item, keeps the picture of the
    // same character however the list is sorted.
    co_await engine_core::GoToLibrary(Idris);
    // The number is that of the introduction's pages: one here, two for the scene cards, four for
    // the link skills. An introduction shows at the first visit, so these helpers expect a player
    // who hasn't been on these pages.
    co_await tour.ReadIntroduction(1);
    co_await tour.Show("CharacterLibraryDetailPage/Present", "library_character");
    co_await tour.Tap("CharacterLibraryDetailPage/Present");
    co_await tour.Show("PresentSendModal/Item", "present");
    co_await tour.Tap("PresentSendModal/Buttons/Close");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

// What else the player collects: moments on cards, and equipment for trainings.
Task<> LookAtCollections(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/SceneCards");
    // The picture has to be taken before `ReadIntroduction`, which goes through the pages and
    // leaves them behind.
    co_await tour.Show("SystemImageModal/Close", "introduction");
    co_await tour.ReadIntroduction(2);
    co_await tour.Show("SceneCardGrowthSelectionPage/Item", "scene_cards");
    co_await tour.Tap("SceneCardGrowthSelectionPage/Item");
    co_await tour.Tap("SceneCardGrowthDetailPage/Max");
    co_await Delay(800);
    co_await tour.SavePicture("scene_card_growth");
    co_await tour.Tap("SceneCardGrowthDetailPage/Detail");
    co_await tour.Show("UserSceneCardDetailModal/Close", "scene_card");
    co_await tour.Tap("UserSceneCardDetailModal/Close");
    co_await tour.Tap("Footer/Home");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Equipment");
    co_await tour.Show("AssistEquipmentInventoryPage/Item", "equipment");
    co_await tour.Tap("AssistEquipmentInventoryPage/Item");
    co_await tour.Tap("UserAssistEquipmentDetailModal/Next");
    co_await Delay(800);
    co_await tour.SavePicture("equipment_detail");
    co_await tour.Tap("UserAssistEquipmentDetailModal/Close");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

// What trainings have made of them.
Task<> LookAtTrainedCharacters(Tour& tour) {
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/Trained");
    co_await tour.Show("TrainedCharacterHubTopPage/Inventory", "trained");
    co_await tour.Tap("TrainedCharacterHubTopPage/Inventory");
    // The list must hold at least one trained character. In an empty one there is no item to wait
    // for, and the tour would end here.
    co_await tour.Show("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem", "trained_characters");
    co_await tour.Tap("TrainedCharacterInventoryPage/UserTrainedCharacterScrollItem");
    co_await tour.Show("UserTrainedCharacterDetailModal/SkillScrollItem", "trained_character");
    co_await tour.Tap("UserTrainedCharacterDetailModal/SkillScrollItem");
    co_await tour.Show("SkillDetailModal/Close", "skill");
    co_await tour.Tap("SkillDetailModal/Close");
    co_await tour.Tap("UserTrainedCharacterDetailModal/Tabs/Deck");
    co_await Delay(500);
    co_await tour.SavePicture("trained_character_deck");
    co_await tour.Tap("UserTrainedCharacterDetailModal/Buttons/Close");
    co_await tour.Tap("TrainedCharacterInventoryPage/Favorites");
    co_await tour.Tap("TrainedCharacterFavoritePage/UserTrainedCharacterScrollItem");
    co_await Delay(500);
    // The picture is taken between the touch on a character and Confirm, which leads back to the
    // inventory, where Sell is touched next.
    co_await tour.SavePicture("favorites");
    co_await tour.Tap("TrainedCharacterFavoritePage/Confirm");
    co_await tour.Tap("TrainedCharacterInventoryPage/Sell");
    // It is enough that the page comes up with its characters. None of them is touched, so nothing
    // is sold.
    co_await tour.See("TrainedCharacterSellPage/UserTrainedCharacterScrollItem");

    co_await tour.Tap("Footer/Home");
    co_await tour.Tap("Footer/Team");
    co_await tour.Tap("FunctionHubTopPage/LinkSkills");
    co_await tour.ReadIntroduction(4);
    co_await tour.Tap("LinkSkillHubTopPage/Collection");
    co_await tour.Show("LinkSkillTrainingCollectionPage/LinkSkillScrollItem", "link_skills");
    co_await tour.Tap("Footer/Home");
    co_await tour.See("HomePage/Club");
}

// From the first logo to the club, with everything that a new player is asked.
Task<> FirstStart(Tour& tour) {
    // `See` has to come before `Gone`: a launch screen that hasn't come yet is absent too, and
    // `Gone` alone could be content with that.
    co_await tour.See("LaunchScreen");
    co_await tour.SavePicture("launch");
    co_await tour.Gone("LaunchScreen");
    co_await tour.SavePicture("studio");

    // The buttons are named with an underscore where a language code has a hyphen: "pt-BR" would
    // look for "LanguageSelectModal/pt_BR", while "en" stays as it is.
    co_await tour.Tap("LanguageSelectModal/" + ReplaceAll(tour.language, "-", "_"));
    co_await tour.SavePicture("language");
    co_await tour.Tap("LanguageSelectModal/Apply");
    // In the confirmations that the chapters meet, the second button is the one that goes on. The
    // same name therefore answers for the language, the birthday, the download and the skipping.
    co_await tour.Tap("SystemConfirmationModal/Second");

    co_await tour.See("OpMovieUI/Movie");
    // Both pictures come from one running movie, so the delays add up: the first is taken about
    // 3.5 seconds after the movie was seen, the second about 7 seconds after it, plus the time
    // that saving takes.
    for (const char* shot : {"opening_lights", "opening_flight"}) {
        co_await Delay(3500);
        co_await tour.SavePicture(shot);
    }
    co_await tour.Tap("OpMovieUI/Skip");
    co_await tour.Show("LoginPage/LoopMovie", "title", 1500);

    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.Tap("SystemTermsModal/Agree");
    // Agree leaves the window open, so the picture shows the terms as agreed to, before Apply goes
    // on.
    co_await tour.SavePicture("terms");
    co_await tour.Tap("SystemTermsModal/Apply");

    // `Type` writes into the field that was touched last, so every round touches its field first:
    // the first one touches "PurchaseAgeConfirmationModal/Year/Input" and types 1998. Only the
    // first element spells out `std::pair`, and the braces after it take their type from it.
    for (auto [field, digits] : {std::pair("Year", "1998"), {"Month", "7"}, {"Day", "12"}}) {
        co_await tour.Tap(fmt::format("PurchaseAgeConfirmationModal/{}/Input", field));
        co_await tour.Type(digits);
    }
    co_await tour.SavePicture("birthday");
    co_await tour.Tap("PurchaseAgeConfirmationModal/Register");
    co_await tour.Show("SystemConfirmationModal/Second", "birthday_confirmation");
    co_await tour.Tap("SystemConfirmationModal/Second");

    // The question about the birthday and the one about the download have the same name. The tips
    // page between them is the sign that the game has moved on to the second.
    co_await tour.See("TipsPage/Arrows");
    co_await tour.Show("SystemConfirmationModal/Second", "download_question");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("Downloads/Panel", "download");

    // This page comes after the download, so the wait for it also covers the time that the
    // download takes.
    co_await tour.Show("LoginBonusPage/Today", "login_bonus");
    co_await tour.Tap("LoginBonusPage/Everywhere");
    co_await ReadNews(tour);
    co_await tour.Show("SystemCampaignModal/Buttons/Close", "first_visit");
    co_await tour.Tap("SystemCampaignModal/Buttons/Close");
    co_await tour.Gone("SystemCampaignModal");
    // `Gone` tells only that the window has left. The home page gets another 1.5 seconds before
    // its picture.
    co_await Delay(1500);
    co_await tour.SavePicture("home");
    // Each of these rounds starts from the home page or the bars around it and comes back to it,
    // so that the next can follow. They are meant for the new player of this chapter, whose first
    // mission and introductions are still to come.
    co_await LookAroundHome(tour);
    co_await CollectRewards(tour);
    co_await RaiseCharacters(tour);
    co_await LookAtCollections(tour);
    co_await LookAtTrainedCharacters(tour);
    co_await LookAtMenu(tour);
}

// The same player again: nothing to choose, nothing to fetch.
Task<> SecondStart(Tour& tour) {
    co_await tour.See("LoginPage/LoginButton");
    // The login button may be there while the launch screen still covers it, so both waits are
    // needed before the title counts as reached. The time printed below runs from the making of
    // the `Tour`, not from the first line of this chapter.
    co_await tour.Gone("LaunchScreen");
    fmt::print("Start to title: {:.2f} s\n", tour.Seconds());
    co_await tour.SavePicture("title_again");
    // The time is taken before `Tap`, which first waits until the button stands still. The printed
    // span therefore includes that wait, and also what `ComeHome` touches on its way past the
    // bonus and the news.
    double tap = tour.Seconds();
    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.ComeHome();
    fmt::print("Tap to main scene: {:.2f} s\n", tour.Seconds() - tap);
    co_await Delay(1000);
    co_await tour.SavePicture("home_again");
}

// Two of the players' stories, with everything that the footer offers.
Task<> Stories(Tour& tour) {
    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.ComeHome();
    auto story = co_await engine_core::adv::TessaroAdvManager::InSceneAsync({});
    for (auto [language, name] : {std::pair("ja", "first_evening"), {"en", "lucky_socks"}}) {
        // The locale has to be chosen before the story starts. It isn't set back: after the loop
        // it is English, whatever language the tour was given.
        StringTables::SelectLocale(language);
        // The task is kept and not awaited yet, because the tour must touch the story while it
        // plays. Awaiting it here would wait for an end that only the touches below bring about.
        Task<int64_t> play = story->PlayAsync(name, {}, {});
        co_await tour.See("Screen/Message");
        co_await tour.SavePicture(fmt::format("story_{}", language));
        // In the second gear to the first choice, and back to going on by hand.
        for (int i = 0; i < 2; ++i) co_await tour.Tap("Footer/Auto");
        co_await tour.See("Choices/Item");
        for (int i = 0; i < 2; ++i) co_await tour.Tap("Footer/Auto");
        co_await tour.SavePicture(fmt::format("choice_{}", language));
        co_await tour.Tap("Choices/Item");
        co_await tour.Tap("Footer/Log");
        co_await Delay(500);
        co_await tour.SavePicture(fmt::format("log_{}", language));
        co_await tour.Tap("AdvMessageLogModal/Close");
        co_await tour.Tap("Footer/Skip");
        co_await tour.Tap("SystemConfirmationModal/Second");
        // Skip has ended the story, so the task from the top of the round can finish. Waiting for
        // it keeps the next round from starting a story while this one still runs.
        co_await play;
        co_await story->transitionManagerUI->FadeInAsync(true, {});
    }
}

// Once the match plays this scene.
Task<> ShowScene(Tour& tour, std::string scene, int32_t milliseconds) {
    // The lambda may capture by reference because `Until` is awaited on the spot: `scene` is taken
    // by value and lives in this coroutine's frame until the wait is over.
    co_await tour.Until("the scene " + scene, [&] {
        // The stage is looked up anew at each check. As long as there is none, the answer is
        // simply "not yet".
        auto stage = World::Find<engine_core::pages::BattleStage>();
        // States are compared by the hash of their names, so `scene` must be spelled exactly as in
        // the animator. A wrong name matches no state, and the wait ends in an error.
        return stage && stage->Get<Animator>()->CurrentState().name == NameHash(scene);
    });
    // The delay counts from the check that found the scene and so chooses the moment within it.
    // With "KickOff" and 700 the picture "match_KickOff" shows the scene about 0.7 seconds after
    // it was found.
    co_await Delay(milliseconds);
    co_await tour.SavePicture("match_" + scene);
}

// Half after half, as the players of two clubs have played it.
Task<> MatchOfClubs(Tour& tour) {
    using namespace engine_core;
    // The server must know a match with the number 1, since the whole chapter part below plays
    // what comes back for it.
    auto match = co_await networking::BattleReserveFormationGetMatchInfoAPI::ConnectAsync({.id = 1}, {});
    // This is awaited before the first touch, so it has to return once the match is open, not when
    // it has been watched to its end.
    co_await pages::WatchGuildBattle(match.matchInfo, false, {});
    co_await tour.Show("InGameSingleBattleStartPage/KickOff", "clubs_versus");
    co_await tour.Tap("InGameSingleBattleStartPage/KickOff");
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("InGameHalfTimePage/Next", "half_time", 3000);
    co_await tour.Tap("InGameHalfTimePage/Next");
    co_await tour.Show("InGameSingleBattleProcessPage/Log", "second_half", 3000);
    // Skip ends only the half that is being played. The first one led to the half-time page, this
    // one leads to the result.
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("GuildBattleInGameBattleResultPage/Next", "clubs_result", 1200);
    co_await tour.Tap("GuildBattleInGameBattleResultPage/Stats");
    co_await tour.Show("GuildBattleInGameStatsListModal/Close", "clubs_stats");
    co_await tour.Tap("GuildBattleInGameStatsListModal/Close");
    co_await tour.Tap("GuildBattleInGameBattleResultPage/Next");
    co_await tour.See("HomePage/Club");
}

// From the team sheets to the result, and to what everybody did.
Task<> Match(Tour& tour) {
    using engine_core::scenes::InGameSingleBattleSceneArgs;
    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.ComeHome();
    constexpr const char* file = "sandbox/battles/friendly.json";
    auto input = std::make_shared<engine_core::networking::BattleV2ClientData>(
        ReadJson<engine_core::networking::BattleV2ClientData>(Files::ReadText(file), file));
    // A duel, an ability and a goal within the first minutes.
    input->seedNum = 3;
    using engine_core::scenes::SceneType;
    // The seed has to be in `input` before the scene gets it. The waits below follow the course
    // that this seed gives, duel, ability, shot and goal, and with another seed one of them could
    // wait in vain.
    engine_core::scenes::SceneManager::LoadScene(
        SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, input));
    co_await tour.Show("InGameSingleBattleStartPage/KickOff", "match_versus");
    co_await tour.Tap("InGameSingleBattleStartPage/KickOff");
    co_await ShowScene(tour, "KickOff", 700);
    co_await ShowScene(tour, "MatchUp", 600);
    co_await tour.Show("Ability/Card", "match_swipe", 500);
    Ref<SceneObject> handle = co_await tour.See("Ability/Card/Swipe/Way/Handle");
    Vector2 start = TestPointer::MiddleOf(*handle);
    // `tour.Drag` goes from one object to another of the same name, but the handle has only a way
    // to follow. So it is dragged by places, along x alone: from (400, 300) it would go to (1400,
    // 300).
    co_await TestPointer::Drag(start, start + Vector2{1000, 0});
    // The ability's scene is waited for only after the drag, because the card has to be swiped
    // first.
    co_await ShowScene(tour, "Ability", 500);
    co_await ShowScene(tour, "ShotIn", 600);
    co_await tour.Show("Scenes/GoalEffect", "match_goal", 1400);
    co_await tour.Tap("InGameSingleBattleProcessPage/Footer/Skip");
    co_await tour.Tap("SystemConfirmationModal/Second");
    co_await tour.Show("InGameBattleResultPage/Next", "match_result");
    co_await tour.Tap("InGameBattleResultPage/Stats");
    co_await tour.Show("InGameStatsListModal/Replay", "match_stats");
    // The best player of all.
    Ref<SceneObject> best = &World::Find<engine_core::pages::InGameStatsScrollItem>()->Owner();
    // This touch goes to a place and doesn't wait until the item stands still, as `tour.Tap`
    // would. The time that `Show` gave the window before its picture has to be enough for that.
    co_await TestPointer::Tap(TestPointer::MiddleOf(*best));
    co_await tour.Show("InGameStatsDetailModal/Tabs", "match_stats_detail");
    co_await tour.Tap("InGameStatsDetailModal/Buttons/Close");
    co_await tour.Tap("InGameStatsListModal/Close");
    co_await tour.Tap("InGameBattleResultPage/Next");
    co_await tour.See("HomePage/Club");
    // The match of the clubs follows in the same run. It starts from the home page that was just
    // waited for and needs no second login.
    co_await MatchOfClubs(tour);
}

// A team is changed, and then from all matches to the first picture of one.
Task<> Teams(Tour& tour) {
    co_await tour.Tap("LoginPage/LoginButton");
    co_await tour.ComeHome();
    co_await engine_core::GoToDeckEditor();
    co_await tour.Show("FormationDeckEditTopPage/Apply", "team");
    // Each pair is a button and the window that it opens. The round for "Strategy" touches
    // "FormationDeckEditTopPage/Strategy", waits for "StrategySelectModal/Close", saves
    // "team_Strategy" and closes the window. All the buttons are on the page below, so a window
    // has to be gone before the next round.
    for (auto [button, window] : {std::pair("Formation", "FormationSettingModal"),
                                  {"Strategy", "StrategySelectModal"},
                                  {"Captain", "FormationDeckCaptainSettingModal"},
                                  {"Auto", "FormationChangeConfirmationModal"}}) {
        co_await tour.Tap(fmt::format("FormationDeckEditTopPage/{}", button));
        co_await tour.Show(fmt::format("{}/Close", window), fmt::format("team_{}", button));
        co_await tour.Tap(fmt::format("{}/Close", window));
        co_await tour.Gone(window);
    }
    // The slot is touched by its place further down, so nothing checks that it stands still. Half
    // a second after the last window gives the page time to settle.
    co_await Delay(500);
    Ref<SceneObject> teams = co_await tour.See("FormationDeckEditTopPage/Decks");
    // The slot is found by its type instead of a name, and only below the decks, so that slots
    // elsewhere in the scene can't be taken for it.
    auto player = teams->GetInChildren<engine_core::common_ui::FormationCharacterSlotUI>();
    co_await TestPointer::Tap(TestPointer::MiddleOf(player->Owner()));
    co_await tour.Show("FormationDeckEditSelectionPage/Item", "team_player");

    co_await engine_core::GoToMatches();
    co_await tour.Show("VersusEnemySelectionMatchGroupPage/Item", "matches");
    // Events come and go; the towns around always play.
    using engine_core::common_data::VersusEnemyMatchGroupData;
    // The result of `Find` is dereferenced at once, so a group of the type `Regular` has to be
    // among the open ones.
    Ref<VersusEnemyMatchGroupData> towns = *VersusEnemyMatchGroupData::OpenOnes().Find([](const auto& group) {
        return group->MatchType() == engine_core::common_data::VersusEnemyMatchType::Regular;
    });
    // With a group given, the way leads straight to its page, without a touch on the list that was
    // just pictured.
    co_await engine_core::GoToMatches(engine_core::pages::VersusEnemyPageManager::MatchesOf({.group = towns}));
    co_await tour.Show("VersusEnemyRegularMatchGroupPage/Teams/Item", "opponents");
    co_await tour.Tap("VersusEnemyRegularMatchGroupPage/Teams/Item");
    co_await tour.Show("FormationTeamConfirmPage/Play", "before_match");
    double tap = tour.Seconds();
    co_await tour.Tap("FormationTeamConfirmPage/Play");
    // `See` and not `Show`, because the delay and the picture that `Show` adds would count into
    // the time printed below.
    co_await tour.See("InGameSingleBattleStartPage/KickOff");
    fmt::print("Start to the match's first picture: {:.2f} s\n", tour.Seconds() - tap);
}

}  // namespace

// The list is made at the first call and then kept, so the reference stays valid for later
// callers. The order counts: the chapters after "first start" begin at the login button and answer
// none of a new player's questions, so they need a player who has been through them. `isNewcomers`
// isn't given and stays false for all of these.
const List<TourChapter>& TourChapters() {
    static const List<TourChapter> chapters = {{"first start", FirstStart},
                                               {"second start", SecondStart},
                                               {"stories", Stories},
                                               {"match", Match},
                                               {"teams", Teams}};
    return chapters;
}

}  // namespace app
