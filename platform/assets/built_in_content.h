#pragma once

#include "platform/objects/scene_object.h"
#include "platform/render/bitmap.h"
#include "platform/render/sprite.h"
#include "platform/tasks/task.h"

namespace platform {

// The assets that come with the application: the files below content/assets, whose addresses are their paths there. A
// component class without a template gets a default one, built from its described fields. Pictures and sounds without a
// file are made by recipes.
class BuiltInContent {
public:
    static const std::string& Folder();
    static void SetFolder(std::string folder);

    // Whether an address has an asset: a file, a default template or a recipe.
    static bool Exists(std::string_view address);
    static bool HasFile(std::string_view address);
    static std::string Read(const std::string& address);
    static List<std::string> Addresses();

    // The component class that an address asks for: "Prefabs/Icons/NewsIcon.prefab" gives "NewsIcon"; empty if there is
    // no such class.
    static std::string DefaultTemplateClass(std::string_view address);
    // Default templates are built by the game, which knows its look.
    using DefaultTemplate = Ref<SceneObject> (*)(const std::string& className);
    static int SetDefaultTemplate(DefaultTemplate maker);
    static Ref<SceneObject> MakeDefaultTemplate(const std::string& className);

    // Recipes that draw pictures, on worker threads. They return no picture for an address that they don't know.
    struct PictureRecipes {
        bool (*has)(std::string_view address);
        Optional<Bitmap> (*draw)(std::string_view address);
        SpriteCut (*cut)(std::string_view address) = [](std::string_view) { return SpriteCut(); };
    };
    static int SetPictureRecipes(PictureRecipes recipes);
    static const PictureRecipes& Pictures();

    // Makes assets that have neither a file nor a template, such as voices and figures.
    struct Recipe {
        bool (*has)(std::string_view address);
        Task<Ref<Object>> (*make)(std::string address);
    };
    static int AddRecipe(Recipe recipe);
    // The recipe for an address, or null.
    static const Recipe* RecipeFor(std::string_view address);
};

}  // namespace platform
