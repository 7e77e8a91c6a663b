#pragma once

#include "platform/objects/scene_object.h"
#include "platform/render/bitmap.h"

namespace platform {

class CueSheet;

// What came with the application: the files below content/assets, addressed by their path there. A component class
// without a template of its own gets a default one, made of its described fields; a picture that nobody has painted, or
// a sound that nobody has recorded, is made by a recipe.
class BuiltInContent {
public:
    static const std::string& Folder();
    static void SetFolder(std::string folder);

    // As a file, by a default template or by a recipe.
    static bool Exists(std::string_view address);
    static bool HasFile(std::string_view address);
    static bool HasRecipe(std::string_view address) { return Pictures().has(address) || Sounds().has(address); }
    static std::string Read(const std::string& address);
    static List<std::string> Addresses();

    // The component class that an address asks for: "Prefabs/Icons/NewsIcon.prefab" gives "NewsIcon"; empty if there is
    // no such class.
    static std::string DefaultTemplateClass(std::string_view address);
    // Who builds default templates: the game, which knows its look.
    using DefaultTemplate = Ref<SceneObject> (*)(const std::string& className);
    static int SetDefaultTemplate(DefaultTemplate maker);
    static Ref<SceneObject> MakeDefaultTemplate(const std::string& className);

    // Who draws pictures, on workers; none for an address without a recipe.
    struct PictureRecipes {
        bool (*has)(std::string_view address);
        Optional<Bitmap> (*draw)(std::string_view address);
    };
    static int SetPictureRecipes(PictureRecipes recipes);
    static const PictureRecipes& Pictures();

    // Who makes sounds.
    struct SoundRecipes {
        bool (*has)(std::string_view address);
        Ref<CueSheet> (*make)(std::string_view address);
    };
    static int SetSoundRecipes(SoundRecipes recipes);
    static const SoundRecipes& Sounds();
};

}  // namespace platform
