/*
 * Decodes small pictures embedded as Base64 text and compares their pixels with known colors, then
 * makes sure that damaged or oversized files give an empty Optional. The files go through a local
 * helper that hands the bytes of a string to Bitmap. Rows count from the bottom, so At(0, 0) is
 * the lower left pixel.
 */
#include "platform/render/bitmap.h"

#include <gmock/gmock.h>

#include "platform/data/crypto.h"

namespace platform {
namespace {

// The size goes along with the pointer, so zero bytes within a file don't end it.
Optional<Bitmap> Decode(std::string_view file) {
    return Bitmap::Decode({reinterpret_cast<const uint8_t*>(file.data()), file.size()});
}

// Above red, below blue.
const std::string Jpeg = FromBase64(
    "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAgGBgcGBQgHBwcJCQgKDBQNDAsLDBkSEw8UHRofHh0aHBwgJC4nICIsIxwcKDcpLDAxNDQ0Hyc5PTgy"
    "PC4zNDL/2wBDAQkJCQwLDBgNDRgyIRwhMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjIyMjL/wAARCAAQAAgD"
    "AREAAhEBAxEB/8QAFAABAAAAAAAAAAAAAAAAAAAABv/EABQQAQAAAAAAAAAAAAAAAAAAAAD/xAAWAQEBAQAAAAAAAAAAAAAAAAAIBgf/xAAUEQEA"
    "AAAAAAAAAAAAAAAAAAAA/9oADAMBAAIRAxEAPwAWmW4iBLj2/9k=");
// The same, with one color for three pixels in a row.
const std::string JpegWithUncommonSampling = FromBase64(
    "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAMCAgMCAgMDAwMEAwMEBQgFBQQEBQoHBwYIDAoMDAsKCwsNDhIQDQ4RDgsLEBYQERMUFRUVDA8XGBYU"
    "GBIUFRT/wAARCAAQAAgDATEAAhEAAxEA/8QAFwABAQEBAAAAAAAAAAAAAAAAAAkHCP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAMAwEAAgADAAA/"
    "AOdAYYqmwIFxkdH/2Q==");

}  // namespace

TEST(Bitmap, ReadsAllKindsOfFiles) {
    const std::string palette =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACAgMAAAAP2OW3AAAADFBMVEX/AAAA/wAAAP/////7AGD2AAAABHRSTlP///"
        "9m5PttmQAAAAxJREFUeNpj"
        "EGDYAAAA5ADBGVU7+wAAAABJRU5ErkJggg==";
    const std::string interlacedWith16Bits =
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAACEAYAAAFVIeHxAAAAGElEQVR42mP4/58BCMAkiIBwgRQMpKUBABdNEruK8j2kAAAAAElFTkSuQmCC";
    for (const std::string& png : {palette, interlacedWith16Bits}) {
        EXPECT_THAT(Decode(FromBase64(png))->pixels,
                    testing::ElementsAre(Color32{0, 0, 255, 255}, Color32{255, 255, 255, 102}, Color32{255, 0, 0, 255},
                                         Color32{0, 255, 0, 255}));
    }
    for (const std::string& jpeg : {Jpeg, JpegWithUncommonSampling}) {
        Bitmap photo = *Decode(jpeg);
        ASSERT_EQ(photo.pixels.size(), 8u * 16);
        // JPEG is lossy, so the pure colors come back as 254 instead of 255.
        EXPECT_EQ(photo.At(0, 0), Color32(0, 0, 254, 255));
        EXPECT_EQ(photo.At(7, 15), Color32(254, 0, 0, 255));
    }
}

TEST(Bitmap, IsNoneIfTheFileIsDamagedOrTooLarge) {
    // Tries the empty file first and then every tenth length short of the whole file.
    for (size_t length = 0; length < Jpeg.size(); length += 10) EXPECT_FALSE(Decode(Jpeg.substr(0, length))) << length;
    // A table that claims more codes than there are.
    EXPECT_FALSE(Decode(std::string("\xFF\xD8\xFF\xC4\x10\x13\0", 7) + std::string(5000, '\xFF')));
    // A file of this size with a single color only has some kilobytes.
    EXPECT_FALSE(Decode(Bitmap(8192, 2049).ToPng()));
}

}  // namespace platform
