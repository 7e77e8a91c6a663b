/*
 * Measures how long a large asset catalog takes to read and how fast addresses are looked up in
 * it. Catalog() builds the sample as MessagePack bytes, once, and both benchmarks decode these
 * bytes into a ResourceLocator. ReadCatalog does so in each round, while AskThousandTimes does it
 * once before the timed loop and then only asks.
 */
#include "benchmarks/figure.h"
#include "platform/assets/catalog.h"
#include "platform/data/msgpack.h"

namespace {

using namespace platform;

// A catalog with as many addresses as the real game has, most of them in packs.
const std::string& Catalog() {
    static const std::string bytes = [] {
        CatalogFile catalog;
        for (int i = 0; i < 500; ++i) {
            std::string name = "pack" + std::to_string(i);
            catalog.packs.Add({name, name + ".pack", 1'000'000, std::string(64, 'a'), {"Remote", "PreDownload"}});
        }
        for (int i = 0; i < 50'000; ++i) {
            std::string id = std::to_string(i);
            // The pack index runs from -1 to 499, and -1 means no pack. Asset 4711 gets 4711 % 501
            // - 1 = 201, and 100 of the 50,000 assets get -1.
            catalog.assets.Add({"Sprites/Characters/" + id + "/img_character_icon_" + id + ".png", i % 501 - 1, {}});
        }
        return WriteMessagePack(catalog);
    }();
    return bytes;
}

void ReadCatalog(benchmark::State& state) {
    for (auto _ : state) {
        auto locator =
            New<ResourceLocator>("http://server/catalog", ReadMessagePack<CatalogFile>(Catalog(), "catalog"));
        benchmark::DoNotOptimize(locator->Packs());
    }
}

// The game checks whether a picture exists before it loads it.
void AskThousandTimes(benchmark::State& state) {
    auto locator = New<ResourceLocator>("http://server/catalog", ReadMessagePack<CatalogFile>(Catalog(), "catalog"));
    // The known address exists because 4711 is below 50,000. The unknown one differs only in its
    // last letter, so a comparison with the known one has to go to the end.
    std::string known = "Sprites/Characters/4711/img_character_icon_4711.png", unknown = known + "x";
    for (auto _ : state) {
        for (int i = 0; i < 500; ++i) {
            benchmark::DoNotOptimize(locator->Locate(known));
            benchmark::DoNotOptimize(locator->Locate(unknown));
        }
    }
}

const benchmarks::Milliseconds readCatalog("assets/catalog_of_50000", 50, ReadCatalog);
const benchmarks::Milliseconds ask("assets/ask_1000_times", 0.5, AskThousandTimes);

}  // namespace
