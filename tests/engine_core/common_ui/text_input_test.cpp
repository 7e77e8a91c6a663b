/*
 * Types into an input field as a player would and checks when the text is cleaned, when it is
 * sent, and which direction its label takes.
 */
#include "engine_core/common_ui/controls/text_input.h"

#include <gtest/gtest.h>

#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"
#include "platform/ui/input.h"

namespace engine_core::common_ui {
namespace {

TEST(TextInputTest, CleansOnceTheEditHasEnded) {
    Ref<SceneObject> object = SceneObject::CreateRectangle("Name");
    Ref<InputField> field = object->Add<InputField>();
    Ref<OrnTextUI> label = SceneObject::Create("Text", object.get())->Add<OrnTextUI>();
    label->isRealTimeAdjustProperty = true;
    field->SetLabels(label);
    Ref<TextInput> input = object->Add<TextInput>();
    input->kind = TextInput::Kind::Name;
    std::string sent;
    input->OnEndEdit().Subscribe(*input, [&](const std::string& name) { sent = name; });
    FrameLoop::RunFrame(0.1);

    field->Focus();
    for (const char* part : {"Red ", "👩‍🚀", "Fox ", "<★"}) {
        Input::Add({.kind = WindowEvent::Kind::Text, .text = part});
        FrameLoop::RunFrame(0.1);
    }
    // The emoji is dropped while typing, but the last part stays until the edit ends. CleanText
    // tells the later result early, without "<★" and the space before it.
    EXPECT_EQ(field->Text(), "Red Fox <★");
    EXPECT_EQ(input->CleanText(), "Red Fox");
    field->Unfocus();
    EXPECT_EQ(field->Text(), "Red Fox");
    EXPECT_EQ(sent, "Red Fox");

    EXPECT_FALSE(label->GetTextStyle().rightToLeft);
    // Arabic text that is set from code has to turn the label as well, without an edit.
    field->SetText("ثعلب أحمر");
    EXPECT_TRUE(label->GetTextStyle().rightToLeft);
    World::DestroyScene();
}

}  // namespace
}  // namespace engine_core::common_ui
