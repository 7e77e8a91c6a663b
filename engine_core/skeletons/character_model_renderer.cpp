#include "engine_core/skeletons/character_model_renderer.h"

#include <numbers>

#include "engine_core/skeletons/character_model.h"
#include "engine_core/utilities/device_utility.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/camera.h"
#include "platform/tasks/combine.h"

namespace engine_core::skeletons {

COMPONENT(CharacterModelRenderer, picturesPerSecond)

namespace {

// Objects that only the cameras of figures see.
constexpr int32_t StageLayer = 9;
constexpr float StageDistance = 20;
// Room for a leap with raised arms, and for legs that reach out.
constexpr Vector2 FilmedSize = {2.6f, 3.3f};
constexpr float PixelsPerUnit = 128;
constexpr float CameraPitch = 15;
// How much shorter a way up the screen looks than one across.
constexpr float GroundHeight = 0.578f;
constexpr float BlendSeconds = 0.12f;

// The lowest free place is the next one.
std::vector<bool>& TakenPlaces() {
    static std::vector<bool> places;
    return places;
}

int32_t TakePlace() {
    std::vector<bool>& places = TakenPlaces();
    auto free = std::ranges::find(places, false);
    if (free == places.end()) free = places.insert(places.end(), false);
    *free = true;
    return static_cast<int32_t>(free - places.begin());
}

float YawOf(CharacterDirection direction) {
    switch (direction) {
        case CharacterDirection::Left: return 208;
        case CharacterDirection::Up: return 45;
        case CharacterDirection::Down: return 315;
        default: return 152;
    }
}

// The shortest way, from -180 to 180.
float TurnFrom(float yaw, float to) {
    return std::remainder(to - yaw, 360.0f);
}

}  // namespace

void CharacterModelRenderer::OnCreated() {
    if (stage) return;
    place = TakePlace();
    stage = SceneObject::Create("FigureStage");
    stage->GetTransform().SetLocalPosition({static_cast<float>(place) * StageDistance, -1000, 0});
    stage->SetLayer(StageLayer);
    Ref<SceneObject> figure = SceneObject::Create("Figure", stage.get());
    figure->SetLayer(StageLayer);
    model = figure->Add<CharacterModel>();

    float pixels = PixelsPerUnit * (utilities::DeviceSpecChecker::IsLowSpecDevice() ? 0.5f : 1);
    film = New<Texture>(TextureLayout{.width = static_cast<int32_t>(FilmedSize.x * pixels),
                                      .height = static_cast<int32_t>(FilmedSize.y * pixels),
                                      .isTarget = true});
    film->Clear(colors::Clear);
    camera = SceneObject::Create("Camera", stage.get())->Add<Camera>();
    camera->GetTransform().SetLocalPosition({0, FilmedSize.y * 0.42f, 0});
    camera->GetTransform().SetLocalEulerAngles({CameraPitch, 0, 0});
    camera->orthographicSize = FilmedSize.y / 2;
    camera->near = -StageDistance / 2;
    camera->far = StageDistance / 2;
    camera->layers = 1 << StageLayer;
    camera->background = colors::Clear;
    camera->depth = -1;  // before those that show the picture
    camera->SetTarget(film);

    Vector3 feet = camera->WorldToViewport(figure->GetTransform().Position());
    Rect all = {0, 0, static_cast<float>(film->Width()), static_cast<float>(film->Height())};
    picture = SceneObject::Create("Picture", &Owner())->Add<SpriteRenderer>();
    picture->Owner().SetLayer(Owner().Layer());
    picture->SetSprite(New<Sprite>(film, all, SpriteBorder(), feet.Xy(), pixels));
    ShowFrom(currentDirection);
}

void CharacterModelRenderer::OnEnabled() {
    stage->SetActive(true);
}

void CharacterModelRenderer::OnDisabled() {
    currentFade.Cancel();
    if (stage) stage->SetActive(false);
}

void CharacterModelRenderer::OnDestroyed() {
    if (stage) Destroy(stage);
    if (film) film->Destroy();
    if (place >= 0) TakenPlaces()[static_cast<size_t>(place)] = false;
}

void CharacterModelRenderer::OnUpdate() {
    auto passed = static_cast<float>(Clock::DeltaTime());
    float left = TurnFrom(yaw, wantedYaw);
    if (left != 0) SetYaw(yaw + std::clamp(left, -turnSpeed * passed, turnSpeed * passed));

    // Not the one before, while the next one loads.
    if (picture->Owner().IsActiveSelf() != HasModel()) picture->Owner().SetActive(HasModel());
    if (!HasModel()) return;
    // Where nothing at all was drawn, the picture is still due, and nobody knows whether it is seen.
    bool isFilmed = camera->IsEnabled() && model->Model()->GetInChildren<SkinnedMeshRenderer>()->WasSeen();
    sinceLastPicture = isFilmed ? passed : sinceLastPicture + passed;
    if (isFilmed || !isInSight) isInSight = picture->WasSeen();
    camera->SetEnabled(isInSight && (picturesPerSecond <= 0 || sinceLastPicture >= 1 / picturesPerSecond));
}

Task<> CharacterModelRenderer::SetDataAsync(const master_data::CharaMasterObject& characterData,
                                            CharacterDirection firstDirection, int64_t mSkinId,
                                            CancellationToken token) {
    OnCreated();
    ShowFrom(firstDirection);
    return model->SetDataAsync(characterData, mSkinId, std::move(token));
}

Task<> CharacterModelRenderer::SetDataForSugorokuAsync(const master_data::CharaMasterObject& characterData,
                                                       CharacterDirection firstDirection, CancellationToken token) {
    OnCreated();
    ShowFrom(firstDirection);
    return model->SetDataForSugorokuAsync(characterData, std::move(token));
}

bool CharacterModelRenderer::HasModel() const {
    return model && model->HasModel();
}

CharacterModel& CharacterModelRenderer::Model() const {
    return *model;
}

void CharacterModelRenderer::SetYaw(float degrees) {
    yaw = degrees;
    model->GetTransform().SetLocalEulerAngles({0, yaw, 0});
}

void CharacterModelRenderer::ShowFrom(CharacterDirection direction) {
    currentDirection = direction;
    wantedYaw = YawOf(direction);
    SetYaw(wantedYaw);
}

void CharacterModelRenderer::SetDirection(CharacterDirection direction) {
    OnCreated();
    ShowFrom(direction);
}

void CharacterModelRenderer::LookAlong(Vector2 way, float turnSeconds) {
    if (way.Length() < 1e-4f) return;
    OnCreated();
    currentDirection = way.x < 0 ? CharacterDirection::Left : CharacterDirection::Right;
    wantedYaw = std::atan2(way.x, way.y / GroundHeight) * 180 / std::numbers::pi_v<float>;
    turnSpeed = std::abs(TurnFrom(yaw, wantedYaw)) / std::max(turnSeconds, 0.0001f);
}

void CharacterModelRenderer::SetSortingOrder(int32_t sortingOrder) {
    OnCreated();
    picture->sortingOrder = sortingOrder;
}

void CharacterModelRenderer::PlayAnimation(const std::string& stateName, bool isLoop) {
    if (HasModel()) model->PlayAnimation(stateName, isLoop ? BlendSeconds : 0);
}

Task<> CharacterModelRenderer::PlayAnimationAsync(SkeletonCharacterAnimationType type, CancellationToken token) {
    std::string name = NameOf(type);
    PlayAnimation(name, false);
    co_await WaitUntil([&] { return IsDestroyed() || !HasModel() || !model->IsPlaying(name); }, token);
}

void CharacterModelRenderer::SetAnimationTimeScale(float timeScale) {
    OnCreated();
    model->SetAnimatorSpeed(timeScale);
}

Vector3 CharacterModelRenderer::HeadPosition() const {
    return JointPosition("Head", {0, 0.5f, 0});
}

Vector3 CharacterModelRenderer::JointPosition(const std::string& joint, Vector3 beside) const {
    const Transform* found = nullptr;
    if (HasModel()) {
        model->Model()->Visit(true, [&](const SceneObject& object) {
            if (object.Name() == joint) found = &object.GetTransform();
            return !found;
        });
    }
    if (!found) return GetTransform().Position();
    Vector2 seen = camera->WorldToViewport(found->TransformPoint(beside)).Xy();
    return picture->GetTransform().TransformPoint((seen - picture->GetSprite()->Pivot()) * FilmedSize);
}

void CharacterModelRenderer::SetAlpha(float alpha) {
    OnCreated();
    picture->color.a = alpha;
}

void CharacterModelRenderer::SetBrightness(float brightness) {
    OnCreated();
    picture->color = Color(brightness, brightness, brightness, picture->color.a);
}

Task<> CharacterModelRenderer::Fade(float alpha, float durationSeconds, CancellationToken token) {
    OnCreated();
    CancellationToken run = currentFade.Renew(token);
    auto fade = tweens::To<float>(
        this, [this] { return picture->color.a; }, [this](float value) { SetAlpha(value); }, alpha, durationSeconds);
    co_await fade->SetEase(Ease::Linear).Wait(run);
}

}  // namespace engine_core::skeletons
