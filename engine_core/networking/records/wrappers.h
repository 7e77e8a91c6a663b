#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

// A list within another list. In the server's format, lists never contain other lists directly.
struct WrapperIntList {
    List<int64_t> l;
};
RECORD(WrapperIntList, l)

struct WrapperKeyValueIntInt {
    int64_t v = 0;
    int64_t k = 0;
};
RECORD(WrapperKeyValueIntInt, v, k)

struct WrapperKeyValueIntIntList {
    List<int64_t> v;
    int64_t k = 0;
};
RECORD(WrapperKeyValueIntIntList, v, k)

struct WrapperKeyValueIntIntListList {
    List<WrapperIntList> v;
    int64_t k = 0;
};
RECORD(WrapperKeyValueIntIntListList, v, k)

struct WrapperKeyValueIntStr {
    std::string v;
    int64_t k = 0;
};
RECORD(WrapperKeyValueIntStr, v, k)

struct WrapperKeyValueIntStrList {
    List<std::string> v;
    int64_t k = 0;
};
RECORD(WrapperKeyValueIntStrList, v, k)

}  // namespace engine_core::networking
