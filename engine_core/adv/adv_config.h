#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/record.h"

namespace engine_core::adv {

// The table of all that stories say, by its English wording, in the languages that no story has itself.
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
    // The name that players read; one of the game's characters has his own if it is empty.
    List<AdvTranslation> shownName;
    std::string nameRuby;  // the Japanese reading of his name
    // Whether he is a 3D figure in this story. Pictures are then used for his face.
    bool isSolid = false;

    std::string ShownName() const;
    // The reading aid for the name; it is empty in all languages but Japanese.
    std::string ShownRuby() const;
    // The game's character that it is; 0 for anybody else.
    int64_t CharacterMId() const;
    // "laughing_waving"; empty for his usual look.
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

    // Characters who are in no story of their own are made of their number. Id 0 for nobody.
    AdvCharacterData FindCharacter(int32_t id) const;
    AdvCharacterData FindActor(int64_t mCharaId) const;
};

}  // namespace engine_core::adv
