#include "sandbox/player.h"

#include <mutex>

#include "platform/device/files.h"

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
    if (!begun.has_value()) begun = part.read(Files::ReadText(file), file);
    return begun;
}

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
