#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "platform/objects/ref.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace platform {

// An open font file.
class FontFace {
public:
    FontFace(const std::string& path, int32_t index);
    ~FontFace();
    FontFace(const FontFace&) = delete;

    uint32_t GlyphOf(char32_t code) const;
    // Distances from the baseline, as fractions of the type size.
    float Ascent() const { return ascent; }
    float Descent() const { return descent; }
    float CapHeight() const { return capHeight; }
    float UnitsPerEm() const { return unitsPerEm; }

    FT_FaceRec_* ForDrawing() const { return face; }
    hb_font_t* ForShaping() const { return shaper; }

private:
    FT_FaceRec_* face = nullptr;
    hb_font_t* shaper = nullptr;
    float unitsPerEm = 1000;
    float ascent = 1;
    float descent = 0.3f;
    float capHeight = 0.7f;
};

// A typeface with further fonts for the characters that it lacks: Latin, Japanese, Chinese and Korean, Thai, Arabic,
// Hebrew, and emoji.
class Font : public Object {
public:
    struct File {
        std::string name;
        int32_t index = 0;
        // The Debian package that contains the file.
        std::string package;
    };

    // The first file must exist. If another one is missing, its characters are shown as boxes.
    explicit Font(const std::vector<File>& files);

    static Ref<Font> Regular();
    static Ref<Font> Bold();

    // The path of a font file; empty if no folder has it.
    static std::string PathOf(const std::string& name);

    bool HasGlyph(char32_t code) const { return FaceFor(code) != nullptr; }
    // The first face that has the character, or null.
    const FontFace* FaceFor(char32_t code) const;
    const FontFace& MainFace() const { return *faces.front(); }
    const std::vector<std::shared_ptr<FontFace>>& Faces() const { return faces; }

private:
    std::vector<std::shared_ptr<FontFace>> faces;
};

}  // namespace platform
