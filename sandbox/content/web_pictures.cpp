#include "sandbox/content/web_pictures.h"

#include "engine_core/artwork/artwork.h"

namespace sandbox {

std::string DrawWebPicture(const std::string& path) {
    using engine_core::artwork::Artwork;
    if (!path.ends_with(".png")) return {};
    if (auto picture = Artwork::Draw(path)) return picture->ToPng();
    // All other pictures of pages are banners.
    return Artwork::Draw("bnr_" + path.substr(path.rfind('/') + 1))->ToPng();
}

}  // namespace sandbox
