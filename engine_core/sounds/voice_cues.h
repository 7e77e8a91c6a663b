#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::master_data {
class CharaLibraryVoiceMasterObject;
}

// The names of the characters' lines in the sheets of sounds.
namespace engine_core::sounds {

ENUM(VoiceCueSheetType, None, InGame, InGameSp, Part, System, Training, TitleCall, OriginTutorial)

// The kinds of lines outside of matches and stories. The lines of a kind have the numbers from its own value to that
// before the next one. One of them is chosen.
ENUM(SystemVoiceType, None = 0, TitleCall = 1, CharacterGet1 = 2, CharacterGet2 = 3, CharacterGet3 = 4, Home = 5,
     LevelUp = 15, RareUp = 20, LoginBonus = 23, TrainingCharacterSelect = 24, TrainingStart = 25,
     TrainingReachEventPiece = 26, TrainingExerciseResultHigh = 28, TrainingExerciseResultMiddle = 32,
     TrainingExerciseResultLow = 36, TrainingExerciseResultFailure = 38, TrainingRest = 48, TrainingResultMax = 50,
     TrainingResultHigh = 51, TrainingResultMiddle = 52, TrainingConditionFavorable = 53, TrainingConditionTired = 56,
     Max = 60)
// The kinds of exclamations. Their numbers follow the same rule.
ENUM(PartVoiceType, None = 0, Call = 1, Reply = 4, PositiveLow = 7, PositiveHigh = 8, NegativeLow = 9,
     NegativeHigh = 10, Protest = 11, Thanks = 12, Apology = 13, Request = 14, Tired = 15, Relief = 16, SmileLow = 17,
     SmileHigh = 18, BitterSmile = 19, AngerLow = 20, AngerMiddle = 21, AngerHigh = 22, SorrowLow = 23, SorrowHigh = 24,
     QuestionLow = 25, QuestionHigh = 26, SurpriseLow = 27, SurpriseHigh = 28, Joy = 29, Confidence = 30, Anxiety = 31,
     Despair = 32, Unpleasant = 33, Stunned = 34, Worry = 35, Contemplation = 36, Yell = 37, ImpressedLow = 39,
     ImpressedHigh = 40, YellBattle = 41, Attack = 43, Damage = 47, Contact = 51, Suffering = 52, Pain = 53, Max = 54)

// The number of digits that a character's number has in the sheets.
ENUM(CharaParentDigitType, None = 0, Five = 1, Eight = 2)

int64_t GetUseTypeNumberAtRandom(SystemVoiceType voiceType);
int64_t GetUseTypeNumberAtRandom(PartVoiceType voiceType);

// The address of a sheet, such as "10001001/System_10001001".
std::string GetVoiceSheetPath(int64_t charaParentMId, VoiceCueSheetType sheetType, CharaParentDigitType digitType);
// The name of a line, such as "sys10001001_0005_01". The prefixes are "sys", "part" and "in".
std::string GetVoiceCueName(std::string_view prefix, int64_t characterMId, int64_t useType, int64_t voiceCharaNumber,
                            CharaParentDigitType digitType);
// The cues of a skill's line, and of one that is spoken when a coach helps.
std::string GetVoiceCueNameForInGameSpecialVoice(const master_data::CharaLibraryVoiceMasterObject& voice);
std::string GetVoiceCueNameForTrainingCoachVoice(const master_data::CharaLibraryVoiceMasterObject& voice);

// A line in the sheet of a character.
struct VoiceLine {
    int64_t characterMId = 0;
    VoiceCueSheetType sheetType = VoiceCueSheetType::None;
    std::string cueName;
};
// Reads the lines in a text like ["sys10001001_0023_01", "part10001001_0037_01"]. Everything else in it is ignored.
List<VoiceLine> ParseVoiceList(std::string_view voiceList, CharaParentDigitType digitType);

}  // namespace engine_core::sounds
