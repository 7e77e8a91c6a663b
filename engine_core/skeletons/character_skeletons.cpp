/*
 * Shows characters as 2D skeletons, either with sprite renderers or on a canvas. Each figure has
 * two views, one for the main skeleton and one for a mirrored skeleton that not every character
 * has. A load hides both views, fetches the skeletons and passes them to Show, which fills the
 * views and calls SetDirection to choose the visible one. Animation, alpha, brightness and speed
 * go to both views through ForBoth, so a turn doesn't change how the character looks or moves. The
 * derived classes only make the views and handle the sorting order.
 */
#include "engine_core/skeletons/character_skeletons.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::skeletons {

COMPONENT(CharacterSkeletonRenderer)
COMPONENT(CharacterSkeletonGraphic)

using addressables::AddressableAddressGetter;
using addressables::CharacterFigure;

namespace {

// The figure for characters who have no skeleton yet.
const CharacterFigure Somebody = {.parentNumber = 10001, .appearanceType = "2", .motionType = "1"};

// The parent's id loses its last three digits: 10018001 becomes 10018. Only the appearance depends
// on isBattle; the type of motion is the same in both cases.
CharacterFigure FigureOf(const master_data::CharaMasterObject& character, bool isBattle) {
    return {.parentNumber = character.parentMCharaId / 1000,
            .appearanceType = isBattle ? character.appearanceType2 : character.appearanceType,
            .motionType = character.motionType};
}

Task<Ref<SkeletonData>> Load(std::string address, CancellationToken token) {
    return addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SkeletonData>(std::move(address),
                                                                                            std::move(token));
}

// The substitute is loaded only if the character's own skeleton gives null. If that is missing
// too, the result is null and Show throws.
Task<Ref<SkeletonData>> LoadMainSkeletonAsync(CharacterFigure figure, CancellationToken token) {
    Ref<SkeletonData> skeleton = co_await Load(AddressableAddressGetter::GetCharacterSkeletonAddress(figure), token);
    if (!skeleton) skeleton = co_await Load(AddressableAddressGetter::GetCharacterSkeletonAddress(Somebody), token);
    co_return skeleton;
}

// Loads the mirrored skeleton of a character; null if he has none.
Task<Ref<SkeletonData>> LoadFlipSkeletonAsync(CharacterFigure figure, CancellationToken token) {
    return Load(AddressableAddressGetter::GetCharacterSkeletonFlipAddress(figure), std::move(token));
}

// The object starts inactive because the view has no skeleton yet. SetDirection activates it when
// it is its turn.
template <class TView>
Ref<TView> AddView(const Component& figure, const char* name) {
    Ref<SceneObject> object = SceneObject::Create(name, &figure.Owner());
    object->SetActive(false);
    return object->Add<TView>();
}

// Gives a reference into the skeleton itself, so writing to it changes the figure. The view must
// have a skeleton; ForBoth makes sure of that.
Color& ColorOf(SkeletonView& view) {
    return view.GetSkeleton()->color;
}

}  // namespace

void CharacterSkeletonBase::OnCreated() {
    // Other methods call this as well, since they may be used before the component is created. The
    // test keeps a second call from making two more views.
    if (!views.main) views = MakeViews();
}

// Views without a skeleton are left out. So alpha, brightness or speed set before the first
// character has been loaded has no effect and must be set afterwards.
template <class Action>
void CharacterSkeletonBase::ForBoth(Action action) const {
    for (const Link<SkeletonView>& view : {views.main, views.flip}) {
        if (view && view->GetSkeleton()) action(*view);
    }
}

SkeletonView& CharacterSkeletonBase::ShownView() const {
    // Without a mirrored skeleton, the main view is used for the left as well, and only the
    // negative scale from SetDirection turns it.
    bool isMirrored = currentDirection == CharacterDirection::Left && views.flip && views.flip->GetSkeleton();
    if (!views.main) throw InvalidOperationError("The figure has no character yet");
    return isMirrored ? *views.flip : *views.main;
}

// Hides the previous character for the time of the load and cancels a load that is still running.
// The callers must use the returned token, not their own, or a newer call couldn't stop them.
CancellationToken CharacterSkeletonBase::BeginLoad(const CancellationToken& token) {
    OnCreated();
    for (const Link<SkeletonView>& view : {views.main, views.flip}) view->AsComponent().Owner().SetActive(false);
    return currentLoad.Renew(token);
}

// The kit isn't used, as its parameter has no name. The mirrored skeleton is requested before the
// wait for the main one, so the two loads can overlap.
Task<> CharacterSkeletonBase::SetDataAsync(const master_data::CharaMasterObject& characterData,
                                           CharacterDirection firstDirection, int64_t, CancellationToken token) {
    CancellationToken run = BeginLoad(token);
    CharacterFigure figure = FigureOf(characterData, false);
    figure.isFromBehind = isFromBehind;
    Task<Ref<SkeletonData>> flip = LoadFlipSkeletonAsync(figure, run);
    Ref<SkeletonData> main = co_await LoadMainSkeletonAsync(figure, run);
    Ref<SkeletonData> mirrored = co_await flip;
    // Keeps an older load from replacing the character of a newer one.
    run.ThrowIfCancelled();
    Show(main, mirrored, firstDirection);
}

// The figure won't turn, so one skeleton is enough. For the left the mirrored one is preferred,
// and the main one takes its place if there is none. Either way it goes into the main view.
Task<> CharacterSkeletonBase::SetDataFixedDirectionAsync(const master_data::CharaMasterObject& characterData,
                                                         CharacterDirection fixedDirection, bool isBattle,
                                                         CancellationToken token) {
    CancellationToken run = BeginLoad(token);
    CharacterFigure figure = FigureOf(characterData, isBattle);
    Ref<SkeletonData> skeleton;
    if (fixedDirection == CharacterDirection::Left) skeleton = co_await LoadFlipSkeletonAsync(figure, run);
    if (!skeleton) skeleton = co_await LoadMainSkeletonAsync(figure, run);
    run.ThrowIfCancelled();
    Show(skeleton, {}, fixedDirection);
}

// The order matters: SetDirection passes over views without a skeleton, so both need their data
// and Initialize first. A null for flip is allowed and takes the previous character's mirrored
// skeleton out of the view.
void CharacterSkeletonBase::Show(Ref<SkeletonData> main, Ref<SkeletonData> flip, CharacterDirection direction) {
    if (!main) throw ArgumentNullError("mainSkeletonData");
    views.main->SetData(std::move(main));
    views.flip->SetData(std::move(flip));
    views.main->Initialize();
    views.flip->Initialize();
    Owner().SetActive(true);
    SetDirection(direction);
}

void CharacterSkeletonBase::SetDirection(CharacterDirection direction) {
    currentDirection = direction;
    Vector3 scale = GetTransform().LocalScale();
    // The absolute value makes repeated calls harmless: a scale of 2 becomes -2 for the left,
    // stays -2 if left is set again, and returns to 2 for the right.
    scale.x = direction == CharacterDirection::Left ? -std::abs(scale.x) : std::abs(scale.x);
    GetTransform().SetLocalScale(scale);
    // A view without a skeleton isn't visited here; it stays inactive since BeginLoad.
    ForBoth([&](SkeletonView& view) { view.AsComponent().Owner().SetActive(&view == &ShownView()); });
    // The other view may be visible now, and the follower would stay with the hidden one.
    if (boneFollower) FollowShownView();
}

void CharacterSkeletonBase::FollowShownView() {
    boneFollower->SetSkeleton(dynamic_cast<Component*>(&ShownView()));
}

void CharacterSkeletonBase::PlayAnimation(const std::string& animationName, bool isLoop, int32_t layer) {
    // The hidden view plays along, so that the movement continues when the character turns.
    ForBoth([&](SkeletonView& view) {
        // While another character is being loaded, there are no tracks.
        if (SkeletonTracks* tracks = view.Tracks()) tracks->Set(layer, animationName, isLoop);
    });
}

Task<> CharacterSkeletonBase::PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) {
    PlayAnimation(type, false);
    // Ends as well if there is no entry or another animation has taken over the track; otherwise
    // the caller could wait forever. The shown view is asked for each time, because the character
    // may turn during the wait.
    auto hasEnded = [&] {
        SkeletonTracks* tracks = ShownView().Tracks();
        Ref<SkeletonTrackEntry> entry = tracks ? tracks->Current(0) : nullptr;
        return !entry || entry->AnimationName() != NameOf(type) || entry->IsComplete();
    };
    co_await WaitUntil([&] { return IsDestroyed() || hasEnded(); }, token);
}

void CharacterSkeletonBase::SetAnimationTimeScale(float timeScale) {
    ForBoth([&](SkeletonView& view) { view.timeScale = timeScale; });
}

// There is one follower for each figure. A second call with another bone moves the same transform
// to that bone, so earlier callers get the new bone too.
Transform& CharacterSkeletonBase::MakeBoneFollowable(const std::string& boneName) {
    if (!boneFollower) boneFollower = SceneObject::Create("BoneFollower", &Owner())->Add<BoneFollower>();
    boneFollower->followScale = boneFollower->followParentScale = true;
    boneFollower->followZ = false;
    FollowShownView();
    boneFollower->SetBone(boneName);
    boneFollower->Follow();
    return boneFollower->GetTransform();
}

void CharacterSkeletonBase::SetAlpha(float alpha) {
    ForBoth([&](SkeletonView& view) { ColorOf(view).a = alpha; });
}

Task<> CharacterSkeletonBase::Fade(float alpha, float durationSeconds, CancellationToken token) {
    // A new fade replaces the one before. It starts from the alpha of the shown view, so a
    // character must have been loaded by then.
    CancellationToken run = currentFade.Renew(token);
    auto fade = tweens::To<float>(
        this, [this] { return ColorOf(ShownView()).a; }, [this](float value) { SetAlpha(value); }, alpha,
        durationSeconds);
    co_await fade->SetEase(Ease::Linear).Wait(run);
}

void CharacterSkeletonBase::SetBrightness(float brightness) {
    // Only red, green and blue change: 0.5 gives a half-dark figure whose alpha stays as it was,
    // even in the middle of a fade.
    ForBoth([&](SkeletonView& view) { ColorOf(view) = Color(brightness, brightness, brightness, ColorOf(view).a); });
}

CharacterSkeletonBase::Views CharacterSkeletonRenderer::MakeViews() {
    // The order of the names matters, as the first renderer becomes the main view and the second
    // the mirrored one.
    for (const char* name : {"Main", "Flip"}) renderers.Add(AddView<SkeletonRenderer>(*this, name));
    return {.main = renderers[0].get(), .flip = renderers[1].get()};
}

void CharacterSkeletonRenderer::SetSortingOrder(int32_t sortingOrder) {
    // The views are made here if necessary. The order is set on the renderers directly and not
    // through ForBoth, so it can be given before a character is loaded.
    OnCreated();
    for (const Link<SkeletonRenderer>& renderer : renderers) renderer->sortingOrder = sortingOrder;
}

CharacterSkeletonBase::Views CharacterSkeletonGraphic::MakeViews() {
    return {.main = AddView<SkeletonGraphic>(*this, "Main").get(),
            .flip = AddView<SkeletonGraphic>(*this, "Flip").get()};
}

void CharacterSkeletonGraphic::SetSortingOrder(int32_t) {
    throw InvalidOperationError("On a canvas the hierarchy gives the order");
}

}  // namespace engine_core::skeletons
