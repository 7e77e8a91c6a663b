#pragma once

#include "engine_core/adv/adv_config.h"
#include "platform/tasks/task.h"

// The commands of stories. Each is a class of its own, with the word by which writers call it:
//
//     // shake 0.5
//     class AdvCommandShakeCamera : public AdvCommand {
//         void Read(AdvWords& words) override { seconds = words.TakeNumber(); }
//         Task<> Run(TessaroAdvManager& story, CancellationToken token) override { ... }
//         float seconds = 0;
//     };
//     ADV_COMMAND("shake", AdvCommandShakeCamera)
#define ADV_COMMAND(word, Class) \
    static const int Class##IsKnown = RegisterAdvCommand(word, [] { return Ref<AdvCommand>(New<Class>()); });

namespace engine_core::adv {

class AdvWords;
class TessaroAdvManager;
enum class TessaroAdvTransitionType : int32_t;

// One step of a story.
class AdvCommand : public Object {
public:
    // If false, the story goes on while the command runs.
    bool isWait = true;

    // Reads the words that follow the command's own word in its line.
    virtual void Read(AdvWords&) {}
    // Returns when the story may go on. Skipping cancels it.
    virtual Task<> Run(TessaroAdvManager& story, CancellationToken token);
    // Commands that take no time override this and not `Run`.
    virtual void Execute(TessaroAdvManager&) {}

    // Whether skipping stops before this command, because the player has to see it.
    virtual bool IsSkipBreak(const TessaroAdvManager&) const { return false; }
    // Whether the button for skipping works while this command runs.
    virtual bool EnableSkipButton() const { return false; }
    // The cover that the command lets down over the screen, if any.
    virtual Optional<TessaroAdvTransitionType> Cover() const { return {}; }
    // The addresses of pictures that have to be loaded before this command runs.
    virtual List<std::string> Pictures() const { return {}; }
    // The address of the sound that the command plays, such as "Sfx/Adv.cues:Sfx_Whistle".
    virtual std::string Sound() const { return {}; }
    // Whether the command sets a place. Stories with places of their own show drawn people, not 3D figures.
    virtual bool IsPlace() const { return false; }
    // The character who speaks or acts, so that another one can take his role. Null without one.
    virtual AdvCharacterData* Role() { return nullptr; }

    // The command's file and line: "first_evening.adv.asset:12"
    std::string place;
};

int RegisterAdvCommand(std::string_view word, Ref<AdvCommand> (*make)());
// Null for an unknown word.
Ref<AdvCommand> MakeAdvCommand(std::string_view word);

// The words of one line of a story, taken one after the other. Whatever is missing or unknown is an error that names
// the file and the line.
class AdvWords {
public:
    // `place` is the file and line for errors, such as "first_evening.adv.asset:12".
    AdvWords(std::string_view line, std::string place, const TessaroAdvSystemConfigData& config);

    bool AreLeft() const { return next < words.Count(); }
    std::string Take(std::string_view what);
    bool TakeIf(std::string_view word);
    // Takes all words up to the next comma.
    std::string TakePhrase(std::string_view what);
    float TakeNumber();
    // Takes a number, or `otherwise` if the line has no more words.
    float TakeNumber(float otherwise) { return AreLeft() ? TakeNumber() : otherwise; }
    AdvCharacterData TakeCharacter();
    // Reads all remaining words as characters. There has to be at least one.
    List<AdvCharacterData> TakeCharacters();
    // Reads the name of a place. Answers with its distance from the middle of the screen.
    float TakePosition();
    // Reads all remaining words as a part of a picture's address: "laughing_waving".
    std::string TakeLook();

    // Ends the reading. Raises an error if any words are left.
    void End();
    const std::string& Place() const { return place; }

    [[noreturn]] void Fail(std::string_view text) const;

private:
    struct Word {
        std::string text;
        bool endsPhrase = false;
    };
    List<Word> words;
    int32_t next = 0;
    std::string place;
    const TessaroAdvSystemConfigData& config;
};

}  // namespace engine_core::adv
