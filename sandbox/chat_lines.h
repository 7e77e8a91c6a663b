#pragma once

#include "sandbox/call.h"

// What players write to each other and in their clubs.
namespace sandbox {

enum LineType : int64_t { Message = 1, Stamp = 2 };

// The time after which people of the town answer.
constexpr double SecondsToAnswer = 20;

// Refuses stamps that the player doesn't have, and lines that are empty or too long.
void CheckLine(const Call& call, int64_t type, const std::string& body);
[[noreturn]] void RefuseLine();

}  // namespace sandbox
