#include "sandbox/mistakes.h"

#include "platform/data/text.h"

namespace sandbox {

void Mistakes::Add(std::string what, const std::string& advice) {
    if (what.ends_with('.')) what.pop_back();
    what += ". " + advice;
    if (!all.Contains(what)) all.Add(what);
}

void Mistakes::Add(const std::string& file, const platform::JsonMistakes::Mistake& mistake) {
    Add(file + ":" + std::to_string(mistake.line) + ": " + mistake.path + ": " + mistake.problem);
}

std::string Mistakes::Line(const std::string& file, const std::string& pointer) {
    return file + ":" + std::to_string(platform::LineInJson(platform::Files::ReadText(file), pointer));
}

void Mistakes::Raise() const {
    if (!all.IsEmpty()) throw platform::Error("The server's files have mistakes:\n" + platform::Join(all, "\n"));
}

}  // namespace sandbox
