#include "sandbox/mails.h"

#include <filesystem>

#include "platform/device/files.h"

namespace sandbox {

using namespace platform;

void Mails::Send(const Player& player, const std::string& address, const std::string& text) const {
    if (folder.empty()) return;
    Files::CreateFolder(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all);
    const std::string path = Files::Join(folder, std::to_string(player.Id()) + ".txt");
    Files::Write(path, address + "\n\n" + text + "\n");
    Log::Message("Sandbox: a mail has come: " + path);
}

}  // namespace sandbox
