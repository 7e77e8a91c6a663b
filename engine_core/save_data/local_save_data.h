#pragma once

#include "engine_core/in_games/battle/versus_guild_battle_data.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/save_data/feature_save_data.h"
#include "engine_core/save_data/local_config_data.h"
#include "engine_core/save_data/training_local_save_data.h"
#include "platform/data/date_time.h"

namespace engine_core::save_data {

// Everything that the device stores about the player, except for the account. The names of the members are the keys in
// the save file.
struct LocalSaveData {
    bool IsTermsAgreed = false;
    bool IsWatchSplashAndOP = false;
    bool IsAdviceCharacterOn = true;
    bool IsAutoExchangeCardOn = false;
    bool IsAutoRollDiceOn = false;
    int64_t MasterVersion = 0;
    save_data::LocalConfigData LocalConfigData;
    PushNotificationLocalSaveData PushNotificationSaveData;
    MissionLocalSaveData MissionSaveData;
    NewsLocalSaveData NewsSaveData;
    ShopLocalSaveData ShopSaveData;
    GachaLocalSaveData GachaSaveData;
    GuildLocalSaveData GuildSaveData;
    UserLocalSaveData UserSaveData;
    TutorialLocalSaveData TutorialSaveData;
    TrainingLocalSaveData TrainingSaveData;
    MatchLocalSaveData MatchSaveData;
    BattleLinkSkillLocalSaveData BattleLinkSkillSaveData;
    TrainingRewardBattleSkillLocalSaveData TrainingRewardBattleSkillSaveData;
    TrainingLinkSkillLocalSaveData TrainingLinkSkillSaveData;
    save_data::CollectionLinkSkillLocalSaveData CollectionLinkSkillLocalSaveData;
    SortFilterLocalSaveData SortFilterSaveData;
    in_games::VersusGuildBattleLocalSaveData VersusGuildBattleSaveData;
    save_data::RecommendCharacterLocalSaveData RecommendCharacterLocalSaveData;
    save_data::RankingLocalSaveData RankingLocalSaveData;
    localizations::SupportedLanguage SelectLanguage = localizations::SupportedLanguage::None;
    std::string webTextureLastCheckDateTimeString;
    int64_t LimitedAgeType = 0;
    save_data::NewItemLocalSaveData NewItemLocalSaveData;

    // When pictures from the web were last checked. The earliest possible date if they never were.
    DateTime WebTextureLastCheckDateTime() const;
    void SetWebTextureLastCheckDateTime(DateTime time);
};
RECORD(LocalSaveData, IsTermsAgreed, IsWatchSplashAndOP, IsAdviceCharacterOn, IsAutoExchangeCardOn, IsAutoRollDiceOn,
       MasterVersion, LocalConfigData, PushNotificationSaveData, MissionSaveData, NewsSaveData, ShopSaveData,
       GachaSaveData, GuildSaveData, UserSaveData, TutorialSaveData, TrainingSaveData, MatchSaveData,
       BattleLinkSkillSaveData, TrainingRewardBattleSkillSaveData, TrainingLinkSkillSaveData,
       CollectionLinkSkillLocalSaveData, SortFilterSaveData, VersusGuildBattleSaveData, RecommendCharacterLocalSaveData,
       RankingLocalSaveData, SelectLanguage, webTextureLastCheckDateTimeString, LimitedAgeType, NewItemLocalSaveData)

// The account, with which the device logs in. Never log it.
struct ImmutableSaveData {
    std::string appToken;

    bool HasAppToken() const { return !appToken.empty(); }
};
RECORD(ImmutableSaveData, appToken)

}  // namespace engine_core::save_data
