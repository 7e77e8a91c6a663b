#include "platform/text/string_tables.h"

#include <gmock/gmock.h>

#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/text/shaped_text.h"
#include "tests/support/own_folders.h"

using namespace platform;

namespace {

class StringTablesTest : public testing::Test {
protected:
    StringTablesTest() {
        Write("locales.json", R"({"locales": ["ja", "en", "ko"], "fallback": "en"})");
        Write("ja/MenuTexts.json", R"({"close": "閉じる", "ok ": "はい"})");
        Write("en/MenuTexts.json", R"({"close": "Close", "ok ": "Yes", "new": "New"})");
        StringTables::SetFolder(folders.Path("texts"));
        StringTables::SelectLocale("ja");
    }
    ~StringTablesTest() override { StringTables::SetFolder("content/texts"); }

    void Write(const std::string& name, std::string_view content) {
        Files::Write(folders.Path("texts/" + name), content);
    }

    OwnFolders folders;
    StringTable& menu = StringTable::Named("MenuTexts");
};

TEST_F(StringTablesTest, FollowTheSelectedLocale) {
    EXPECT_EQ(menu.Text("close"), "閉じる");
    EXPECT_THAT(StringTables::Locales(), testing::ElementsAre("ja", "en", "ko"));

    std::string shown;
    Subscription label = StringTables::LocaleChanged().Subscribe([&](Unit) { shown = menu.Text("close"); });
    StringTables::SelectLocale("en");
    EXPECT_EQ(shown, "Close");
    shown.clear();
    StringTables::SelectLocale("en");
    EXPECT_EQ(shown, "");
    label.End();
}

TEST_F(StringTablesTest, StartInTheLanguageThatSuitsTheDevice) {
    Property<std::string> device = Device::Locale();
    const std::string before = device.Value();
    Write("locales.json", R"({"locales": ["ja", "en", "zh-Hans", "zh-Hant"], "fallback": "en"})");
    const std::pair<const char*, const char*> cases[] = {{"en-GB", "en"}, {"zh-TW", "zh-Hant"}, {"zh-CN", "zh-Hans"},
                                                         {"ja-JP", "ja"}, {"nl-NL", "en"},      {"", "ja"}};
    for (const auto& [system, selected] : cases) {
        device.Set(system);
        StringTables::SetFolder(folders.Path("texts"));
        EXPECT_EQ(StringTables::SelectedLocale(), selected) << system;
    }
    device.Set(before);
}

TEST_F(StringTablesTest, TakeFromTheFallbackWhatALanguageLacks) {
    EXPECT_EQ(menu.Text("new"), "New");
    StringTables::SelectLocale("ko");
    EXPECT_EQ(menu.Text("close"), "Close");
    // A damaged file has the same effect as a missing one.
    Write("ko/MenuTexts.json", R"({"close": )");
    StringTables::Reset();
    EXPECT_EQ(menu.Text("close"), "Close");
}

TEST_F(StringTablesTest, TellWhetherAnEntryExists) {
    EXPECT_NE(menu.Find("ok "), nullptr);
    EXPECT_EQ(menu.Find("ok"), nullptr);
    EXPECT_EQ(menu.Text("ok"), "No translation found for 'ok' in MenuTexts");
    EXPECT_EQ(StringTable::Named("NoSuchTexts").Text("ok"), "No translation found for 'ok' in NoSuchTexts");
}

TEST_F(StringTablesTest, PreloadForTheLocaleThatIsSelectedThen) {
    Task<> preload = StringTables::Preload({"MenuTexts"});
    StringTables::SelectLocale("en");
    while (preload.IsRunning()) FrameLoop::RunFrame(1.0 / 60);
    EXPECT_EQ(menu.Text("close"), "Close");

    StringTables::Reset();
    preload = StringTables::Preload({"MenuTexts", "NoSuchTexts"});
    while (preload.IsRunning()) FrameLoop::RunFrame(1.0 / 60);
    Files::DeleteFolder(folders.Path("texts/en"));
    EXPECT_EQ(menu.Text("close"), "Close");
}

TEST_F(StringTablesTest, ListsOfWholeWordsMayHaveFurtherBlanks) {
    Write("ja/LineBreakTexts.json", R"({"whole_words": " 東京  ラーメン "})");
    StringTables::SelectLocale("en");
    StringTables::SelectLocale("ja");
    EXPECT_FALSE(ShapedText::Make("東京でラーメンを食べる", {})->clusters.empty());
}

}  // namespace
