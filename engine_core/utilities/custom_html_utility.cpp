#include "engine_core/utilities/custom_html_utility.h"

#include "platform/data/text.h"

namespace engine_core::utilities {

namespace {

constexpr std::string_view Tag = "<qnd5-";
constexpr std::string_view DefaultButtonText = "詳細を見る";

// Removes everything up to the end of a tag, and returns it. If the tag has no end, this is the whole rest of the text.
std::string_view TakeUpTo(std::string_view& html, std::string_view close) {
    size_t end = html.find(close);
    std::string_view inner = html.substr(0, end);
    html.remove_prefix(end == std::string_view::npos ? html.size() : end + close.size());
    return inner;
}

CustomHtmlTextObject MakeText(bool isTitle, std::string_view text) {
    // A line break at the end is only visible if something follows it.
    return {isTitle, std::string(text) + (text.ends_with('\n') ? " " : "")};
}

std::string ActionOf(const List<std::string>& words) {
    constexpr std::string_view onClick = "onClick=";
    return words.Count() > 1 && words[1].starts_with(onClick) ? words[1].substr(onClick.size()) : std::string();
}

// Removes the tag at the beginning and adds the object for it. Returns false and does nothing if the tag is unknown.
bool TakeObject(std::string_view& html, List<CustomHtmlObject>& objects) {
    std::string_view rest = html.substr(Tag.size());
    auto take = [&](std::string_view name) {
        if (!rest.starts_with(name)) return false;
        html = rest.substr(name.size());
        return true;
    };
    if (take("h>")) {
        objects.Add(MakeText(true, TakeUpTo(html, "</qnd5-h>")));
    } else if (take("img=")) {
        List<std::string> words = Split(TakeUpTo(html, ">"), " ");
        objects.Add(CustomHtmlImageObject{words[0], ActionOf(words)});
    } else if (take("button")) {
        List<std::string> words = Split(TakeUpTo(html, ">"), " ");
        bool hasLabel = words[0].size() > 1 && words[0].starts_with('=');
        std::string label = hasLabel ? words[0].substr(1) : std::string(DefaultButtonText);
        objects.Add(CustomHtmlButtonObject{label, ActionOf(words)});
    } else {
        return false;
    }
    return true;
}

}  // namespace

List<CustomHtmlObject> CustomHtmlUtility::ConvertCustomHtmlString(std::string_view html) {
    List<CustomHtmlObject> objects = List<CustomHtmlObject>::Empty();
    std::string text;
    while (!html.empty()) {
        size_t tag = html.find(Tag);
        text += html.substr(0, tag);
        html.remove_prefix(std::min(tag, html.size()));
        if (html.empty()) break;

        if (text.ends_with('\n')) text.pop_back();
        if (!text.empty()) objects.Add(MakeText(false, text));
        text.clear();

        if (!TakeObject(html, objects)) {
            html.remove_prefix(1);
            continue;
        }
        // A line break after a tag is removed, except for an empty line before the next tag.
        if (html.starts_with('\n') && !html.substr(1).starts_with("\n<qnd5-")) html.remove_prefix(1);
    }
    if (!text.empty()) objects.Add(MakeText(false, text));
    return objects;
}

}  // namespace engine_core::utilities
