#include "platform/data/gzip.h"

#include <libdeflate.h>

namespace platform {

std::string CompressGzip(std::string_view content, int32_t level) {
    std::unique_ptr<libdeflate_compressor, decltype(&libdeflate_free_compressor)> compressor(
        libdeflate_alloc_compressor(level), libdeflate_free_compressor);
    if (!compressor) throw ArgumentOutOfRangeError("level");
    std::string bytes(libdeflate_gzip_compress_bound(compressor.get(), content.size()), '\0');
    bytes.resize(
        libdeflate_gzip_compress(compressor.get(), content.data(), content.size(), bytes.data(), bytes.size()));
    return bytes;
}

std::string DecompressGzip(std::string_view bytes, size_t limit) {
    std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)> decompressor(
        libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
    if (!decompressor) throw std::bad_alloc();

    std::string content;
    // A file may consist of several gzip streams.
    do {
        // The last four bytes contain the length of the last stream. Each compressed byte can give 1032 bytes at most,
        // so a larger number is wrong.
        uint32_t claimed = 0;
        if (bytes.size() >= 4) std::memcpy(&claimed, bytes.data() + bytes.size() - 4, 4);
        if constexpr (std::endian::native == std::endian::big) claimed = __builtin_bswap32(claimed);
        size_t start = content.size();
        size_t room = std::min<size_t>(claimed, bytes.size() * 1032);
        while (true) {
            room = std::min(room, limit - start);
            content.resize(start + room);
            size_t read = 0;
            size_t written = 0;
            libdeflate_result result = libdeflate_gzip_decompress_ex(decompressor.get(), bytes.data(), bytes.size(),
                                                                     content.data() + start, room, &read, &written);
            if (result == LIBDEFLATE_SUCCESS) {
                content.resize(start + written);
                bytes.remove_prefix(read);
                break;
            }
            if (result != LIBDEFLATE_INSUFFICIENT_SPACE) throw FormatError("The gzip data is damaged");
            if (room == limit - start) {
                throw FormatError("The gzip data holds more than " + std::to_string(limit) + " bytes");
            }
            room = std::max<size_t>(room * 2, 4096);
        }
    } while (!bytes.empty());
    return content;
}

}  // namespace platform
