#include "sandbox/mails.h"

#include "platform/device/files.h"
#include "sandbox/players.h"
#include "sandbox/storage/folder.h"

namespace sandbox {

using namespace platform;

void Mails::Send(const Player& player, const std::string& address, const std::string& text) const {
    Keep(std::to_string(player.Id()), address + "\n\n" + text + "\n");
}

void Mails::Receive(const std::string& text) const {
    Keep("letter_" + Players::DigestOf(text).substr(0, 16), text);
}

void Mails::Forget(int64_t playerId) const {
    if (folder.empty()) return;
    try {
        Files::Delete(PathOf(std::to_string(playerId)));
    } catch (const Error& error) {
        Log::Warning("Sandbox: a mail stays: " + error.Text());
    }
}

std::string Mails::PathOf(const std::string& name) const {
    return Files::Join(folder, name + ".txt");
}

void Mails::Keep(const std::string& name, const std::string& text) const {
    if (folder.empty()) return;
    const std::string path = PathOf(name);
    if (Files::Exists(folder)) SetAside(folder, folder + ".damaged");
    if (Files::FolderExists(path)) SetAside(path, path + ".damaged");
    Files::Write(path, text);
    Log::Message("Sandbox: a mail has come: " + path);
}

}  // namespace sandbox
