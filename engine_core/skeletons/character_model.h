#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/record.h"
#include "platform/render/skinned_mesh_renderer.h"
#include "platform/tasks/task.h"

namespace platform {
class Animator;
}
namespace engine_core::master_data {
class CharaMasterObject;
}

namespace engine_core::skeletons {

ENUM(CharacterModelFigure, Unknown, M, S, L)

// The state for the size of a figure. Things that belong to a figure can have one for each size: "l_keep_up" is used
// before "keep_up". Empty if the animator has neither.
std::string StateForFigure(const Animator& animator, const std::string& stateName, CharacterModelFigure figure);

// The normal clothes of a character.
struct CharacterSkinEntry {
    int64_t characterMId = 0;
    int64_t skinMasterImageId = 0;
};

// Data about a model: its size, and the clothes of its characters.
class CharacterModelDataSource : public Component {
public:
    CharacterModelFigure figure = CharacterModelFigure::Unknown;
    List<CharacterSkinEntry> characterSkinEntries;
};

// The face of a model. It blinks from time to time, and moves its lips while the character is speaking. Animations can
// also close its eyes and open its mouth.
class CharacterFace : public Component {
public:
    bool areEyesShut = false;
    bool isMouthOpen = false;
    bool isSpeaking = false;

protected:
    void OnLateUpdate() override;

private:
    float untilBlink = 2;
    float untilSyllable = 0;
    Vector2 shown;
};

// How the material of a model is shaded. In the shader this property is called "_ToonTechnique".
ENUM(ToonTechnique, ThreeColorToon, ShadingGradeMap)

// Controls the lines around a model and its transparency. Other models of the same character aren't affected.
class CharacterModelMaterialController : public Component {
public:
    void SetOpaqueMaterial() { SetTransparency(0); }
    void SetTransparentMaterial() { SetTransparency(0.5f); }
    // Shows a line around the model. It gets thinner with the distance, unless that is disabled.
    void ShowOutLine(Color outlineColor, float outlineWidth, float offsetZ = 0, bool disableDistanceFalloff = false);
    void HideOutLine();

private:
    void SetTransparency(float share);
};

// A character as a 3D figure, which is created below this object.
class CharacterModel : public Component {
public:
    // Shows a character in a team's kit, or in his own clothes if that is 0. If he is there already, he isn't loaded
    // again. A new call cancels earlier ones.
    Task<> SetDataAsync(const master_data::CharaMasterObject& characterData, int64_t mSkinId, CancellationToken token);
    // Shows a character as he looks on boards.
    Task<> SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData, CancellationToken token);
    // Shows a character of a story, by the id in his pictures: "10018001", "57_tracksuit".
    Task<> SetDataForAdvIdAsync(std::string characterId, CancellationToken token);

    // Whether this character is already shown in this kit. Without a kit, this asks for the look on boards.
    bool IsMatchingCache(int64_t characterMId, Optional<int64_t> mSkinId = {}) const {
        return model && shown.characterMId == characterMId && shown.mSkinId == mSkinId;
    }

    bool HasModel() const { return static_cast<bool>(model); }
    // The model; null while there is no character.
    Ref<SceneObject> Model() const { return model.Get(); }
    CharacterModelFigure Figure() const;
    Ref<CharacterModelMaterialController> MaterialController() const;

    // Changes the face. The texture has four expressions.
    void SetFace(const Ref<Texture>& face);
    void SetSpeaking(bool on);

    // Changes to this state. If it is already playing in a loop, it continues. Does nothing if the model doesn't have
    // the state.
    void PlayAnimation(const std::string& stateName, float blendSeconds = 0);
    bool IsPlaying(const std::string& stateName) const;
    bool HasState(const std::string& stateName) const;
    float AnimatorSpeed() const { return animatorSpeed; }
    void SetAnimatorSpeed(float speed);
    // Sets the layer of this object and everything below it.
    void SetLayer(int32_t layer);

protected:
    void OnDestroyed() override { currentLoad.Cancel(); }

private:
    struct ModelAddress;
    struct Wanted {
        int64_t characterMId = 0;
        int64_t imageId = 0;
        int64_t parentNumber = 0;
        Optional<int64_t> mSkinId = {};  // no value on boards
        std::string advId = {};  // only for stories
        bool operator==(const Wanted&) const = default;
    };
    static Task<ModelAddress> FindAsync(Wanted wanted, CancellationToken token);
    static Wanted Of(const master_data::CharaMasterObject& characterData, Optional<int64_t> mSkinId);
    Task<> PlaceAsync(Wanted wanted, CancellationToken token);
    Ref<Animator> GetAnimator() const;
    Ref<CharacterFace> Face() const;

    Link<SceneObject> model;
    Wanted shown;
    float animatorSpeed = 1;
    RenewableSource currentLoad;
};

}  // namespace engine_core::skeletons
