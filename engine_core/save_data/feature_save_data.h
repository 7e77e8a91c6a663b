/*
 * Declares the records that features keep in the save file. Each struct is followed by a RECORD
 * line that lists its members, and small records are nested in larger ones, such as the popups in
 * the news data. There is hardly any logic here: apart from comparisons and one lookup, the
 * records only hold values. Flags start as false, the numbers declared here as 0, and the lists as
 * empty ones.
 */
#pragma once

#include "engine_core/common_data/users/tutorial_introduction_type.h"
#include "engine_core/engine_core.h"
#include "engine_core/networking/records/colosseum/seasons.h"
#include "engine_core/save_data/ranking_top_category_sheet_type.h"
#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {
// Declared with its underlying type only. That is enough for a list of its values and spares this
// header the full definition.
enum class LockTargetContentType : int64_t;
}

// The data that single features store on the device. The names of the members are the keys in the save file. A new
// record has the values for a new player.
namespace engine_core::save_data {

using Ids = List<int64_t>;

struct PushNotificationLocalSaveData {
    bool IsRequestedPermission = false;
    bool IsRegisterOneSignal = false;
};
// This list has to follow the struct, so a new member belongs here too. Because the names are the
// keys, renaming a member would cut it off from values that are already on the device.
RECORD(PushNotificationLocalSaveData, IsRequestedPermission, IsRegisterOneSignal)

struct MissionLocalSaveData {
    // The categories whose notice the home page has already shown.
    Ids ShownHomeActionMissionModalCategoryIdList = Ids::Empty();
};
RECORD(MissionLocalSaveData, ShownHomeActionMissionModalCategoryIdList)

struct NewsPopupData {
    std::string imagePath;
    std::string detailCommand;
    std::string endAt;

    // Compares all three texts. The same picture with a different endAt is therefore a different
    // popup, and isn't found among the ones already shown.
    bool operator==(const NewsPopupData&) const = default;
};
RECORD(NewsPopupData, imagePath, detailCommand, endAt)

struct NewsArticleForcedDisplayData {
    std::string newsArticleUrl;
    std::string startAt;
    std::string endAt;

    // Here too each text counts: an article whose period has changed no longer equals the stored
    // one.
    bool operator==(const NewsArticleForcedDisplayData&) const = default;
};
RECORD(NewsArticleForcedDisplayData, newsArticleUrl, startAt, endAt)

struct NewsLocalSaveData {
    // A date kept as text. It is empty for a new player, so a reader has to handle that before
    // parsing it.
    std::string lastOpenNewsDateTimeString;
    List<NewsPopupData> shownNewsPopupDataList = List<NewsPopupData>::Empty();
    bool DoNotShowNewsToday = false;
    bool HasShownBeginnerMissionPopup = false;
    // The member has the same name as its type. The namespace in front keeps the two apart, and
    // without it compilers may reject the declaration. The same holds for such members further
    // down.
    save_data::NewsArticleForcedDisplayData NewsArticleForcedDisplayData;
};
RECORD(NewsLocalSaveData, lastOpenNewsDateTimeString, shownNewsPopupDataList, DoNotShowNewsToday,
       HasShownBeginnerMissionPopup, NewsArticleForcedDisplayData)

// The texts are lists of ids with commas between them.
struct ShopLocalSaveData {
    // The ids 12 and 40 are stored as 12,40. Compare whole ids and not parts of the text, because
    // 2 also occurs inside 12.
    std::string shopConfirmedStepUpUnlockEffectBillingRewardIdString;
    std::string shopConfirmedBillingRewardIdString;
    std::string shopConfirmedSaleIntroductionMIdString;
    bool isShopPurchaseTypeChangeFlag = false;
    int64_t shopCurrentPurchaseType = 0;
};
RECORD(ShopLocalSaveData, shopConfirmedStepUpUnlockEffectBillingRewardIdString, shopConfirmedBillingRewardIdString,
       shopConfirmedSaleIntroductionMIdString, isShopPurchaseTypeChangeFlag, shopCurrentPurchaseType)

// The prizes of a choice that the player has looked at.
struct GachaPickUpLocalSaveData {
    int64_t ChoiceId = 0;
    int64_t ElementId = 0;
    std::string LastConfirmedDate;
    Ids ConfirmedPrizeIds = Ids::Empty();
};
RECORD(GachaPickUpLocalSaveData, ChoiceId, ElementId, LastConfirmedDate, ConfirmedPrizeIds)

struct GachaLocalSaveData {
    // Several choices can be remembered side by side, each with its own date and prizes.
    List<GachaPickUpLocalSaveData> PickUpDataList = List<GachaPickUpLocalSaveData>::Empty();
};
RECORD(GachaLocalSaveData, PickUpDataList)

struct GuildCheckNotificationInformationBoard {
    std::string text;
};
RECORD(GuildCheckNotificationInformationBoard, text)

struct GuildCheckNotificationGuildInfo {
    std::string introduction;
    int64_t activityPolicyId = 0;
    int64_t recruitmentStatus = 0;
};
RECORD(GuildCheckNotificationGuildInfo, introduction, activityPolicyId, recruitmentStatus)

struct GuildCheckNotificationBase {
    std::string lastViewDate;  // when the player last looked
    std::string latestUpdateDate;  // when the server last changed the list
};
RECORD(GuildCheckNotificationBase, lastViewDate, latestUpdateDate)

struct GuildCheckNotificationSolicitation : GuildCheckNotificationBase {
    Ids guidIdList = Ids::Empty();
};
// Names the base as well, so that its two dates belong to the record along with the ids. The next
// two records do the same.
RECORD_DERIVED(GuildCheckNotificationSolicitation, GuildCheckNotificationBase, guidIdList)

struct GuildCheckNotificationRequestJoin : GuildCheckNotificationBase {
    Ids requestIdList = Ids::Empty();
};
RECORD_DERIVED(GuildCheckNotificationRequestJoin, GuildCheckNotificationBase, requestIdList)

struct GuildCheckNotificationSendSolicitation : GuildCheckNotificationBase {
    Ids userIdList = Ids::Empty();
};
RECORD_DERIVED(GuildCheckNotificationSendSolicitation, GuildCheckNotificationBase, userIdList)

// What the player last saw of his guild. If something has changed since, a badge is shown.
struct GuildCheckNotificationData {
    // The first two members keep copies of the values themselves, to be compared with the current
    // ones. The other three keep ids and two dates.
    GuildCheckNotificationInformationBoard InformationBoard;
    GuildCheckNotificationGuildInfo GuildInfo;
    GuildCheckNotificationSolicitation Solicitation;
    GuildCheckNotificationRequestJoin RequestJoin;
    GuildCheckNotificationSendSolicitation SendSolicitation;
};
RECORD(GuildCheckNotificationData, InformationBoard, GuildInfo, Solicitation, RequestJoin, SendSolicitation)

struct GuildLocalSaveData {
    save_data::GuildCheckNotificationData GuildCheckNotificationData;
};
RECORD(GuildLocalSaveData, GuildCheckNotificationData)

struct UserLocalSaveData {
    Ids ViewedUserAssistEquipmentIdList = Ids::Empty();
    Ids ViewedTitles = Ids::Empty();
    Ids ViewedSaleIntroduction = Ids::Empty();
    // Whether the first possessions of a new player have been recorded. They don't count as new.
    bool KnowsFirstThings = false;

    // An id counts as new until it is in the viewed list: with 5 and 7 in it, 8 is new and 7
    // isn't. KnowsFirstThings isn't checked here, so while the list is empty, each id is new,
    // including the first possessions of a new player.
    bool HasNewAssistEquipment(int64_t userAssistEquipmentId) const {
        return !ViewedUserAssistEquipmentIdList.Contains(userAssistEquipmentId);
    }
};
RECORD(UserLocalSaveData, ViewedUserAssistEquipmentIdList, ViewedTitles, ViewedSaleIntroduction, KnowsFirstThings)

struct TutorialLocalSaveData {
    using Types = List<common_data::LockTargetContentType>;
    using Introductions = List<common_data::TutorialIntroductionType>;

    Types ViewedUnlockGuideContentTypeList = Types::Empty();
    Introductions ViewedIntroductionTypeList = Introductions::Empty();
};
RECORD(TutorialLocalSaveData, ViewedUnlockGuideContentTypeList, ViewedIntroductionTypeList)

struct EventMatchChallengedData {
    int64_t HuntEnemyMId = 0;
    int64_t HuntTimeTableMId = 0;

    // A match is identified by both ids together. Enemy 3 in timetable 10 and enemy 3 in timetable
    // 11 are two different entries.
    bool operator==(const EventMatchChallengedData&) const = default;
};
RECORD(EventMatchChallengedData, HuntEnemyMId, HuntTimeTableMId)

struct EventMatchChallengedDataContainer {
    List<EventMatchChallengedData> ChallengedDataList = List<EventMatchChallengedData>::Empty();
};
RECORD(EventMatchChallengedDataContainer, ChallengedDataList)

struct SeenLockedEventMatchDataContainer {
    // Uses the same pairs as the challenged matches but is stored separately, so a match can be in
    // one list without being in the other.
    List<EventMatchChallengedData> SeenUnlockedDataList = List<EventMatchChallengedData>::Empty();
};
RECORD(SeenLockedEventMatchDataContainer, SeenUnlockedDataList)

struct MatchLocalSaveData {
    save_data::EventMatchChallengedDataContainer EventMatchChallengedDataContainer;
    save_data::SeenLockedEventMatchDataContainer SeenLockedEventMatchDataContainer;
    Ids OpenedHowToPlayHuntMasterIds = Ids::Empty();
    Ids CompletedTowerTimetableMIds = Ids::Empty();
    // These two hold whole status records of the networking code, not just ids. A change to that
    // type therefore also changes what is stored here.
    networking::ColosseumUserSeasonStatus LastReadedVersusGuildSeasonResult;
    networking::ColosseumUserSeasonStatus LastReadedGuildBattleSharedDeckSeasonResult;
};
RECORD(MatchLocalSaveData, EventMatchChallengedDataContainer, SeenLockedEventMatchDataContainer,
       OpenedHowToPlayHuntMasterIds, CompletedTowerTimetableMIds, LastReadedVersusGuildSeasonResult,
       LastReadedGuildBattleSharedDeckSeasonResult)

// Link skills the player has seen: ids joined by commas.
struct BattleLinkSkillLocalSaveData {
    std::string LinkSkillBattleMIdString;
};
RECORD(BattleLinkSkillLocalSaveData, LinkSkillBattleMIdString)

struct TrainingLinkSkillLocalSaveData {
    // Separate from the battle list above and the collection list below: an id that is added to
    // one of them isn't marked in the others.
    std::string LinkSkillTrainingMIdString;
};
RECORD(TrainingLinkSkillLocalSaveData, LinkSkillTrainingMIdString)

struct CollectionLinkSkillLocalSaveData {
    std::string LinkSkillCollectionMIdString;
};
RECORD(CollectionLinkSkillLocalSaveData, LinkSkillCollectionMIdString)

struct TrainingRewardBattleSkillLocalSaveData {
    Ids SelectedAbilityMIds = Ids::Empty();
    TrainingRewardBattleSkillSortFilterData SortFilterData;
};
RECORD(TrainingRewardBattleSkillLocalSaveData, SelectedAbilityMIds, SortFilterData)

struct RecommendCharacterLocalSaveData {
    std::string lastViewDate;
};
RECORD(RecommendCharacterLocalSaveData, lastViewDate)

struct RankingLocalSaveData {
    // Holds one value for each sheet whose help was viewed. A sheet that is missing here hasn't
    // been recorded yet.
    List<RankingTopCategorySheetType> RankingHelpViewedSet = List<RankingTopCategorySheetType>::Empty();
    Ids ClientPreviewRankingIdConfirmList = Ids::Empty();
};
RECORD(RankingLocalSaveData, RankingHelpViewedSet, ClientPreviewRankingIdConfirmList)

struct NewItemLocalSaveData {
    Ids ViewedUniformList = Ids::Empty();
};
RECORD(NewItemLocalSaveData, ViewedUniformList)

}  // namespace engine_core::save_data
