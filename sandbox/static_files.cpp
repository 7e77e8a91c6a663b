#include "sandbox/static_files.h"

#include <filesystem>

#include "platform/assets/built_in_content.h"
#include "platform/data/crypto.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "sandbox/content/content_files.h"
#include "sandbox/content/web_pictures.h"
#include "sandbox/master_data.h"

namespace sandbox {

using namespace platform;

namespace {

constexpr const char* ProgramLink = "/proc/self/exe";

DateTime ProgramDate() {
    static const DateTime date = Files::LastWrite(ProgramLink);
    return date;
}

std::string VersionName() {
    return std::to_string(MasterData::Get().Version()) + ".json.gz";
}

// What follows the folder, or none.
Optional<std::string> Within(const std::string& path, std::string_view folder) {
    return path.starts_with(folder) ? Optional<std::string>(path.substr(folder.size())) : Optional<std::string>();
}

Optional<StaticFile> ReadFrom(const std::string& folder, const std::string& path) {
    std::string file;
    try {
        file = Files::JoinUntrusted(folder, path);
    } catch (const ArgumentError&) {
        return {};
    }
    if (!Files::Exists(file)) return {};
    return StaticFile{Files::Read(file), Files::LastWrite(file)};
}

}  // namespace

std::string StaticFiles::TablesFileName() {
    return "tables." + VersionName();
}

std::string StaticFiles::TextsFileName(const std::string& language) {
    return "texts." + language + "." + VersionName();
}

Optional<StaticFile> StaticFiles::Find(const std::string& path) {
    if (auto name = Within(path, MasterFolder)) {
        const MasterData& data = MasterData::Get();
        if (*name == TablesFileName()) return StaticFile{data.TablesFile(), ProgramDate()};
        List<std::string> parts = Split(*name, ".");
        if (parts.Count() < 2 || *name != TextsFileName(parts[1])) return {};
        return StaticFile{data.TextsFile(parts[1]), ProgramDate()};
    }
    if (auto name = Within(path, "/asset_browser/")) {
        std::string picture = DrawWebPicture(*name);
        return picture.empty() ? Optional<StaticFile>() : StaticFile{std::move(picture), ProgramDate()};
    }
    if (auto name = Within(path, "/asset/")) {
        // Every device and version gets the same.
        return ReadFrom(AssetFolder(), name->substr(name->rfind('/') + 1));
    }
    if (auto name = Within(path, "/json/")) return ReadFrom("sandbox/world", *name);
    return {};
}

const std::string& StaticFiles::AssetFolder() {
    if (!assetFolder.empty()) return assetFolder;
    // Drawing the packs takes a while, so each build of the program does it once. The catalog lists what came with the
    // game, too.
    std::string program = std::filesystem::read_symlink(ProgramLink);
    std::string made = std::to_string(ProgramDate().Ticks()) + Join(BuiltInContent::Addresses(), "\n");
    std::string root = program + "_assets";
    std::string folder = Files::Join(root, ToHex(Sha256(made)).substr(0, 16));
    if (!Files::FolderExists(folder)) {
        Files::DeleteFolder(root);
        std::string unfinished = root + "." + NewGuid();
        BuildContent(unfinished);
        Files::CreateFolder(root);
        std::error_code otherWasFaster;
        std::filesystem::rename(unfinished, folder, otherWasFaster);
        if (otherWasFaster) Files::DeleteFolder(unfinished);
    }
    return assetFolder = folder;
}

}  // namespace sandbox
