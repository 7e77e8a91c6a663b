/*
 * Loads a character's 3D model, puts a copy of it below the owner and gives it a uniform, a face
 * and animations. The three SetData methods turn their arguments into a Wanted, and PlaceAsync
 * does the rest: it drops the old model, lets FindAsync choose an address, loads model and
 * uniform, and records in "shown" what is there. Each placement renews currentLoad, so only the
 * latest one may finish. The other methods look up the animator, face or material controller in
 * the current model when they are called, and do nothing or return an empty result while there is
 * none.
 */
#include "engine_core/skeletons/character_model.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/addressables/image_id.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/animation/animated_property.h"
#include "platform/animation/animator.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"

namespace engine_core::skeletons {

RECORD(CharacterSkinEntry, characterMId, skinMasterImageId)
COMPONENT(CharacterModelDataSource, figure, characterSkinEntries)
COMPONENT(CharacterFace, areEyesShut, isMouthOpen)
COMPONENT(CharacterModelMaterialController)
COMPONENT(CharacterModel)

using addressables::AddressableAddressGetter;
using addressables::AddressableUtility;
using addressables::TessaroAddressableManager;

namespace {

// Animations supply numbers, so any value above 0 counts as true: 0.3 shuts the eyes, 0 leaves
// them to the blinking. The array itself isn't read; it exists so that the Add calls run when the
// program starts.
[[maybe_unused]] const int faceProperties[] = {
    AnimatedProperty::Add<CharacterFace>(
        "areEyesShut", [](CharacterFace& face) { return face.areEyesShut; },
        [](CharacterFace& face, float value) { face.areEyesShut = value > 0; }, 0, true),
    AnimatedProperty::Add<CharacterFace>(
        "isMouthOpen", [](CharacterFace& face) { return face.isMouthOpen; },
        [](CharacterFace& face, float value) { face.isMouthOpen = value > 0; }, 0, true)};

// The model for characters who have none of their own.
constexpr int64_t DefaultCharacterModelId = 99999;

// The picture of a kit; 0 if there is no such kit.
int64_t UniformImageOf(int64_t mSkinId) {
    auto skin = Tables().DeckSkinMaster().FindData(mSkinId);
    return skin ? skin->imageId : 0;
}

// The uniform that the character wears by himself, as his model says; 0 for the clothes that are part of the model.
int64_t UniformImageOf(const SceneObject& model, int64_t characterMId) {
    auto source = model.GetInChildren<CharacterModelDataSource>(true);
    if (!source) return 0;
    const auto* own = source->characterSkinEntries.Find(&CharacterSkinEntry::characterMId, characterMId);
    if (!own) return 0;
    // The image of the entry counts only if some kit in the table has it too. Otherwise the result
    // is 0, and LoadUniformAsync loads nothing.
    for (const auto& skin : Tables().DeckSkinMaster().Values()) {
        if (skin.imageId == own->skinMasterImageId) return skin.imageId;
    }
    return 0;
}

// Gives null if there is no image or no texture for this pair of model and kit. The caller then
// leaves the model's own texture in place, so a missing uniform isn't an error.
Task<Ref<Texture>> LoadUniformAsync(int64_t modelId, int64_t uniformImage, CancellationToken token) {
    if (uniformImage < 1) co_return {};
    std::string address = AddressableAddressGetter::GetCharacterModalUniformTextureAddress(modelId, uniformImage);
    if (!co_await AddressableUtility::ExistsAssetAsync(address, token)) co_return {};
    co_return co_await TessaroAddressableManager::Instance().LoadAssetAsync<Texture>(address, token);
}

void PutOn(const SceneObject& model, const Ref<Texture>& uniform) {
    for (const Ref<SkinnedMeshRenderer>& renderer : model.GetAllInChildren<SkinnedMeshRenderer>(true)) {
        // Only parts called "Body" wear the uniform, in upper or lower case. The face and other
        // parts keep their textures.
        if (EqualsIgnoringCase(renderer->Name(), "Body")) renderer->OwnMaterial()->SetTexture("_MainTex", uniform);
    }
}

}  // namespace

std::string StateForFigure(const Animator& animator, const std::string& stateName, CharacterModelFigure figure) {
    std::string own = ToLower(NameOf(figure)) + "_" + stateName;
    return animator.HasState(own) ? own : animator.HasState(stateName) ? stateName : "";
}

void CharacterFace::OnLateUpdate() {
    constexpr float BlinkSeconds = 0.12f;
    // Both timers run below zero: from 0 down to -0.12 the eyes are shut, after that a new pause
    // is drawn. With the first value of 2, the eyes shut after 2 seconds and open again at about
    // 2.12.
    untilBlink -= static_cast<float>(Clock::DeltaTime());
    if (untilBlink < -BlinkSeconds) untilBlink = Random::Range(1.5f, 5.0f);
    constexpr float SyllableSeconds = 0.11f;
    // This timer also runs while the character is silent; isSpeaking only decides whether it has
    // an effect. The mouth is closed for 0.05 to 0.2 seconds, then open for 0.11.
    untilSyllable -= static_cast<float>(Clock::DeltaTime());
    if (untilSyllable < -SyllableSeconds) untilSyllable = Random::Range(0.05f, 0.2f);
    // The texture contains other faces beside and above the normal one.
    Vector2 face = {isMouthOpen || (isSpeaking && untilSyllable < 0) ? 0.5f : 0,
                    areEyesShut || untilBlink < 0 ? 0.5f : 0};
    // Shut eyes with an open mouth give {0.5, 0.5}, the normal face gives {0, 0}. The renderer is
    // only touched when the expression changes.
    if (face == shown) return;
    shown = face;
    Get<SkinnedMeshRenderer>()->Overrides().SetVector("_MainTex_Offset", face);
}

// A share of 0 is opaque. The shader takes the share as a negative number, so 0.5 is passed as
// -0.5. The clipping mode must fit the technique of each material: with a share of 0.5 it is 1 for
// ShadingGradeMap and 2 for others, while 0 is used for all opaque ones.
void CharacterModelMaterialController::SetTransparency(float share) {
    for (const Ref<SkinnedMeshRenderer>& renderer : Owner().GetAllInChildren<SkinnedMeshRenderer>(true)) {
        Material& material = *renderer->OwnMaterial();
        bool isGraded = material.Number("_ToonTechnique") == static_cast<float>(ToonTechnique::ShadingGradeMap);
        material.SetNumber("_Tweak_transparency", -share);
        material.SetNumber("_ClippingMode", share == 0 ? 0.0f : isGraded ? 1.0f : 2.0f);
        material.SetPass(SkinnedMeshRenderer::DepthPass, share > 0);
    }
}

void CharacterModelMaterialController::ShowOutLine(Color outlineColor, float outlineWidth, float offsetZ,
                                                   bool disableDistanceFalloff) {
    for (const Ref<SkinnedMeshRenderer>& renderer : Owner().GetAllInChildren<SkinnedMeshRenderer>(true)) {
        Material& material = *renderer->OwnMaterial();
        material.SetColor("_Outline_Color", outlineColor);
        material.SetNumber("_Outline_Width", outlineWidth);
        material.SetNumber("_Offset_Z", offsetZ);
        material.SetNumber("_Is_LightColor_Outline", 0);
        if (disableDistanceFalloff) {
            material.SetNumber("_Farthest_Distance", 0);
            material.SetNumber("_Nearest_Distance", 0);
        }
        material.SetPass(SkinnedMeshRenderer::OutlinePass, true);
    }
}

// Only switches the pass off. Colour and width stay in the material, and ShowOutLine sets them
// again.
void CharacterModelMaterialController::HideOutLine() {
    for (const Ref<SkinnedMeshRenderer>& renderer : Owner().GetAllInChildren<SkinnedMeshRenderer>(true)) {
        renderer->OwnMaterial()->SetPass(SkinnedMeshRenderer::OutlinePass, false);
    }
}

// The address together with the number it was made from. The uniform texture must be looked up by
// the number of the model that was really found, which can differ from the one that was wanted. It
// stays 0 for stories.
struct CharacterModel::ModelAddress {
    std::string address;
    int64_t modelId = 0;
};

// Finds the best model that exists. Boards may have simpler models. If a character has none, that of another version of
// the same person is used.
Task<CharacterModel::ModelAddress> CharacterModel::FindAsync(Wanted wanted, CancellationToken token) {
    // This address isn't checked here. If the load gives nothing, PlaceAsync throws.
    if (!wanted.advId.empty()) co_return {AddressableAddressGetter::GetAdvCharacterModelAddress(wanted.advId)};
    List<ModelAddress> candidates;
    // Only a missing value means a board; a kit of 0 is still a value and skips the simpler
    // models. For image 10025 and parent 10018 the order on a board is: board model 10025, board
    // model 10018, normal model 10025, normal model 10018, and at last the default.
    if (!wanted.mSkinId) {
        for (int64_t id : {wanted.imageId, wanted.parentNumber}) {
            candidates.Add({AddressableAddressGetter::GetCharacterModelPrefabAddressForSugoroku(id), id});
        }
    }
    for (int64_t id : {wanted.imageId, wanted.parentNumber}) {
        candidates.Add({AddressableAddressGetter::GetCharacterModelPrefabAddress(id), id});
    }
    for (const ModelAddress& candidate : candidates) {
        if (co_await AddressableUtility::ExistsAssetAsync(candidate.address, token)) co_return candidate;
    }
    co_return {AddressableAddressGetter::GetCharacterModelPrefabAddress(DefaultCharacterModelId),
               DefaultCharacterModelId};
}

// The division drops the last three digits: 10018001 becomes 10018. Everything needed is copied,
// so the master data isn't used any more once the load is under way.
CharacterModel::Wanted CharacterModel::Of(const master_data::CharaMasterObject& characterData,
                                          Optional<int64_t> mSkinId) {
    return {.characterMId = characterData.id,
            .imageId = static_cast<int64_t>(CardImageId(characterData)),
            .parentNumber = characterData.parentMCharaId / 1000,
            .mSkinId = mSkinId};
}

Task<> CharacterModel::SetDataAsync(const master_data::CharaMasterObject& characterData, int64_t mSkinId,
                                    CancellationToken token) {
    return PlaceAsync(Of(characterData, mSkinId), std::move(token));
}

Task<> CharacterModel::SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData,
                                               CancellationToken token) {
    return PlaceAsync(Of(characterData, {}), std::move(token));
}

Task<> CharacterModel::SetDataForAdvIdAsync(std::string characterId, CancellationToken token) {
    return PlaceAsync({.advId = std::move(characterId)}, std::move(token));
}

Task<> CharacterModel::PlaceAsync(Wanted wanted, CancellationToken token) {
    // A call that is already cancelled must stop here, before Renew, or it would cancel a load
    // that is still wanted.
    token.ThrowIfCancelled();
    CancellationToken run = currentLoad.Renew(token);
    // "shown" keeps its old value after the model is destroyed, so it means something only while
    // there is a model. IsMatchingCache tests both for the same reason.
    if (model && shown == wanted) co_return;
    if (model) Destroy(model);
    model = {};
    ModelAddress found = co_await FindAsync(wanted, run);
    // The task is kept and awaited further down, so that the kit can load in the meantime. This
    // works only for a given kit: which clothes are his own is written in the model, so that
    // texture has to wait for the asset.
    Task<Ref<SceneObject>> loading =
        TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(found.address, run);
    // The team's kit can be loaded before the model.
    Ref<Texture> uniform;
    if (wanted.mSkinId) uniform = co_await LoadUniformAsync(found.modelId, UniformImageOf(*wanted.mSkinId), run);
    Ref<SceneObject> asset = co_await loading;
    // A newer call may have taken over during the waits. Without this check, the older one would
    // add a second figure below the owner. The same holds after the uniform has been loaded below.
    run.ThrowIfCancelled();
    if (!asset) throw FileNotFoundError(found.address);
    if (!wanted.mSkinId) {
        uniform = co_await LoadUniformAsync(found.modelId, UniformImageOf(*asset, wanted.characterMId), run);
        run.ThrowIfCancelled();
    }
    // The uniform is put on the copy, not on the loaded asset, which still has its own texture for
    // the next copy.
    model = Copy(asset.get(), &Owner());
    model->SetLayer(Owner().Layer(), true);
    if (uniform) PutOn(*model, uniform);
    // Set only at the end, so a load that failed or was cancelled doesn't count as shown and can
    // be tried again.
    shown = wanted;
    // A new model brings a new animator, which doesn't know the speed that was chosen earlier.
    SetAnimatorSpeed(animatorSpeed);
}

Ref<Animator> CharacterModel::GetAnimator() const {
    return model ? model->GetInChildren<Animator>(true) : Ref<Animator>();
}

CharacterModelFigure CharacterModel::Figure() const {
    auto source = model ? model->GetInChildren<CharacterModelDataSource>(true) : Ref<CharacterModelDataSource>();
    return source ? source->figure : CharacterModelFigure::Unknown;
}

Ref<CharacterModelMaterialController> CharacterModel::MaterialController() const {
    return model ? model->GetInChildren<CharacterModelMaterialController>(true)
                 : Ref<CharacterModelMaterialController>();
}

Ref<CharacterFace> CharacterModel::Face() const {
    return model ? model->GetInChildren<CharacterFace>(true) : Ref<CharacterFace>();
}

// Neither the face nor the speaking state is remembered here, unlike the animator speed. They have
// to be set again after another model has been placed.
void CharacterModel::SetFace(const Ref<Texture>& face) {
    if (Face() && face) Face()->Get<SkinnedMeshRenderer>()->OwnMaterial()->SetTexture("_MainTex", face);
}

void CharacterModel::SetSpeaking(bool on) {
    if (Face()) Face()->isSpeaking = on;
}

void CharacterModel::PlayAnimation(const std::string& stateName, float blendSeconds) {
    Ref<Animator> animator = GetAnimator();
    if (!animator || !animator->HasState(stateName)) return;
    // Only loops continue. A state that plays once starts again from the beginning, even if it is
    // still running.
    if (IsPlaying(stateName) && animator->CurrentState().loop) return;
    animator->ResetAllTriggers();
    animator->CrossFade(stateName, blendSeconds);
}

bool CharacterModel::HasState(const std::string& stateName) const {
    Ref<Animator> animator = GetAnimator();
    return animator && animator->HasState(stateName);
}

// normalizedTime is 1 at the end of the first run. A state that plays once counts as playing at
// 0.8 but not at 1; a loop still counts at 3.5.
bool CharacterModel::IsPlaying(const std::string& stateName) const {
    Ref<Animator> animator = GetAnimator();
    if (!animator) return false;
    AnimatorStateInfo state = animator->CurrentState();
    return state.IsName(stateName) && (state.loop || state.normalizedTime < 1);
}

void CharacterModel::SetAnimatorSpeed(float speed) {
    animatorSpeed = speed;
    if (Ref<Animator> animator = GetAnimator()) animator->speed = speed;
}

// A model that is placed later gets this layer too, because PlaceAsync copies the owner's layer to
// it.
void CharacterModel::SetLayer(int32_t layer) {
    Owner().SetLayer(layer, true);
}

}  // namespace engine_core::skeletons
