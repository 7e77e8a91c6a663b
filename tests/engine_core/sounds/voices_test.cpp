/*
 * The tests follow a voice line from its name to its sound. Sheet paths and cue names are built
 * from a character's number, a kind of line and running numbers, and lists of such names are
 * parsed back into their parts. VoiceManager then plays cues by name, and the last test checks
 * that a cue's length depends on the words held for it in the master data.
 */
#include <gmock/gmock.h>

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/sounds/voice_manager.h"
#include "framework/sound/orn_sound_manager.h"
#include "tests/engine_core/common_data/made_up_data.h"
#include "tests/support/finish.h"

namespace engine_core::sounds {

using master_data::CharacterLibraryVoiceType;
using master_data::CharacterVoiceLocationType;
using master_data::CharaLibraryVoiceMasterType;
using master_data::CharaLibraryVoiceMasterValueObject;

TEST(VoiceCues, AreNamedAsTheirSheetsHaveThem) {
    constexpr int64_t Id = 10001001;
    EXPECT_EQ(GetVoiceSheetPath(Id, VoiceCueSheetType::InGame, CharaParentDigitType::Eight),
              "10001001/InGame_10001001");
    // Five digits keep the front of the number, so 10001001 becomes 10001 in both the folder and
    // the sheet name.
    EXPECT_EQ(GetVoiceSheetPath(Id, VoiceCueSheetType::InGame, CharaParentDigitType::Five), "10001/InGame_10001");
    // With 0 as the character there is neither a folder nor a number in the path.
    EXPECT_EQ(GetVoiceSheetPath(0, VoiceCueSheetType::TitleCall, CharaParentDigitType::Eight), "TitleCall");
    EXPECT_THROW(GetVoiceSheetPath(Id, VoiceCueSheetType::Part, CharaParentDigitType::None), ArgumentOutOfRangeError);
    EXPECT_EQ(GetVoiceCueName("sys", Id, 7, 1, CharaParentDigitType::Eight), "sys10001001_0007_01");

    // Builds a record with use type 3 and file index 5, and passes it to the naming function under
    // test.
    auto cueOf = [](CharacterVoiceLocationType location, auto name) {
        CharaLibraryVoiceMasterValueObject line;
        line.masterId = Id;
        line.locationType = int64_t(location);
        line.useType = 3;
        line.charaVoiceFileIndex = 5;
        return name(master_data::CharaLibraryVoiceMasterObject(line));
    };
    // In these names 0003 is the use type and 05 the file index. The last number tells PassOut
    // (01) from PassIn (02).
    EXPECT_EQ(cueOf(CharacterVoiceLocationType::PassOut, GetVoiceCueNameForInGameSpecialVoice),
              "insp10001001_0003_02_05_01");
    EXPECT_EQ(cueOf(CharacterVoiceLocationType::PassIn, GetVoiceCueNameForInGameSpecialVoice),
              "insp10001001_0003_02_05_02");
    // This name takes five digits of the character and three of the use type, and leaves out the
    // file index.
    EXPECT_EQ(cueOf(CharacterVoiceLocationType::TrainingCauseCoachSupporter, GetVoiceCueNameForTrainingCoachVoice),
              "tr10001_003_00_02");
}

TEST(VoiceCues, LinesOfAKindAreChosenAmongItsNumbers) {
    std::set<int64_t> home;
    // With ten possible numbers, 400 even draws practically never miss one, so the whole set can
    // be compared.
    for (int i = 0; i < 400; ++i) home.insert(GetUseTypeNumberAtRandom(SystemVoiceType::Home));
    EXPECT_EQ(home, (std::set<int64_t>{5, 6, 7, 8, 9, 10, 11, 12, 13, 14}));
    EXPECT_EQ(GetUseTypeNumberAtRandom(SystemVoiceType::LoginBonus), 23);
    EXPECT_EQ(GetUseTypeNumberAtRandom(SystemVoiceType::Max), 60);
}

TEST(VoiceCues, ListsOfLinesAreReadLeniently) {
    // The second entry lacks its opening quote and is still read. The malformed name and the empty
    // one are dropped without an error, which leaves two lines.
    List<VoiceLine> lines =
        ParseVoiceList(R"(["sys10001001_0023_01", part10001001_0037_02, "sys1_2_3", ""])", CharaParentDigitType::Eight);
    ASSERT_EQ(lines.Count(), 2);
    EXPECT_EQ(lines[0].cueName, "sys10001001_0023_01");
    EXPECT_EQ(lines[0].sheetType, VoiceCueSheetType::System);
    EXPECT_EQ(lines[1].characterMId, 10001001);
    EXPECT_EQ(lines[1].sheetType, VoiceCueSheetType::Part);
    EXPECT_TRUE(ParseVoiceList("[]", CharaParentDigitType::Five).IsEmpty());
}

// Every character has a voice for every line.
TEST(VoiceManager, EveryCharacterSpeaks) {
    auto voices = VoiceManager::Instance();
    // The last two cues name other characters than the one passed to the call, and still play.
    for (const char* cue : {"sys10001001_0005_01", "in10002001_0003_02", "insp10003001_0003_02_05_01"}) {
        EXPECT_TRUE(Finish(voices->PlayVoiceAndWaitEndAsync(10001001, VoiceCueSheetType::System, cue, 1, {}), 1.0 / 60))
            << cue;
    }
    World::DestroyScene(true);
    FrameLoop::RunFrame(0);
}

struct SpokenLines : common_data::MadeUpData {};

TEST_F(SpokenLines, LastAsLongAsTheirWords) {
    constexpr int64_t Id = 10001001;
    int64_t number = 0;
    for (const char* words : {"Jun", "Give it here!", "こっちだ！", "We saw what they wanted, and took it away."}) {
        Add(Tables().CharaLibraryVoiceMaster(), {.id = ++number, .masterId = Id, .useType = number, .message = words});
    }
    Ref<CueSheet> sheet = Finish(VoiceManager::Instance()->LoadCueSheetAsync("10001001/InGame_10001001"));
    // The cue must exist in the sheet, as the result of Find is used unchecked.
    auto lengthOf = [&](int64_t useType, const char* prefix = "in") {
        return sheet->Find(GetVoiceCueName(prefix, Id, useType, 1, CharaParentDigitType::Eight))->blocks[0].length;
    };
    EXPECT_LT(lengthOf(1), 0.5);
    EXPECT_GT(lengthOf(2), lengthOf(1));
    // Five Japanese characters take about as long as thirteen Latin ones, so counting characters
    // wouldn't be enough.
    EXPECT_NEAR(lengthOf(3), lengthOf(2), 0.2);
    EXPECT_GT(lengthOf(4), 2 * lengthOf(2));
    // The words in the table count for "in" lines. With "sys", use type 1 doesn't get the short
    // length of "Jun".
    EXPECT_GT(lengthOf(1, "sys"), 0.5) << "a greeting with the same number";
}

}  // namespace engine_core::sounds
