#include "sandbox/mails.h"

#include <filesystem>

#include "platform/device/files.h"
#include "sandbox/players.h"

namespace sandbox {

using namespace platform;

void Mails::Send(const Player& player, const std::string& address, const std::string& text) const {
    Keep(std::to_string(player.Id()), address + "\n\n" + text + "\n");
}

void Mails::Receive(const std::string& text) const {
    Keep("letter_" + Players::DigestOf(text).substr(0, 16), text);
}

void Mails::Keep(const std::string& name, const std::string& text) const {
    if (folder.empty()) return;
    Files::CreateFolder(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    const std::string path = Files::Join(folder, name + ".txt");
    Files::Write(path, text);
    Log::Message("Sandbox: a mail has come: " + path);
}

}  // namespace sandbox
