#include "sandbox/player.h"

#include <mutex>

#include "platform/device/files.h"
#include "sandbox/world_file.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* Starter = "sandbox/world/starter.json";

std::vector<const PlayerPart*>& Parts() {
    static std::vector<const PlayerPart*> parts;
    return parts;
}

std::any ReadPart(const Part& part, const std::string& file, Mistakes& mistakes) {
    JsonMistakes found([&](const JsonMistakes::Mistake& mistake) {
        // Members of other parts are no mistakes.
        if (mistake.path.find_first_of(".[") != std::string::npos || part.record().Find(mistake.path))
            mistakes.Add(file, mistake);
    });
    return part.read(Files::ReadText(file), file);
}

// The initial content of a part, from a file that is read only once. Every player begins with a copy of it.
std::any ReadOnce(const Part& part, const std::string& file) {
    static std::mutex mutex;
    static std::map<std::pair<std::string, const Part*>, std::any> known;
    std::lock_guard lock(mutex);
    std::any& begun = known[{file, &part}];
    if (begun.has_value()) return begun;
    Mistakes mistakes;
    std::any content = ReadPart(part, file, mistakes);
    mistakes.Raise();
    return begun = std::move(content);
}

void CheckParts(const std::string& file, Mistakes& mistakes) {
    for (const PlayerPart* part : PlayerPart::All()) ReadPart(*part, file, mistakes);
    for (const auto& [member, value] : mistakes.Read<JsonValue::Object>(file)) {
        auto has = [&](const PlayerPart* part) { return part->record().Find(member) != nullptr; };
        if (std::ranges::none_of(PlayerPart::All(), has))
            mistakes.Add(file, {LineInJson(Files::ReadText(file), "/" + member), member, "there is no such member"});
    }
}

const CheckedFile starter("starter.json", CheckParts);
const CheckedFile newcomer("newcomer.json", CheckParts);

}  // namespace

PlayerPart::PlayerPart(const Part& part) : Part(part) {
    Parts().push_back(this);
}

const std::vector<const PlayerPart*>& PlayerPart::All() {
    return Parts();
}

void Player::BeginWith(const std::string& file) {
    for (const PlayerPart* part : PlayerPart::All()) Begin(*part, ReadOnce(*part, file));
}

std::any Player::Begun(const Part& part) const {
    return ReadOnce(part, Starter);
}

}  // namespace sandbox
