#pragma once

#include "platform/audio/cue_sheet.h"

namespace platform {

constexpr int SampleRate = 44100;

// Adds a stretch of a block to the samples. `stretch` above 1 plays it slower at the same pitch. Every sample depends
// on its time alone, so that a cue can be entered anywhere.
void Synthesize(const Cue::Block& block, double time, float stretch, float volume, std::span<float> samples);

// The loudness of a block at a time, from about 0 to 1.
float LoudnessOf(const Cue::Block& block, double time);

}  // namespace platform
