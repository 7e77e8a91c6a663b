#pragma once

#include <any>
#include <map>
#include <set>
#include <string>

#include "platform/data/json_text.h"
#include "sandbox/storage/part_store.h"

namespace sandbox {

using platform::List;
using platform::Optional;

// A kind of part: its record, and the name by which it is stored.
struct Part {
    const char* name;
    const platform::RecordInfo& (*record)();
    std::any (*read)(std::string_view json, std::string_view source);
    std::string (*write)(const std::any& part);
    void (*begin)(std::any& part, int64_t ownerId);
    // Set only for parts that have to report that their old content is lost.
    void (*beginAnew)(std::any& part);
};

template <class Type>
Part PartFor(const char* name) {
    Part part{.name = name,
              .record = platform::RecordOf<Type>,
              .read = [](std::string_view json, std::string_view source) -> std::any {
                  auto part = platform::ReadJson<Type>(json, source);
                  if constexpr (requires { part.Mend(); }) part.Mend();
                  return part;
              },
              .write = [](const std::any& part) { return platform::WriteJson(std::any_cast<const Type&>(part)); },
              .begin =
                  [](std::any& part, [[maybe_unused]] int64_t ownerId) {
                      auto& begun = std::any_cast<Type&>(part);
                      if constexpr (requires { begun.Begin(ownerId); })
                          begun.Begin(ownerId);
                      else if constexpr (requires { begun.Begin(); })
                          begun.Begin();
                  },
              .beginAnew = nullptr};
    if constexpr (requires(Type& lost) { lost.BeginAnew(); })
        part.beginAnew = [](std::any& part) { std::any_cast<Type&>(part).BeginAnew(); };
    return part;
}

// The owner of parts: a player or the world. Parts are read when they are first needed.
class PartOwner {
public:
    // Without a store nothing is saved, and the owner has only the initial content of his parts.
    PartOwner(int64_t id, PartStore* store) : id(id), store(store) {}
    PartOwner(PartOwner&&) = default;
    virtual ~PartOwner() = default;

    int64_t Id() const { return id; }

    bool IsEdited() const { return isEdited; }
    void Store() const;
    // Makes the edits final: `Undo` no longer takes them back.
    void Accept();
    void Undo();

protected:
    // Parts of a kind that an owner has many of are told apart by a number. A part that isn't stored has its initial
    // content.
    const std::any& Current(const Part& part, int64_t number = 0) const;
    std::any& Editable(const Part& part, int64_t number = 0);
    void Remove(const Part& part, int64_t number);
    std::set<int64_t> NumbersOf(const Part& part) const;
    void Begin(const Part& part, std::any begun);
    void BeginMissing(const Part& part, bool isLost);
    virtual std::any Begun(const Part& part) const = 0;

private:
    struct Slot {
        std::any kept;
        std::any edited;
        bool isRemoved = false;
    };

    int64_t id;
    PartStore* store;
    bool isEdited = false;
    mutable std::map<std::pair<const Part*, int64_t>, Slot> slots;  // the parts read so far, by kind and number
};

// Gives typed access to an owner's parts. `Kind` tells a player's from the world's.
template <class Kind>
class WithParts : public PartOwner {
public:
    using PartOwner::PartOwner;

    // The reference is valid until the part is edited or the call ends.
    template <class Type>
    const Type& Get() const {
        const Kind& kind = PartOf(static_cast<const Type*>(nullptr));
        return std::any_cast<const Type&>(Current(kind));
    }
    // The part, to be changed. If the call is refused, its edits are undone.
    template <class Type>
    Type& Edit() {
        const Kind& kind = PartOf(static_cast<const Type*>(nullptr));
        return std::any_cast<Type&>(Editable(kind));
    }

    // Everybody has all parts: those that aren't stored are new in this version, or lost.
    void BeginMissing(const std::set<std::string>& stored, bool areLost = false) {
        for (const Kind* kind : Kind::All()) {
            if (!stored.contains(kind->name)) PartOwner::BeginMissing(*kind, areLost);
        }
    }
};

}  // namespace sandbox
