/*
 * Opens four screens from their prefabs, fills them with texts in one language and checks that
 * they look tidy. The whole test runs once for each Wording. Open copies a prefab under the shared
 * canvas, the test fills the screen through its links, and Check lets it settle, measures texts
 * and buttons and saves a picture. The fixture owns the canvas and the forty contenders that the
 * ranking and the present grid both show.
 */
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/sheets/sheet_base.h"
#include "engine_core/pages/page_base.h"
#include "platform/assets/assets.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/text/string_tables.h"
#include "platform/ui/dropdown.h"
#include "platform/ui/input_field.h"
#include "platform/ui/slider.h"
#include "tests/engine_core/game_screen_test.h"

// Classes without a layout get a default screen.
namespace engine_core::common_ui {

// This is a plain struct and not an Object, so rows receive it by const reference and not as a
// Ref.
struct Contender {
    std::string name;
    int64_t power = 0;
};

class ClubRankingItem : public ScrollItemBase<Contender> {
public:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> winCountText;
    Link<OrnTextUI> loseCountText;
    Link<OrnTextUI> lastLoginText;
    Link<Image> emblemIcon;
    Link<CommonButton> detailButton;

protected:
    void SetDataProtected(const Contender& contender, CancellationToken) override {
        nameText->SetPlainText(contender.name);
        combatPowerText->SetPlainText(std::to_string(contender.power));
        // A contender has no such values. Fixed samples fill these texts, because the check for
        // size would mean little for an empty one.
        winCountText->SetPlainText("128");
        loseCountText->SetPlainText("17");
        lastLoginText->SetPlainText("3 h");
    }
};
COMPONENT(ClubRankingItem, nameText, combatPowerText, winCountText, loseCountText, lastLoginText, emblemIcon,
          detailButton)
class ClubRankingScroll : public SelectablePoolScrollGridBase<ClubRankingItem, Contender> {};
COMPONENT(ClubRankingScroll)

class WorldRankingSheet : public SheetBase<List<Contender>> {
public:
    Link<OrnTextUI> seasonText;
    Link<OrnTextUI> myRankText;
    Link<ClubRankingScroll> scroll;

protected:
    // The body never waits, so the list is filled before the task first returns. The co_return is
    // still needed, as it makes this function a coroutine. The contenders come by value, so the
    // coroutine keeps its own copy.
    Task<> UpdateUIProtectedAsync(List<Contender> contenders, CancellationToken) override {
        scroll->SetItemDataList(contenders);
        co_return;
    }
};
COMPONENT(WorldRankingSheet, seasonText, myRankText, scroll)
class FriendRankingSheet : public WorldRankingSheet {};
COMPONENT(FriendRankingSheet)

class ClubRankingPage : public pages::PageBase<> {
public:
    // The test fills only this sheet. The other two share one class, so the class can't tell them
    // apart and only the names of their links do.
    Link<WorldRankingSheet> worldSheet;
    Link<FriendRankingSheet> followSheet;
    Link<FriendRankingSheet> guildSheet;
    Link<CommonButton> rewardButton;
    Link<CommonButton> joinButton;
};
COMPONENT(ClubRankingPage, worldSheet, followSheet, guildSheet, rewardButton, joinButton)

class GuildCreateConfirmModal : public ModalBase<> {
public:
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> guildNameText;
    Link<OrnTextUI> introductionText;
    Link<OrnTextUI> activityPolicyText;
    Link<OrnTextUI> joinConditionsText;
    Link<OrnTextUI> languageText;
    Link<OrnTextUI> memberCountText;
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> rankText;
    Link<OrnTextUI> cautionText;
    Link<CommonButton> okButton;
    Link<CommonButton> cancelButton;
};
COMPONENT(GuildCreateConfirmModal, messageText, guildNameText, introductionText, activityPolicyText, joinConditionsText,
          languageText, memberCountText, combatPowerText, rankText, cautionText, okButton, cancelButton)

class PresentItem : public ScrollItemBase<Contender> {
public:
    Link<Image> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> countText;

protected:
    void SetDataProtected(const Contender& contender, CancellationToken) override {
        nameText->SetPlainText(contender.name);
        // The last two digits of the power serve as a small count: 1'242'679 gives 79, and
        // 1'250'000 gives 0.
        countText->SetPlainText(std::to_string(contender.power % 100));
    }
};
COMPONENT(PresentItem, icon, nameText, countText)
class PresentGrid : public SelectablePoolScrollGridBase<PresentItem, Contender> {};
COMPONENT(PresentGrid)

class PresentSelectModal : public ModalBase<> {
public:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> descriptionText;
    Link<PresentGrid> grid;
    Link<CommonButton> closeButton;
    Link<CommonButton> sortButton;
    Link<CommonButton> decideButton;
};
COMPONENT(PresentSelectModal, titleText, descriptionText, grid, closeButton, sortButton, decideButton)

class VolumeGroup : public Component {
public:
    Link<Slider> musicSlider;
    Link<Slider> voiceSlider;
};
COMPONENT(VolumeGroup, musicSlider, voiceSlider)

class ClubSettingPage : public pages::PageBase<> {
public:
    Link<InputField> guildNameInputField;
    Link<OrnTextUI> guildNameCountText;
    Link<InputField> introductionInputField;
    Link<Dropdown> languageDropdown;
    Link<CommonToggle> recruitingToggle;
    Link<CommonToggle> notificationToggle;
    // The sliders belong to a component of their own, so they are reached through it, as in
    // volume->musicSlider.
    Link<VolumeGroup> volume;
    Link<Image> rankProgress;
    Link<OrnTextUI> memberCountText;
    Link<CommonButton> updateButton;
    Link<OrnTextUI> updateButtonText;
    Link<CommonButton> memberButton;
    Link<CommonButton> disbandButton;
    Link<CommonButton> emblemButton;
};
COMPONENT(ClubSettingPage, guildNameInputField, guildNameCountText, introductionInputField, languageDropdown,
          recruitingToggle, notificationToggle, volume, rankProgress, memberCountText, updateButton, updateButtonText,
          memberButton, disbandButton, emblemButton)

namespace {

// These languages have the most different letters.
struct Wording {
    // Selects the language and also becomes part of the test's name and of the picture's file
    // name. GoogleTest allows only letters, digits and underscores in such names, so a locale with
    // a hyphen would need another name in the instantiation below.
    const char* locale;
    const char* name;
    // Headings get this short text. The sentence below goes into longer descriptions, where it may
    // need several lines.
    const char* title;
    const char* sentence;
};
const Wording Wordings[] = {
    {"ja", "大空 翼", "全国大会 準決勝", "次の試合の相手が決まりました。作戦を確認して、出場選手を選んでください。"},
    {"en", "Maximilian Featherstone", "Semi-final", "Your next opponent is known. Check your tactics."},
    {"de", "Karl-Heinz Schneiderhuber", "Halbfinale der Landesmeisterschaft",
     "Der nächste Gegner steht fest. Überprüfe deine Mannschaftsaufstellung und wähle, wer spielt."},
    {"th", "สมชาย ศรีสุวรรณ", "รอบรองชนะเลิศ", "รู้ตัวคู่แข่งนัดต่อไปแล้ว ตรวจแผนการเล่นและเลือกผู้เล่นของคุณ"},
    {"ar", "محمد عبد الرحمن", "نصف نهائي الكأس", "تم تحديد خصمك القادم. راجع خطتك واختر من سيلعب."},
};

// These are the size of the window and also the limits that ExpectTidy sets for buttons, so both
// uses have to change together.
constexpr int32_t Width = 540, Height = 960;

class DefaultScreensTest : public GameScreenTest, public testing::WithParamInterface<Wording> {
protected:
    // The screen is open and the language chosen before the base class sets up, so everything
    // created from then on finds both. The canvas follows last, since each screen is placed under
    // it.
    void SetUp() override {
        Screen::Open({.title = "Defaults", .width = Width, .height = Height});
        StringTables::SelectLocale(GetParam().locale);
        GameScreenTest::SetUp();
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Pages");
        canvas->Add<Canvas>()->sortingLayer = "Page";
        canvas->Add<CanvasScaler>();
        pages = canvas;
        // All contenders share one name, and their power falls by 7'321 each time, from 1'250'000
        // to 964'481. The list is thus already in order, and its numbers have both seven and six
        // digits.
        for (int64_t i = 0; i < 40; ++i) contenders.Add({GetParam().name, 1'250'000 - i * 7'321});
    }
    void TearDown() override {
        GameScreenTest::TearDown();
        // The chosen language outlasts the fixture. Without this line, later tests in the same
        // process would start in the language of this one.
        StringTables::SelectLocale("ja");
        Screen::Close();
    }

    // Loads a screen in the state that it has when it is open.
    template <class T>
    Ref<T> Open(const std::string& address) {
        AssetResult<Ref<SceneObject>> loaded = Assets::Load<SceneObject>(address);
        loaded.WaitInPlace();
        Ref<SceneObject> screen = Copy(loaded.Result().get(), pages.get());
        // This only starts the opening animation. The frames that Check runs give it time to end
        // before anything is measured.
        screen->Get<Animator>()->SetTrigger("Open");
        // T has to be a component of the prefab's top object, because that is where it is looked
        // up.
        return screen->Get<T>();
    }
    // In each language, texts have to fit into their areas. Buttons have to be on the screen, without covering each
    // other.
    static void ExpectTidy(const Component& screen) {
        for (const Ref<Label>& label : screen.Owner().GetAllInChildren<Label>()) {
            // The first size is the area that the layout gives to the label, the second what its
            // text needs in the current language.
            Vector2 room = label->Rectangle().Size(), taken = label->GetTextLayout().size;
            // What a player types may be longer than the field, so labels inside input fields are
            // left out.
            if (label->GetInParent<InputField>()) continue;
            // One unit of tolerance absorbs rounding: in an area 200 wide, a text of 200.6 passes
            // and one of 201.5 fails. The message names the parent object, since it says more
            // about the place than the label does.
            EXPECT_LE(taken.x, room.x + 1) << label->Owner().Parent()->Name() << ": " << label->Text();
            EXPECT_LE(taken.y, room.y + 1) << label->Owner().Parent()->Name() << ": " << label->Text();
        }
        List<Rect> places;
        for (const Ref<CommonButton>& button : screen.Owner().GetAllInChildren<CommonButton>()) {
            // Buttons in a scroll view may lie outside the visible part, so neither check suits
            // them. Labels in rows are still measured above.
            if (button->GetInParent<ScrollView>()) continue;
            // The area is converted to points of the screen, so it can be compared with Width and
            // Height whatever the scale of the canvas is.
            Rect place = screen_points::AreaOf(button->Rectangle());
            EXPECT_TRUE(place.x >= 0 && place.y >= 0 && place.XMax() <= Width && place.YMax() <= Height)
                << button->Name();
            // Each button is compared with those before it, which covers every pair once. It joins
            // the list only afterwards, or it would overlap itself.
            EXPECT_FALSE(places.Any([&](const Rect& other) { return other.Overlaps(place); })) << button->Name();
            places.Add(place);
        }
    }
    void Check(const std::string& name, const Component& screen) {
        Frames(40);
        ExpectTidy(screen);
        // The name keeps screens and languages apart, as in default_tabs_de.png.
        Screen::SavePicture(testing::TempDir() + "default_" + name + "_" + GetParam().locale + ".png");
    }

    Link<SceneObject> pages;
    List<Contender> contenders;
};

TEST_P(DefaultScreensTest, LookFinished) {
    const Wording& wording = GetParam();
    Ref<ClubRankingPage> ranking = Open<ClubRankingPage>("ClubRankingPage.prefab");
    Frames(3);
    ranking->worldSheet->SetData(contenders);
    ranking->worldSheet->seasonText->SetText(wording.title);
    ranking->worldSheet->myRankText->SetText("1,204");
    Check("tabs", *ranking);
    // The ranking is removed before the next screen opens. The settings page stays open under the
    // two modals that follow, which doesn't disturb their checks, as ExpectTidy looks only at
    // children of the given screen.
    DestroyNow(&ranking->Owner());

    Ref<ClubSettingPage> settings = Open<ClubSettingPage>("ClubSettingPage.prefab");
    settings->guildNameInputField->SetText(wording.name);
    settings->guildNameCountText->SetText("12/30");
    settings->introductionInputField->SetText(wording.sentence);
    settings->languageDropdown->SetOptions({"日本語", "English", "Deutsch"});
    settings->recruitingToggle->SetIsOn(true);
    settings->volume->musicSlider->SetValue(0.7f);
    settings->rankProgress->SetFillAmount(0.4f);
    settings->memberCountText->SetText("24/30");
    Check("form", *settings);

    Ref<GuildCreateConfirmModal> confirm = Open<GuildCreateConfirmModal>("GuildCreateConfirmModal.prefab");
    confirm->messageText->SetText(wording.sentence);
    confirm->guildNameText->SetText(wording.name);
    confirm->introductionText->SetText(wording.sentence);
    confirm->activityPolicyText->SetText(wording.title);
    // These fields get a single letter, while the others get long texts, so the layout has to cope
    // with both.
    for (auto& text : {confirm->joinConditionsText, confirm->languageText, confirm->rankText}) text->SetText("A");
    confirm->memberCountText->SetText("1/30");
    confirm->combatPowerText->SetText("12,345,678");
    confirm->cautionText->SetText(wording.sentence);
    Check("fields", *confirm);
    DestroyNow(&confirm->Owner());

    Ref<PresentSelectModal> presents = Open<PresentSelectModal>("PresentSelectModal.prefab");
    presents->titleText->SetText(wording.title);
    presents->descriptionText->SetText(wording.sentence);
    Frames(3);
    presents->grid->SetItemDataList(contenders);
    Check("grid", *presents);
}

// Each entry of Wordings becomes a test of its own, so a failure shows its language in the test's
// name. A new entry needs no other change here.
INSTANTIATE_TEST_SUITE_P(Languages, DefaultScreensTest, testing::ValuesIn(Wordings),
                         [](const auto& info) { return std::string(info.param.locale); });

}  // namespace
}  // namespace engine_core::common_ui
