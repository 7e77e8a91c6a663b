#pragma once

#include <any>
#include <map>
#include <string>

#include "platform/data/json_text.h"

namespace sandbox {

using platform::List;
using platform::Optional;

// A kind of part: its record, and the name of its file.
struct Part {
    const char* name;
    const platform::RecordInfo& (*record)();
    std::any (*read)(std::string_view json, std::string_view source);
    std::string (*write)(const std::any& part);
    void (*begin)(std::any& part, int64_t ownerId);
    // For those that may be lost rather than cost their owner everything else.
    void (*beginAnew)(std::any& part);
};

template <class Type>
Part PartFor(const char* name) {
    Part part{.name = name,
              .record = platform::RecordOf<Type>,
              .read = [](std::string_view json, std::string_view source) -> std::any {
                  return platform::ReadJson<Type>(json, source);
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

// Parts by their names, as JSON.
using PartTexts = platform::OrderedMap<std::string, platform::JsonText>;

// Whoever has parts: a player or the world. They are read when somebody asks for them.
class PartOwner {
public:
    // Without a folder all is forgotten at the end.
    PartOwner(int64_t id, std::string folder) : id(id), folder(std::move(folder)) {}
    PartOwner(PartOwner&&) = default;
    virtual ~PartOwner() = default;

    int64_t Id() const { return id; }

    bool IsEdited() const { return isEdited; }
    PartTexts Edited() const;
    // What was edited counts from now on. The files don't know it yet.
    void Accept(const PartTexts& edited = {});
    void Undo();

    // What the files don't know yet.
    void AddUnwritten(const PartTexts& texts);
    // Puts it into the files, which `written` then names. Somebody has to wait for the disk before he calls
    // `SetWritten`.
    void Write(List<std::string>& written) const;
    void SetWritten() { unwritten.Clear(); }

protected:
    const std::any& Current(const Part& part) const;
    std::any& Editable(const Part& part);
    void Begin(const Part& part, std::any begun);
    virtual std::any Begun(const Part& part) const = 0;

private:
    struct Slot {
        std::any kept;
        std::any edited;
    };
    std::any Read(const Part& part) const;
    std::string PathOf(std::string_view name) const;
    // Read where the file itself is damaged.
    std::string CopyOf(std::string_view name) const;

    int64_t id;
    std::string folder;
    bool isEdited = false;
    mutable PartTexts unwritten;
    mutable std::map<const Part*, Slot> slots;  // those that somebody has asked for
};

// With the kind of parts that it has.
template <class Kind>
class WithParts : public PartOwner {
public:
    using PartOwner::PartOwner;

    // Good until the part is edited or the call ends.
    template <class Type>
    const Type& Get() const {
        const Kind& kind = PartOf(static_cast<const Type*>(nullptr));
        return std::any_cast<const Type&>(Current(kind));
    }
    // To be changed. If the call is refused, it is as before.
    template <class Type>
    Type& Edit() {
        const Kind& kind = PartOf(static_cast<const Type*>(nullptr));
        return std::any_cast<Type&>(Editable(kind));
    }
};

}  // namespace sandbox
