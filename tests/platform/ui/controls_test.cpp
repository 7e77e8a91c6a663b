#include "tests/support/controls.h"

#include "platform/animation/tween.h"
#include "platform/ui/canvas.h"
#include "platform/ui/input.h"
#include "tests/platform/ui/ui_test.h"

namespace platform {
namespace {

class ControlsTest : public UiTest {
protected:
    void Tap(const Component& control) {
        finger.Press(TestPointer::MiddleOf(control.Owner()));
        Frame(2);
        finger.Release();
        Frame(2);
    }
    static void Type(const char* text) { Input::Add({.kind = WindowEvent::Kind::Text, .text = text}); }
    static void Compose(const char* text) { Input::Add({.kind = WindowEvent::Kind::Composition, .text = text}); }
    static void Press(const char* key) {
        Input::Add({.kind = WindowEvent::Kind::KeyDown, .key = key});
        Input::Add({.kind = WindowEvent::Kind::KeyUp, .key = key});
    }
    TestPointer finger;
};

TEST_F(ControlsTest, TogglesTellRealChangesAndShareAGroup) {
    std::string heard;
    Ref<ToggleGroup> group = root->Add<ToggleGroup>();
    List<Ref<Toggle>> toggles;
    for (int32_t i = 0; i < 2; ++i) {
        Ref<Toggle> toggle = controls::AddSwitch(*root);
        toggle->Rectangle().SetAnchoredPosition({static_cast<float>(i) * 200, 0});
        toggle->SetGroup(group);
        toggle->OnValueChanged().Subscribe([&heard, i](bool on) { heard += std::to_string(i) + (on ? "+ " : "- "); });
        toggles.Add(toggle);
    }
    EXPECT_FALSE(group->AnyOn());
    toggles[0]->SetIsOn(true);
    toggles[0]->SetIsOn(true);
    Tap(*toggles[1]);
    EXPECT_EQ(std::exchange(heard, ""), "0+ 0- 1+ ");
    Tap(*toggles[1]);  // one of them has to stay on
    EXPECT_EQ(heard, "");
    group->allowsNone = true;
    Tap(*toggles[1]);
    EXPECT_EQ(std::exchange(heard, ""), "1- ");
    toggles[0]->SetInteractable(false);
    Tap(*toggles[0]);
    toggles[1]->SetIsOnSilently(true);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(group->TogglesOn().Count(), 1);

    // Pressing the toggle already has the effect that the player wanted.
    finger.Press(TestPointer::MiddleOf(toggles[1]->Owner()));
    Frame(2);
    toggles[1]->SetIsOnSilently(false);
    finger.Release();
    Frame(2);
    EXPECT_FALSE(toggles[1]->IsOn());
}

TEST_F(ControlsTest, SliderHoldsItsRange) {
    Ref<Slider> slider = controls::AddSlider(*root, 0, 10);
    std::vector<float> heard;
    slider->OnValueChanged().Subscribe([&](float value) { heard.push_back(value); });
    slider->SetValue(99);
    slider->SetValue(10);
    slider->SetValueSilently(3);
    slider->SetWholeNumbers(true);
    slider->SetValue(4.4f);
    EXPECT_EQ(heard, (std::vector<float>{10, 4}));
    finger.Press(TestPointer::MiddleOf(slider->Owner()));
    Frame();
    EXPECT_EQ(slider->Value(), 5);
    finger.Move(finger.Position() + Vector2(45, 200));
    Frame();
    EXPECT_EQ(slider->Value(), 6);
    slider->SetInteractable(false);
    finger.Move(finger.Position() + Vector2(200, 0));
    Frame();
    EXPECT_EQ(slider->Value(), 6);
}

TEST_F(ControlsTest, InputFieldTakesWhatItMay) {
    Ref<InputField> field = controls::AddInputField(*root, "Name");
    std::string heard;
    field->SetText("ab");
    field->OnValueChanged().Subscribe([&](const std::string& text) { heard += text + '|'; });
    field->OnEndEdit().Subscribe([&](const std::string& text) { heard += "end " + text + '|'; });
    EXPECT_EQ(std::exchange(heard, ""), "ab|");
    Type("x");  // no field is being edited, so this is ignored
    Tap(*field);
    ASSERT_TRUE(field->IsFocused());
    Press("End");
    // An emoji counts as two. Characters that aren't allowed are left out, and none is divided.
    field->SetCharacterLimit(5);
    field->SetFilter([](const std::string&, char32_t c) { return c == 'q' ? 0 : c; });
    Type("qc⚽\n");
    Type("👍");
    EXPECT_EQ(field->Text(), "abc⚽");
    Press("Left");
    Press("Backspace");
    Type("👍");
    EXPECT_EQ(field->Text(), "ab👍⚽");
    Press("Backspace");
    EXPECT_EQ(field->Text(), "ab⚽");
    // While an input method is composing text, the text isn't part of the field yet, and the input method gets the
    // keys.
    Compose("に");
    Press("Backspace");
    Frame();
    EXPECT_EQ(field->Text(), "ab⚽");
    EXPECT_EQ(field->GetInChildren<Label>()->Text(), "abに⚽");
    Type("日");
    EXPECT_EQ(field->Text(), "ab日⚽");
    heard.clear();
    field->SetTextSilently("1\n2345678");
    EXPECT_EQ(field->Text(), "1 234");
    Press("Return");
    EXPECT_FALSE(field->IsFocused());
    EXPECT_EQ(std::exchange(heard, ""), "end 1 234|");
    // The edit also ends with a tap elsewhere, or when the screen is closed.
    for (bool byTap : {true, false}) {
        Tap(*field);
        ASSERT_TRUE(field->IsFocused());
        if (byTap) {
            finger.Press({5, 5});
            Frame();
            finger.Release();
            Frame(2);
        } else {
            field->Owner().SetActive(false);
        }
        EXPECT_EQ(std::exchange(heard, ""), "end 1 234|");
    }
}

TEST_F(ControlsTest, AFieldKeepsWhatIsBeingComposedAtItsEnd) {
    Ref<InputField> field = controls::AddInputField(*root), next = controls::AddInputField(*root);
    next->Rectangle().SetAnchoredPosition({0, 200});
    std::string heard;
    field->OnEndEdit().Subscribe([&](const std::string& text) { heard += text + '|'; });
    Tap(*field);
    Type("안녕하세");
    Compose("요");
    Tap(*next);
    EXPECT_EQ(heard, "안녕하세요|");
    // The input method delivers the same text once more, long ones in pieces.
    Type("요");
    Type("요");
    EXPECT_EQ(next->Text(), "요");
    Compose("よろしくおねがいします");
    Tap(*field);
    Type("よろしくおねがいしま");
    Type("す");
    EXPECT_EQ(next->Text(), "요よろしくおねがいします");
    EXPECT_EQ(field->Text(), "안녕하세요");

    // After a touch in the same text, the composed part stays where it was typed.
    Press("End");
    Compose("네");
    finger.Press(TestPointer::MiddleOf(field->Owner()) - Vector2(280, 0));
    Frame(2);
    finger.Release();
    Frame();
    Compose("");
    Type("네");
    Type("!");
    EXPECT_EQ(field->Text(), "!안녕하세요네");

    // A listener may end the edit while the field takes the composition.
    heard.clear();
    field->OnValueChanged().Skip(1).Subscribe([&](const std::string&) { field->Unfocus(); });
    Compose("아");
    field->Unfocus();
    EXPECT_EQ(heard, "!아안녕하세요네|");
}

TEST_F(ControlsTest, KeysThatEndACompositionComeAfterIt) {
    Ref<InputField> field = controls::AddInputField(*root);
    field->Focus();
    Compose("안");
    Frame();
    Press("Space");
    Type(" ");
    Compose("");
    Type("안");
    // In a slow frame, the next syllable has already begun.
    Compose("녕");
    Frame();
    EXPECT_EQ(field->Text(), "안 ");
    EXPECT_EQ(field->GetLabel()->Text(), "안 녕");
    Press("Left");
    Type("녕");
    Compose("");
    Type("!");
    Frame();
    EXPECT_EQ(field->Text(), "안 !녕");
    Compose("하");
    Press("Return");
    Type("하");
    Compose("요");
    Type("요");
    Frame();
    EXPECT_EQ(field->Text(), "안 !하요녕");
    EXPECT_FALSE(field->IsFocused());
}

TEST_F(ControlsTest, TheTextOfAFieldStaysBesideItsSign) {
    Ref<InputField> field = controls::AddInputField(*root);
    field->SetText("ab");
    RectTransform& place = field->GetInChildren<Label>()->Rectangle();
    place.Stretch(100, 8, 20, 8);
    field->SetText("abc");
    Frame();
    EXPECT_EQ(place.AnchoredPosition().x, 40);
}

TEST_F(ControlsTest, AnEmptyFieldHasItsCursorWhereTheTextWillBegin) {
    Ref<InputField> field = controls::AddInputField(*root);
    Ref<Label> label = field->Owner().GetAllInChildren<Label>()[1];
    field->Focus();
    Rect box = label->Rectangle().GetRect();
    for (auto [alignment, x] : {std::pair(HorizontalAlignment::Left, box.x),
                                {HorizontalAlignment::Center, box.Center().x},
                                {HorizontalAlignment::Right, box.XMax()}}) {
        label->SetAlignment(alignment, VerticalAlignment::Middle);
        Frame();
        EXPECT_NEAR(label->Owner().Find("Cursor")->Get<Graphic>()->Rectangle().LocalPosition().x, x, 2);
    }
}

TEST_F(ControlsTest, TabLeadsThroughTheFieldsThatCanBeFilled) {
    List<Ref<InputField>> fields;
    for (const char* name : {"Year", "Month", "Day"}) fields.Add(controls::AddInputField(*root, name));
    fields[1]->SetInteractable(false);
    fields[0]->Focus();
    Press("Tab");
    EXPECT_TRUE(fields[2]->IsFocused());
    Type("1");
    EXPECT_EQ(fields[2]->Text(), "1");
    Press("Tab");
    EXPECT_FALSE(fields.Any([](const auto& field) { return field->IsFocused(); }));
}

TEST_F(ControlsTest, ColoursFadeOverTime) {
    Ref<Image> panel = controls::AddPanel(*root, "panel");
    Ref<Label> label = controls::AddLabel(panel->Owner(), "Goal");
    Ref<CanvasGroup> group = panel->Owner().Add<CanvasGroup>();
    auto ended = [](Ref<CanvasGroup> group, Ref<Label> label, Ref<Image> panel) static -> Task<> {
        tweens::Tint(*panel, colors::Black, 0.1f);
        tweens::Fade(*label, 0.5f, 0.1f);
        co_await tweens::Fade(*group, 0, 0.2f)->Wait();
    }(group, label, panel);
    Frame(8);
    EXPECT_NEAR(label->GetColor().a, 0.5f, 1e-4f);
    EXPECT_EQ(panel->GetColor(), colors::Black);
    EXPECT_GT(group->alpha, 0);
    Frame(8);
    EXPECT_TRUE(ended.IsDone());
    EXPECT_EQ(group->alpha, 0);
}

// Screens are copies of templates, so all references of a control have to be described fields.
TEST_F(ControlsTest, WorkAsCopiesOfATemplate) {
    Ref<SceneObject> original = SceneObject::CreateTemplate("screen");
    auto add = [&](const Component& control, float y) {
        auto& place = static_cast<RectTransform&>(control.GetTransform());
        place.SetAnchors({0.5f, 0}, {0.5f, 0});
        place.SetAnchoredPosition({0, y});
    };
    add(*controls::AddSwitch(*original), 100);
    add(*controls::AddSlider(*original), 200);
    add(*controls::AddInputField(*original, "Name"), 300);
    add(*controls::AddDropdown(*original, {"one", "two"}), 400);
    Ref<ScrollView> templateList = controls::AddList(*original);
    templateList->Rectangle().Stretch(0, 500, 0, 0);
    for (int32_t i = 0; i < 20; ++i) controls::AddButton(templateList->content->Owner(), std::to_string(i));
    Ref<SceneObject> screen = Copy(original.get(), root.get());
    static_cast<RectTransform&>(screen->GetTransform()).Stretch();
    Frame(2);

    Ref<Toggle> toggle = screen->GetInChildren<Toggle>();
    Tap(*toggle);
    EXPECT_TRUE(toggle->IsOn());
    EXPECT_TRUE(toggle->Owner().Find("On")->IsActiveSelf());
    EXPECT_FALSE(toggle->Owner().Find("Off")->IsActiveSelf());
    Ref<Slider> slider = screen->GetInChildren<Slider>();
    Tap(*slider);
    EXPECT_NEAR(slider->Value(), 0.5f, 0.01f);
    EXPECT_NEAR(TestPointer::MiddleOf(*slider->Owner().Find("Track/Handle")).x, 500, 2);
    Ref<InputField> field = screen->GetInChildren<InputField>();
    Tap(*field);
    Type("Ana");
    EXPECT_EQ(field->GetInChildren<Label>()->Text(), "Ana");
    Ref<Dropdown> dropdown = screen->GetInChildren<Dropdown>();
    dropdown->SetValue(1);
    EXPECT_EQ(dropdown->GetInChildren<Label>()->Text(), "two");
    Ref<ScrollView> list = screen->GetInChildren<ScrollView>();
    EXPECT_NE(list->content, templateList->content);
    finger.Press({500, 700});
    for (int32_t i = 0; i < 10; ++i) {
        Frame();
        finger.Move(finger.Position() + Vector2(0, 20));
    }
    Frame(2);
    EXPECT_LT(list->NormalizedPosition().y, 0.95f);
    EXPECT_LT(list->verticalBar->handle->AnchorMax().y, 0.99f);
}

TEST_F(ControlsTest, DropdownOpensOverEverything) {
    Ref<Dropdown> dropdown = controls::AddDropdown(*root, {"one", "two", "three"});
    std::vector<int32_t> heard;
    dropdown->OnValueChanged().Subscribe([&](int32_t value) { heard.push_back(value); });
    Ref<Image> cover = controls::AddPanel(*root, "cover", "panel");
    cover->Rectangle().Stretch(0, 0, 0, 600);
    Tap(*dropdown);
    ASSERT_TRUE(dropdown->IsOpen());
    Ref<DropdownList> list = World::Find<DropdownList>();
    auto colorOf = [&](size_t row) {
        return list->item->Parent()->Children()[row]->GetInChildren<Label>()->GetColor();
    };
    EXPECT_NE(colorOf(1), colorOf(2)) << "The chosen one stands out";
    EXPECT_EQ(colorOf(2), colorOf(3));
    Tap(*list->item->Parent()->Children()[3]->Get<Button>());
    EXPECT_FALSE(dropdown->IsOpen());
    EXPECT_EQ(heard, (std::vector<int32_t>{0, 2}));
    EXPECT_EQ(dropdown->GetInChildren<Label>()->Text(), "three");
    Tap(*dropdown);
    finger.Press({2, 2});
    Frame(2);
    finger.Release();
    Frame(2);
    EXPECT_FALSE(dropdown->IsOpen());
    EXPECT_FALSE(World::Find<DropdownList>(true));
    EXPECT_EQ(heard.size(), 2u);
    Tap(*dropdown);
    EXPECT_TRUE(Dropdown::CloseAny());
    EXPECT_FALSE(dropdown->IsOpen());
    EXPECT_FALSE(Dropdown::CloseAny());
}

}  // namespace
}  // namespace platform
