/*
 * Measures two kinds of drawing work, each beside a smaller task that does only its core.
 * ChangeLabels gives 500 labels new texts and updates them, while OnlyShape passes such texts
 * straight to HarfBuzz. CollectPanels puts 500 copies of a panel into a draw list, while OnlyCopy
 * appends the same mesh to plain vectors. The text benchmarks share the counter in NewText, and
 * the panel benchmarks share the mesh from Panel.
 */
#include <fmt/format.h>
#include <hb.h>

#include "benchmarks/figure.h"
#include "platform/render/draw_list.h"
#include "platform/render/shape.h"
#include "platform/text/text_body.h"

namespace {

using namespace platform;

constexpr Rect Box = {0, 0, 400, 100};

std::string NewText() {
    // The counter is never reset, so no text comes twice and a result kept from an earlier text
    // can't be used again. The numbers start with seven digits, which keeps the texts equally long
    // for almost nine million calls.
    static int64_t number = 1'000'000;
    return fmt::format("選手の強さ {} pt", ++number);
}

// A frame in which 500 labels get new texts.
void ChangeLabels(benchmark::State& state) {
    std::vector<TextBody> labels(500);
    for (auto _ : state) {
        for (TextBody& label : labels) {
            label.SetText(NewText());
            label.Update(Box, 1);
        }
    }
}

// The least work that a label needs: the letters and their widths from the font.
void OnlyShape(benchmark::State& state) {
    hb_buffer_t* buffer = hb_buffer_create();
    hb_font_t* font = Font::Regular()->FaceFor(U'選')->ForShaping();
    for (auto _ : state) {
        for (int32_t i = 0; i < 500; ++i) {
            hb_buffer_clear_contents(buffer);
            // The temporary string lives until the end of this statement, and HarfBuzz copies the
            // text into the buffer. The first -1 says that the text ends with a zero byte, the
            // second that all of it is added.
            hb_buffer_add_utf8(buffer, NewText().c_str(), -1, 0, -1);
            // Must come after the text is added, because script and direction are guessed from the
            // letters in the buffer. Clearing the contents has removed the earlier guess.
            hb_buffer_guess_segment_properties(buffer);
            hb_shape(font, buffer, nullptr, 0);
        }
    }
    hb_buffer_destroy(buffer);
}

Mesh Panel() {
    Mesh panel;
    AddShape(panel, {0, 0, 200, 80}, {.radius = 20, .border = 2, .borderColor = colors::Black});
    return panel;
}

// A screen full of panels that don't change, up to the point where the graphics card takes over.
void CollectPanels(benchmark::State& state) {
    Mesh panel = Panel();
    DrawList list;
    for (auto _ : state) {
        list.BeginScreen({1080, 1920});
        for (int32_t i = 0; i < 500; ++i) {
            // Five columns and 100 rows: panel 7 is at (420, 19) and the last one at (840, 1881).
            // The panels are 80 high but the rows only 19 apart, so they overlap.
            list.Draw(panel, Matrix::Translation({static_cast<float>(i % 5 * 210), static_cast<float>(i / 5 * 19), 0}));
        }
        list.Flush();
    }
}

void OnlyCopy(benchmark::State& state) {
    Mesh panel = Panel();
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    for (auto _ : state) {
        // Clearing keeps the memory, so after the first round the vectors no longer grow and only
        // the copying is left.
        vertices.clear();
        indices.clear();
        for (int32_t i = 0; i < 500; ++i) {
            vertices.insert(vertices.end(), panel.vertices.begin(), panel.vertices.end());
            indices.insert(indices.end(), panel.indices.begin(), panel.indices.end());
        }
        benchmark::DoNotOptimize(vertices.data());
        benchmark::DoNotOptimize(indices.data());
    }
}

const benchmarks::Times changeLabels("text/change_500_labels", 12, ChangeLabels, OnlyShape);
const benchmarks::Times collectPanels("render/collect_500_panels", 10, CollectPanels, OnlyCopy);

}  // namespace
