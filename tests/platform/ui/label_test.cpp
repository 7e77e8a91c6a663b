/*
 * Tests labels and the graphics under them: where the text comes from, how it is cut or shortened,
 * and what listeners and effects may change. Several tests draw twice in a row, because work that
 * was done in the first draw must not be repeated in the second. Counters of meshes, calls and
 * modified materials show whether it was.
 */
#include "platform/ui/label.h"

#include "platform/data/text.h"
#include "platform/text/string_tables.h"
#include "platform/ui/controls.h"
#include "platform/ui/mask.h"
#include "tests/platform/ui/ui_test.h"

namespace platform {
namespace {

class LabelTest : public UiTest {};

TEST_F(LabelTest, BoundTextFollowsTheLanguageUntilCodeSetsOne) {
    StringTables::SelectLocale("ja");
    Ref<Label> bound = controls::AddLabel(*root, ""), set = controls::AddLabel(*root, "");
    // Both labels start with the same binding. Only one of them is given its own text later.
    for (const Ref<Label>& label : {bound, set}) label->Bind("ButtonTexts", "cancel");
    std::string before = bound->Text();
    // Copied before the language changes, so the copy can only follow if it took over the binding
    // and not just the text.
    Ref<Label> copy = Copy(bound, root.get());
    set->SetText("<b>Own");
    float width = bound->WantedSize(Axis::Horizontal).preferred;
    StringTables::SelectLocale("en");
    EXPECT_NE(bound->Text(), before);
    EXPECT_EQ(copy->Text(), bound->Text());
    EXPECT_NE(bound->WantedSize(Axis::Horizontal).preferred, width);
    EXPECT_EQ(set->Text(), "<b>Own");
    // The selected language isn't part of any label and would outlast this test, so the one from
    // the beginning is selected again.
    StringTables::SelectLocale("ja");
}

TEST_F(LabelTest, OnlyWhatChangedIsBuilt) {
    Ref<Image> panel = controls::AddPanel(*root, "panel");
    Ref<Label> label = controls::AddLabel(panel->Owner(), "Goal");
    Ref<Label> other = controls::AddLabel(panel->Owner(), "Other");
    // Counts the meshes of two draws together. The second must add nothing, or the sums below
    // would be too high.
    auto built = [] {
        int64_t before = Graphic::MeshesBuilt();
        Screen::Draw();
        Screen::Draw();
        return Graphic::MeshesBuilt() - before;
    };
    // One mesh for the panel and one for each of the two labels.
    EXPECT_EQ(built(), 3);
    // Fading, moving and pressing don't build any mesh again.
    label->SetAlpha(0.5f);
    panel->SetColor(colors::Black);
    panel->Rectangle().SetAnchoredPosition({50, 50});
    panel->Owner().Add<CanvasGroup>()->alpha = 0.3f;
    EXPECT_EQ(built(), 0);
    label->SetText("Goal");
    EXPECT_EQ(built(), 0);
    label->SetText("Goal!");
    EXPECT_EQ(built(), 1);
    label->SetColor(colors::Black);
    // A label's colour is part of its mesh, unlike the panel's colour above, which was changed
    // without building anything.
    EXPECT_EQ(built(), 1);
    panel->Rectangle().SetWidth(300);
    // Only one mesh is built, although the panel contains two labels.
    EXPECT_EQ(built(), 1);
}

TEST_F(LabelTest, AnEndlessTextIsCutBetweenTwoLetters) {
    std::string endless = "!";
    for (int i = 0; i < 20'000; ++i) endless += "😀";
    Ref<Label> label = controls::AddLabel(*root, endless);
    // The size counts UTF-16 units: one for the "!" and two for each emoji. 1 + 2 * 14,999 is
    // 29,999, and one unit more would end in the middle of an emoji.
    EXPECT_EQ(label->GetTextLayout().Text().size(), 29'999u);
    // What lies behind the cut has no effect, so twice the text has the same size.
    EXPECT_EQ(label->Measure(endless), label->Measure(endless + endless));
}

TEST_F(LabelTest, WhatIsTooLongForItsPlaceIsShortened) {
    Ref<Label> name = controls::AddLabel(*root, "Maximilian Featherstone-Whitcombe the Third");
    name->SetWrap(false);
    // The text first shrinks to the lower limit of 20. Only what is still too wide at that size is
    // cut, as the check of the font size shows.
    name->SetAutoSize(20, 40);
    name->SetShortens(true);
    name->Rectangle().SetSize({300, 50});
    auto shown = [&] { return ToUtf8(name->GetTextLayout().Text()); };
    EXPECT_TRUE(shown().starts_with("Maximilian Feather") && shown().ends_with("…")) << shown();
    // One more than the width of 300, to allow for rounding.
    EXPECT_LE(name->GetTextLayout().size.x, 301);
    EXPECT_EQ(name->GetTextLayout().fontSize, 20);
    name->SetText("Max");
    EXPECT_EQ(shown(), "Max");
}

// Listeners may do anything, even destroy the label that is being drawn.
TEST_F(LabelTest, ListenerMayChangeLettersAndEndObjects) {
    // The doomed label stands between the one with the listener and the last one, so it vanishes
    // while there are still labels to draw.
    Ref<Label> label = controls::AddLabel(*root, "Abc"), doomed = controls::AddLabel(*root, "x");
    controls::AddLabel(*root, "last");
    int32_t calls = 0;
    label->Body().AddListener([&](TextPicture& picture) {
        ++calls;
        EXPECT_EQ(picture.characters.Count(), 3);
        EXPECT_EQ(picture.characters[1].code, U'b');
        picture.meshes.First().mesh.vertices[0].position.x += 50;
        // This works only once, because the link is empty afterwards. The count of calls below
        // makes sure that the second draw doesn't call the listener again.
        DestroyNow(doomed->OwnerOrNone());
        doomed = {};
    });
    Screen::Draw();
    Screen::Draw();
    EXPECT_EQ(calls, 1);
    float moved = label->Body().Picture().meshes.First().mesh.vertices[0].position.x;
    // Generated() still has the letters as they were before the listener, so the difference is
    // exactly its shift of 50.
    EXPECT_NEAR(moved - label->Body().Generated().meshes.First().mesh.vertices[0].position.x, 50, 0.01f);
    EXPECT_EQ(root->Children().Count(), 2);
}

// A quad has six corners, beginning at the lower left. Material modifiers only run if necessary.
TEST_F(LabelTest, EffectsGetTrianglesAndMaterials) {
    struct Effect : CanvasPart, MeshEffect, MaterialModifier {
        List<Vertex> seen;
        int32_t modified = 0;
        void Change(List<Vertex>& triangles) override {
            seen = triangles;
            // Keeps the first of the two triangles. The copy above was taken before, so it still
            // has all six corners.
            triangles.resize(3);
        }
        Ref<Material> Modify(const Ref<Material>& material) override {
            ++modified;
            return material;
        }
    };
    Ref<Graphic> graphic = Add("quad", root, {0, 0, 10, 20})->Add<Graphic>();
    Ref<Effect> effect = graphic->Owner().Add<Effect>();
    Screen::Draw();
    Screen::Draw();
    ASSERT_EQ(effect->seen.size(), 6u);
    // The first triangle goes from the lower left to the upper left and the upper right. The
    // second one ends where the first began.
    EXPECT_EQ(effect->seen[0].position, Vector3(0, 0));
    EXPECT_EQ(effect->seen[1].position, Vector3(0, 20));
    EXPECT_EQ(effect->seen[2].position, Vector3(10, 20));
    EXPECT_EQ(effect->seen[5].position, Vector3(0, 0));
    EXPECT_EQ(graphic->GetMesh().indices.size(), 3u);
    EXPECT_EQ(effect->modified, 1);
    // Drawing alone doesn't ask the modifier again. This call makes the next draw do so.
    graphic->MarkMaterialDirty();
    Screen::Draw();
    EXPECT_EQ(effect->modified, 2);
}

}  // namespace
}  // namespace platform
