#pragma once

#include <set>

#include "sandbox/parts.h"

namespace sandbox {

// What a call has changed, of whomever.
struct Changes {
    platform::OrderedMap<std::string, PartTexts> parts;  // by the folders of their owners
    List<int64_t> deletedPlayers;

    bool IsEmpty() const { return parts.Count() == 0 && deletedPlayers.IsEmpty(); }
};
RECORD(Changes, parts, deletedPlayers)

// The calls since the files of the parts were last written, a line each. Once a line is on the disk its call has
// happened, whatever becomes of the server.
class Journal {
public:
    // Without a folder it keeps nothing.
    explicit Journal(const std::string& folder);

    // An error means that nothing was added.
    void Add(const Changes& changes);
    bool IsLong() const;
    // All of it together: the newest state of each part.
    Changes Read() const;
    // The files have it all. It stays beside them until the next one ends, for whatever a disk has lost of them.
    void End();

    // What the last one that has ended says of the part of an owner.
    static Optional<platform::JsonText> FindWritten(const std::string& ownerFolder, std::string_view part);

private:
    std::string path;
};

}  // namespace sandbox
