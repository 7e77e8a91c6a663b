#pragma once

#include "platform/device/files.h"

// Gives a test its own empty folders for persistent and temporary data, and deletes them at the end.
class OwnFolders {
public:
    OwnFolders() {
        char name[] = "/tmp/soccer_online_test.XXXXXX";
        if (!mkdtemp(name)) throw platform::Error("No folder for the test");
        root = name;
        platform::Files::SetFolders(Path("persistent"), Path("temporary"));
    }
    ~OwnFolders() { platform::Files::DeleteFolder(root); }
    OwnFolders(const OwnFolders&) = delete;

    // A path in a third folder, for files that belong to neither of the two.
    std::string Path(std::string_view name) const { return platform::Files::Join(root, name); }

private:
    std::string root;
};
