#pragma once

#include "platform/record.h"

#include "engine_core/engine_core.h"

// Pages that can be opened from elsewhere, grouped by the manager to which they belong. Pages that are only opened
// within their own section are listed in its header.
namespace engine_core {

// The pages and sections around the player's club.
ENUM(MainPageType, Home = 0, FunctionHub = 1, Guild = 2, Gacha = 3, Shop = 4, VersusEnemy = 5, TrainingPreparation = 6,
     Community = 7, LoginBonus = 8, TrainingFestival = 9, GuildBattle = 10, RecommendCharacter = 11, Ranking = 12)

ENUM(FunctionHubPageType, FunctionHubTop = 0, PlainCharacterHub = 1, TrainedCharacterHub = 2, SceneCardGrowth = 3,
     AssistEquipment = 4, CharacterLibrary = 5, FriendBorrowing = 6, LinkSkillHub = 7, DeckEnhancement = 11)
ENUM(PlainCharacterHubPageType, PlainCharacterHubTop, PlainCharacterInventory, PlainCharacterGrowth)
ENUM(TrainedCharacterHubPageType, TrainedCharacterHubTop, TrainedCharacterInventory, TrainedCharacterSell,
     TrainedCharacterFavorite, VersusGuildDeckEdit, FormationDeckEditTop, FormationDeckEditSelection, Uniform,
     UniformSetting)
ENUM(LinkSkillHubPageType, LinkSkillHubTop, LinkSkillBattleCombination, LinkSkillTrainingCombination,
     LinkSkillTrainingCollection)
ENUM(VersusEnemyPageType, VersusEnemySelectionMatchGroup, VersusEnemyRegularMatchGroup, VersusEnemyEventMatchGroup,
     FormationTeamConfirm, PracticeFormationTeamConfirm)
ENUM(GuildBattlePageType, GuildBattleTop, GuildBattleResult, GuildBattleRankingBoard, GuildBattleFormationTop,
     GuildBattleFormationDeckEditSelection, GuildBattleUniform, GuildBattleUniformSetting)
ENUM(ShopTopSheetType, Limited, Secret, Beginner, Pass, Normal, Exchange, None)

}  // namespace engine_core
