#pragma once

#include "platform/objects/scene_object.h"

namespace platform {

struct TypeInfo;

// A screen, a row or a scene as a readable text:
//
//     # Comments go to the end of their line.
//     HomePage: stretch
//         + HomePage  title=Header/Title  news=News  tabCount=3
//
//         Header: top 160
//             + Image  style=header  color=#1d2b53
//             Title: stretch 40 0 40 0
//                 + Label  text="Home"  style=title
//         News: stretch 0 0 0 160  inactive
//             + ScrollView
//         Close: use=RoundButton  right 120
//
// An object's line has its name, a colon, and its place: `stretch` [left bottom right top], `top`, `bottom`, `left` or
// `right` and a thickness, `center` width height [x y], or the rectangle's own fields (`anchorMin=(0, 0)`). `at` x y
// [z] is a place in the world, and whatever lies below it has no rectangles either. `inactive` switches it off,
// `layer=5` sets its layer, `use=` starts from another template, whose objects and components can be named again to
// change them.
//
// A line with + adds a component and sets its fields: numbers, words, "texts", #colors, (1, 2) with the members in
// their order, {x: 1}, [lists], addresses of assets, and references by their path from the top of the template (`.` is
// the top itself). A long line can be continued on the next one, which is then indented further than the component.
class TemplateText {
public:
    // Reads the whole text. Errors name the file and the line.
    TemplateText(std::string_view text, std::string file);
    ~TemplateText();
    TemplateText(TemplateText&&) noexcept;

    // The assets that `Build` needs: templates that it uses, and assets that its fields name.
    struct Needs {
        List<std::string> templates;
        List<std::string> assets;
    };
    Needs GetNeeds() const;

    // The functions that give `Build` these assets.
    struct Sources {
        std::function<Ref<SceneObject>(const std::string& address)> findTemplate;
        std::function<Ref<Object>(const std::string& address)> findAsset;
    };
    // Builds the template, whose copies go into scenes. If it fails, nothing stays behind.
    Ref<SceneObject> Build(const Sources& sources = {}) const;

    struct Value;
    struct Node;

private:
    std::unique_ptr<Node> root;
    std::string file;
};

}  // namespace platform
