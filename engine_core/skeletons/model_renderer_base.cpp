#include "engine_core/skeletons/model_renderer_base.h"

#include "engine_core/skeletons/character_model.h"
#include "engine_core/utilities/device_utility.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/render/camera.h"
#include "platform/ui/image.h"

namespace engine_core::skeletons {

COMPONENT(ModelRendererBase, displayOutput, picturesPerSecond, renderBoundsPadding, renderTexturePixelsPerWorldUnit,
          renderTextureSizeClamp)

namespace {

// The layer for objects that only the cameras of figures see.
constexpr int32_t StageLayer = 9;
constexpr float StageDistance = 20;
constexpr float CameraPitch = 15;
// The picture can be narrower than high, because arms reach out less than jumps reach up.
constexpr float FilmedWidth = 0.8f;
// The height of the picture on a canvas. The tallest figure fits into it when it stands.
constexpr float CanvasHeight = 2.9f;

// Which places for figures are in use. A new figure gets the first free one.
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

}  // namespace

void ModelRendererBase::OnCreated() {
    if (stage) return;
    place = TakePlace();
    stage = SceneObject::Create("FigureStage");
    stage->GetTransform().SetLocalPosition({static_cast<float>(place) * StageDistance, -1000, 0});
    model = SceneObject::Create("Figure", stage.get())->Add<CharacterModel>();

    camera = SceneObject::Create("Camera", stage.get())->Add<Camera>();
    camera->GetTransform().SetLocalEulerAngles({CameraPitch, 0, 0});
    camera->near = -StageDistance / 2;
    camera->far = StageDistance / 2;
    camera->layers = 1 << StageLayer;
    camera->background = colors::Clear;
    camera->depth = -1;  // drawn before the cameras that show this picture

    if (dynamic_cast<const RectTransform*>(&GetTransform())) {
        displayOutput = DisplayOutput::RawImage;
        outputRawImage = SceneObject::CreateRectangle("Picture", &Owner())->Add<RawImage>();
        outputRawImage->raycastTarget = false;
    } else {
        outputSprite = SceneObject::Create("Picture", &Owner())->Add<SpriteRenderer>();
        outputSprite->Owner().SetLayer(Owner().Layer());
    }
    ApplyDisplayOutput();
}

void ModelRendererBase::OnEnabled() {
    stage->SetActive(true);
}

void ModelRendererBase::OnDisabled() {
    if (stage) stage->SetActive(false);
}

void ModelRendererBase::OnDestroyed() {
    if (stage) Destroy(stage);
    if (renderTexture) renderTexture->Destroy();
    if (place >= 0) TakenPlaces()[static_cast<size_t>(place)] = false;
}

bool ModelRendererBase::HasModel() const {
    return model && model->HasModel();
}

CharacterModel& ModelRendererBase::Model() const {
    return *model;
}

SpriteRenderer& ModelRendererBase::OutputSprite() const {
    return *outputSprite;
}

void ModelRendererBase::SetDisplayOutput(DisplayOutput output) {
    displayOutput = output;
    OnCreated();
    ApplyDisplayOutput();
}

void ModelRendererBase::ApplyDisplayOutput() {
    bool isItself = displayOutput == DisplayOutput::Model;
    model->Owner().SetParent(isItself ? &Owner() : stage.get(), false);
    model->SetLayer(isItself ? Owner().Layer() : StageLayer);
    RefreshOutputVisibility();
}

void ModelRendererBase::RefreshOutputVisibility() {
    // While a new character is being loaded, the picture of the old one is hidden.
    bool isShown = displayOutput != DisplayOutput::Model && renderTexture && HasModel();
    SceneObject& picture = outputSprite ? outputSprite->Owner() : outputRawImage->Owner();
    if (picture.IsActiveSelf() != isShown) picture.SetActive(isShown);
    if (!isShown) camera->SetEnabled(false);
}

void ModelRendererBase::EnsureRenderTexture() {
    if (!HasModel()) return;
    // The height of the standing figure, no matter what it is doing now.
    float height = 0;
    for (const Ref<SkinnedMeshRenderer>& body : model->Model()->GetAllInChildren<SkinnedMeshRenderer>(true)) {
        height = std::max(height, body->LocalArea().YMax() * body->GetTransform().ResultingScale().y);
    }
    float pixels = renderTexturePixelsPerWorldUnit;
    if (outputRawImage) {
        shownHeight = static_cast<RectTransform&>(GetTransform()).Size().y;
        pixels = shownHeight / CanvasHeight;
    }
    if (utilities::DeviceSpecChecker::IsLowSpecDevice()) pixels *= 0.5f;
    filmed = Vector2{FilmedWidth, 1} * height * renderBoundsPadding;
    pixels = std::clamp(pixels, renderTextureSizeClamp.x / filmed.x, renderTextureSizeClamp.y / filmed.y);
    auto width = static_cast<int32_t>(std::lround(filmed.x * pixels));
    auto rows = static_cast<int32_t>(std::lround(filmed.y * pixels));
    if (!renderTexture || renderTexture->Width() != width || renderTexture->Height() != rows) {
        if (renderTexture) renderTexture->Destroy();
        renderTexture = New<Texture>(TextureLayout{.width = width, .height = rows, .isTarget = true});
        renderTexture->Clear(colors::Clear);
        camera->SetTarget(renderTexture);
    }
    camera->orthographicSize = filmed.y / 2;
    camera->GetTransform().SetLocalPosition({0, filmed.y * 0.42f, 0});
    feet = camera->WorldToViewport(stage->GetTransform().Position()).Xy();
    ShowTexture();
    RefreshOutputVisibility();
    sinceLastPicture = 1000;
}

void ModelRendererBase::ShowTexture() {
    if (outputSprite) {
        Rect all = {0, 0, static_cast<float>(renderTexture->Width()), static_cast<float>(renderTexture->Height())};
        outputSprite->SetSprite(New<Sprite>(renderTexture, all, SpriteBorder(), feet, all.height / filmed.y));
        return;
    }
    outputRawImage->SetPicture(renderTexture);
    auto& area = static_cast<RectTransform&>(outputRawImage->GetTransform());
    area.SetAnchors({0.5f, 0}, {0.5f, 0});
    area.SetPivot(feet);
    area.SetSizeDelta(filmed * (shownHeight / CanvasHeight));
    area.SetAnchoredPosition({});
}

bool ModelRendererBase::IsInSight() const {
    return outputSprite ? outputSprite->WasSeen() : outputRawImage->IsActiveAndEnabled();
}

void ModelRendererBase::OnUpdate() {
    RefreshOutputVisibility();
    if (displayOutput == DisplayOutput::Model || !HasModel()) return;
    if (outputRawImage && static_cast<RectTransform&>(GetTransform()).Size().y != shownHeight) EnsureRenderTexture();
    // If nothing has been drawn yet, nobody can know whether the picture is visible, so it has to be drawn.
    auto passed = static_cast<float>(Clock::DeltaTime());
    bool isFilmed = camera->IsEnabled() && model->Model()->GetInChildren<SkinnedMeshRenderer>()->WasSeen();
    sinceLastPicture = isFilmed ? passed : sinceLastPicture + passed;
    if (isFilmed || !isInSight) isInSight = IsInSight();
    camera->SetEnabled(isInSight && (picturesPerSecond <= 0 || sinceLastPicture >= 1 / picturesPerSecond));
}

Vector3 ModelRendererBase::JointPosition(const std::string& joint, Vector3 beside) const {
    const Transform* found = nullptr;
    if (HasModel()) {
        model->Model()->Visit(true, [&](const SceneObject& object) {
            if (joint.empty() || object.Name() == joint) found = &object.GetTransform();
            return !found;
        });
    }
    if (!found) return GetTransform().Position();
    Vector3 itself = found->TransformPoint(beside);
    if (displayOutput == DisplayOutput::Model) return itself;
    Vector2 seen = camera->WorldToViewport(itself).Xy() - feet;
    if (outputSprite) return outputSprite->GetTransform().TransformPoint(seen * filmed);
    const auto& picture = static_cast<const RectTransform&>(outputRawImage->GetTransform());
    return picture.TransformPoint(seen * picture.Size());
}

float ModelRendererBase::Alpha() const {
    return outputSprite ? outputSprite->color.a : outputRawImage->GetColor().a;
}

void ModelRendererBase::SetAlpha(float alpha) {
    OnCreated();
    if (outputSprite) outputSprite->color.a = alpha;
    if (outputRawImage) outputRawImage->SetAlpha(alpha);
}

void ModelRendererBase::SetBrightness(float brightness) {
    OnCreated();
    Color color = Color(brightness, brightness, brightness, Alpha());
    if (outputSprite) outputSprite->color = color;
    if (outputRawImage) outputRawImage->SetColor(color);
}

}  // namespace engine_core::skeletons
