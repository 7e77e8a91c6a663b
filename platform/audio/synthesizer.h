#pragma once

#include "platform/audio/cue_sheet.h"

namespace platform {

constexpr int SampleRate = 44100;

// Adds a section of a block to the samples. With a `stretch` above 1 it is slower at the same pitch. Each sample
// depends only on its time, so a cue can start anywhere.
void Synthesize(const Cue::Block& block, double time, float stretch, float volume, std::span<float> samples);

}  // namespace platform
