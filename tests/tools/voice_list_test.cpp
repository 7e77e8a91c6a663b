#include "app/with_tools/voice_list.h"

#include <gmock/gmock.h>

namespace app::with_tools {

TEST(VoiceList, NamesTheSheetTheCueAndTheWordsOfEachLine) {
    std::string list = VoiceList();
    for (
        const char* line : {
            R"(10011001/System_10011001.cues,sys10011001_0005_10011,"Idris Vale",Home,"クラブハウスで","At the Clubhouse")",
            R"(10011001/System_10011001.cues,sys10011001_0006_10011,"Idris Vale",Home,"","")",
            R"(10018001/InGame_10018001.cues,in10018001_0041_10018,"Kofi Lane",SpecialAbility,"見せてやるぜ！","Time to show you!")",
            R"(99999001/InGame_99999001.cues,in99999001_0001_00,"Commentator",CommentaryKickOffStart,"さあ、キックオフです！","And we are underway!")",
            R"(99999001/InGame_99999001.cues,in10018001_0900_10018,"Commentator",CommentaryNameCalm,"コフィ","Kofi")",
        }) {
        EXPECT_THAT(list, testing::HasSubstr(std::string("\n") + line + "\n"));
    }
}

}  // namespace app::with_tools
