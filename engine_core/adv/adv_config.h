#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/record.h"

namespace engine_core::adv {

// The name of the file with all texts of stories, by their English wording, in those languages that the stories
// themselves don't contain.
inline constexpr const char* TranslatedStories = "Stories";

// A text in one language.
struct AdvTranslation {
    std::string language;  // as a locale: "ja"
    std::string text;
};
RECORD(AdvTranslation, language, text)
// The text in the player's present language. What hasn't been translated is in English.
std::string InPlayersLanguage(const List<AdvTranslation>& translations);

// A character who appears in stories.
struct AdvCharacterData {
    int32_t id = 0;
    // The name that writers use for him.
    std::string name;
    // His look: the number of one of the game's characters, or his own number with his clothes ("73_apron").
    std::string resourceId;
    // The name that players read. If it is empty, one of the game's characters has his usual name.
    List<AdvTranslation> shownName;
    std::string nameRuby;  // the Japanese reading of his name
    // Whether he is a 3D figure in this story. Pictures are then used for his face.
    bool isSolid = false;

    std::string ShownName() const;
    // The reading aid for the name; it is empty in all languages but Japanese.
    std::string ShownRuby() const;
    // The id of the game's character whom this one shows; 0 if it is nobody of them.
    int64_t CharacterMId() const;
    // The address of his picture with a look such as "laughing_waving"; an empty look is his usual one.
    std::string PictureAddress(const std::string& look) const;
    std::string IconAddress() const;

    // Gives the role to another character. The story goes on using its old name.
    void PlayedBy(const AdvCharacterData& actor);
};
RECORD(AdvCharacterData, id, name, resourceId, shownName, nameRuby, isSolid)

// A place on the stage, by its distance from the middle of the screen.
struct AdvPositionData {
    std::string name;
    float x = 0;
};
RECORD(AdvPositionData, name, x)

// The cast, places and sounds that stories may name: "Settings/SystemConfigs/TessaroAdvSystemConfigData.asset".
class TessaroAdvSystemConfigData : public Component {
public:
    int32_t maxLogCount = 300;
    List<AdvCharacterData> characterDatas;
    List<AdvPositionData> positions;

    // Finds a character by his id. One who isn't in this list is made from his number alone. The id 0 stands for
    // nobody.
    AdvCharacterData FindCharacter(int32_t id) const;
    AdvCharacterData FindActor(int64_t mCharaId) const;
};

}  // namespace engine_core::adv
