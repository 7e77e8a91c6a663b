#include "benchmarks/figure.h"
#include "engine_core/artwork/artwork.h"

namespace {

using engine_core::artwork::Artwork;

// A worker thread draws this while the player scrolls through a list.
void DrawIcon(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Artwork::Draw("Sprites/Characters/1/img_character_icon_1.png"));
}

// A worker thread draws this while a page opens.
void DrawBackground(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Artwork::Draw("Sprites/Commons/Backgrounds/bg_ingame_1.png"));
}

// Worker threads draw about twenty of these before a story begins.
void DrawStoryFigure(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Artwork::Draw("img_story_character_10018001_laughing_waving.png"));
}

const benchmarks::Milliseconds storyFigure("artwork/story_figure", 15, DrawStoryFigure);
const benchmarks::Milliseconds icon("artwork/character_icon", 5, DrawIcon);
const benchmarks::Milliseconds background("artwork/background", 50, DrawBackground);

}  // namespace
