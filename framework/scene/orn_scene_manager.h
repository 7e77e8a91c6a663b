#pragma once

#include "framework/scene/orn_scene_event_receiver.h"
#include "platform/record.h"

namespace framework {

template <class TSceneType = void>
class OrnSceneManager;

// Changes from one scene to another. First the receivers of the old scene can refuse. Then the new scene is loaded, and
// its receivers get the arguments.
template <>
class OrnSceneManager<void> {
public:
    // Changes to another scene. Returns success, or the reason why the scene didn't change. A newer change replaces one
    // that is still loading.
    static Task<OrnSceneResult> LoadSceneAsync(std::string sceneName, Ref<Object> arguments = {});
    // Changes to another scene, without waiting for it.
    static void LoadScene(std::string sceneName, Ref<Object> arguments = {});

    // Whether a change of scenes is under way, from its very beginning.
    static bool IsChangingScene() { return sceneChangeCount > 0; }
    // Whether a scene is being loaded. Other assets wait meanwhile, so that they belong to the new scene.
    static bool IsAnyLoadingScene() { return sceneLoadingCount > 0; }

private:
    static inline int64_t sceneChangeCount = 0;
    static inline int64_t sceneLoadingCount = 0;
};

// Changes between scenes that are named by an enumeration.
template <class TSceneType>
class OrnSceneManager : public OrnSceneManager<> {
public:
    static Task<OrnSceneResult> LoadSceneAsync(TSceneType sceneType, Ref<Object> arguments = {}) {
        return OrnSceneManager<>::LoadSceneAsync(NameOf(sceneType), std::move(arguments));
    }
    static void LoadScene(TSceneType sceneType, Ref<Object> arguments = {}) {
        OrnSceneManager<>::LoadScene(NameOf(sceneType), std::move(arguments));
    }
};

}  // namespace framework
