#pragma once

#include <string>

namespace sandbox {

// A picture of the web pages and banners, by its path there: the bytes of a PNG file, or none.
std::string DrawWebPicture(const std::string& path);

}  // namespace sandbox
