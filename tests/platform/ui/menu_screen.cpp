/*
 * Builds a whole menu screen in its constructor, with text in several scripts and many kinds of
 * controls. The header and the news hang from the upper edge, the settings and the footer stand on
 * the lower edge, and the list takes the height that is left between them. The distances are fixed
 * numbers that depend on each other, so a change to the height of one part has to be carried over
 * to its neighbours. Controls that are needed later are kept in members.
 */
#include "tests/platform/ui/menu_screen.h"

#include "platform/ui/layout_groups.h"
#include "platform/ui/theme.h"

namespace platform {
namespace {

using namespace controls;

// The cast isn't checked, so the component must belong to an object with a rectangle.
RectTransform& Of(const Component& component) {
    return static_cast<RectTransform&>(component.GetTransform());
}

// Places the component along the upper edge of its parent.
void PlaceOnTop(const Component& component, float from, float height, float side = 0) {
    // The anchors are the two upper corners, so the width follows the parent. The size delta takes
    // the side off twice: with 40, a parent of 1080 leaves 1000. The distance from the top is
    // negated because y grows upward.
    Of(component).SetAnchors({0, 1}, {1, 1});
    Of(component).SetPivot({0.5f, 1});
    Of(component).SetAnchoredPosition({0, -from});
    Of(component).SetSizeDelta({-2 * side, height});
}

// The corner serves as anchor and as pivot, so the distance is between the same points of both
// rectangles. With {1, 0.5} and {-24, 0}, the right edge is 24 inside the parent's, at half its
// height.
void PlaceAt(const Component& component, Vector2 corner, Vector2 from, Vector2 size) {
    Of(component).SetAnchors(corner, corner);
    Of(component).SetPivot(corner);
    Of(component).SetAnchoredPosition(from);
    Of(component).SetSizeDelta(size);
}

void AddHeader(SceneObject& root) {
    Ref<Image> header = AddPanel(root, "Header", "header");
    PlaceOnTop(*header, 0, 170);
    Ref<Image> icon = AddPanel(header->Owner(), "Icon", "icon");
    PlaceAt(*icon, {0, 0.5f}, {40, 0}, {112, 112});
    Ref<Label> ball = AddLabel(icon->Owner(), "⚽");
    ball->SetFontSize(64);
    ball->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
    ball->Rectangle().Stretch();
    Ref<Label> name = AddLabel(header->Owner(), "FC ミライ", "title");
    name->SetFontSize(44);
    PlaceAt(*name, {0, 1}, {176, -34}, {420, 60});
    Ref<Label> level = AddLabel(header->Owner(), "Lv. 27", "light-caption");
    PlaceAt(*level, {0, 1}, {176, -100}, {100, 40});
    Ref<Image> experience = AddGauge(header->Owner(), 0.64f);
    // AddGauge gives back the bar that shows the value. The track is the image of its parent, and
    // it has to be placed instead, so that the bar moves with it.
    auto& track = *experience->Owner().Parent()->Get<Image>();
    track.SetStyle("dark-gauge");
    // 276 is where the level's label ends, 176 + 100.
    PlaceAt(track, {0, 1}, {276, -108}, {300, 20});
    float right = -40;
    for (const char* amount : {"💎 1,250", "🪙 48,300"}) {
        Ref<Image> box = AddPanel(header->Owner(), "Amount", "dark-panel");
        PlaceAt(*box, {1, 0.5f}, {right, 0}, {208, 64});
        Ref<Label> text = AddLabel(box->Owner(), amount, "light");
        text->SetFontSize(30);
        text->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
        text->Rectangle().Stretch();
        // The boxes go from right to left. Each is 208 wide, which leaves a gap of 16.
        right -= 224;
    }
}

void AddNews(SceneObject& root) {
    Ref<Image> panel = AddPanel(root, "News");
    // Begins 36 below the header, which is 170 high, and ends at 494.
    PlaceOnTop(*panel, 206, 288, 40);
    Ref<Label> title = AddLabel(panel->Owner(), "新シーズン開幕！", "heading");
    PlaceOnTop(*title, 28, 56, 40);
    Ref<Label> text = AddLabel(panel->Owner(),
                               "毎日ログインして <color=#D12C49>ジェム×300</color> を受け取ろう。対戦は "
                               "18:00 から。上位チームには限定ユニフォームも！");
    PlaceOnTop(*text, 96, 96, 40);
    Ref<Label> note = AddLabel(panel->Owner(), "12/24 11:00 — 1/7 10:59", "caption");
    PlaceOnTop(*note, 218, 40, 40);
}

}  // namespace

MenuScreen::MenuScreen() {
    root = SceneObject::CreateRectangle("Menu");
    root->Add<CanvasScaler>();
    root->Add<Canvas>();
    AddPanel(*root, "Background", "background")->Rectangle().Stretch();
    AddHeader(*root);
    AddNews(*root);

    list = AddList(*root, 20);
    // Left, bottom, right and top. The settings end at 238 + 460 = 698 and the news at 494, so
    // both distances leave a gap of 28.
    Of(*list).Stretch(40, 726, 40, 522);
    struct Row {
        const char* icon;
        const char* name;
        const char* note;
        const char* button;
        const char* style;
    };
    for (const Row& row : std::initializer_list<Row>{
             {"🏃", "トレーニング", "キャラを育てて最強チームを作ろう", "育成", "primary"},
             {"🏆", "World League", "Raise your players and win the cup. 3 of 10 matches played.", "Play", "primary"},
             {"👟", "ฝึกซ้อมพิเศษ", "ฝึกผู้เล่นของคุณเพื่อสร้างทีมที่แข็งแกร่งที่สุดในลีก", "เริ่ม", "gold"},
             {"🌙", "معسكر التدريب", "درب لاعبيك وابنِ أقوى فريق في الدوري 2024", "ابدأ", "secondary"},
             {"🎁", "ギフト", "未受け取りのプレゼントが 3 件あります", "受取", "danger"}}) {
        Ref<Image> box = AddPanel(list->content->Owner(), "Row", "row");
        // The image and the labels within are placed by hand, so the row has to tell the list its
        // height itself.
        box->Owner().Add<LayoutElement>()->preferredHeight = 156;
        Ref<Image> icon = AddPanel(box->Owner(), "Icon", "icon");
        PlaceAt(*icon, {0, 0.5f}, {24, 0}, {108, 108});
        Ref<Label> picture = AddLabel(icon->Owner(), row.icon);
        picture->SetFontSize(60);
        picture->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
        picture->Rectangle().Stretch();
        // Compares the characters. With plain pointers, == would compare addresses. Only this row
        // is written from right to left, so its texts are aligned to the right.
        bool isArabic = std::string_view(row.icon) == "🌙";
        HorizontalAlignment side = isArabic ? HorizontalAlignment::Right : HorizontalAlignment::Left;
        Ref<Label> name = AddLabel(box->Owner(), row.name, "heading");
        name->SetFontSize(38);
        name->SetAlignment(side, VerticalAlignment::Middle);
        // The text begins at 156, behind the icon with 24 on both sides. The 260 at the right keep
        // it clear of the button, which needs 24 + 208.
        name->Rectangle().Stretch(156, 88, 260, 14);
        Ref<Label> note = AddLabel(box->Owner(), row.note, "caption");
        note->SetAlignment(side, VerticalAlignment::Top);
        note->Rectangle().Stretch(156, 8, 260, 74);
        Ref<Button> button = AddButton(box->Owner(), row.button, row.style);
        PlaceAt(*button, {1, 0.5f}, {-24, 0}, {208, 88});
        // The buttons are in the order of the rows, so an index finds the button of its row.
        rowButtons.Add(button);
    }

    Ref<Image> settings = AddPanel(*root, "Settings");
    Of(*settings).SetAnchors({0, 0}, {1, 0});
    Of(*settings).SetPivot({0.5f, 0});
    // Stands 28 above the footer, which is 210 high.
    Of(*settings).SetAnchoredPosition({0, 238});
    Of(*settings).SetSizeDelta({-80, 460});
    Ref<VerticalLayoutGroup> rows = settings->Owner().Add<VerticalLayoutGroup>();
    rows->padding = {40, 40, 36, 36};
    rows->spacing = 22;
    rows->expandsWidth = true;
    // Returns what the given function returns, so each caller gets its own kind of control without
    // a cast.
    auto addRow = [&](const char* text, auto add) {
        Ref<HorizontalLayoutGroup> line = SceneObject::Create("Line", &settings->Owner())->Add<HorizontalLayoutGroup>();
        line->alignment = Alignment::MiddleLeft;
        line->spacing = 24;
        Ref<Label> label = AddLabel(line->Owner(), text);
        // The label takes all the spare width, which pushes the control to the right end of the
        // line.
        label->Owner().Add<LayoutElement>()->flexibleWidth = 1;
        return add(line->Owner());
    };
    name = addRow("チーム名", [](SceneObject& line) { return AddInputField(line, "名前を入力"); });
    name->SetCharacterLimit(10);
    language = addRow("Language", [](SceneObject& line) {
        return AddDropdown(line, {"日本語", "English", "ภาษาไทย", "العربية", "한국어"});
    });
    volume = addRow("BGM", [](SceneObject& line) { return AddSlider(line); });
    volume->SetValue(0.7f);
    notices = addRow("プッシュ通知", [](SceneObject& line) { return AddSwitch(line, true); });

    Ref<Image> footer = AddPanel(*root, "Footer", "footer");
    Of(*footer).SetAnchors({0, 0}, {1, 0});
    Of(*footer).SetPivot({0.5f, 0});
    Of(*footer).SetAnchoredPosition({});
    Of(*footer).SetSizeDelta({0, 210});
    start = AddButton(footer->Owner(), "試合開始", "gold");
    PlaceAt(*start, {0.5f, 0.5f}, {0, 0}, {640, 128});
    // The button makes its label itself, so the label has to be looked up to give it a range of
    // font sizes.
    start->GetInChildren<Label>()->SetAutoSize(30, 52);
}

}  // namespace platform
