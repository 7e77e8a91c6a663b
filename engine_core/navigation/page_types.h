#pragma once

#include "platform/record.h"

#include "engine_core/engine_core.h"

// The pages that others lead to, by the manager they belong to. Those that only their own section opens are listed in
// its header.
namespace engine_core {

// Around the player's club, each of them a page or a section of further ones.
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
