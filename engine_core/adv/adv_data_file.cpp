/*
 * Turns the text of a story into a flat list of commands. ReadLines first nests the lines by their
 * indentation, then Reader walks through this tree and appends the commands in order, so that
 * choices and conditions become jumps to indices in the list. Marks and jumps are gathered on the
 * way and joined at the end. The first mistake stops the reading with an error that names the file
 * and line. This work is done when Commands is called, since the config has to be known for it.
 */
#include "engine_core/adv/adv_data_file.h"

#include <map>

#include "engine_core/adv/flow_commands.h"
#include "engine_core/adv/message_commands.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/assets/assets.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

namespace engine_core::adv {

namespace {

// A line of the script with the lines that are indented below it.
struct Line {
    int32_t number = 0;
    // The first column counts as 1, so that 0 belongs to the root alone and the root is never
    // closed.
    size_t indent = 0;
    // Points into the story's text, which has to outlive the tree.
    std::string_view text;
    std::vector<Line> below;
};

std::vector<Line> ReadLines(std::string_view text) {
    Line root;
    std::vector<Line*> open = {&root};  // from the outermost to the last line
    int32_t number = 0;
    while (!text.empty()) {
        std::string_view line = text.substr(0, text.find('\n'));
        // The last line may have no line break, so the step is limited to what is left.
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        ++number;
        std::string_view words = Trim(line);
        if (words.empty() || words.starts_with('#')) continue;
        // A tab counts as one column, like a space. Lines indented by 2, 4 and 2 spaces get 3, 5
        // and 3: the third closes both others and becomes a sibling of the first.
        size_t indent = line.find_first_not_of(" \t") + 1;
        while (open.back()->indent >= indent) open.pop_back();
        // Adding a line can move its older siblings in memory, but the pointers to them and to the
        // lines below them have been dropped by then. Those still open are its ancestors, which
        // stay where they are.
        open.push_back(&open.back()->below.emplace_back(number, indent, words));
    }
    return std::move(root.below);
}

std::pair<std::string_view, std::string_view> SplitFirstWord(std::string_view line) {
    size_t end = std::min(line.find(' '), line.size());
    return {line.substr(0, end), Trim(line.substr(end))};
}

bool IsLanguage(std::string_view word) {
    // Names in an enum can't contain a hyphen, so "zh-TW" is looked up as "zh_TW".
    return word != "None" && EnumOf<localizations::SupportedLanguage>(ReplaceAll(word, "-", "_"));
}

class Reader {
public:
    Reader(std::string_view address, const TessaroAdvSystemConfigData& config) : address(address), config(config) {}

    List<Ref<AdvCommand>> Read(std::string_view text) {
        ReadSteps(ReadLines(text));
        // Joined only after the whole story is read, so that a jump can lead forward as well as
        // back.
        for (const Jump& jump : jumps) {
            auto mark = marks.find(jump.mark);
            if (mark == marks.end()) jump.words.Fail("Nothing is marked \"" + jump.mark + "\"");
            jump.command->target = mark->second;
        }
        return std::move(commands);
    }

private:
    struct Jump {
        Ref<AdvCommandGoto> command;
        std::string mark;
        // Kept so that an unknown mark is reported with the line of the jump.
        AdvWords words;
    };

    AdvWords WordsOf(const Line& line, std::string_view rest) const {
        return AdvWords(rest, std::string(address) + ":" + std::to_string(line.number), config);
    }

    template <class T>
    Ref<T> Add(Ref<T> command) {
        if (command->place.empty()) command->place = place;
        commands.Add(command);
        return command;
    }

    void ReadSteps(const std::vector<Line>& lines, bool isChat = false) {
        for (const Line& line : lines) ReadStep(line, isChat);
    }

    void ReadStep(const Line& line, bool isChat) {
        place = WordsOf(line, {}).Place();
        auto [word, rest] = SplitFirstWord(line.text);
        // Tested before the keywords, so a line such as "choice:" is a message.
        if (line.text.ends_with(':')) return ReadMessage(line, isChat);
        if (word == "choice") return ReadChoice(line);
        if (word == "chosen") return ReadChosen(line, rest);
        if (word == "chat") return ReadChat(line);
        if (word == "caption") return ReadCaption(line);
        // Only the kinds of lines handled above may have others below them.
        if (!line.below.empty()) WordsOf(line.below.front(), {}).Fail("This doesn't belong to the line above");
        AdvWords words = WordsOf(line, rest);
        if (word == "mark") {
            // A mark is no command itself. It notes the index that the next command will get,
            // which after the last step is one past the end. If a name is marked twice, the later
            // mark counts for all jumps.
            marks[words.Take("a name")] = commands.Count();
        } else if (word == "go") {
            words.TakeIf("to");
            std::string mark = words.Take("the name of a mark");
            jumps.push_back({Add(New<AdvCommandGoto>()), mark, words});
        } else {
            return ReadCommand(line, word, rest);
        }
        words.End();
    }

    void ReadCommand(const Line& line, std::string_view word, std::string_view rest) {
        bool isWait = word != "meanwhile";
        // "meanwhile shake 0.5" becomes the word "shake" with the rest "0.5", and the story
        // doesn't wait for it.
        if (!isWait) std::tie(word, rest) = SplitFirstWord(rest);
        AdvWords words = WordsOf(line, rest);
        Ref<AdvCommand> command = MakeAdvCommand(word);
        if (!command.get()) words.Fail("Stories can't \"" + std::string(word) + "\"");
        command->isWait = isWait;
        command->Read(words);
        words.End();
        Add(command);
    }

    // Takes the lines that say the same in several languages. The lines after them stay in the list.
    List<AdvTranslation> ReadTexts(const Line& line, std::vector<Line>& left) const {
        List<AdvTranslation> texts;
        for (const Line& below : line.below) {
            auto [language, text] = SplitFirstWord(below.text);
            // Texts are only taken up to the first other line. After that, even a line that begins
            // with a language goes to the rest, so `left` has to be empty at the start.
            if (IsLanguage(language) && left.empty()) {
                texts.Add({std::string(language), std::string(text)});
            } else {
                left.push_back(below);
            }
        }
        // InPlayersLanguage falls back on the English text and also finds translations by it, so
        // no text may lack it.
        if (!texts.Any(&AdvTranslation::language, "en")) {
            WordsOf(line, {}).Fail("The English text is missing");
        }
        return texts;
    }

    void ReadMessage(const Line& line, bool isChat) {
        AdvWords words = WordsOf(line, line.text.substr(0, line.text.size() - 1));
        Ref<AdvCommandMessage> message = isChat ? New<AdvCommandScrollMessage>() : New<AdvCommandMessage>();
        message->goesOn = words.TakeIf("meanwhile");
        message->Read(words);
        std::vector<Line> left;
        message->message = ReadTexts(line, left);
        for (const Line& below : left) {
            auto [word, rest] = SplitFirstWord(below.text);
            AdvWords words = WordsOf(below, rest);
            if (word == "as") {
                std::string language = words.Take("a language");
                if (!IsLanguage(language)) words.Fail("\"" + language + "\" is no language");
                // Takes a whole phrase, so that a name may contain spaces.
                message->shownAs.Add({language, words.TakePhrase("the name that players read")});
            } else if (word == "voice") {
                message->voiceSheet = words.Take("a sheet of voices");
                message->voiceCue = words.Take("a line of that sheet");
                message->voiceVolume = words.TakeNumber(1);
            } else {
                words.Fail("\"" + std::string(word) + "\" is no language");
            }
            words.End();
        }
        Add(message);
    }

    void ReadCaption(const Line& line) {
        WordsOf(line, SplitFirstWord(line.text).second).End();
        auto caption = Add(New<AdvCommandSetText>());
        // A caption without lines below it is allowed and keeps no text; ReadTexts would demand an
        // English one.
        if (line.below.empty()) return;
        std::vector<Line> left;
        caption->text = ReadTexts(line, left);
        if (!left.empty()) WordsOf(left.front(), {}).Fail("A caption has only its texts");
    }

    void ReadChat(const Line& line) {
        ReadSteps(line.below, true);
        // The steps of a chat lie in the same flat list as all others, so its end needs a command
        // of its own.
        Add(MakeAdvCommand("endchat"));
    }

    //     choice
    //       1
    //         en Help him
    //         <what happens then>
    void ReadChoice(const Line& line) {
        // Added before its options are read, so that it stands ahead of their steps. Its fields
        // are filled in afterwards.
        auto choice = Add(New<AdvCommandChoiceUIOpen>());
        AdvWords words = WordsOf(line, SplitFirstWord(line.text).second);
        choice->Read(words);
        List<Ref<AdvCommandGoto>> ends;
        for (const Line& below : line.below) {
            Optional<int32_t> id = ParseInteger<int32_t>(below.text);
            if (!id) WordsOf(below, {}).Fail("A choice begins with its number");
            std::vector<Line> steps;
            List<AdvTranslation> text = ReadTexts(below, steps);
            // The count is taken before the steps are read and is thus the index of this option's
            // first step.
            choice->choices.Add({*id, std::move(text), commands.Count()});
            ReadSteps(steps);
            ends.Add(Add(New<AdvCommandGoto>()));
        }
        if (choice->choices.IsEmpty()) words.Fail("There is nothing to choose");
        // If the choice is command 10 and its two options have two steps and one, the first has 11
        // and 12 with its jump at 13, the second has 14 with its jump at 15, and both jumps lead
        // to 16.
        choice->behind = commands.Count();
        for (const auto& end : ends) end->target = choice->behind;
    }

    //     chosen 1
    //       <what happens if that was the last choice>
    void ReadChosen(const Line& line, std::string_view rest) {
        AdvWords words = WordsOf(line, rest);
        auto chosen = Add(New<AdvCommandSelectConditions>());
        chosen->Read(words);
        words.End();
        ReadSteps(line.below);
        // Known only after the steps are read: with the condition at 20 and three simple commands
        // below it, this is 24.
        chosen->behind = commands.Count();
    }

    std::string_view address;
    const TessaroAdvSystemConfigData& config;
    std::string place;  // the file and line of the step that is being read
    List<Ref<AdvCommand>> commands;
    std::map<std::string, int32_t> marks;
    std::vector<Jump> jumps;
};

Task<Ref<Object>> LoadStory(std::string address, std::string bytes) {
    co_return New<AdvDataFile>(std::move(bytes), std::move(address));
}

// The value isn't used. Initializing it registers the loader when the program starts.
[[maybe_unused]] const int loader = Assets::RegisterLoader(".adv.asset", LoadStory);

}  // namespace

List<Ref<AdvCommand>> AdvDataFile::Commands(const TessaroAdvSystemConfigData& config) const {
    // Read hands its list away, so each call needs a new Reader and gets new commands.
    return Reader(address, config).Read(text);
}

}  // namespace engine_core::adv
