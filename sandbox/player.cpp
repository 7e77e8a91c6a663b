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

// The initial content of a part, from a file that is read only once. Every player begins with a copy of it.
std::any ReadOnce(const Part& part, const std::string& file) {
    static std::mutex mutex;
    static std::map<std::pair<std::string, const Part*>, std::any> known;
    std::lock_guard lock(mutex);
    std::any& begun = known[{file, &part}];
    if (begun.has_value()) return begun;
    JsonMistakes mistakes([&](const JsonMistakes::Mistake& mistake) {
        // Members of other parts are no mistakes.
        if (mistake.path.find_first_of(".[") != std::string::npos || part.record().Find(mistake.path))
            NameMistake(file, mistake);
    });
    return begun = part.read(Files::ReadText(file), file);
}

void CheckParts(const std::string& file) {
    const std::string text = Files::ReadText(file);
    try {
        for (const PlayerPart* part : PlayerPart::All()) ReadOnce(*part, file);
        for (const auto& [member, value] : ReadJson<JsonValue::Object>(text)) {
            auto has = [&](const PlayerPart* part) { return part->record().Find(member) != nullptr; };
            if (std::ranges::none_of(PlayerPart::All(), has))
                NameMistake(file, {LineInJson(text, "/" + member), member, "there is no such member"});
        }
    } catch (const Error& error) {
        NameMistake(error.Text(), "Correct this. Until then, nobody can begin to play.");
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
