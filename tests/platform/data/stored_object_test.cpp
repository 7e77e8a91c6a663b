#include "platform/data/stored_object.h"

#include <gmock/gmock.h>

using namespace platform;

namespace {

class Command {
public:
    virtual ~Command() = default;
    virtual std::string Run() const = 0;
};

class Say : public Object, public Command {
public:
    explicit Say(std::string text = "...") : text(std::move(text)) {}
    std::string Run() const override { return "say " + text; }

private:
    std::string text;
};
STORED_CLASS(Say, text)

class Stop : public Object, public Command {
public:
    std::string Run() const override { return "stop"; }
};
STORED_CLASS(Stop)

class Other : public Object {};
STORED_CLASS(Other)

class Unlisted : public Stop {};

struct Story {
    List<Stored<Command>> commands;
    List<bool> flags;
};
RECORD(Story, commands, flags)

TEST(StoredObject, KeepsTheClassOfEachElement) {
    Story story;
    story.commands = {New<Say>("hello"), New<Stop>(), nullptr};
    story.flags = {true, false};
    std::string text = WriteJson(story);
    EXPECT_EQ(text, R"({"commands":[{"class":"Say","text":"hello"},{"class":"Stop"},null],"flags":[true,false]})");
    Story read = ReadJson<Story>(text);
    ASSERT_EQ(read.commands.Count(), 3);
    EXPECT_EQ(read.commands[0]->Run(), "say hello");
    EXPECT_EQ(read.commands[1]->Run(), "stop");
    EXPECT_FALSE(read.commands[2]);
    EXPECT_EQ(read.flags, story.flags);
}

TEST(StoredObject, MakesOnlyListedClassesOfTheRightKind) {
    Story story = ReadJson<Story>(
        R"({"commands":[{"class":"Unlisted"},{"class":"Other"},{"text":"x"},{"text":"later","class":"Say"},{"class":"Say"}]})");
    ASSERT_EQ(story.commands.Count(), 5);
    for (int32_t i = 0; i < 3; i++) EXPECT_FALSE(story.commands[i]) << i;
    EXPECT_EQ(story.commands[3]->Run(), "say later");
    EXPECT_EQ(story.commands[4]->Run(), "say ...");
    EXPECT_THROW(ReadJson<Story>(R"({"commands":[{"class":"Say","text":[1]}]})"), FormatError);

    story.commands = {New<Unlisted>()};
    EXPECT_THROW(WriteJson(story), InvalidOperationError);
}

}  // namespace
