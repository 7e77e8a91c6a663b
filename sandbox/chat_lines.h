#pragma once

#include "sandbox/call.h"

// What players write to each other and in their clubs.
namespace sandbox {

enum LineType : int64_t { Message = 1, Stamp = 2 };

// People of the town answer after a moment.
constexpr double SecondsToAnswer = 20;

// Refuses stamps that aren't his, and lines without words or end.
void CheckLine(const Call& call, int64_t type, const std::string& body);
[[noreturn]] void RefuseLine(const Call& call);

}  // namespace sandbox
