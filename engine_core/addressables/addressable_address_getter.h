/*
 * Turns names, numbers and small descriptions into the addresses of the game's assets. Addresses
 * with a plain pattern are constexpr AddressRow objects, which are called like static methods and
 * hold nothing but their pattern; those that need a choice or a check are real methods. The type
 * of a row fixes what its caller has to pass, and a pattern may use the same value twice, for the
 * folder and for the file. Nothing here checks that an asset exists, so a wrong number still gives
 * a well-formed address. Even odd spellings belong to the keys and have to stay.
 */
#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/character_element_type.h"
#include "engine_core/common_data/characters/character_portrayal_name_visual_type.h"
#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/news/news_category_type.h"
#include "engine_core/common_data/training/exercise_type.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/engine_core.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_team_side_type.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/sounds/sound_type.h"
#include "platform/data/format.h"

namespace engine_core::addressables {

// An address in which only numbers and names have to be filled in, called like a function. Enumerators count as their
// numbers.
template <class... Arguments>
struct AddressRow {
    // Only a pointer, so the text has to outlive the row. The rows below use string literals,
    // which last as long as the program, and that also lets them be constexpr.
    const char* format;

    // The arguments come from the template of the row, so a wrong count or a type that can't be
    // converted fails when the code is compiled. A placeholder without a matching argument isn't
    // noticed before the call.
    std::string operator()(Arguments... arguments) const {
        return Format(Culture::Invariant(), format, AsNumber(arguments)...);
    }

private:
    template <class T>
    static auto AsNumber(T value) {
        // This has to be `if constexpr`: the two branches return different types, which a function
        // with the return type `auto` can't do with a plain `if`. Numbers, names and image ids go
        // through unchanged.
        if constexpr (std::is_enum_v<T>) {
            return static_cast<int64_t>(value);
        } else {
            return value;
        }
    }
};

// The data that leads to the small figures of a character.
struct CharacterFigure {
    // Used for the folder and again in the file name.
    int64_t parentNumber = 0;
    // Put into the file name as it is, followed by the motion, so upper and lower case count.
    std::string appearanceType;
    // Stands after the appearance in the file name, also in that of the standby picture.
    std::string motionType;
    // Adds "_Back" to the address of a skeleton. The standby picture doesn't use it.
    bool isFromBehind = false;
};

// The look of a character in a match.
struct BattleFigureLook {
    // The full id of the character; the address uses it without its last three digits.
    int64_t mCharaId = 0;
    // Follows the character in the file name, so each uniform of a character has a skeleton of its
    // own.
    int64_t uniformMId = 0;
    // Chooses a separate skeleton with "Flip_" in its name, for figures that look the other way.
    bool isMirrored = false;
};

// The data that leads to the pictures of a board event or its reward.
struct BoardEventPicture {
    // Decides first which pictures apply. With the default None, the address of the pin, the icon
    // and the floor in the world is empty.
    common_data::TrainingBoardEventEffectType effectType = common_data::TrainingBoardEventEffectType::None;
    // Only for events that change statuses: these have an image and a rarity of their own.
    common_data::ExerciseStatusEventEffectType statusEffectType = {};
    // Chooses the picture of the pin and the icon; the floors don't depend on it.
    int64_t imageId = 0;
    // The last part of the file names of pin and icon. It has no influence on the floors.
    int64_t rarity = 0;
    // The bonus of an event that raises certain statuses.
    Optional<common_data::CharacterStatusValues> statusBonus;
};

// The addresses of everything that the game loads. They are the keys of the content server's catalog, letter for
// letter.
class AddressableAddressGetter {
    using Fixed = AddressRow<>;
    using ByName = AddressRow<std::string_view>;
    using ByNumber = AddressRow<int64_t>;
    using ByImage = AddressRow<ImageId>;

public:
    // Screens by the name of their type, and other assets that are found by a name.
    static constexpr ByName GetPageAddress{"{0}Page.prefab"};
    // The name is only the front part of the file: "Home" gives "HomePageManager.prefab". There is
    // no folder in these addresses.
    static constexpr ByName GetPageManagerAddress{"{0}PageManager.prefab"};
    // Takes the name without "Modal", which the pattern adds; passing "ShopModal" would give
    // "ShopModalModal.prefab".
    static constexpr ByName GetModalAddress{"{0}Modal.prefab"};
    static constexpr ByName GetIconPrefabAddress{"Prefabs/Icons/{0}.prefab"};
    static constexpr ByName GetPointMainSpriteAddress{"Sprites/Points/Atlases/{0}.png"};
    // The same pattern as for points, so presents and points share one folder and their names must
    // not collide.
    static constexpr ByName GetPresentMainSpriteAddress{"Sprites/Points/Atlases/{0}.png"};
    static constexpr ByName GetInGameCutSceneMovieAddress{"InGameSoccerBattleAssets/Movies/{0}.usm"};
    // The folder is the one in AdvDataDirectory below. The two are written separately and have to
    // change together.
    static constexpr ByName GetAdvDataAddress{"TzLo/AdvData/{0}.adv.asset"};
    static constexpr ByName GetAdvPlaceAddress{"Sprites/Stories/bg_story_{0}.png"};
    static constexpr ByName GetAdvThingAddress{"Sprites/Stories/img_story_thing_{0}.png"};
    static constexpr ByName GetAdvCharacterAddress{"Sprites/Stories/img_story_character_{0}.png"};
    // GetAdvCharacterIconMainSpriteAddress ends here for icons that aren't characters of the game,
    // and with "sys_notfound" for ids it can't read. That name needs a picture in the catalog.
    static constexpr ByName GetAdvSpeakerIconAddress{"Sprites/Stories/img_story_icon_{0}.png"};
    // One of the game's characters is the same model everywhere.
    static constexpr ByName GetAdvCharacterModelAddress{"Models/Characters/{0}/model_character_{0}.prefab"};
    // The faces of all models lie in one folder, so the name alone has to tell them apart.
    static constexpr ByName GetAdvCharacterFaceAddress{"Models/Characters/Faces/tex_character_face_{0}.png"};

    // Assets that exist only once.
    static constexpr Fixed GetUIColorAddress{"ValueAssets/UIColor.asset"};
    // A fixed address is called with empty brackets, like the others. Its text still passes
    // through Format, so a brace in it would be taken for the start of a placeholder.
    static constexpr Fixed GetCharacterPortrayalSettingDataAddress{"Settings/CharacterPortrayalSettingData.asset"};
    // The file is named differently from the method. Only the text in the row counts when the
    // asset is looked up.
    static constexpr Fixed GetIntroductionImageSettingAddress{"Settings/TutorialIntroductionData.asset"};
    static constexpr Fixed GetTutorialSettingAddress{"Settings/Tutorials/TutorialSetting.asset"};
    static constexpr Fixed GetContentUnlockedTapHighlightUIAddress{
        "Prefabs/Others/Users/ContentLocks/ContentUnlockedTapHighlightUI.prefab"};
    static constexpr Fixed GetSelectCardBoardEventSpriteAddress{
        "Sprites/TrainingBoardEvents/Atlases/img_boardevent_select_card.png"};
    static constexpr Fixed GetBoardPracticeSpriteAddress{"Sprites/Trainings/BoardMaps/img_board_practice.png"};
    static constexpr Fixed GetInGameBattleCharacterPrefabAddress{
        "Prefabs/InGames/Renderers/InGameBattleCharacterRenderer.prefab"};
    static constexpr Fixed GetInGameCharacterOverheadUIAddress{
        "Prefabs/Others/InGames/InGameCharacterOverheadUI.prefab"};
    static constexpr Fixed GetInGameDamageNumberEffectAddress{"Prefabs/Others/InGames/InGameDamageNumberEffect.prefab"};
    static constexpr Fixed GetInGameBattleStartAnnounceUIAddress{
        "Prefabs/Others/InGames/InGameBattleStartAnnounceUI.prefab"};
    // The asset speaks of the next turn where the method speaks of the start of a turn; both mean
    // this one prefab.
    static constexpr Fixed GetInGameTurnStartAnnounceUIAddress{
        "Prefabs/Others/InGames/InGameBattleNextTurnAnnounceUI.prefab"};
    static constexpr Fixed GetInGameBattleEndAnnounceUIAddress{
        "Prefabs/Others/InGames/InGameBattleEndAnnounceUI.prefab"};
    static constexpr Fixed GetInGameBattleVersusCutInUIAddress{
        "Prefabs/Others/InGames/InGameBattleVersusCutInUI.prefab"};
    static constexpr Fixed GetInGameBattleRadarAddress{"Prefabs/Others/InGames/InGameBattleFieldWorldRadar.prefab"};
    static constexpr Fixed GetExerciseAddStatusSpriteAssetAddress{
        "Fonts/SpriteFonts/txt_num_exerciselottery_boardpiece.asset"};
    static constexpr Fixed GetTrainingMemoryPlayerUIPrefabAddress{
        "Prefabs/Others/Trainings/TrainingMemories/TrainingMemoryPlayerUI.prefab"};
    // The same address that GetUserCountryImageAddress gives for 9999. A change of that pattern
    // has to be made here, too.
    static constexpr Fixed GetPrivateCountryImageAddress{"Sprites/CountryFlag/Atlases/img_countryflag_9999.png"};
    static constexpr Fixed GetVersusEnemyTowerCompleteEffectAddress{
        "Prefabs/Others/Matches/VersusEnemyMatches/EventMatches/VersusEnemyTowerCompleteUI.prefab"};
    // The frames of the left and the right deck come from the folders of two different pages, so
    // the rows can't be merged into one with a number.
    static constexpr Fixed GetLeftDeckDetailModalBackGroundImage{
        "Sprites/Pages/MainPages/TeamPages/Atlases/frm_team_2.png"};
    static constexpr Fixed GetRightDeckDetailModalBackGroundImage{
        "Sprites/Pages/MainPages/VersusEnemyPages/Atlases/frm_versusenemy_enemy_2.png"};
    static constexpr Fixed GetDeckDetailModalIndicatorBaseImage{
        "Sprites/Commons/Atlases/btn_cmn_indicator_1_blank.png"};
    static constexpr Fixed GetInGameVersusGuildBattleSymbolRendererPrefabAddress{
        "Prefabs/InGames/Renderers/InGameVersusGuildBattleSymbolRenderer.prefab"};
    static constexpr Fixed GetInGameVersusGuildOwnSymbolAppearAnnounceUIAddress{
        "Prefabs/Others/VersusGuild/InGameVersusGuildOwnSymbolAppearAnnounceUI.prefab"};
    static constexpr Fixed GetInGameVersusGuildEnemySymbolAppearAnnounceUIAddress{
        "Prefabs/Others/VersusGuild/InGameVersusGuildEnemySymbolAppearAnnounceUI.prefab"};
    static constexpr Fixed GetInGameVersusGuildBattlePlayerOverheadUIAddress{
        "Prefabs/Others/VersusGuild/InGameVersusGuildBattlePlayerOverheadUI.prefab"};

    // Pictures in a folder for each kind, with a number as the file's name.
    static constexpr ByNumber GetIconFrameSpriteAddress{"Sprites/RarityFrames/img_rarityframe_{0}.png"};
    // The second number is the rarity without the stars that a character has gained.
    static constexpr AddressRow<int64_t, int64_t> GetLiberatedIconFrameSpriteAddress{
        "Sprites/RarityFrames/img_rarityframe_{0}_{1}.png"};
    // The number chooses among the frames of one folder.
    static constexpr ByNumber GetDeckBaseSpriteAddress{
        "Sprites/Pages/MainPages/TeamPages/Atlases/frm_deck_portrait_base_bdg_{0}.png"};
    // The exercise type goes in as its number, not its name: type 2 and number 5 give
    // "img_boardcard_2_5.png". Renumbering the enumerators would lead to other cards.
    static constexpr AddressRow<common_data::ExerciseType, int64_t> GetTrainingBoardCardSpriteAddress{
        "Sprites/TrainingBoardCards/Atlases/img_boardcard_{0}_{1}.png"};
    static constexpr ByNumber GetTrainingBoardItemIconSpriteAddress{
        "Sprites/TrainingBoardItems/Atlases/img_boarditem_{0}.png"};
    // Takes a rarity, unlike the row above, which takes the number of the item itself. Both are
    // plain integers, so the compiler can't notice a mix-up.
    static constexpr ByNumber GetTrainingBoardPieceItemIconSpriteAddress{
        "Sprites/TrainingBoardItems/Atlases/img_boarditem_rarity_{0}.png"};
    // The symbols of statuses and elements.
    static constexpr AddressRow<common_data::CharacterStatusType> GetCharacterStatusTypeSpriteAddress{
        "Sprites/Characters/CharacterStatusTypes/bdg_statustype_{0}.png"};
    // Callers pass the enumerator itself, and AddressRow turns it into its number.
    static constexpr AddressRow<common_data::CharacterElementType> GetCharacterElementTypeSpriteAddress{
        "Sprites/Characters/CharacterElementTypes/bdg_elementtype_{0}.png"};
    // Takes the number of a rank, not the value of the status from which the rank follows.
    static constexpr ByNumber GetCharacterStatusRankSpriteAddress{
        "Sprites/Characters/CharacterStatusRanks/Atlases/img_character_status_rank_{0}.png"};
    static constexpr ByNumber GetCharacterCombatPowerRankSpriteAddress{
        "Sprites/Characters/TrainedCharacterRanks/Atlases/img_trainedcharacter_rank_{0}.png"};
    // One prefab for each number, whereas the pictures of a portrayal are found through the rows
    // for images further down.
    static constexpr ByNumber GetCharacterPortrayalPrefabAddress{
        "Prefabs/Characters/CharacterPortrayals/CharacterPortrayal_{0}.prefab"};
    static constexpr ByNumber GetPlainCharacterLiberationPrefabAddress{
        "Prefabs/PlainCharacter/PlainCharacterLiberationMovie_{0}.prefab"};
    // Leads to a picture, although the name of the row speaks of a UI.
    static constexpr ByNumber GetCharacterPortrayalUIAddress{
        "Sprites/TrainingSkillCutinSupportCharacters/img_skillcutin_support_{0}.png"};
    static constexpr ByNumber GetPositionRankAddress{
        "Sprites/Characters/CharacterPositionRanks/img_position_rank_{0}.png"};
    static constexpr ByNumber GetCharacterPositionAddress{
        "Sprites/Characters/CharacterPositionTypes/bdg_battleposition_{0}.png"};
    static constexpr ByNumber GetChatStampMainSpriteAddress{"Sprites/ChatStamps/Atlases/img_stamp_{0}.png"};
    static constexpr ByNumber GetDeckRankSpriteAddress{"Sprites/Decks/DeckRanks/Atlases/img_deck_rank_{0}.png"};
    // The spelling of the folder is part of the key, so it can't be corrected here alone.
    static constexpr ByNumber GetDeckRaritySpriteAddress{"Sprites/Decks/DeckRarites/Atlases/img_deck_rarity_{0}.png"};
    static constexpr ByNumber GetDeckFormationAddress{"Sprites/FormationImages/img_formation_{0}.png"};
    // The frame for a place in the formation that is still empty.
    static constexpr ByNumber GetDeckFormationSlotAddress{
        "Sprites/Decks/VersusEnemyDecks/Atlases/frm_empty_position_{0}.png"};
    // The timer and the flame effect below lie in different folders, so a new number needs an
    // asset in both.
    static constexpr ByNumber GetGachaRushTimerUIPrefabAddress{"Prefabs/Others/Gachas/GachaRushTimerUI_{0}.prefab"};
    static constexpr ByNumber GetGachaRushFlameEffectPrefabAddress{"Prefabs/Gachas/GachaRushFlameEffect_{0}.prefab"};
    static constexpr ByNumber GetGachaCharacterAppearancePrefabAddress{
        "Prefabs/Gachas/CharacterAppearanceMovie_{0}.prefab"};
    static constexpr ByNumber GetGachaSceneCardAppearancePrefabAddress{
        "Prefabs/Gachas/SceneCardAppearanceMovie_{0}.prefab"};
    // This is the prefab. The movie itself comes from GetGachaExecutionMovieAddress, which counts
    // by cut and movie number.
    static constexpr ByNumber GetGachaExecutionMoviePrefabAddress{"Prefabs/Gachas/GachaExecutionMovie_{0}.prefab"};
    static constexpr ByNumber GetGachaTicketSpriteAddress{"Sprites/GachaTickets/img_gacha_ticket_{0}.png"};
    static constexpr ByNumber GetGuildEmblemSpriteAddress{"Sprites/GuildEmblems/Atlases/img_guild_emblem_{0}.png"};
    static constexpr ByNumber GetGuildRankSpriteAddress{"Sprites/Guilds/GuildRanks/Atlases/img_guild_rank_{0}.png"};
    static constexpr ByNumber GetInGameBattleStageEnvironmentPrefabAddress{
        "InGameBattleStages/Prefabs/InGameBattleStageEnvironment_{0}.prefab"};
    static constexpr ByNumber GetInGameBattleBackgroundAddress{"Sprites/Commons/Backgrounds/bg_ingame_{0}.png"};
    static constexpr ByNumber GetInGameActiveSkillBackgroundAddress{"Sprites/InGames/Backgrounds/bg_skill_{0}.png"};
    // One picture for each number, so a caller with a larger score has to split it up and ask for
    // each picture.
    static constexpr ByNumber GetInGameSegmentNumberAddress{"Sprites/InGames/txt_num_ingame_score_{0}.png"};
    static constexpr ByNumber GetInGameActiveSkillPrefabAddress{"Timelines/InGames/Prefabs/Skill_{0}.prefab"};
    static constexpr ByNumber GetAbilityNameImageAddress{"Sprites/Characters/AbilityNames/ability_name_image_{0}.png"};
    // There is no underscore before the number, and "Ingame" has a small g: number 7 gives
    // "IngameSkillCutin7.prefab".
    static constexpr ByNumber GetInGameSkillCutInAnimationAddress{"Prefabs/Others/InGames/IngameSkillCutin{0}.prefab"};
    static constexpr ByNumber GetLoginBonusBackgroundAddress{"Sprites/LoginBonuses/Backgrounds/bg_loginbonus_{0}.png"};
    static constexpr ByNumber GetLoginBonusLogoAddress{"Sprites/LoginBonuses/Logos/txt_loginbonus_{0}.png"};
    // Background, logo and illustration of a login bonus are three separate pictures, each in its
    // own folder.
    static constexpr ByNumber GetLoginBonusIllustrationAddress{
        "Sprites/LoginBonuses/Illustrations/img_loginbonus_{0}.png"};
    static constexpr ByNumber GetBattleSkillIconSpriteAddress{
        "Sprites/Skills/BattleSkills/Atlases/img_battleskill_{0}.png"};
    static constexpr ByNumber GetTrainingSkillIconSpriteAddress{
        "Sprites/Skills/TrainingSkills/Atlases/img_trainingskill_{0}.png"};
    // Shares its folder and the start of its file name with the row below. With type 2 and number
    // 5 it gives "img_exercise_card_2_5.png", and the row below gives "img_exercise_card_5.png"
    // for 5.
    static constexpr AddressRow<common_data::ExerciseType, int64_t> GetTrainingCardImageSpriteAddress{
        "Sprites/ExerciseCards/img_exercise_card_{0}_{1}.png"};
    static constexpr ByNumber GetExerciseCardImageSpriteAddress{"Sprites/ExerciseCards/img_exercise_card_{0}.png"};
    static constexpr ByNumber GetTrainingScenarioJacketTextureAddress{
        "Sprites/Banners/TrainingScenarios/bnr_scenario_{0}.png"};
    // A font made of pictures, hence an asset in the folder of the fonts and not a sprite.
    static constexpr ByNumber GetExerciseLotteryNumSpriteAssetAddress{
        "Fonts/SpriteFonts/txt_num_exerciselottery_{0}.asset"};
    // The plain icon. The next two rows show the same kind of number on a mannequin and on a
    // wearer, with files in the same folder; GetUniformSettingIconSpriteAddress chooses between
    // those two by a flag.
    static constexpr ByNumber GetUniformIconSpriteAddress{"Sprites/UniformIcon/img_uniform_icon_{0}.png"};
    static constexpr ByNumber GetUniformMannequinIconSpriteAddress{
        "Sprites/UniformIcon/img_uniform_icon_mannequin_{0}.png"};
    static constexpr ByNumber GetUniformWearerIconSpriteAddress{"Sprites/UniformIcon/img_uniform_icon_sd_{0}.png"};
    // The large picture lies in a folder of its own, apart from the icons.
    static constexpr ByNumber GetUniformPreviewSpriteAddress{"Sprites/UniformLarge/img_uniform_mannequin_{0}.png"};
    static constexpr ByNumber GetUserIconSpriteAddress{"Sprites/UserIcons/Atlases/img_user_icon_{0}.png"};
    // Only the picture of the title. Its moving effects are separate prefabs with a number of
    // their own.
    static constexpr ByNumber GetUserTitleSpriteAddress{"Sprites/UserTitles/Atlases/img_user_title_{0}.png"};
    // Fills in any number, even 0. Callers that may have a title without an effect should go
    // through TryGetUserTitleEffectAddress, which checks the number and returns both sides.
    static constexpr ByNumber GetUserTitleBackEffectAddress{"Vfx/Prefabs/TitleHolderBackVfx_{0}.prefab"};
    static constexpr ByNumber GetUserTitleFrontEffectAddress{"Vfx/Prefabs/TitleHolderFrontVfx_{0}.prefab"};
    // The picture for players who keep their country private has the number 9999 and a row of its
    // own above.
    static constexpr ByNumber GetUserCountryImageAddress{"Sprites/CountryFlag/Atlases/img_countryflag_{0}.png"};
    static constexpr ByNumber GetVersusEnemyMatchJacketSpriteAddress{
        "Sprites/VersusEnemyMatchJackets/img_versusenemy_jacket_{0}.png"};
    static constexpr ByNumber GetVersusEnemyTopBannerSpriteAddress{
        "Sprites/Banners/VersusEnemyMatches/bnr_versusenemy_top_{0}.png"};
    // Banners of events are numbered separately from those of the row above and lie in another
    // folder.
    static constexpr ByNumber GetVersusEnemyEventTopBannerSpriteAddress{
        "Sprites/Banners/VersusEnemyEvents/bnr_versusenemy_event_{0}.png"};
    static constexpr ByNumber GetVersusEnemyInGamePrepareStageBackGroundImage{
        "Sprites/Pages/MainPages/VersusEnemyPages/BigSprites/img_versusenemy_stage_{0}.png"};
    static constexpr ByNumber GetVersusGuildMatchItemIconSpriteAddress{
        "Sprites/Matches/VersusGuildMatches/VersusGuildItemIcons/Atlases/img_versusguild_icon_{0}.png"};
    static constexpr ByNumber GetVersusGuildMatchRankSpriteAddress{
        "Sprites/Matches/VersusGuildMatches/VersusGuildRanks/Atlases/img_versusguild_rank_{0}.png"};
    static constexpr ByNumber GetGuildBattleRankSpriteAddress{
        "Sprites/Pages/MainPages/GuildBattlePages/GuildBattleRanks/img_guildbattle_rank_{0}.png"};
    static constexpr ByNumber GetVersusGuildSymbolIconSpriteAddress{
        "Sprites/GuildSymbols/img_guild_symbol_icon_{0}.png"};
    // The symbol has three pictures for the same number in one folder: the icon above, this one,
    // and the damaged one below.
    static constexpr ByNumber GetVersusGuildSymbolSpriteAddress{"Sprites/GuildSymbols/img_guild_symbol_{0}.png"};
    static constexpr ByNumber GetVersusGuildSymbolDamagedSpriteAddress{
        "Sprites/GuildSymbols/img_guild_symbol_damage_{0}.png"};
    static constexpr ByNumber GetGuildBattleRoleNameSpriteAddress{"Sprites/InGames/txt_rolename_{0}.png"};
    static constexpr ByNumber GetGuildBattleResultTextBGImageSpriteAddress{
        "Sprites/Pages/MainPages/GuildBattlePages/Atlases/frm_result_1_{0}.png"};
    // The number is filled up with zeros to six digits: 42 gives "img_maptip_000042.png". Longer
    // numbers stay whole. Without the format the address would miss the file.
    static constexpr ByNumber GetTrainingSugorokuMapTipWorldSpriteAddress{
        "Sprites/Trainings/BoardMaps/MapTips/Atlases/img_maptip_{0:000000}.png"};
    // Regular and event matches share this folder, but the files begin with "bnr" here and with
    // "img" in the row below.
    static constexpr ByNumber GetVersusEnemyRegularMatchSpriteAddress{
        "Sprites/Matches/VersusEnemyMatches/Atlases/bnr_versusenemy_regular_{0}.png"};
    static constexpr ByNumber GetVersusEnemyEventMatchSpriteAddress{
        "Sprites/Matches/VersusEnemyMatches/Atlases/img_versusenemy_event_{0}.png"};

    // Pictures in a folder for each number.
    static constexpr ByImage GetPlainCharacterMainSpriteAddress{"Sprites/Characters/{0}/img_character_icon_{0}.png"};
    // Takes an ImageId, not a bare number, and uses it for the folder and the file. The rows of
    // this kind thereby ask their callers to settle first which image belongs to a character.
    static constexpr ByImage GetPlainCharacterSDMainSpriteAddress{
        "Sprites/Characters/{0}/img_character_icon_sd_{0}.png"};
    static constexpr ByImage GetPlainCharacterPortraitSpriteAddress{
        "Sprites/Characters/{0}/img_character_portrait_{0}.png"};
    // A full picture of the character.
    static constexpr ByImage GetCharacterStandingSpriteAddress{"Sprites/Characters/{0}/img_character_standing_{0}.png"};
    // The picture of the pieces that belong to a character; it lies in the character's own folder.
    static constexpr ByImage GetCharacterPieceMainSpriteAddress{"Sprites/Characters/{0}/img_character_piece_{0}.png"};
    static constexpr ByImage GetCharacterMiddleSpriteAddress{"Sprites/Characters/{0}/img_character_middle_{0}.png"};
    static constexpr ByImage GetCharacterBoardCardMainSpriteAddress{
        "Sprites/Characters/{0}/img_character_boardcard_{0}.png"};
    // The still picture of a premium portrayal. The movie for it has a row further down, which
    // takes the same kind of id.
    static constexpr ByImage GetCharacterPortrayalPremiumImageAddress{
        "Sprites/Characters/{0}/img_character_illustration_premium_{0}.png"};
    // From here on the rows take plain numbers again, which are used for the folder as well as the
    // file.
    static constexpr ByNumber GetAssistEquipmentMainSpriteAddress{
        "Sprites/AssistEquipments/{0}/img_assistequipment_icon_{0}.png"};
    // GetCharacterPortrayalNameSpriteAddress uses this row for the basic look and has another file
    // in the same folder for battles.
    static constexpr ByNumber GetCharacterPortrayalNameAddress{"Sprites/Characters/{0}/img_character_name_{0}.png"};
    // A scene card has four pictures in its folder: this icon, the card in two sizes and the
    // piece.
    static constexpr ByNumber GetSceneCardMainSpriteAddress{"Sprites/SceneCards/{0}/img_scenecard_icon_{0}.png"};
    static constexpr ByNumber GetSceneCardMainLargeSpriteAddress{"Sprites/SceneCards/{0}/img_scenecard_card_{0}.png"};
    // The larger of the two card pictures, marked by "_l_" in the name.
    static constexpr ByNumber GetSceneCardLargeSpriteAddress{"Sprites/SceneCards/{0}/img_scenecard_card_l_{0}.png"};
    static constexpr ByNumber GetSceneCardPieceMainSpriteAddress{"Sprites/SceneCards/{0}/img_scenecard_piece_{0}.png"};
    static constexpr ByNumber GetTrainingMemoryThumbnailImageSpriteAddress{
        "Sprites/TrainingMemories/{0}/img_trainingmemory_thumbnail_{0}.png"};
    static constexpr ByNumber GetTrainingMemoryImageSpriteAddress{
        "Sprites/TrainingMemories/{0}/img_trainingmemory_kisschance_{0}.png"};
    // The same pattern as GetAdvCharacterModelAddress, filled with a number instead of a name. If
    // the models move, both rows have to change.
    static constexpr ByNumber GetCharacterModelPrefabAddress{"Models/Characters/{0}/model_character_{0}.prefab"};
    // The addition stands in the folder and in the file: number 12 gives
    // "Models/Characters/12_sugoroku/model_character_12_sugoroku.prefab".
    static constexpr ByNumber GetCharacterModelPrefabAddressForSugoroku{
        "Models/Characters/{0}_sugoroku/model_character_{0}_sugoroku.prefab"};
    // The first number is the character, which also names the folder, and the second the uniform.
    // Swapped arguments would compile and give the address of something else.
    static constexpr AddressRow<int64_t, int64_t> GetCharacterModalUniformTextureAddress{
        "Models/Characters/{0}/Textures/Uniforms/tex_body_uniform_{0}_{1}.png"};

    // Movies.
    static constexpr ByImage GetCharacterPortrayalPremiumMovieAddress{
        "Movies/Characters/{0}/mov_character_portrayal_premium_{0}.usm"};
    // Takes a plain number, while the movie that is shown while waiting, in the next row, takes an
    // ImageId and the file of the portrayal.
    static constexpr ByNumber GetGachaCharacterAppearanceMovieAddress{
        "Movies/Characters/{0}/mov_character_get_{0}.usm"};
    static constexpr ByImage GetGachaCharacterAppearanceAwaitMovieAddress{
        "Movies/Characters/{0}/mov_character_portrayal_{0}.usm"};
    // Movies of scene cards lie in one common folder, so the number occurs only once.
    static constexpr ByNumber GetGachaSceneCardAppearanceMovieAddress{"Movies/SceneCards/mov_scenecard_get_{0}.usm"};
    // The movie without a team colour. GeActiveSkillCutInMovieAddress gives the variants in blue
    // and red from the same folder.
    static constexpr ByNumber GetInGameSkillCutInMovieAddress{"Movies/Characters/{0}/mov_character_skillcutin_{0}.usm"};
    // Background and effect of a skill have one movie for each number, next to each other in the
    // folder "Character".
    static constexpr ByNumber GetInGameSkillBackgroundMovieAddress{
        "Movies/CharacterAbilities/{0}/Character/mov_skill_background_{0}.usm"};
    static constexpr ByNumber GetInGameSkillEffectMovieAddress{
        "Movies/CharacterAbilities/{0}/Character/mov_skill_effect_{0}.usm"};
    // The first number names the folder and is repeated in the file; the second follows at the
    // end. Numbers 7 and 2 give
    // "Movies/CharacterAbilities/7/Character/mov_skill_character_7_2.usm".
    static constexpr AddressRow<int64_t, int64_t> GetInGameSkillCharacterMovieAddress{
        "Movies/CharacterAbilities/{0}/Character/mov_skill_character_{0}_{1}.usm"};
    // The movies with the enemy lie in the folder "Enemy" beside "Character". There is one behind
    // and one in front, so a scene needs both rows with the same two numbers.
    static constexpr AddressRow<int64_t, int64_t> GetInGameSkillBackEnemyMovieAddress{
        "Movies/CharacterAbilities/{0}/Enemy/mov_skill_back_enemy_{0}_{1}.usm"};
    static constexpr AddressRow<int64_t, int64_t> GetInGameSkillFrontEnemyMovieAddress{
        "Movies/CharacterAbilities/{0}/Enemy/mov_skill_front_enemy_{0}_{1}.usm"};
    static constexpr ByNumber GetTrainingMemoryMovieAddress{"Movies/TrainingMemories/mov_kiss_chance_{0}.usm"};

    // Addresses that contain the name of an enumerator.
    template <class ToastType>
    static std::string GetToastAddress(ToastType toastType) {
        // The name of the enumerator stands in front, without a folder: an enumerator called Gift
        // gives "GiftToast.prefab". A new toast therefore needs a prefab with exactly its name.
        return NameOf(toastType) + "Toast.prefab";
    }
    static std::string GetTitleMovieAddress(localizations::SupportedLanguage lang);
    // The title has two movies for each language, and this is the one whose file name contains
    // "loop".
    static std::string GetLoopMovieAddress(localizations::SupportedLanguage lang);
    // The sound type chooses the folder through GetSoundCueSheetDirectoryName, and the path is
    // expected without ".cues".
    static std::string GetSoundCueSheetAddress(sounds::SoundType soundType, std::string_view cueSheetPath);
    // Public on its own for callers that need only the folder's name, without the path around it.
    static std::string GetSoundCueSheetDirectoryName(sounds::SoundType soundType);
    // Contains the name of the result in lower case, so renaming an enumerator changes the
    // address.
    static std::string GetInGameBattleResultBigImageAddress(in_games::BattleResultType battleResultType);
    // Also built from a name in lower case, unlike the rows above that use the number of the
    // exercise type.
    static std::string GetExerciseSessionBackgroundSpriteAddress(common_data::ExerciseType exerciseType);

    // Characters.
    static std::string GetCharacterSkeletonAddress(const CharacterFigure& figure);
    // Takes the same figure as the method above and leads to its flipped skeleton. The figure
    // itself has no flag for this, so the caller decides by choosing the method.
    static std::string GetCharacterSkeletonFlipAddress(const CharacterFigure& figure);
    // Figures in a match have their own folder and a skeleton for each uniform, so they need other
    // data than CharacterFigure.
    static std::string GetBattleFigureAddress(const BattleFigureLook& look);
    // A still picture of the figure, found with the same data as its skeleton.
    static std::string GetSdCharacterStandbySpriteAddress(const CharacterFigure& figure);
    // Throws for a visual type that is neither Basic nor Battle.
    static std::string GetCharacterPortrayalNameSpriteAddress(
        common_data::CharacterPortrayalNameVisualType nameVisualType, int64_t characterMId);
    // The side decides the colour of the movie: blue for the left team, red for the other.
    static std::string GeActiveSkillCutInMovieAddress(int64_t mId, in_games::BattleTeamSideType sideType);

    // Stories.
    static constexpr const char* AdvDataDirectory = "TzLo/AdvData";
    // The name of a file without folder and ending, not yet an address. The method below adds both
    // and gives "TzLo/AdvData/error_notfound_advdata.adv.asset".
    static constexpr const char* AdvDataWhenNotFoundAddress = "error_notfound_advdata";
    // Gives the address of the story that is played in place of a missing one.
    static std::string GetAdvDataWhenNotFoundAddress(std::string_view notFoundFileName = AdvDataWhenNotFoundAddress) {
        return GetAdvDataAddress(notFoundFileName);
    }
    // "mst_12" is one of the game's characters.
    static std::string GetAdvCharacterIconMainSpriteAddress(const std::string& advIconId);

    // Introductions.
    static std::string GetIntroductionImageName(std::string_view imageId);
    // The type comes before the id: "training" and "3" give "img_introduction_training_3". This is
    // only a name; it becomes an address when GetIntroductionImageAddress puts a language folder
    // in front and the ending behind.
    static std::string GetIntroductionImageName(std::string_view type, std::string_view imageId);
    // Takes the bare id and adds the prefix itself, unlike the method below, which expects the
    // whole file name. These pictures don't depend on the language.
    static std::string GetIntroductionImageIdAddress(std::string_view imageId);
    // The address in the player's language.
    static std::string GetIntroductionImageAddress(std::string_view value);

    // Dice, and what lies on the training board. Empty where there is nothing to show.
    static std::string GetTrainingBoardDiceIconSpriteAddress(common_data::TrainingDiceType type,
                                                             Optional<int64_t> overrideImageId = {});
    // The trainee's condition.
    static constexpr ByNumber GetTrainingConditionSpriteAddress{
        "Sprites/Trainings/Conditions/Atlases/img_training_condition_{0}.png"};
    // Both numbers have to be passed, but the roll number counts only for a Fixed dice and the
    // dice count only for a Multiple one.
    static std::string GetTrainingDiceIconSpriteAddress(common_data::TrainingDiceType type, int64_t rollNumber,
                                                        int64_t diceCount);
    // Empty only if the event has no effect; otherwise built from the image and the rarity.
    static std::string GetTrainingBoardEventPinSpriteAddress(const BoardEventPicture& data);
    // Rewards use these pictures, too.
    static std::string GetTrainingBoardEventIconSpriteAddress(const BoardEventPicture& data);
    // Empty for events without a floor of their own, which callers have to expect. An unknown
    // effect type throws.
    static std::string GetTrainingBoardEventPieceFloorWorldSpriteAddress(const BoardEventPicture& data);
    static std::string GetTrainingBoardEventFloorMinimapSpriteAddress(const BoardEventPicture& data);
    // Empty for pieces of the background. Several kinds of pieces share the normal floor, so the
    // address doesn't tell the type.
    static std::string GetTrainingSugorokuOverrideFloorWorldSpriteAddress(
        common_data::SugorokuBoardPieceType pieceType);
    // Empty for the same pieces as the floor in the world, so both views hide the same floors.
    static std::string GetTrainingSugorokuFloorMiniMapSpriteAddress(common_data::SugorokuBoardPieceType pieceType);
    // The key names the folder and the prefab in it. An empty key throws, since a board can't be
    // shown without its map.
    static std::string GetTrainingSugorokuBoardMapVisualPrefabAddress(std::string_view mapVisualKey, bool isLowQuality);

    // Exercises.
    static std::string GetExerciseSessionPlaneRadialMaterialAddress(int32_t visualNumber);
    // For a random exercise, one of the layouts is chosen by chance.
    static std::string GetExerciseSession3DLayoutSwitcherPrefabAddress(
        common_data::ExerciseType exerciseType,
        Optional<in_games::PlayerPosition> playerPositionIfTrainingCharacter = {});
    // Leads to a picture with the short label of the status, such as "str", and not with its
    // number.
    static std::string GetTrainingStatusGaimAddImageSpriteAddress(common_data::CharacterStatusType statusType);

    // The rest.
    static std::string GetGachaExecutionMovieAddress(int64_t cutIndex, int64_t cutNumber);
    static std::string GetNewsLogoImageAddress(common_data::NewsCategoryType categories);
    // A debuff shows the badge "down" and anything else "up", with the same id. Each effect that
    // can go both ways needs two pictures.
    static std::string GetStatusEffectBadgeSprite(int32_t statusEffectId, bool isDebuff);
    // With `sd` the icon shows the uniform on a small figure, otherwise on a mannequin.
    static std::string GetUniformSettingIconSpriteAddress(int64_t mId, bool sd);
    // Ranks above the highest one with a picture share that picture.
    static std::string GetUserRankSpriteAddress(int64_t userRank);
    // No value without an effect.
    static Optional<std::string> TryGetUserIconEffectAddress(int64_t imageEffectId);
    // The two halves of one effect, meant to be loaded together: one lies behind the title and one
    // in front of it.
    struct TitleEffects {
        std::string back;
        std::string front;
    };
    // Has no value for ids below 1, so callers have to check the result before they load anything.
    static Optional<TitleEffects> TryGetUserTitleEffectAddress(int64_t imageEffectId);
};

}  // namespace engine_core::addressables
