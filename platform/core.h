#pragma once

// Everything that files can use without including it: common parts of the standard library, and the platform's basic
// types. The build compiles it once, as the precompiled header of all sources.

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <cmath>
#include <compare>
#include <concepts>
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <exception>
#include <functional>
#include <initializer_list>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include "platform/error.h"
#include "platform/list.h"
#include "platform/log.h"
#include "platform/objects/ref.h"
#include "platform/optional.h"
#include "platform/tasks/cancellation.h"
#include "platform/tasks/combine.h"
#include "platform/tasks/completion_source.h"
#include "platform/tasks/task.h"
#include "platform/tasks/waits.h"
