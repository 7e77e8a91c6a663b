#include "platform/text/font.h"

#include <fmt/format.h>
#include <ft2build.h>
#include <hb-ot.h>

#include <filesystem>
#include FT_FREETYPE_H
#include FT_TRUETYPE_TABLES_H

namespace platform {
namespace {

FT_Library Library() {
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made) != 0) throw InvalidOperationError("FreeType doesn't start");
        return made;
    }();
    return library;
}

std::vector<std::string>& Folders() {
    static auto* folders = new std::vector<std::string>{"content/fonts", "/usr/share/fonts/truetype/noto",
                                                        "/usr/share/fonts/opentype/noto"};
    return *folders;
}

// Opens each file only once. Files without a bold form are used for both weights.
std::shared_ptr<FontFace> Open(const std::string& path, int32_t index) {
    static auto* open = new std::map<std::pair<std::string, int32_t>, std::shared_ptr<FontFace>>();
    std::shared_ptr<FontFace>& face = (*open)[{path, index}];
    if (!face) face = std::make_shared<FontFace>(path, index);
    return face;
}

Ref<Font> Noto(const std::string& weight) {
    return New<Font>(std::vector<Font::File>{
        {"NotoSans-" + weight + ".ttf", 0, "fonts-noto-core"},
        {"NotoSansCJK-" + weight + ".ttc", 0, "fonts-noto-cjk"},
        {"NotoSansThai-" + weight + ".ttf", 0, "fonts-noto-core"},
        {"NotoSansArabic-" + weight + ".ttf", 0, "fonts-noto-core"},
        {"NotoSansHebrew-" + weight + ".ttf", 0, "fonts-noto-core"},
        {"NotoColorEmoji.ttf", 0, "fonts-noto-color-emoji"},
        {"NotoSansSymbols-" + weight + ".ttf", 0, "fonts-noto-core"},
        {"NotoSansSymbols2-Regular.ttf", 0, "fonts-noto-core"},
    });
}

}  // namespace

FontFace::FontFace(const std::string& path, int32_t index) {
    if (FT_New_Face(Library(), path.c_str(), index, &face) != 0) {
        throw FormatError(fmt::format("{} is no font file", path));
    }
    hb_blob_t* file = hb_blob_create_from_file_or_fail(path.c_str());
    hb_face_t* shape = hb_face_create(file, static_cast<uint32_t>(index));
    hb_blob_destroy(file);
    shaper = hb_font_create(shape);
    unitsPerEm = static_cast<float>(hb_face_get_upem(shape));
    hb_face_destroy(shape);
    ascent = static_cast<float>(face->ascender) / unitsPerEm;
    descent = -static_cast<float>(face->descender) / unitsPerEm;
    auto* metrics = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face, FT_SFNT_OS2));
    if (metrics && metrics->sCapHeight > 0) capHeight = static_cast<float>(metrics->sCapHeight) / unitsPerEm;
}

FontFace::~FontFace() {
    hb_font_destroy(shaper);
    FT_Done_Face(face);
}

uint32_t FontFace::GlyphOf(char32_t code) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(shaper, code, &glyph) ? glyph : 0;
}

Font::Font(const std::vector<File>& files) {
    for (const File& file : files) {
        std::string path = PathOf(file.name);
        if (!path.empty()) {
            faces.push_back(Open(path, file.index));
            continue;
        }
        std::string text = fmt::format("The font {} is missing: apt-get install {}", file.name, file.package);
        if (faces.empty()) throw Error(text);
        Log::Warning(text);
    }
}

Ref<Font> Font::Regular() {
    static auto* font = new Ref<Font>(Noto("Regular"));
    return *font;
}

Ref<Font> Font::Bold() {
    static auto* font = new Ref<Font>(Noto("Bold"));
    return *font;
}

std::string Font::PathOf(const std::string& name) {
    for (const std::string& folder : Folders()) {
        std::string path = folder + "/" + name;
        if (std::filesystem::exists(path)) return path;
    }
    return {};
}

const FontFace* Font::FaceFor(char32_t code) const {
    for (const std::shared_ptr<FontFace>& face : faces) {
        if (face->GlyphOf(code)) return face.get();
    }
    return nullptr;
}

}  // namespace platform
