/*
 * Turns values in memory into JSON text, guided by type descriptions instead of code for each
 * type. Write picks a form by the kind of the type and comes back to itself through records, maps,
 * lists and optionals, while WriteFree walks a JsonValue, which carries its own types. The
 * functions append to one string that is handed down by reference, so nothing is joined
 * afterwards, but an exception leaves the part written so far in it. The choice to leave out
 * absent members travels down the same way and takes effect in WriteRecord.
 */
#include <charconv>

#include "platform/data/json.h"
#include "platform/data/text.h"

namespace platform {
namespace {

// The cast matters where char is signed: bytes from 0x80 up, which make up UTF-8 characters
// outside ASCII, would be negative and fail the first test. As unsigned bytes they count as plain
// and are copied unescaped.
bool IsPlain(char character) {
    auto byte = static_cast<unsigned char>(character);
    return byte >= 0x20 && byte != '"' && byte != '\\';
}

// The length of the part that needs no escapes. Most texts need none, and encrypted texts are long, so the compiler
// should be able to check sixteen bytes at a time.
size_t PlainLength(std::string_view text) {
    size_t length = 0;
    for (; length + 16 <= text.size(); length += 16) {
        bool isPlain = true;
        // There is no early exit within a block, as that would keep the sixteen tests from being
        // combined. The loop below finds the exact place: with a quote at index 20, the first
        // block passes, the second fails, and the single steps go from 16 to 20.
        for (size_t i = 0; i < 16; i++) isPlain &= IsPlain(text[length + i]);
        if (!isPlain) break;
    }
    while (length < text.size() && IsPlain(text[length])) length++;
    return length;
}

// Copies a plain run, then writes one escape, until a run reaches the end of the value. If the
// last character needs an escape, the rest is empty, its plain length 0 equals its size, and the
// loop ends.
void WriteText(std::string_view value, std::string& text) {
    text += '"';
    while (true) {
        size_t plain = PlainLength(value);
        text.append(value, 0, plain);
        if (plain == value.size()) break;
        auto byte = static_cast<unsigned char>(value[plain]);
        value.remove_prefix(plain + 1);
        text += '\\';
        switch (byte) {
            case '\n': text += 'n'; break;
            case '\r': text += 'r'; break;
            case '\t': text += 't'; break;
            case '"':
            case '\\': text += static_cast<char>(byte); break;
            default:
                text += "u00";
                text += "01"[byte >> 4];
                text += "0123456789abcdef"[byte & 15];
        }
    }
    text += '"';
}

template <class Number>
void WriteNumber(Number value, std::string& text) {
    // Large enough for the longest results: 20 characters for a 64-bit integer and 24 for the
    // shortest exact form of a double.
    char digits[32];
    text.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
}

// A double is always written with ".", so that a JsonValue reads it as a double again.
template <class Number>
void WriteFloat(Number value, std::string& text) {
    if (!std::isfinite(value)) throw FormatError("JSON has no form for " + std::to_string(value));
    size_t start = text.size();
    WriteNumber(value, text);
    if (text.find('.', start) == std::string::npos) {
        // Without an exponent, find gives npos and min turns that into the end of the text: 5
        // becomes 5.0, and 1e+30 becomes 1.0e+30. Both searches begin at start, because the text
        // before it can contain the same characters.
        text.insert(std::min(text.find('e', start), text.size()), ".0");
    }
}

void WriteInteger(const TypeInfo& type, const void* value, std::string& text) {
    // The argument is only there to choose T; its value is ignored.
    auto write = [&]<class T>(T) { WriteNumber(*static_cast<const T*>(value), text); };
    switch (type.size) {
        case 8: type.isSigned ? write(int64_t()) : write(uint64_t()); break;
        case 4: type.isSigned ? write(int32_t()) : write(uint32_t()); break;
        case 2: type.isSigned ? write(int16_t()) : write(uint16_t()); break;
        default: type.isSigned ? write(int8_t()) : write(uint8_t());
    }
}

void WriteFree(const JsonValue& value, std::string& text) {
    char separator = 0;
    if (auto* boolean = value.As<bool>()) {
        text += *boolean ? "true" : "false";
    } else if (auto* integer = value.As<int64_t>()) {
        WriteNumber(*integer, text);
    } else if (auto* number = value.As<double>()) {
        WriteFloat(*number, text);
    } else if (auto* string = value.As<std::string>()) {
        WriteText(*string, text);
    } else if (auto* array = value.As<JsonValue::Array>()) {
        text += '[';
        for (const JsonValue& item : *array) {
            // The separator is 0 for the first item, so the exchange gives false once and true
            // from then on.
            if (std::exchange(separator, ',')) text += ',';
            WriteFree(item, text);
        }
        text += ']';
    } else if (auto* object = value.As<JsonValue::Object>()) {
        text += '{';
        for (const auto& [key, member] : *object) {
            if (std::exchange(separator, ',')) text += ',';
            WriteText(key, text);
            text += ':';
            WriteFree(member, text);
        }
        text += '}';
    } else {
        text += "null";
    }
}

// Only lists and optionals can be absent. Numbers, texts, records and maps are written even when
// they are zero or empty.
bool IsAbsent(const TypeInfo& type, const void* value) {
    return (type.kind == Kind::List && type.list->isAbsent(value)) ||
           (type.kind == Kind::Optional && !type.optional->value(value));
}

void Write(const TypeInfo& type, const void* value, AbsentMembers absent, std::string& text);

void WriteRecord(const RecordInfo& record, const char* value, AbsentMembers absent, std::string& text) {
    char separator = 0;
    text += '{';
    for (const FieldInfo& field : record.Fields()) {
        const char* member = value + field.offset;
        // This has to come before the separator, or a member that is left out would still leave
        // its comma behind.
        if (absent == AbsentMembers::LeftOut && IsAbsent(*field.type, member)) continue;
        if (std::exchange(separator, ',')) text += ',';
        text += '"';
        // The name is copied without escapes, so a field name must not contain quotes, backslashes
        // or control characters.
        text += field.name;
        text += "\":";
        Write(*field.type, member, absent, text);
    }
    text += '}';
}

void WriteMap(const TypeInfo& type, const void* value, AbsentMembers absent, std::string& text) {
    struct Context {
        const TypeInfo& type;
        AbsentMembers absent;
        std::string& text;
        bool first = true;
    } context{type, absent, text};
    text += '{';
    // The lambda captures nothing and gets what it needs through the opaque pointer. The context
    // lives on this stack frame, so it is only valid during the visit.
    type.map->visit(value, &context, [](void* opaque, const void* key, const void* member) {
        auto& [type, absent, text, first] = *static_cast<Context*>(opaque);
        if (!std::exchange(first, false)) text += ',';
        if (type.key->kind == Kind::Text) {
            Write(*type.key, key, absent, text);
        } else {
            // JSON allows only strings as keys, so a key of another kind is put in quotes: the
            // integer 5 becomes "5". A text key already gets its quotes from WriteText.
            text += '"';
            Write(*type.key, key, absent, text);
            text += '"';
        }
        text += ':';
        Write(*type.element, member, absent, text);
    });
    text += '}';
}

void Write(const TypeInfo& type, const void* value, AbsentMembers absent, std::string& text) {
    switch (type.kind) {
        case Kind::Bool: text += *static_cast<const bool*>(value) ? "true" : "false"; break;
        case Kind::Integer: WriteInteger(type, value, text); break;
        case Kind::Float:
            if (type.size == sizeof(float)) {
                WriteFloat(*static_cast<const float*>(value), text);
            } else {
                WriteFloat(*static_cast<const double*>(value), text);
            }
            break;
        case Kind::Text: WriteText(*static_cast<const std::string*>(value), text); break;
        case Kind::Record: WriteRecord(type.record(), static_cast<const char*>(value), absent, text); break;
        case Kind::List: {
            const char* items = static_cast<const char*>(type.list->items(value));
            size_t count = type.list->count(value);
            text += '[';
            for (size_t i = 0; i < count; i++) {
                if (i > 0) text += ',';
                Write(*type.element, items + i * type.element->size, absent, text);
            }
            text += ']';
            break;
        }
        case Kind::Map: WriteMap(type, value, absent, text); break;
        case Kind::Optional: {
            const void* held = type.optional->value(value);
            // An empty optional is written as its default value, not as null. With LeftOut this
            // still happens for optionals in lists and maps, since only WriteRecord skips absent
            // values.
            Write(*type.element, held ? held : type.optional->defaults(), absent, text);
            break;
        }
        case Kind::Custom:
            // The type is recognized by the address of its one descriptor object. It has to be
            // tested before HasJson, so that a JsonValue goes through WriteFree.
            if (type.custom == &detail::freeJsonType) {
                WriteFree(*static_cast<const JsonValue*>(value), text);
            } else if (type.custom->HasJson()) {
                type.custom->WriteJson(value, text);
            } else {
                throw InvalidOperationError("This member has no JSON form");
            }
    }
}

}  // namespace

void detail::WriteJson(const TypeInfo& type, const void* value, std::string& text) {
    Write(type, value, AbsentMembers::Written, text);
    // A text that was cut in the middle of a character would make a save file unreadable.
    if (!IsValidUtf8(text)) text = RepairUtf8(text);
}

void detail::WriteJson(const RecordInfo& record, const void* value, std::string& text, AbsentMembers absent) {
    WriteRecord(record, static_cast<const char*>(value), absent, text);
}

}  // namespace platform
