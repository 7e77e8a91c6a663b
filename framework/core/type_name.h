#pragma once

#include <string>
#include <typeinfo>

namespace framework {

// The name of a class without its namespaces, for logs, errors and names of objects.
std::string TypeName(const std::type_info& type);

}  // namespace framework
