#pragma once

#include <string>
#include <string_view>

#include "platform/data/date_time.h"
#include "platform/list.h"

namespace platform {

// Files and folders. Everything that is created here can only be read by its owner.
//
// This can be used by several threads. Only one of them writes a path at a time, and readers get either the old content
// or the new one, never a part.
class Files {
public:
    // The folder for data that are kept between runs: saves, preferences, downloaded tables and packs.
    static const std::string& PersistentFolder();
    // The folder for data that the system may delete between runs.
    static const std::string& TemporaryFolder();
    // Sets the folders, for a run with data of its own. Call it before anything is read.
    static void SetFolders(std::string persistent, std::string temporary);

    // Joins two parts of a path. If the second one begins with a slash, it is the result.
    static std::string Join(std::string_view first, std::string_view second);
    // The path of a file in `folder` whose name comes from a server, a link or a catalog. Raises an argument error if
    // any part of the name, as written or percent-decoded, is "..", or contains a separator, a backslash or a control
    // character.
    static std::string JoinUntrusted(std::string_view folder, std::string_view path);

    static bool Exists(const std::string& path);
    static bool FolderExists(const std::string& path);
    static void CreateFolder(const std::string& path);
    // Does nothing if there is no such file.
    static void Delete(const std::string& path);
    // Deletes a folder with everything inside. Links are removed, not followed.
    static void DeleteFolder(const std::string& path);
    // Names in alphabetical order. Empty for a missing folder.
    static List<std::string> FileNames(const std::string& folder);
    static List<std::string> FolderNames(const std::string& folder);

    // Reads the whole file, and updates the time of its last access. Raises a FileNotFoundError if it is missing.
    static std::string Read(const std::string& path);
    // Reads a text file, without its byte-order mark.
    static std::string ReadText(const std::string& path);
    // Replaces the file in one step, and creates its folder. Without waiting for the disk it is much quicker. The
    // content then survives the end of the program, but perhaps not a power cut.
    static void Write(const std::string& path, std::string_view content, bool waitsForDisk = true);

    static int64_t Size(const std::string& path);
    // The time of the last change, in UTC. A time that was set is read back exactly.
    static DateTime LastWrite(const std::string& path);
    static void SetLastWrite(const std::string& path, DateTime time);
    static DateTime LastAccess(const std::string& path);
    // Read-only files can be deleted, but not written.
    static bool IsReadOnly(const std::string& path);
    static void SetReadOnly(const std::string& path, bool readOnly);
};

}  // namespace platform
