#include "platform/assets/template_text.h"

#include <gtest/gtest.h>

#include "platform/math/records.h"
#include "platform/objects/bound_event.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"

namespace platform {

ENUM(Mood, Calm, Loud)

class Banner : public Component {
public:
    std::string text;
    Mood mood = Mood::Calm;
    Color color;
    List<int64_t> numbers;
    Link<Banner> next;
    Link<RectTransform> place;
    Link<SceneObject> object;
    BoundEvent<> onClick;
    bool validated = false;

private:
    void OnValidate() override { validated = true; }
};
COMPONENT(Banner, text, mood, color, numbers, next, place, object, onClick)

class LinkBanner : public Banner {
public:
    std::string link;
};
COMPONENT(LinkBanner, link)

namespace {

constexpr std::string_view Row = R"(
Row: center 200 50
    + Banner  text="row"  numbers=[1, 2]
    Icon: left 50
        + Banner  text=icon  next=.
)";

Ref<SceneObject> Build(std::string_view text) {
    TemplateText::Sources sources;
    sources.findTemplate = [](const std::string& address) {
        return address == "Row" ? TemplateText(Row, "Row").Build() : Ref<SceneObject>();
    };
    return TemplateText(text, "test").Build(sources);
}

TEST(TemplateText, BuildsObjectsPlacesFieldsAndReferences) {
    Ref<SceneObject> top = Build(R"(
# A page.
Page: stretch
    + Banner  text="Goal: \"3\" # no comment"  mood=Loud  color=#ff0000   # red
        next=List/First  place=List  object=.
        onClick=[{component: List/First, method: Show, arguments: [3]}]

    List: top 300 20 40  layer=2  inactive
        First: use=Row  stretch
            + Banner  text=first
            Icon:
                + Banner  color=(0, 1, 0, 1)
)");
    Ref<Banner> banner = top->Get<Banner>();
    EXPECT_EQ(banner->text, "Goal: \"3\" # no comment");
    EXPECT_EQ(banner->mood, Mood::Loud);
    EXPECT_EQ(banner->color, (Color{1, 0, 0, 1}));
    EXPECT_TRUE(banner->validated);
    EXPECT_EQ(banner->next->text, "first");
    EXPECT_EQ(banner->next->numbers, (List<int64_t>{1, 2}));
    EXPECT_TRUE(banner->object == top);
    EXPECT_EQ(banner->onClick.stored.First().component->Name(), "First");
    EXPECT_EQ(banner->place->SizeDelta(), (Vector2{-80, 300}));
    EXPECT_EQ(banner->place->AnchoredPosition(), (Vector2{0, -20}));
    Ref<SceneObject> list = top->Find("List");
    EXPECT_FALSE(list->IsActiveSelf());
    EXPECT_EQ(list->Layer(), 2);
    Ref<Banner> icon = top->Find("List/First/Icon")->Get<Banner>();
    EXPECT_EQ(icon->text + icon->color.ToHex(), "icon00FF00FF");
}

TEST(TemplateText, ADerivedClassTakesThePlaceOfItsBase) {
    Ref<SceneObject> row = Build("Link: use=Row\n    + LinkBanner  link=news");
    Ref<LinkBanner> banner = row->Get<LinkBanner>();
    EXPECT_EQ(row->Get<Banner>(), banner);
    EXPECT_EQ(banner->text + " " + banner->link, "row news");
    EXPECT_EQ(row->Find("Icon")->Get<Banner>()->next, banner);
    Ref<SceneObject> shown = Copy(row.get());
    EXPECT_EQ(shown->GetAll<Banner>().Count(), 1);
    DestroyNow(shown.get());
}

TEST(TemplateText, AScreenKeepsTheTemplatesThatItCopies) {
    TemplateText::Sources sources;
    sources.findAsset = [](const std::string&) { return TemplateText(Row, "row").Build(); };
    Ref<SceneObject> screen = Copy(TemplateText("Screen:\n    + Banner  next=Row", "screen").Build(sources).get());
    Ref<Banner> row = screen->Get<Banner>()->next;
    ASSERT_TRUE(row);
    EXPECT_EQ(row->Owner().Name(), "Row");
    DestroyNow(screen.get());
}

TEST(TemplateText, ErrorsNameFileLineAndReason) {
    struct Case {
        const char* text;
        const char* error;
    };
    std::string deep = "A:\n    + Banner numbers=" + std::string(100'000, '[');
    for (const Case& c : {
             Case{"", "test:1: The template is empty"},
             Case{"A:\nB:", "test:2: A template has one object at its top"},
             Case{"A:\n    + Nobody", "test:2: There is no component class Nobody"},
             Case{"A:\n    + Banner txt=1", "test:2: Banner has no field txt"},
             Case{"A:\n    + Banner\n        mood=Sad",
                  "test:3: mood must be one of the names or a whole number, not \"Sad\""},
             Case{"A:\n    + Banner numbers=[1, x]", "test:2: numbers must be a whole number, not \"x\""},
             Case{"A:\n    + Banner mood=4294967296", "test:2: mood must be a number that fits, not \"4294967296\""},
             Case{deep.c_str(), "test:2: A value is nested too deeply"},
             Case{"A:\n    + Banner text=\"open", "test:2: The closing quotation mark is missing"},
             Case{"A:\n    + Banner next=B", "test:2: next finds no B in the template or among the assets"},
             Case{"A:\n    + Banner next=B\n    B:", "test:2: B has nothing that fits next"},
             Case{"A: big", "test:1: An object can't be \"big\""},
             Case{"A: use=Gone", "test:1: There is no template Gone"},
         }) {
        try {
            Build(c.text);
            ADD_FAILURE() << c.text;
        } catch (const FormatError& error) {
            EXPECT_EQ(error.Text(), c.error);
        }
    }
}

}  // namespace
}  // namespace platform
