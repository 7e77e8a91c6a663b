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
    std::string onClickString;  // what a tap does; may be empty
    friend bool operator==(const CustomHtmlImageObject&, const CustomHtmlImageObject&) = default;
};
struct CustomHtmlButtonObject {
    std::string buttonText;
    std::string onClickString;
    friend bool operator==(const CustomHtmlButtonObject&, const CustomHtmlButtonObject&) = default;
};
using CustomHtmlObject = std::variant<CustomHtmlTextObject, CustomHtmlImageObject, CustomHtmlButtonObject>;

struct CustomHtmlUtility {
    // Cuts a text of the server, a news article or terms, into the parts that its view shows one below the other. Its
    // tags are
    //
    //     <qnd5-h>Heading</qnd5-h>
    //     <qnd5-img=folder/banner.png onClick=action>
    //     <qnd5-button=Label onClick=action>
    //
    // where the label and onClick may be missing. Other tags stay in the text, which shows them without their "<".
    static List<CustomHtmlObject> ConvertCustomHtmlString(std::string_view html);
};

}  // namespace engine_core::utilities
