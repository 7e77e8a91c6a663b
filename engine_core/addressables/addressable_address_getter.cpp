/*
 * Builds the addresses that need more than a filled-in pattern: a word chosen by an enumerator, a
 * range check, a fallback or the player's language. Fill() does the formatting, and the word
 * functions above the methods turn enumerators into parts of file names. Where the header already
 * has a row for an address, the methods call that row instead of repeating its pattern. Depending
 * on the method, an unfit value leads to an exception, an empty address or a substitute. Apart
 * from the saved language and the layout drawn for a random exercise, results depend on the
 * arguments alone.
 */
#include "engine_core/addressables/addressable_address_getter.h"

#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::addressables {

using common_data::CharacterStatusType;
using common_data::ExerciseStatusEventEffectType;
using common_data::ExerciseType;
using common_data::NewsCategoryType;
using common_data::SugorokuBoardPieceType;
using common_data::TrainingBoardEventEffectType;
using common_data::TrainingDiceType;
using localizations::SupportedLanguage;

namespace {

// These endings are appended after Fill() has run, so they aren't part of the patterns below.
constexpr const char* Template = ".prefab";
constexpr const char* Movie = ".usm";
constexpr const char* CueSheet = ".cues";

// The invariant culture keeps the player's regional settings out of the numbers. An address has to
// match its key exactly, so a local minus sign or separator would make it useless.
std::string Fill(std::string_view format, const auto&... arguments) {
    return Format(Culture::Invariant(), format, arguments...);
}

// Decides in two stages. The effect type alone settles it, except for ExerciseStatus, which leaves
// the first switch and is decided by statusEffectType. An unknown effect type throws, whereas an
// unknown status effect only gives an empty word.
std::string FloorSuffix(const BoardEventPicture& data) {
    switch (data.effectType) {
        case TrainingBoardEventEffectType::None: return "";
        case TrainingBoardEventEffectType::GuerrillaEvent: return "guerrilla";
        case TrainingBoardEventEffectType::ExerciseAddSpecificCard: return "exercise";
        case TrainingBoardEventEffectType::ExerciseAddDiceRerollCharges: return "condition";
        case TrainingBoardEventEffectType::ExerciseStatus: break;
        default: throw ArgumentOutOfRangeError("effectType");
    }
    switch (data.statusEffectType) {
        case ExerciseStatusEventEffectType::ExerciseRareCardChance:
        case ExerciseStatusEventEffectType::ExerciseAddStatusBonus:
        case ExerciseStatusEventEffectType::ExerciseAddExtraBonus: return "exercise";
        case ExerciseStatusEventEffectType::ExerciseMitigationCondition:
        case ExerciseStatusEventEffectType::ExerciseRestCondition: return "condition";
        // There is no picture of a floor for these events. An empty address hides it, so that the rest of the board
        // still shows.
        default: return "";
    }
}

// The word for the floor in the address; empty for pieces on which the board shows no floor.
std::string FloorWord(SugorokuBoardPieceType pieceType) {
    // There is no default, so a number without a case falls out of the switch and reaches the
    // exception. A new piece type needs a case here before it can appear on a board.
    switch (pieceType) {
        case SugorokuBoardPieceType::Background: return "";
        case SugorokuBoardPieceType::RouteStartPoint: return "start";
        case SugorokuBoardPieceType::RouteWarpOneWay:
        case SugorokuBoardPieceType::RouteWarpTwoWay: return "warp";
        case SugorokuBoardPieceType::RouteNormal:
        case SugorokuBoardPieceType::RouteBranchRouteStart:
        case SugorokuBoardPieceType::RouteBranchEnd:
        case SugorokuBoardPieceType::RouteTraining:
        case SugorokuBoardPieceType::SelectCard: return "normal";
    }
    throw ArgumentOutOfRangeError("Invalid piece type: " + std::to_string(static_cast<int32_t>(pieceType)));
}

// The views point to string literals and so stay valid after the return.
std::string_view NewsWord(NewsCategoryType category) {
    switch (category) {
        case NewsCategoryType::Gacha: return "gacha";
        case NewsCategoryType::Event: return "event";
        case NewsCategoryType::RecommendInfo: return "value";
        case NewsCategoryType::News: return "information";
        case NewsCategoryType::Campaign: return "campaign";
        case NewsCategoryType::Important: return "important";
        case NewsCategoryType::Bug: return "defect";
        case NewsCategoryType::Maintenance: return "maintenance";
        case NewsCategoryType::Update: return "update";
        default: return "";
    }
}

}  // namespace

using Getter = AddressableAddressGetter;

std::string Getter::GetTitleMovieAddress(SupportedLanguage lang) {
    // For SupportedLanguage::ja this gives "Movies/mov_title_ja.usm". Renaming an enumerator would
    // change the address.
    return "Movies/mov_title_" + NameOf(lang) + Movie;
}

std::string Getter::GetLoopMovieAddress(SupportedLanguage lang) {
    return "Movies/mov_title_loop_" + NameOf(lang) + Movie;
}

std::string Getter::GetSoundCueSheetAddress(sounds::SoundType soundType, std::string_view cueSheetPath) {
    // The path comes without its ending, which is added here.
    return Fill("WorkUnit_0/{0}/{1}", GetSoundCueSheetDirectoryName(soundType), cueSheetPath) + CueSheet;
}

std::string Getter::GetSoundCueSheetDirectoryName(sounds::SoundType soundType) {
    // Types with the numbers 0 and 1 keep their plain name, and those from 2 on get a plural "s".
    // The order of the enumerators therefore decides the folder, and a type inserted at the front
    // would move the others.
    return NameOf(soundType) + (static_cast<uint32_t>(soundType) > 1 ? "s" : "");
}

std::string Getter::GetInGameBattleResultBigImageAddress(in_games::BattleResultType battleResultType) {
    // The enumerator's name is written in lower case in the file name, and the 1 at the end is the
    // same for all results.
    return Fill("Sprites/Pages/MainPages/VersusEnemyPages/BigSprites/img_versusenemy_{0}_1.png",
                ToLower(NameOf(battleResultType)));
}

std::string Getter::GetExerciseSessionBackgroundSpriteAddress(ExerciseType exerciseType) {
    return Fill("Sprites/Commons/Backgrounds/bg_exercise_session_{0}.png", ToLower(NameOf(exerciseType)));
}

std::string Getter::GetCharacterSkeletonAddress(const CharacterFigure& figure) {
    // The view follows the motion without a separator of its own, because "_Back" brings its
    // underscore along. Number 1002 with appearance "a" and motion "b" from behind ends in
    // "Skeleton_Sd_1002_a_b_Back_SkeletonData.asset"; from the front, "_Back" is simply left out.
    return Fill("Skeletons/Characters/{0}/Skeleton_Sd_{0}_{1}_{2}{3}_SkeletonData.asset", figure.parentNumber,
                figure.appearanceType, figure.motionType, figure.isFromBehind ? "_Back" : "");
}

std::string Getter::GetCharacterSkeletonFlipAddress(const CharacterFigure& figure) {
    // The same pattern as in GetCharacterSkeletonAddress with "_Flip" after the view. A change of
    // the naming has to be made in both methods.
    return Fill("Skeletons/Characters/{0}/Skeleton_Sd_{0}_{1}_{2}{3}_Flip_SkeletonData.asset", figure.parentNumber,
                figure.appearanceType, figure.motionType, figure.isFromBehind ? "_Back" : "");
}

std::string Getter::GetBattleFigureAddress(const BattleFigureLook& look) {
    // The division drops the last three digits of the character's id, so 10020001 leads to the
    // folder 10020. "Flip_" brings its underscore behind it: with uniform 5 the file is
    // "Skeleton_Sd_10020_5_SkeletonData.asset", or "Skeleton_Sd_10020_5_Flip_SkeletonData.asset"
    // when mirrored.
    return Fill("Skeletons/InGames/{0}/Skeleton_Sd_{0}_{1}_{2}SkeletonData.asset", look.mCharaId / 1000,
                look.uniformMId, look.isMirrored ? "Flip_" : "");
}

std::string Getter::GetSdCharacterStandbySpriteAddress(const CharacterFigure& figure) {
    // isFromBehind isn't used, so both views of a figure share one standby picture.
    return Fill("Sprites/SdCharacters/{0}/{0}_{1}_{2}_standbyPose.png", figure.parentNumber, figure.appearanceType,
                figure.motionType);
}

std::string Getter::GetCharacterPortrayalNameSpriteAddress(common_data::CharacterPortrayalNameVisualType nameVisualType,
                                                           int64_t characterMId) {
    // The basic picture comes from a row of the header, and only the one for battles has its
    // pattern here. Other values reach the exception below.
    switch (nameVisualType) {
        case common_data::CharacterPortrayalNameVisualType::Basic:
            return GetCharacterPortrayalNameAddress(characterMId);
        case common_data::CharacterPortrayalNameVisualType::Battle:
            return Fill("Sprites/Characters/{0}/img_character_name_battle_{0}.png", characterMId);
    }
    throw ArgumentOutOfRangeError("nameVisualType");
}

std::string Getter::GeActiveSkillCutInMovieAddress(int64_t mId, in_games::BattleTeamSideType sideType) {
    // The colour stands before the id in the file name: id 12 on the left gives
    // "Movies/Characters/12/mov_character_skillcutin_blue_12.usm". Any side other than Left counts
    // as red.
    return Fill("Movies/Characters/{0}/mov_character_skillcutin_{1}_{0}", mId,
                sideType == in_games::BattleTeamSideType::Left ? "blue" : "red") +
           Movie;
}

std::string Getter::GetAdvCharacterIconMainSpriteAddress(const std::string& advIconId) {
    constexpr std::string_view FromMaster = "mst_";
    // An id without the prefix is already the name of a story icon.
    if (!advIconId.starts_with(FromMaster)) return GetAdvSpeakerIconAddress(advIconId);
    // What follows the prefix has to be a number. "mst_12" leads to the icon of character 12,
    // while a rest that can't be read as a number gives the icon "sys_notfound", so a mistake in a
    // story shows a picture instead of stopping it.
    Optional<int64_t> mId = ParseInteger(std::string_view(advIconId).substr(FromMaster.size()));
    return mId ? GetPlainCharacterMainSpriteAddress(CardImageId(*mId)) : GetAdvSpeakerIconAddress("sys_notfound");
}

std::string Getter::GetIntroductionImageName(std::string_view imageId) {
    return Fill("img_introduction_{0}", imageId);
}

std::string Getter::GetIntroductionImageName(std::string_view type, std::string_view imageId) {
    return Fill("img_introduction_{0}_{1}", type, imageId);
}

std::string Getter::GetIntroductionImageIdAddress(std::string_view imageId) {
    return Fill("Sprites/Introductions/Atlases/{0}.png", GetIntroductionImageName(imageId));
}

std::string Getter::GetIntroductionImageAddress(std::string_view value) {
    // The language is read from the save data on each call. An address that was built before the
    // player changed the language still leads to the old picture. All languages but Japanese share
    // the folder "Gl".
    bool isJapanese = save_data::LocalSaveManager::SaveData().SelectLanguage == SupportedLanguage::ja;
    return Fill("Sprites/Introductions/{0}/{1}.png", isJapanese ? "Ja" : "Gl", value);
}

std::string Getter::GetTrainingBoardDiceIconSpriteAddress(TrainingDiceType type, Optional<int64_t> overrideImageId) {
    // An override replaces the number of the type, which isn't looked at in that case.
    return Fill("Sprites/TrainingBoardDices/Atlases/img_boarddice_type_{0}.png",
                overrideImageId ? *overrideImageId : static_cast<int64_t>(type));
}

std::string Getter::GetTrainingDiceIconSpriteAddress(TrainingDiceType type, int64_t rollNumber, int64_t diceCount) {
    std::string stem = Fill("Sprites/TrainingDices/Atlases/img_dice_type_{0}", static_cast<int64_t>(type));
    // Only two types have several pictures: a Fixed dice shows the number it will roll, and a
    // Multiple dice shows how many dice it stands for. A Fixed dice with roll number 5 and dice
    // count 1 ends in "_5.png", and the count is ignored.
    if (type == TrainingDiceType::Fixed) return Fill("{0}_{1}.png", stem, rollNumber);
    if (type == TrainingDiceType::Multiple) return Fill("{0}_{1}.png", stem, diceCount);
    return stem + ".png";
}

std::string Getter::GetTrainingBoardEventPinSpriteAddress(const BoardEventPicture& data) {
    // Without an effect there is no pin, and the empty address says so.
    if (data.effectType == TrainingBoardEventEffectType::None) return "";
    return Fill("Sprites/TrainingBoardEvents/Atlases/img_boardevent_{0}_{1}.png", data.imageId, data.rarity);
}

std::string Getter::GetTrainingBoardEventIconSpriteAddress(const BoardEventPicture& data) {
    // Events that don't change a status use the same picture as icon and as pin. The empty address
    // for None comes from there, too.
    if (data.effectType != TrainingBoardEventEffectType::ExerciseStatus) {
        return GetTrainingBoardEventPinSpriteAddress(data);
    }
    std::string stem = Fill("Sprites/TrainingBoardEvents/Atlases/img_boardevent_exercisestatus_{0}", data.imageId);
    if (data.statusEffectType == ExerciseStatusEventEffectType::ExerciseAddStatusBonus && data.statusBonus) {
        // The position of the first status that is raised becomes part of the file name. A bonus
        // that begins with 0, 0, 30 gives position 2, so with rarity 3 the name ends in
        // "_2_3.png". Later raised statuses have no influence, and without any raised status the
        // plain name at the end is used.
        auto raised = std::ranges::find_if(*data.statusBonus, [](int64_t value) { return value > 0; });
        if (raised != data.statusBonus->end()) {
            return Fill("{0}_{1}_{2}.png", stem, raised - data.statusBonus->begin(), data.rarity);
        }
    }
    return Fill("{0}_{1}.png", stem, data.rarity);
}

std::string Getter::GetTrainingBoardEventPieceFloorWorldSpriteAddress(const BoardEventPicture& data) {
    // An empty word means that this event has no floor of its own, so no address is built from it.
    std::string suffix = FloorSuffix(data);
    if (suffix.empty()) return "";
    return Fill("Sprites/Trainings/BoardMaps/BoardEventFloors/Atlases/img_boardevent_floor_{0}.png", suffix);
}

std::string Getter::GetTrainingBoardEventFloorMinimapSpriteAddress(const BoardEventPicture& data) {
    return Fill("Sprites/Trainings/Atlases/img_minimap_boardevent_floor_{0}.png", FloorSuffix(data));
}

std::string Getter::GetTrainingSugorokuOverrideFloorWorldSpriteAddress(SugorokuBoardPieceType pieceType) {
    // Pieces of the background give an empty word and so an empty address. A number that isn't a
    // piece type throws in FloorWord.
    std::string word = FloorWord(pieceType);
    if (word.empty()) return "";
    return Fill("Sprites/Trainings/BoardMaps/SugorokuBoardPieceFloors/Atlases/img_boardpiecefloor_{0}.png", word);
}

std::string Getter::GetTrainingSugorokuFloorMiniMapSpriteAddress(SugorokuBoardPieceType pieceType) {
    // Uses the same words as the floor in the world, so that a piece looks alike in both places;
    // only folder and file name differ.
    std::string word = FloorWord(pieceType);
    if (word.empty()) return "";
    return Fill("Sprites/Trainings/Atlases/img_minimap_boardpiecefloor_{0}.png", word);
}

std::string Getter::GetTrainingSugorokuBoardMapVisualPrefabAddress(std::string_view mapVisualKey, bool isLowQuality) {
    // A key that consists only of blanks is refused like an empty one, as it would give a path
    // without a map. A key "forest" in low quality gives
    // "Sprites/Trainings/BoardMaps/forest/forest_LowQuality.prefab".
    if (Trim(mapVisualKey).empty()) throw ArgumentError("mapVisualKey", "mapVisualKey must not be empty.");
    return Fill("Sprites/Trainings/BoardMaps/{0}/{0}{1}", mapVisualKey, isLowQuality ? "_LowQuality" : "") + Template;
}

std::string Getter::GetExerciseSessionPlaneRadialMaterialAddress(int32_t visualNumber) {
    constexpr std::array<const char*, 6> Suffixes = {"", "_Blue", "_LightBlue", "_Red", "_Yellow", "_Rainbow"};
    // Visual numbers begin with 1 and the array with 0. Number 1 takes the empty suffix, 3 takes
    // "_LightBlue" and 6 takes "_Rainbow". The check has to come before the subtraction, since 0
    // would become a huge index.
    if (visualNumber < 1 || visualNumber > 6) throw ArgumentOutOfRangeError("visualNumber");
    return Fill("InGameSoccerBattleAssets/Effects/Materials/ConcentratedLine_Mt_Training{0}.mat",
                Suffixes[static_cast<size_t>(visualNumber) - 1]);
}

std::string Getter::GetExerciseSession3DLayoutSwitcherPrefabAddress(
    ExerciseType exerciseType, Optional<in_games::PlayerPosition> playerPositionIfTrainingCharacter) {
    // The number of the exercise type is the index here, so the order has to follow the
    // enumerators.
    constexpr std::array<std::string_view, 5> Layouts = {"JumpSquat", "Dash", "Lifting", "Shoot", "ImageTraining"};
    auto index = static_cast<int32_t>(exerciseType);
    // The draw replaces the number of Random before the range is checked. Two calls can give
    // different addresses, so a caller that needs the same layout again has to keep the address.
    if (exerciseType == ExerciseType::Random) index = Random::Range(0, static_cast<int32_t>(Layouts.size()));
    if (index < 0 || index >= static_cast<int32_t>(Layouts.size())) throw ArgumentOutOfRangeError("exerciseType");
    std::string name(Layouts[index]);
    // Only shooting has two layouts. A missing position isn't equal to GK, so it leads to
    // "Shoot_FP" just like the positions of the field.
    if (name == "Shoot") name += playerPositionIfTrainingCharacter == in_games::PlayerPosition::GK ? "_GK" : "_FP";
    return "Models/ExerciseSessions/Prefabs/ExerciseSession3dLayoutSwitcher_" + name + Template;
}

std::string Getter::GetTrainingStatusGaimAddImageSpriteAddress(CharacterStatusType statusType) {
    constexpr std::array<std::string_view, 6> Labels = {"str", "con", "tec", "int", "dec", "spi"};
    // The number of the status picks its label. A negative number turns into a very large one here
    // and so fails the comparison with the size below, like any other number beyond the array.
    auto index = static_cast<size_t>(statusType);
    return Fill("Sprites/Trainings/Atlases/txt_label_exerciselottery_boardpiece_2_{0}.png",
                index < Labels.size() ? Labels[index] : "");
}

std::string Getter::GetGachaExecutionMovieAddress(int64_t cutIndex, int64_t cutNumber) {
    // How many movies each cut has; any other number shows the first.
    constexpr std::array<int64_t, 2> Movies = {4, 8};
    // The index of the cut begins with 0, but its number in the address begins with 1. An unknown
    // cut throws, unlike an unknown movie number.
    if (cutIndex < 0 || cutIndex >= static_cast<int64_t>(Movies.size())) throw ArgumentOutOfRangeError("cutIndex");
    // For cutIndex 1 there are movies 1 to 8: cutNumber 8 gives "mov_gacha_cut2_8.usm", while 0 or
    // 9 gives "mov_gacha_cut2_1.usm".
    bool hasMovie = cutNumber >= 1 && cutNumber <= Movies[cutIndex];
    return Fill("Movies/Gachas/mov_gacha_cut{0}_{1}", cutIndex + 1, hasMovie ? cutNumber : 1) + Movie;
}

std::string Getter::GetNewsLogoImageAddress(NewsCategoryType categories) {
    return Fill("Sprites/Pages/MainPages/HomePages/Atlases/icon_{0}.png", NewsWord(categories));
}

std::string Getter::GetStatusEffectBadgeSprite(int32_t statusEffectId, bool isDebuff) {
    return Fill("Sprites/Badges/StatEffectBadges/bdg_status_{0}_{1}.png", isDebuff ? "down" : "up", statusEffectId);
}

std::string Getter::GetUniformSettingIconSpriteAddress(int64_t mId, bool sd) {
    // These are the files that GetUniformWearerIconSpriteAddress and
    // GetUniformMannequinIconSpriteAddress of the header lead to, chosen by a flag.
    return Fill("Sprites/UniformIcon/img_uniform_icon_{0}_{1}.png", sd ? "sd" : "mannequin", mId);
}

std::string Getter::GetUserRankSpriteAddress(int64_t userRank) {
    constexpr int64_t MaxUserRankNumber = 41;
    // Rank 50 uses the picture of rank 41. Pictures for higher ranks only show up once this number
    // is raised. There is no lower limit, so a rank of 0 goes into the address as it is.
    return Fill("Sprites/Users/UserRanks/Atlases/img_user_rank_{0}.png", std::min(userRank, MaxUserRankNumber));
}

Optional<std::string> Getter::TryGetUserIconEffectAddress(int64_t imageEffectId) {
    // Ids of effects begin with 1, and anything below stands for no effect.
    if (imageEffectId < 1) return {};
    return Fill("Vfx/Prefabs/CharacterIconVfx{0}", imageEffectId) + Template;
}

Optional<Getter::TitleEffects> Getter::TryGetUserTitleEffectAddress(int64_t imageEffectId) {
    if (imageEffectId < 1) return {};
    // Both addresses are filled with the same id, so an effect needs its back and its front part
    // in the catalog.
    return TitleEffects{GetUserTitleBackEffectAddress(imageEffectId), GetUserTitleFrontEffectAddress(imageEffectId)};
}

}  // namespace engine_core::addressables
