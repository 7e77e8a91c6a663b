/*
 * Converts values to bytes and back by walking through descriptions of their types. `Write` and
 * `Read` choose by kind and call themselves for members, elements and held values, so a change to
 * one mostly needs its counterpart in the other. The bytes carry no field names: the order of the
 * fields is the format. The writer appends to the caller's bytes, while the reader shortens its
 * span with each value and raises a `FormatError` when too little is left. Numbers are copied in
 * the machine's byte order.
 */
#include "tools/qa_agent/wire.h"

#include "platform/data/text.h"

namespace tools::qa_agent {
namespace {

// This value stands for an absent record or union. It takes the place of the count of members or the union's number.
constexpr uint8_t Absent = 255;
// Stands in the place of a union's number when that follows in two bytes, such as 250 and then
// 300.
constexpr uint8_t WideNumber = 250;

// Records of numbers alone, which have no header.
bool IsPlain(const RecordInfo& record) {
    // Without a header, a different number of fields can't be noticed, so both ends must agree on
    // these exactly.
    static const std::set<std::string_view> plain = {"Vector2", "Vector3", "Vector4", "Quaternion", "Rect", "Color"};
    return plain.contains(record.Name());
}

// Types that are written as they lie in memory, also in lists.
bool IsRaw(const TypeInfo& type) {
    return type.kind == Kind::Integer || type.kind == Kind::Bool || type.kind == Kind::Float;
}

class Writer {
public:
    explicit Writer(Bytes& bytes) : bytes(bytes) {}

    void Write(const TypeInfo& type, const void* value) {
        switch (type.kind) {
            case Kind::Bool:
            case Kind::Integer:
            case Kind::Float: return Put(value, type.size);
            case Kind::Text: return WriteText(*static_cast<const std::string*>(value));
            case Kind::Record: return WriteRecord(type.record(), value);
            case Kind::List: return WriteList(type, value);
            case Kind::Optional: {
                // An optional that holds something writes the value alone, with no mark. The mark
                // for nothing depends on the type: a text has -1 where its size would be.
                if (const void* held = type.optional->value(value)) return Write(*type.element, held);
                return type.element->kind == Kind::Text ? Put<int32_t>(-1) : Put(Absent);
            }
            case Kind::Custom: return WriteUnion(static_cast<const UnionType&>(*type.custom), value);
            case Kind::Map: throw InvalidOperationError("Tools and game exchange no maps");
        }
    }

private:
    void Put(const void* from, size_t size) {
        size_t before = bytes.size();
        bytes.resize(before + size);
        // An empty list may have no address to copy from, which `memcpy` doesn't allow even for 0
        // bytes.
        if (size > 0) std::memcpy(bytes.data() + before, from, size);
    }
    template <class T>
    void Put(T value) {
        Put(&value, sizeof(T));
    }

    void WriteText(const std::string& value) {
        // The complement of 0 is -1, which means an absent text, so an empty one is written as 0.
        if (value.empty()) return Put<int32_t>(0);
        std::string text = RepairUtf8(value);
        // A negative size announces UTF-8. A text of 3 bytes that makes 2 UTF-16 units gives -4, 2
        // and the 3 bytes.
        Put(~static_cast<int32_t>(text.size()));
        Put(Utf16Length(text));
        Put(text.data(), text.size());
    }
    void WriteRecord(const RecordInfo& record, const void* value) {
        if (!IsPlain(record)) Put(static_cast<uint8_t>(record.Fields().size()));
        for (const FieldInfo& field : record.Fields()) {
            Write(*field.type, static_cast<const char*>(value) + field.offset);
        }
    }
    void WriteList(const TypeInfo& type, const void* value) {
        // An absent list is -1, an empty one 0.
        if (type.list->isAbsent(value)) return Put<int32_t>(-1);
        size_t count = type.list->count(value);
        auto* items = static_cast<const char*>(type.list->items(value));
        Put(static_cast<int32_t>(count));
        if (IsRaw(*type.element)) return Put(items, count * type.element->size);
        for (size_t i = 0; i < count; ++i) Write(*type.element, items + i * type.element->size);
    }
    void WriteUnion(const UnionType& type, const void* value) {
        int32_t number = type.NumberOf(value);
        if (number < 0) return Put(Absent);
        Put(static_cast<uint8_t>(number));
        Write(*type.TypeOf(number), type.HeldBy(value));
    }

    Bytes& bytes;
};

class Reader {
public:
    explicit Reader(std::span<const uint8_t> bytes) : left(bytes) {}

    void Read(const TypeInfo& type, void* value) {
        switch (type.kind) {
            // Any byte but 0 means true. Copied as it is, a 2 would make an invalid `bool`.
            case Kind::Bool: *static_cast<bool*>(value) = Take<uint8_t>() != 0; return;
            case Kind::Integer:
            case Kind::Float: std::memcpy(value, Take(type.size).data(), type.size); return;
            case Kind::Text: ReadText(*static_cast<std::string*>(value)); return;
            case Kind::Record: return ReadRecord(type.record(), value);
            case Kind::List: return ReadList(type, value);
            case Kind::Optional: return ReadOptional(type, value);
            case Kind::Custom: return ReadUnion(static_cast<const UnionType&>(*type.custom), value);
            case Kind::Map: throw InvalidOperationError("Tools and game exchange no maps");
        }
    }

private:
    std::span<const uint8_t> Take(size_t size) {
        if (size > left.size()) throw FormatError("The bytes end within a value");
        std::span<const uint8_t> taken = left.first(size);
        left = left.subspan(size);
        return taken;
    }
    template <class T>
    T Take() {
        T value;
        std::memcpy(&value, Take(sizeof(T)).data(), sizeof(T));
        return value;
    }
    uint8_t Peek() const {
        if (left.empty()) throw FormatError("The bytes end within a value");
        return left[0];
    }

    // Reads a text. False if it is absent.
    bool ReadText(std::string& text) {
        text.clear();
        auto size = Take<int32_t>();
        // A text that isn't optional becomes empty here, as `Read` ignores the result.
        if (size == -1) return false;
        if (size > 0) {
            // A positive size counts UTF-16 units of two bytes: 3 takes 6 bytes. It is widened
            // before doubling, so that it can't overflow.
            std::span<const uint8_t> units = Take(static_cast<size_t>(size) * 2);
            std::u16string wide(static_cast<size_t>(size), 0);
            std::memcpy(wide.data(), units.data(), units.size());
            text = ToUtf8(wide);
        } else if (size < 0) {
            // Some readers reserve memory for this number of units, so it must be plausible.
            if (int64_t units = Take<int32_t>(); units > static_cast<int64_t>(left.size()) * 3 + 3) {
                throw FormatError("A text is longer than the bytes left");
            }
            std::span<const uint8_t> characters = Take(static_cast<size_t>(~size));
            text = RepairUtf8({reinterpret_cast<const char*>(characters.data()), characters.size()});
        }
        return true;
    }
    void ReadRecord(const RecordInfo& record, void* value) {
        const std::vector<FieldInfo>& fields = record.Fields();
        size_t count = IsPlain(record) ? fields.size() : Take<uint8_t>();
        // The value keeps what it held before.
        if (count == Absent) return;
        // Fewer members than known are fine, and the rest keep their values. More can't be
        // skipped, since nothing tells how long they are.
        if (count > fields.size()) throw FormatError(std::string(record.Name()) + " has more members than are known");
        for (const FieldInfo& field : std::span(fields).first(count)) {
            Read(*field.type, static_cast<char*>(value) + field.offset);
        }
    }
    void ReadList(const TypeInfo& type, void* value) {
        auto signedCount = Take<int32_t>();
        if (signedCount == -1) return;
        auto count = static_cast<size_t>(signedCount);
        size_t size = type.element->size, least = IsRaw(*type.element) ? size : 1;
        // Dividing avoids the overflow that `count * size` could bring. With 10 bytes left, 2
        // four-byte numbers can fit, so a count of 3 is refused. Other elements are taken to need
        // at least one byte each.
        if (signedCount < 0 || count > left.size() / least) throw FormatError("A list is longer than the bytes left");
        // Bools are read one by one below, so that each becomes a valid one.
        if (IsRaw(*type.element) && type.element->kind != Kind::Bool) {
            void* items = type.list->resize(value, count);
            if (count > 0) std::memcpy(items, Take(count * size).data(), count * size);
            return;
        }
        // Memory for a list grows with what is really read, whatever length it claims.
        size_t made = std::min<size_t>(count, 64);
        auto* items = static_cast<char*>(type.list->resize(value, made));
        for (size_t i = 0; i < count; ++i) {
            // A count of 150 makes room for 64, then 128, then 150. Each resize may move the
            // elements, so `items` is set anew.
            if (i == made) items = static_cast<char*>(type.list->resize(value, made = std::min(count, made * 2)));
            Read(*type.element, items + i * size);
        }
    }
    void ReadOptional(const TypeInfo& type, void* value) {
        if (type.element->kind == Kind::Text) {
            // Whether a text is absent shows only in its size, so it is made first and removed
            // again if need be.
            if (!ReadText(*static_cast<std::string*>(type.optional->emplace(value)))) type.optional->reset(value);
        } else if (Peek() == Absent) {
            // Taken only now: any other byte belongs to the value, which still has to read it.
            Take<uint8_t>();
            type.optional->reset(value);
        } else {
            Read(*type.element, type.optional->emplace(value));
        }
    }
    void ReadUnion(const UnionType& type, void* value) {
        int32_t number = Take<uint8_t>();
        // 251 to 255 all mean absent.
        if (number > WideNumber) return type.Clear(value);
        if (number == WideNumber) number = Take<uint16_t>();
        const TypeInfo* record = type.TypeOf(number);
        if (!record) throw FormatError("Unknown kind of record: " + std::to_string(number));
        Read(*record, type.Put(value, number));
    }

    std::span<const uint8_t> left;
};

}  // namespace

void detail::Write(const TypeInfo& type, const void* value, Bytes& bytes) {
    Writer(bytes).Write(type, value);
}

// Bytes after the value stay unread. After an error, the value may be half filled.
void detail::Read(const TypeInfo& type, void* value, std::span<const uint8_t> bytes) {
    Reader(bytes).Read(type, value);
}

}  // namespace tools::qa_agent
