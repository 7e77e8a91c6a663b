/*
 * Two layers are checked here: OrnMarkup, which turns written text into the tags that the text
 * body understands, and OrnTextUI, which applies it and adds formats, replacements and alignment.
 * The markup tests call Read directly and hand in their own functions for replacing and measuring.
 * The component tests compare Text(), which returns what was set, with the body's text and with
 * the text that is left after layout. Global replacements and the selected locale outlast a
 * component, so TearDown puts both back.
 */
#include "framework/ui/orn_text_ui.h"

#include "framework/ui/orn_markup.h"
#include "platform/text/string_tables.h"
#include "tests/platform/ui/ui_test.h"

using namespace framework;

namespace {

TEST(OrnMarkupTest, TagsAndReplacements) {
    OrnMarkup plain, replacing;
    // An empty Optional leaves the braces as they were written, as for {0}. For "n" the arguments
    // are listed in the order of their keys, which shows how they were split: a key without a
    // value gets an empty one, and of two equal keys the first stays.
    replacing.replace = [](const std::string& name, const std::map<std::string, std::string>& arguments) {
        if (name != "n") return Optional<std::string>();
        std::string all;
        for (const auto& [key, value] : arguments) all += key + "=" + value + ";";
        return Optional<std::string>("[" + all + "]");
    };
    struct Case {
        const OrnMarkup& markup;
        const char* text;
        const char* shown;
    };
    // Bare quotes disappear, and so do those around a tag's value. A ¥ disappears too and keeps
    // the sign after it as plain text, so ¥¥100 becomes ¥100.
    const Case cases[] = {
        {plain, "plain {0}", "plain {0}"},
        {plain, "<color=\"#FF0000\">red</color>", "<color=#FF0000>red</color>"},
        {plain, "<size=>x", "<size>x"},
        {plain, "<r=\"reading\">word</r>", "<r=reading>word</r>"},
        {plain, "say \"hi\" ¥\"hi¥\" ¥¥100", "say hi \"hi\" ¥100"},
        {plain, "¥<b> ¥あ", "<b> あ"},
        // Angle brackets that don't belong to a known tag are text.
        {plain, "1 > 0, a -> b", "1 > 0, a -> b"},
        {plain, "1 < 2 and on", "1 < 2 and on"},
        {plain, "a <b <color=red>c", "a <b <color=red>c"},
        {replacing, "{n:first=A,second=B}!", "[first=A;second=B;]!"},
        {replacing, "{n:flag,two=1=2}", "[flag=;two=;]"},
        {replacing, "{n:a=1,a=2}", "[a=1;]"},
        {replacing, "{n}{0}{other:x=1}", "[]{0}{other:x=1}"},
        {replacing, "a } b { c", "a } b { c"},
        {replacing, "<color={n}>x", "<color=[]>x"},
    };
    for (const Case& c : cases) EXPECT_EQ(c.markup.Read(c.text), c.shown) << c.text;
}

TEST(OrnMarkupTest, AReadingStandsCentredAboveItsWord) {
    OrnMarkup markup;
    // Each letter is half an em wide.
    markup.ruby =
        OrnMarkup::Ruby{2, 0.5f, 0.2f, [](std::string_view text) { return static_cast<float>(text.size()) / 2; }};
    // The word is 4 / 2 = 2em wide and the reading 2 / 2 = 1em, which is 0.5em at half size.
    // Centred, it starts (2 - 0.5) / 2 = 0.75em into the word. The invisible underscore in front
    // is 0.5em at half size, and the space of -0.25em takes its width back.
    EXPECT_EQ(markup.Read("a<r=xy>word</r>b"),
              "<line-height=2em><voffset=1em><alpha=#00><size=50%>_</size><alpha=#ff></voffset><space=-0.25em>"
              "a<nobr><voffset=1em><space=0.75em><size=50%>xy</size></voffset><space=-1.35em>word</nobr>b");
}

class OrnTextUITest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        text = Add("text", root, {0, 0, 500, 200})->Add<OrnTextUI>();
        text->SetFontSize(40);
    }
    void TearDown() override {
        OrnTextUI::ClearGlobalReplace();
        StringTables::SelectLocale(locale);
        UiTest::TearDown();
    }
    std::string Shown() { return text->Body().Text(); }

    // Read while the fixture is constructed, before a test can select another locale.
    std::string locale = StringTables::SelectedLocale();
    Ref<OrnTextUI> text;
};

TEST_F(OrnTextUITest, ReturnsWhatWasSetAndShowsWhatItMeans) {
    text->SetText("<color=\"red\">a</color>");
    EXPECT_EQ(text->Text(), "<color=\"red\">a</color>");
    EXPECT_EQ(Shown(), "<color=red>a</color>");
    // The format is read as markup too, so its quotes vanish, and D2 pads 7 to 07. Text() keeps
    // returning the format, not the filled result.
    text->SetFormatString("{0} \"of\" {1:D2}", "x", 7);
    EXPECT_EQ(Shown(), "x of 07");
    EXPECT_EQ(text->Text(), "{0} \"of\" {1:D2}");
    // New values go into the format that was set before; SetText below ends its use.
    text->SetFormatValues("y", 8);
    EXPECT_EQ(Shown(), "y of 08");
    text->SetText("z");
    EXPECT_EQ(Shown(), "z");
}

TEST_F(OrnTextUITest, ReadingsTakeRoomOnlyWhereThereAreAny) {
    text->SetTextWithReadings("<r=umi>sea</r>");
    // No bracket may remain after layout, which means that each tag added for the reading was
    // understood.
    EXPECT_THAT(text->GetTextLayout().Text(), testing::Not(testing::Contains(u'<')));
    text->SetTextWithReadings("sea");
    EXPECT_EQ(Shown(), "sea");
}

TEST_F(OrnTextUITest, WhatPlayersTypeIsNoMarkup) {
    // Contains each kind of sign with a meaning: ¥, a tag, quotes, braces and a bracket that never
    // closes.
    const std::string typed = "¥120 <size=900>\"{n}\" <";
    text->SetPlainText(typed);
    EXPECT_EQ(Shown(), typed);
    EXPECT_EQ(text->GetTextLayout().Text(), u"¥120 <size=900>\"{n}\" <");
    text->SetFormatString("<color=red>{0}</color>", OrnTextUI::Escape(typed));
    std::u16string shown = text->GetTextLayout().Text();
    // U+2060 is a word joiner, which has no width. It is removed because only the visible signs
    // have to match.
    std::erase(shown, u'\u2060');
    EXPECT_EQ(shown, u"¥120 <size=900>\"{n}\" <");
    // Plain text is no lasting mode: SetText reads tags again.
    text->SetText("<color=red>a</color>");
    EXPECT_EQ(text->GetTextLayout().Text(), u"a");
}

TEST_F(OrnTextUITest, ReplacementsAreReadWithEachText) {
    std::string value = "1";
    // The function refers to a local variable, so it must not be called once this test has ended.
    OrnTextUI::SetGlobalReplace("n", [&](const auto&) { return value; });
    text->SetLocalReplace("n", [](const auto&) -> std::string { return "local"; });
    text->SetText("{n}");
    EXPECT_EQ(Shown(), "{n}");
    // Switching replacement on reads the present text again at once. The global value wins over
    // the local one of the same name.
    text->SetIsEnableReplace(true);
    EXPECT_EQ(Shown(), "1");
    value = "2";
    // The text is the same as before, but setting it must still ask for the new value.
    text->SetText("{n}");
    EXPECT_EQ(Shown(), "2");
    OrnTextUI::SetGlobalReplace("n", [](const auto&) -> std::string { throw FormatError("no"); });
    EXPECT_THROW(text->SetText("{n}!"), FormatError);
    // The failed text must not throw again when the next frame runs.
    Frame();
}

TEST_F(OrnTextUITest, RightToLeftLanguagesTurnItAround) {
    StringTables::SelectLocale("ar");
    text->SetText("abc");
    EXPECT_EQ(text->GetTextStyle().horizontal, HorizontalAlignment::Right);
    EXPECT_TRUE(text->GetTextStyle().autoSize);
    EXPECT_EQ(text->GetTextStyle().sizeMin, 26);
    // The upper limit is the font size given in SetUp.
    EXPECT_EQ(text->GetTextStyle().sizeMax, 40);
    text->SetIsDisableReplaceAlignment(true);
    text->SetIsDisableForceAutoSizeOn(true);
    // Both switches act on the text already shown, without a new SetText.
    EXPECT_EQ(text->GetTextStyle().horizontal, HorizontalAlignment::Left);
    EXPECT_FALSE(text->GetTextStyle().autoSize);
}

TEST_F(OrnTextUITest, TypedTextTurnsItAroundAndBack) {
    // Japanese runs left to right, so the turn can come only from the Hebrew letters.
    StringTables::SelectLocale("ja");
    text->SetAutoSize(20, 40);
    text->isRealTimeAdjustProperty = true;
    // This is how input fields with a single line are set.
    text->SetWrap(false);
    text->SetText("שלום");
    EXPECT_EQ(text->GetTextStyle().horizontal, HorizontalAlignment::Right);
    text->RealTimeAdjustProperty(std::string("abc"));
    EXPECT_EQ(text->GetTextStyle().horizontal, HorizontalAlignment::Left);
    EXPECT_EQ(text->GetTextStyle().sizeMin, 20);
}

}  // namespace
