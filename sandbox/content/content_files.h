#pragma once

#include <string>

namespace sandbox {

// Writes what the content server offers into the folder: the catalog "catalog_tzlo.bin" and the packs beside it. They
// can be served under any address.
void BuildContent(const std::string& folder);

}  // namespace sandbox
