#pragma once

#include <string>
#include <typeinfo>

namespace framework {

// The class's own name, without its namespaces: for logs, errors and objects named after what they hold.
std::string TypeName(const std::type_info& type);

}  // namespace framework
