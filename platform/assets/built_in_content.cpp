#include "platform/assets/built_in_content.h"

#include <cstdlib>

#include "platform/device/files.h"
#include "platform/objects/component_class.h"

namespace platform {
namespace {

struct State {
    std::string folder = std::getenv("GAME_CONTENT") ? std::getenv("GAME_CONTENT") : "content";
    BuiltInContent::DefaultTemplate defaultTemplate = nullptr;
    BuiltInContent::PictureRecipes pictures = {[](std::string_view) { return false; },
                                               [](std::string_view) { return Optional<Bitmap>(); }};
    std::vector<BuiltInContent::Recipe> recipes;
};

State& TheState() {
    static State state;
    return state;
}

std::string PathOf(std::string_view address) {
    return Files::JoinUntrusted(Files::Join(TheState().folder, "assets"), address);
}

void Collect(const std::string& folder, const std::string& prefix, List<std::string>& addresses) {
    for (const std::string& name : Files::FileNames(folder)) addresses.Add(prefix + name);
    for (const std::string& name : Files::FolderNames(folder)) {
        Collect(Files::Join(folder, name), prefix + name + "/", addresses);
    }
}

}  // namespace

const std::string& BuiltInContent::Folder() {
    return TheState().folder;
}

void BuiltInContent::SetFolder(std::string folder) {
    TheState().folder = std::move(folder);
}

bool BuiltInContent::Exists(std::string_view address) {
    // Files are checked last, because that needs the disk.
    return Pictures().has(address) || !DefaultTemplateClass(address).empty() || RecipeFor(address) || HasFile(address);
}

bool BuiltInContent::HasFile(std::string_view address) {
    try {
        return !address.empty() && Files::Exists(PathOf(address));
    } catch (const ArgumentError&) {
        return false;
    }
}

std::string BuiltInContent::Read(const std::string& address) {
    return Files::Read(PathOf(address));
}

List<std::string> BuiltInContent::Addresses() {
    List<std::string> addresses = List<std::string>::Empty();
    Collect(Files::Join(TheState().folder, "assets"), "", addresses);
    return addresses;
}

std::string BuiltInContent::DefaultTemplateClass(std::string_view address) {
    constexpr std::string_view ending = ".prefab";
    if (!TheState().defaultTemplate || !address.ends_with(ending)) return {};
    address.remove_suffix(ending.size());
    std::string name(address.substr(address.rfind('/') + 1));
    return ComponentClass::MakerOf(name) ? name : std::string();
}

int BuiltInContent::SetDefaultTemplate(DefaultTemplate maker) {
    TheState().defaultTemplate = maker;
    return 0;
}

Ref<SceneObject> BuiltInContent::MakeDefaultTemplate(const std::string& className) {
    return TheState().defaultTemplate(className);
}

int BuiltInContent::SetPictureRecipes(PictureRecipes recipes) {
    TheState().pictures = recipes;
    return 0;
}

const BuiltInContent::PictureRecipes& BuiltInContent::Pictures() {
    return TheState().pictures;
}

int BuiltInContent::AddRecipe(Recipe recipe) {
    TheState().recipes.push_back(recipe);
    return 0;
}

const BuiltInContent::Recipe* BuiltInContent::RecipeFor(std::string_view address) {
    for (const Recipe& recipe : TheState().recipes) {
        if (recipe.has(address)) return &recipe;
    }
    return nullptr;
}

}  // namespace platform
