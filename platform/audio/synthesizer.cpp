#include "platform/audio/synthesizer.h"

#include <numbers>

namespace platform {
namespace {

constexpr int TableSize = 2048;
constexpr float Release = 0.015f;
using Table = std::array<float, TableSize + 1>;

// One period of a wave, as the sum of its first harmonics. Higher ones would sound wrong at this sample rate.
Table MakeTable(float (*amplitude)(int harmonic)) {
    Table table{};
    for (int i = 0; i <= TableSize; ++i) {
        for (int harmonic = 1; harmonic <= 9; ++harmonic) {
            double phase = 2 * std::numbers::pi * harmonic * i / TableSize;
            table[i] += amplitude(harmonic) * static_cast<float>(std::sin(phase));
        }
    }
    return table;
}

const Table& TableOf(Cue::Wave wave) {
    static const std::array<Table, 4> tables = {
        MakeTable([](int harmonic) { return harmonic == 1 ? 1.0f : 0.0f; }),
        MakeTable([](int harmonic) {
            float sign = harmonic % 4 == 1 ? 1.0f : -1.0f;
            return harmonic % 2 ? sign * 0.8f / static_cast<float>(harmonic * harmonic) : 0.0f;
        }),
        MakeTable([](int harmonic) { return harmonic % 2 ? 0.8f / static_cast<float>(harmonic) : 0.0f; }),
        MakeTable([](int harmonic) { return 0.5f / static_cast<float>(harmonic); }),
    };
    return tables[static_cast<size_t>(wave)];
}

// A value from -1 to 1 that looks random, but is always the same for the same number.
float Scatter(int64_t number) {
    uint64_t bits = static_cast<uint64_t>(number) * 0x9E3779B97F4A7C15u;
    bits = (bits ^ (bits >> 29)) * 0xBF58476D1CE4E5B9u;
    return static_cast<float>(static_cast<int32_t>(bits >> 32)) / 2147483648.0f;
}

float Envelope(const Cue::Track& track, const Cue::Note& note, float sinceStart) {
    float left = note.length - sinceStart;
    if (sinceStart < 0 || left <= 0) return 0;
    float level = std::min({1.0f, sinceStart / track.attack, left / Release});
    return track.decay > 0 ? level * std::exp(-sinceStart / track.decay) : level;
}

}  // namespace

void Synthesize(const Cue::Block& block, double time, float stretch, float volume, std::span<float> samples) {
    const double step = 1.0 / (SampleRate * stretch);
    const double end = time + step * static_cast<double>(samples.size());
    for (const Cue::Track& track : block.tracks) {
        const Table* table = track.wave == Cue::Wave::Noise ? nullptr : &TableOf(track.wave);
        for (const Cue::Note& note : track.notes) {
            if (note.start >= end) break;
            if (note.start + note.length <= time) continue;
            auto first = static_cast<size_t>(std::max(0.0, std::ceil((note.start - time) / step)));
            double last = std::ceil((note.start + note.length - time) / step);
            size_t count = std::min(samples.size(), static_cast<size_t>(last));
            float bend = (note.endPitch - note.pitch) / (2 * note.length);
            for (size_t i = first; i < count; ++i) {
                auto sinceStart = static_cast<float>(time + step * static_cast<double>(i) - note.start);
                double periods = double{note.pitch + bend * sinceStart} * sinceStart * stretch;
                double whole = std::floor(periods);
                auto part = static_cast<float>(periods - whole);
                float value;
                if (table) {
                    value = (*table)[part * TableSize];
                } else {
                    auto number = static_cast<int64_t>(whole);
                    value = Scatter(number) + (Scatter(number + 1) - Scatter(number)) * part;
                }
                samples[i] += value * Envelope(track, note, sinceStart) * track.volume * volume;
            }
        }
    }
}

}  // namespace platform
