#include "framework/core/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace framework {

std::string TypeName(const std::type_info& type) {
    int status = 0;
    std::unique_ptr<char, decltype(&std::free)> text(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                     &std::free);
    std::string name = status == 0 ? text.get() : type.name();
    // The arguments of a template also have namespaces, so they are removed first.
    name = name.substr(0, name.find('<'));
    size_t end = name.rfind("::");
    return end == std::string::npos ? name : name.substr(end + 2);
}

}  // namespace framework
