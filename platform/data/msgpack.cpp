/*
 * Reads and writes MessagePack by walking type descriptions. Reader moves one pointer through the
 * input and stores values straight into the target, while Writer appends the same layout to a
 * string. Records are arrays without names, so both sides depend on the order of the fields.
 * Errors inside Reader are thrown as Problem, collect their path on the way out, and become a
 * FormatError in ReadAll. Types of the custom kind go through registered codecs, whose list has to
 * be set before the first read or write, because that fixes it.
 */
#include "platform/data/msgpack.h"

#include <bit>
#include <mutex>

#include "platform/data/ordered_map.h"
#include "platform/data/read_limit.h"
#include "platform/data/text.h"

namespace platform {
namespace {

// Values with more levels are refused, so that no input exhausts the stack.
constexpr int32_t maxDepth = 100;

// Guards changes to the codecs. Once codecsAreFixed is true the list no longer changes, which is
// why CodecOf can search it without the lock.
std::mutex codecsGate;
std::vector<MessagePackCodec> codecs;
std::atomic<bool> codecsAreFixed = false;

void FixCodecs() {
    if (codecsAreFixed.load(std::memory_order_acquire)) return;
    // Taking the lock waits for a registration that is still under way. The release below pairs
    // with the acquire above, so a thread that returns early also sees the finished list.
    std::lock_guard lock(codecsGate);
    codecsAreFixed.store(true, std::memory_order_release);
}

const MessagePackCodec& CodecOf(const TypeInfo& type) {
    for (const MessagePackCodec& codec : codecs) {
        // Types are compared by address, so a codec has to name the very TypeInfo object that the
        // members refer to. If two codecs name the same type, the first one is used.
        if (codec.type == &type) return codec;
    }
    throw InvalidOperationError("A member has a type that no MessagePack codec is registered for");
}

// The first bytes of values, which give their types.
enum Mark : uint8_t {
    Nil = 0xC0,
    False = 0xC2,
    True = 0xC3,
    Binary8 = 0xC4,
    Binary32 = 0xC6,
    Extension8 = 0xC7,
    Extension32 = 0xC9,
    Float32 = 0xCA,
    Float64 = 0xCB,
    Unsigned8 = 0xCC,
    Unsigned16 = 0xCD,
    Unsigned32 = 0xCE,
    Unsigned64 = 0xCF,
    Signed8 = 0xD0,
    Signed16 = 0xD1,
    Signed32 = 0xD2,
    Signed64 = 0xD3,
    FixedExtension1 = 0xD4,
    FixedExtension16 = 0xD8,
    Text8 = 0xD9,
    Text16 = 0xDA,
    Text32 = 0xDB,
    Array16 = 0xDC,
    Array32 = 0xDD,
    Map16 = 0xDE,
    Map32 = 0xDF,
    // The short forms keep their count in the lower bits of the mark: 0x93 is an array of three
    // elements, and 0xA5 starts a text of five bytes.
    ShortMap = 0x80,
    ShortArray = 0x90,
    ShortText = 0xA0,
    // Marks from here to 0xFF are themselves the numbers -32 to -1.
    Negative = 0xE0
};

// MessagePack stores numbers with the highest byte first. Swapping twice gives the original value,
// so Reader and Writer can share this function.
template <class T>
T SwapBytes(T value) {
    if constexpr (sizeof(T) == 1 || std::endian::native == std::endian::big) return value;
    if constexpr (sizeof(T) == 2) return static_cast<T>(__builtin_bswap16(value));
    if constexpr (sizeof(T) == 4) return static_cast<T>(__builtin_bswap32(value));
    if constexpr (sizeof(T) == 8) return static_cast<T>(__builtin_bswap64(value));
}

// An error on its way out of the Reader. The path starts empty, and each record or list that it
// passes puts its own part in front.
struct Problem {
    std::string text;
    std::string path;
};

// Keeps only pointers into the input, so the bytes must outlive the reader. `next` is at the first
// unread byte and never passes `end`, because the Take methods compare with Left() before they
// move it.
class Reader {
public:
    explicit Reader(std::string_view bytes)
        : start(reinterpret_cast<const uint8_t*>(bytes.data())), next(start), end(start + bytes.size()) {}

    size_t Position() const { return static_cast<size_t>(next - start); }
    bool IsAtEnd() const { return next == end; }

    void Read(const TypeInfo& type, void* target, int32_t depth);
    void ReadRecord(const RecordInfo& record, char* target, int32_t depth);

private:
    [[noreturn]] void Fail(std::string problem) const { throw Problem{std::move(problem), {}}; }
    void CheckLimit(size_t bytes) const {
        if (!ReadLimit::Allows(bytes)) Fail("there is too much of it");
    }
    // Shows the byte at `next`, so it may only be called while `next` is still on the mark, after
    // Peek has made sure that there is one.
    [[noreturn]] void FailKind(std::string_view wanted) const {
        static constexpr std::string_view digits = "0123456789abcdef";
        Fail("expected " + std::string(wanted) + ", found the mark 0x" + digits[*next >> 4] + digits[*next & 15]);
    }

    size_t Left() const { return static_cast<size_t>(end - next); }
    uint8_t Peek() const {
        if (next == end) Fail("the bytes end too early");
        return *next;
    }
    template <class T>
    T Take() {
        if (Left() < sizeof(T)) Fail("the bytes end too early");
        T value;
        // The number can start at any address, so it is copied instead of being read through a
        // cast pointer, which would need alignment.
        std::memcpy(&value, next, sizeof(T));
        next += sizeof(T);
        return SwapBytes(value);
    }
    bool TakeNil() {
        if (Peek() != Nil) return false;
        next++;
        return true;
    }
    std::string_view TakeBytes(size_t count) {
        if (Left() < count) Fail("a text is longer than the bytes left");
        std::string_view bytes(reinterpret_cast<const char*>(next), count);
        next += count;
        return bytes;
    }
    // Damage within a text can leave everything else readable.
    std::string_view TakeText(size_t length) {
        std::string_view text = TakeBytes(length);
        if (!IsValidUtf8(text)) Fail("a text isn't in UTF-8");
        return text;
    }
    // Each element has at least one byte, so the count can't be larger than the number of bytes left.
    size_t Checked(size_t count) const {
        // This runs before any memory is made for the elements, so an array of ten bytes that
        // claims a million elements fails here. For a map the count is in pairs, which makes the
        // test looser but still valid.
        if (count > Left()) Fail("an array is longer than the bytes left");
        return count;
    }

    // Reads the length of a text, which has a short form and forms with 8, 16 and 32 bits.
    size_t TakeTextLength() {
        uint8_t mark = Peek();
        if ((mark & 0xE0) == ShortText) return next++, mark & 0x1Fu;
        if (mark < Text8 || mark > Text32) FailKind("a text");
        next++;
        return mark == Text8 ? Take<uint8_t>() : mark == Text16 ? Take<uint16_t>() : Take<uint32_t>();
    }
    size_t TakeArrayCount(std::string_view wanted) {
        uint8_t mark = Peek();
        if ((mark & 0xF0) == ShortArray) return next++, Checked(mark & 0x0Fu);
        if (mark != Array16 && mark != Array32) FailKind(wanted);
        next++;
        return Checked(mark == Array16 ? Take<uint16_t>() : Take<uint32_t>());
    }
    size_t TakeMapCount() {
        uint8_t mark = Peek();
        if ((mark & 0xF0) == ShortMap) return next++, Checked(mark & 0x0Fu);
        if (mark != Map16 && mark != Map32) FailKind("a map");
        next++;
        return Checked(mark == Map16 ? Take<uint16_t>() : Take<uint32_t>());
    }

    // Most values are small numbers and short texts. These are read here, without a further call.
    [[gnu::always_inline]] void ReadQuickly(const TypeInfo& type, void* target, int32_t depth) {
        // With no bytes left, Read is called as well, since it reports the error.
        if (next != end) {
            // Whether the type is signed doesn't matter here, because 0 to 127 look the same in
            // int64_t and uint64_t.
            if (type.kind == Kind::Integer && type.size == 8 && *next < 0x80) {
                *static_cast<int64_t*>(target) = *next++;
                return;
            }
            if (type.kind == Kind::Text && (*next & 0xE0) == ShortText) {
                size_t size = *next++ & 0x1Fu;
                static_cast<std::string*>(target)->assign(TakeText(size));
                return;
            }
        }
        Read(type, target, depth);
    }
    void ReadInteger(const TypeInfo& type, void* target);
    double TakeFloat();
    [[gnu::noinline]] void ReadList(const TypeInfo& type, void* target, int32_t depth);
    [[gnu::noinline]] void ReadMap(const TypeInfo& type, void* target, int32_t depth);
    void Skip(int32_t depth);

    const uint8_t* start;
    const uint8_t* next;
    const uint8_t* end;
};

// The width in the bytes needn't match the width of the member: any integer form is accepted as
// long as the value fits.
void Reader::ReadInteger(const TypeInfo& type, void* target) {
    uint8_t mark = Peek();
    int64_t value;
    bool isLarge = false;
    if (mark < 0x80 || mark >= Negative) {
        // The cast gives both short ranges their value: 0x05 stays 5, and 0xFF becomes -1.
        value = static_cast<int8_t>(mark);
        next++;
    } else {
        if (mark < Unsigned8 || mark > Signed64) FailKind("an integer");
        next++;
        switch (mark) {
            case Unsigned8: value = Take<uint8_t>(); break;
            case Unsigned16: value = Take<uint16_t>(); break;
            case Unsigned32: value = Take<uint32_t>(); break;
            case Unsigned64:
                value = static_cast<int64_t>(Take<uint64_t>());
                // Values from 2^63 up don't fit into int64_t and turn negative in the cast. The
                // flag tells them from real negative numbers, so that they are only accepted for
                // uint64_t, where the cast in store restores them.
                isLarge = value < 0;
                break;
            case Signed8: value = static_cast<int8_t>(Take<uint8_t>()); break;
            case Signed16: value = static_cast<int16_t>(Take<uint16_t>()); break;
            case Signed32: value = static_cast<int32_t>(Take<uint32_t>()); break;
            default: value = static_cast<int64_t>(Take<uint64_t>());
        }
    }
    if (type.size == 8 && type.isSigned && !isLarge) {
        *static_cast<int64_t*>(target) = value;
        return;
    }
    auto store = [&]<class T>(T) {
        // For example, 200 fits into uint8_t but is refused for int8_t, and -1 is refused for each
        // unsigned type.
        bool fits = isLarge ? std::is_same_v<T, uint64_t> : std::in_range<T>(value);
        if (!fits) Fail("an integer is out of range");
        *static_cast<T*>(target) = static_cast<T>(value);
    };
    switch (type.size) {
        case 8: type.isSigned ? store(int64_t()) : store(uint64_t()); break;
        case 4: type.isSigned ? store(int32_t()) : store(uint32_t()); break;
        case 2: type.isSigned ? store(int16_t()) : store(uint16_t()); break;
        default: type.isSigned ? store(int8_t()) : store(uint8_t());
    }
}

double Reader::TakeFloat() {
    uint8_t mark = Peek();
    if (mark == Float64) return next++, std::bit_cast<double>(Take<uint64_t>());
    if (mark == Float32) return next++, std::bit_cast<float>(Take<uint32_t>());
    // Whole numbers are accepted for floating-point members too. They pass through int64_t, so an
    // unsigned value from 2^63 up is refused as out of range.
    if (mark < 0x80 || (mark >= Unsigned8 && mark <= Signed64) || mark >= Negative) {
        int64_t integer;
        ReadInteger(detail::typeInfo<int64_t>, &integer);
        return static_cast<double>(integer);
    }
    FailKind("a number");
}

// Values are matched to fields by position alone. If the bytes hold fewer values than there are
// fields, the remaining members keep what they had; if they hold more, the extra ones are skipped.
// So a new field can only go at the end without shifting the meaning of existing data.
void Reader::ReadRecord(const RecordInfo& record, char* target, int32_t depth) {
    const std::vector<FieldInfo>& fields = record.Fields();
    size_t count = TakeArrayCount("a record");
    const FieldInfo* field = fields.data();
    const FieldInfo* last = field + std::min(count, fields.size());
    try {
        for (; field != last; field++) ReadQuickly(*field->type, target + field->offset, depth + 1);
    } catch (Problem& problem) {
        // The path is only built when there is an error, so that it costs nothing otherwise.
        problem.path = "." + std::string(field->name) + problem.path;
        throw;
    }
    for (size_t i = fields.size(); i < count; i++) Skip(depth + 1);
}

void Reader::ReadList(const TypeInfo& type, void* target, int32_t depth) {
    // Nil leaves the list as it was; it doesn't empty it.
    if (TakeNil()) return;
    const TypeInfo& element = *type.element;
    size_t count = TakeArrayCount("a list");
    const RecordInfo* record = element.kind == Kind::Record ? &element.record() : nullptr;
    // Each member of a record has at least one byte. If the count is larger than that allows, the list only grows while
    // its records are really read.
    size_t made = record && count > 1000 ? std::min(count, Left() / (record->Fields().size() + 1) + 1) : count;
    CheckLimit(made * element.size);
    char* item = static_cast<char*>(type.list->resize(target, made));
    size_t i = 0;
    try {
        for (; i < count; i++, item += element.size) {
            if (i == made) {
                // Doubling keeps the number of resizes small. In the example above, the list grows
                // from 2001 to 4002 and then to 5000, where the count caps it. Only the added
                // records are checked against the limit.
                const size_t before = std::exchange(made, std::min(count, made * 2));
                CheckLimit((made - before) * element.size);
                // Resizing can move the items, so the pointer is worked out again from the new
                // start.
                item = static_cast<char*>(type.list->resize(target, made)) + i * element.size;
            }
            if (record) {
                ReadRecord(*record, item, depth + 1);
            } else {
                ReadQuickly(element, item, depth + 1);
            }
        }
    } catch (Problem& problem) {
        problem.path = "[" + std::to_string(i) + "]" + problem.path;
        throw;
    }
}

// Entries are added one at a time, each after its own limit check, so the announced count alone
// makes no memory. The key is read first, because add needs it to give the place that the value is
// read into.
void Reader::ReadMap(const TypeInfo& type, void* target, int32_t depth) {
    if (TakeNil()) return;
    for (size_t left = TakeMapCount(); left > 0; left--) {
        CheckLimit(type.element->size);
        if (type.key->kind == Kind::Text) {
            std::string key(TakeText(TakeTextLength()));
            Read(*type.element, type.map->add(target, &key), depth + 1);
        } else {
            // Wide and aligned enough for each integer size. ReadInteger checks the range for the
            // key's own type and stores it at the start of this variable.
            int64_t key = 0;
            ReadInteger(*type.key, &key);
            Read(*type.element, type.map->add(target, &key), depth + 1);
        }
    }
}

void Reader::Read(const TypeInfo& type, void* target, int32_t depth) {
    // Depth starts at 0 and grows by one with each record, list or map, so a value at depth 100 is
    // still read and one at 101 is refused.
    if (depth > maxDepth) Fail("nested too deeply");
    switch (type.kind) {
        case Kind::Integer: return ReadInteger(type, target);
        case Kind::Text:
            // Nil empties a text, whereas a record, list or map keeps its content when it meets
            // nil.
            if (TakeNil()) return static_cast<std::string*>(target)->clear();
            static_cast<std::string*>(target)->assign(TakeText(TakeTextLength()));
            return;
        case Kind::Bool: {
            uint8_t mark = Peek();
            if (mark != True && mark != False) FailKind("true or false");
            next++;
            *static_cast<bool*>(target) = mark == True;
            return;
        }
        case Kind::Float:
            if (type.size == sizeof(float)) {
                *static_cast<float*>(target) = static_cast<float>(TakeFloat());
            } else {
                *static_cast<double*>(target) = TakeFloat();
            }
            return;
        case Kind::Record:
            if (!TakeNil()) ReadRecord(type.record(), static_cast<char*>(target), depth);
            return;
        case Kind::List: return ReadList(type, target, depth);
        case Kind::Map: return ReadMap(type, target, depth);
        case Kind::Optional:
            if (TakeNil()) return type.optional->reset(target);
            // The depth stays the same, because an optional adds no level to the bytes: the held
            // value stands there directly.
            return Read(*type.element, type.optional->emplace(target), depth);
        case Kind::Custom: {
            const uint8_t* from = next;
            // Skipping finds where the value ends and checks that it is complete. The codec then
            // gets exactly the bytes of this one value, mark included.
            Skip(depth);
            CodecOf(type).decode({reinterpret_cast<const char*>(from), static_cast<size_t>(next - from)}, target);
        }
    }
}

// Moves past one value of any type without storing it, by the same length and depth rules as
// reading. Texts that are skipped aren't checked for UTF-8.
void Reader::Skip(int32_t depth) {
    if (depth > maxDepth) Fail("nested too deeply");
    uint8_t mark = Peek();
    auto skipItems = [&](size_t count) {
        for (size_t i = 0; i < count; i++) Skip(depth + 1);
    };
    // The branches rely on their order. Each one compares only with the start of the next range,
    // as the lower marks have been dealt with before: 0x95 fails the test for short maps and is
    // then below ShortText, so it is a short array.
    if (mark < ShortMap || mark >= Negative) {
        next++;
    } else if (mark < ShortArray || mark == Map16 || mark == Map32) {
        // Each entry is a key and a value, so a map of 3 entries has 6 items to skip.
        skipItems(TakeMapCount() * 2);
    } else if (mark < ShortText || mark == Array16 || mark == Array32) {
        skipItems(TakeArrayCount("an array"));
    } else if (mark < Nil || (mark >= Text8 && mark <= Text32)) {
        TakeBytes(TakeTextLength());
    } else {
        next++;
        switch (mark) {
            case Nil:
            case False:
            case True: break;
            case Binary8: TakeBytes(Take<uint8_t>()); break;
            // The 16-bit form lies between the two named marks and has no name of its own in Mark.
            case Binary8 + 1: TakeBytes(Take<uint16_t>()); break;
            case Binary32: TakeBytes(Take<uint32_t>()); break;
            // An extension has one byte for its type before the content.
            case Extension8: TakeBytes(Take<uint8_t>() + size_t{1}); break;
            case Extension8 + 1: TakeBytes(Take<uint16_t>() + size_t{1}); break;
            // The 1 is a size_t so that the sum is made in that type. In 32 bits, a length of
            // 0xFFFFFFFF would wrap around to 0.
            case Extension32: TakeBytes(Take<uint32_t>() + size_t{1}); break;
            case Float32: Take<uint32_t>(); break;
            case Float64: Take<uint64_t>(); break;
            case Unsigned8:
            case Signed8: Take<uint8_t>(); break;
            case Unsigned16:
            case Signed16: Take<uint16_t>(); break;
            case Unsigned32:
            case Signed32: Take<uint32_t>(); break;
            case Unsigned64:
            case Signed64: Take<uint64_t>(); break;
            default:
                // Of all marks, only 0xC1 ends up here. `next` goes back by one because FailKind
                // shows the byte it points to.
                if (mark < FixedExtension1 || mark > FixedExtension16) next--, FailKind("a value");
                // The content of a fixed extension is 1, 2, 4, 8 or 16 bytes long, doubling with
                // each mark, plus one byte for the type. 0xD6 gives 4 + 1 = 5.
                TakeBytes((size_t{1} << (mark - FixedExtension1)) + 1);
        }
    }
}

// Appends to a string that belongs to the caller and keeps what is already in it. The string must
// outlive the writer, which holds only a reference.
class Writer {
public:
    explicit Writer(std::string& bytes) : bytes(bytes) {}

    void Write(const TypeInfo& type, const void* value);
    void WriteRecord(const RecordInfo& record, const void* value);

private:
    void Put(uint8_t byte) { bytes += static_cast<char>(byte); }
    template <class T>
    void Put(uint8_t mark, T value) {
        // Mark and number are put together first, so that the string grows once for both.
        char buffer[1 + sizeof(T)] = {static_cast<char>(mark)};
        value = SwapBytes(value);
        std::memcpy(buffer + 1, &value, sizeof(T));
        bytes.append(buffer, sizeof(buffer));
    }

    // Picks the shortest form that holds the value, whatever the width of the member: 5 takes one
    // byte, 200 takes two (0xCC 0xC8), and 300 takes three. ReadInteger accepts each of these for
    // any member that is wide enough.
    void WriteUnsigned(uint64_t value) {
        if (value < 0x80) return Put(static_cast<uint8_t>(value));
        if (value <= 0xFF) return Put(Unsigned8, static_cast<uint8_t>(value));
        if (value <= 0xFFFF) return Put(Unsigned16, static_cast<uint16_t>(value));
        if (value <= 0xFFFF'FFFF) return Put(Unsigned32, static_cast<uint32_t>(value));
        Put(Unsigned64, value);
    }
    void WriteSigned(int64_t value) {
        if (value >= 0) return WriteUnsigned(static_cast<uint64_t>(value));
        // The lowest byte of -32 to -1 is 0xE0 to 0xFF, which is already the mark for that number.
        // From -33 down, a separate mark is needed.
        if (value >= -32) return Put(static_cast<uint8_t>(value));
        if (std::in_range<int8_t>(value)) return Put(Signed8, static_cast<uint8_t>(value));
        if (std::in_range<int16_t>(value)) return Put(Signed16, static_cast<uint16_t>(value));
        if (std::in_range<int32_t>(value)) return Put(Signed32, static_cast<uint32_t>(value));
        Put(Signed64, static_cast<uint64_t>(value));
    }
    void WriteText(std::string_view text) {
        if (text.size() < 0x20) {
            Put(static_cast<uint8_t>(ShortText | text.size()));
        } else if (text.size() <= 0xFF) {
            Put(Text8, static_cast<uint8_t>(text.size()));
        } else if (text.size() <= 0xFFFF) {
            Put(Text16, static_cast<uint16_t>(text.size()));
        } else {
            Put(Text32, Count32(text.size()));
        }
        bytes += text;
    }
    // Writes the header of an array or a map. `mark16` stands for a 16-bit count, and the next mark for one with 32
    // bits.
    void WriteCount(size_t count, uint8_t shortMark, uint8_t mark16) {
        // Up to 15 elements fit into the mark: 3 with ShortArray gives 0x93. A count of 20 gives
        // 0xDC 0x00 0x14.
        if (count < 0x10) {
            Put(static_cast<uint8_t>(shortMark | count));
        } else if (count <= 0xFFFF) {
            Put(mark16, static_cast<uint16_t>(count));
        } else {
            // Works because Array32 directly follows Array16 in Mark, as Map32 follows Map16.
            Put(static_cast<uint8_t>(mark16 + 1), Count32(count));
        }
    }
    static uint32_t Count32(size_t count) {
        // Without this, the cast would cut the count and the header would no longer match the
        // content.
        if (count > 0xFFFF'FFFF) throw FormatError("MessagePack counts to 32 bits");
        return static_cast<uint32_t>(count);
    }

    std::string& bytes;
};

void Writer::Write(const TypeInfo& type, const void* value) {
    switch (type.kind) {
        case Kind::Bool: return Put(*static_cast<const bool*>(value) ? True : False);
        case Kind::Integer:
            switch (type.size) {
                case 8:
                    if (type.isSigned) return WriteSigned(*static_cast<const int64_t*>(value));
                    return WriteUnsigned(*static_cast<const uint64_t*>(value));
                case 4:
                    if (type.isSigned) return WriteSigned(*static_cast<const int32_t*>(value));
                    return WriteUnsigned(*static_cast<const uint32_t*>(value));
                case 2:
                    if (type.isSigned) return WriteSigned(*static_cast<const int16_t*>(value));
                    return WriteUnsigned(*static_cast<const uint16_t*>(value));
                default:
                    if (type.isSigned) return WriteSigned(*static_cast<const int8_t*>(value));
                    return WriteUnsigned(*static_cast<const uint8_t*>(value));
            }
        case Kind::Float: {
            double number = type.size == sizeof(float) ? static_cast<double>(*static_cast<const float*>(value))
                                                       : *static_cast<const double*>(value);
            // Floats are widened as well, which loses nothing, so each floating-point number takes
            // nine bytes. When reading, the value is narrowed again for a float member.
            return Put(Float64, std::bit_cast<uint64_t>(number));
        }
        case Kind::Text: return WriteText(*static_cast<const std::string*>(value));
        case Kind::Record: return WriteRecord(type.record(), value);
        case Kind::List: {
            // An absent list is nil and so differs from an empty one, which is an array of zero
            // elements.
            if (type.list->isAbsent(value)) return Put(Nil);
            const char* items = static_cast<const char*>(type.list->items(value));
            size_t count = type.list->count(value);
            WriteCount(count, ShortArray, Array16);
            for (size_t i = 0; i < count; i++) Write(*type.element, items + i * type.element->size);
            return;
        }
        case Kind::Map: {
            WriteCount(type.map->count(value), ShortMap, Map16);
            std::pair<Writer&, const TypeInfo&> context(*this, type);
            type.map->visit(value, &context, [](void* opaque, const void* key, const void* member) {
                auto& [writer, map] = *static_cast<std::pair<Writer&, const TypeInfo&>*>(opaque);
                // Keys keep their own type here, so an integer key stays an integer and ReadMap
                // can read it with ReadInteger.
                writer.Write(*map.key, key);
                writer.Write(*map.element, member);
            });
            return;
        }
        case Kind::Optional: {
            const void* held = type.optional->value(value);
            return held ? Write(*type.element, held) : Put(Nil);
        }
        // The codec's bytes are added as they are, so they must form exactly one complete
        // MessagePack value. Otherwise Skip would end at the wrong place when they are read back,
        // and the values behind them would shift.
        case Kind::Custom: bytes += CodecOf(type).encode(value);
    }
}

// Each field is written, even an empty one, as a gap would move all later values to the wrong
// member.
void Writer::WriteRecord(const RecordInfo& record, const void* value) {
    WriteCount(record.Fields().size(), ShortArray, Array16);
    for (const FieldInfo& field : record.Fields()) Write(*field.type, static_cast<const char*>(value) + field.offset);
}

template <class ReadValue>
void ReadAll(std::string_view bytes, std::string_view source, ReadValue readValue) {
    FixCodecs();
    Reader reader(bytes);
    try {
        readValue(reader);
        // Thrown within the try block, so that leftover bytes are reported with a position like
        // any other problem.
        if (!reader.IsAtEnd()) throw Problem{"there is more behind the end", {}};
    } catch (const Problem& problem) {
        // The bool counts as 0 or 1 in substr, which drops a leading dot: ".items[3].name" becomes
        // "items[3].name", while "[3].name" stays whole.
        std::string path = problem.path.empty() ? "" : problem.path.substr(problem.path[0] == '.') + ": ";
        throw FormatError(std::string(source.empty() ? "MessagePack" : source) + ": byte " +
                          std::to_string(reader.Position()) + ": " + path + problem.text);
    }
}

}  // namespace

// Values go straight into the target, so after an error it keeps what was read up to that point.
void detail::ReadMessagePack(const TypeInfo& type, void* value, std::string_view bytes, std::string_view source) {
    ReadAll(bytes, source, [&](Reader& reader) { reader.Read(type, value, 0); });
}

// Goes straight to ReadRecord, so the bytes must start with an array. Nil, which the other
// overload accepts for a record, is refused here.
void detail::ReadMessagePack(const RecordInfo& record, void* value, std::string_view bytes, std::string_view source) {
    ReadAll(bytes, source, [&](Reader& reader) { reader.ReadRecord(record, static_cast<char*>(value), 0); });
}

void detail::WriteMessagePack(const TypeInfo& type, const void* value, std::string& bytes) {
    // Writing fixes the codecs too, as Writer searches the list without a lock.
    FixCodecs();
    Writer(bytes).Write(type, value);
}

void detail::WriteMessagePack(const RecordInfo& record, const void* value, std::string& bytes) {
    FixCodecs();
    Writer(bytes).WriteRecord(record, value);
}

// Replaces the whole list, so a second call before the first use drops the codecs of the first.
// After any read or write has begun it throws, since other threads may be searching the list by
// then.
void RegisterMessagePackCodecs(std::vector<MessagePackCodec> list) {
    std::lock_guard lock(codecsGate);
    if (codecsAreFixed) throw InvalidOperationError("Register must call on startup");
    codecs = std::move(list);
}

}  // namespace platform
