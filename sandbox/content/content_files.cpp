#include "sandbox/content/content_files.h"

#include <thread>

#include "engine_core/artwork/artwork.h"
#include "platform/assets/built_in_content.h"
#include "platform/assets/content_builder.h"

namespace sandbox {
namespace {

using namespace platform;
using engine_core::artwork::Artwork;

struct PackPlan {
    std::string name;
    List<std::string> labels;
    List<std::string> addresses;
};

List<PackPlan> Plans() {
    auto numbered = [](std::string_view begin, int32_t count) {
        List<std::string> addresses;
        for (int32_t i = 1; i <= count; ++i) addresses.Add(std::string(begin) + std::to_string(i) + ".png");
        return addresses;
    };
    return {
        {"stadiums", {"Remote", "PreDownload"}, numbered("Sprites/Commons/Backgrounds/bg_ingame_", 4)},
        {"introductions-ja", {"Remote", "Locale-ja"}, numbered("Sprites/Introductions/Ja/img_introduction_", 3)},
        {"introductions", {"Remote", "Locale-en"}, numbered("Sprites/Introductions/Gl/img_introduction_", 3)},
    };
}

// On all cores: a first start shouldn't wait for this.
List<std::pair<std::string, std::string>> DrawAll(const List<std::string>& addresses) {
    List<std::pair<std::string, std::string>> files(addresses.size());
    std::atomic<size_t> next = 0;
    std::vector<std::jthread> workers;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
        workers.emplace_back([&] {
            for (size_t at = next++; at < addresses.size(); at = next++) {
                files[at] = {addresses[at], Artwork::Draw(addresses[at])->ToPng()};
            }
        });
    }
    workers.clear();
    return files;
}

}  // namespace

void BuildContent(const std::string& folder) {
    ContentBuilder builder;
    for (const PackPlan& plan : Plans()) builder.AddPack(plan.name, plan.labels, DrawAll(plan.addresses));
    for (const std::string& address : BuiltInContent::Addresses()) builder.AddBuiltIn(address);
    builder.Write(folder, "catalog_tzlo.bin");
}

}  // namespace sandbox
