#pragma once

#include <variant>

#include "engine_core/engine_core.h"

namespace engine_core::utilities {

struct CustomHtmlTextObject {
    bool isTitle = false;
    std::string text;
    friend bool operator==(const CustomHtmlTextObject&, const CustomHtmlTextObject&) = default;
};
struct CustomHtmlImageObject {
    std::string imagePath;
    std::string onClickString;  // the action for a tap; can be empty
    friend bool operator==(const CustomHtmlImageObject&, const CustomHtmlImageObject&) = default;
};
struct CustomHtmlButtonObject {
    std::string buttonText;
    std::string onClickString;
    friend bool operator==(const CustomHtmlButtonObject&, const CustomHtmlButtonObject&) = default;
};
using CustomHtmlObject = std::variant<CustomHtmlTextObject, CustomHtmlImageObject, CustomHtmlButtonObject>;

struct CustomHtmlUtility {
    // Divides a text of the server, such as an article, into parts that are shown below each other. These are its tags:
    //
    //     <qnd5-h>Heading</qnd5-h>
    //     <qnd5-img=folder/banner.png onClick=action>
    //     <qnd5-button=Label onClick=action>
    //
    // The label and onClick can be missing. All other tags are shown as text without their "<".
    static List<CustomHtmlObject> ConvertCustomHtmlString(std::string_view html);
};

}  // namespace engine_core::utilities
