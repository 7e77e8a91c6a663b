#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/transform.h"
#include "platform/record.h"
#include "platform/render/texture.h"

namespace platform {
class Camera;
class RawImage;
class SpriteRenderer;
}  // namespace platform

namespace engine_core::skeletons {

class CharacterModel;

// How a model is seen: as a picture on a canvas or in the world, or itself.
ENUM(DisplayOutput, RawImage, SpriteRenderer, Model)

// Shows a solid figure on a flat screen, its feet at the object's place, on a canvas in the middle of the lower edge.
// The figure itself stands somewhere else, before a camera of its own; it is filmed only while somebody sees the
// picture.
class ModelRendererBase : public Component {
public:
    // On a canvas it is always an image.
    DisplayOutput displayOutput = DisplayOutput::SpriteRenderer;
    // 0 films every frame. For those at whom nobody looks closely.
    float picturesPerSecond = 0;
    // How much more than the standing model is filmed: room for a leap with raised arms, and for legs that reach out.
    float renderBoundsPadding = 1.45f;
    float renderTexturePixelsPerWorldUnit = 128;  // of the model's world; a canvas knows better
    // The least of the short side, the most of the long one.
    Vector2 renderTextureSizeClamp = {256, 2048};

    bool HasModel() const;
    CharacterModel& Model() const;
    void SetDisplayOutput(DisplayOutput output);

    // Where it is seen. Without such a joint, it's the object's own place.
    Vector3 JointPosition(const std::string& joint, Vector3 beside = {}) const;
    void SetBrightness(float brightness);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    // Films the model that stands there now in its own size.
    void EnsureRenderTexture();
    SpriteRenderer& OutputSprite() const;
    float Alpha() const;
    void SetAlpha(float alpha);

private:
    void ApplyDisplayOutput();
    void ShowTexture();
    void RefreshOutputVisibility();
    bool IsInSight() const;

    Link<SceneObject> stage;
    Link<Camera> camera;
    Link<CharacterModel> model;
    // One of them.
    Link<SpriteRenderer> outputSprite;
    Link<RawImage> outputRawImage;
    Ref<Texture> renderTexture;
    Vector2 filmed;  // in the model's world
    Vector2 feet;  // shares of the picture
    float shownHeight = 0;  // of the canvas part that the picture was made for
    int32_t place = -1;  // of its stage
    float sinceLastPicture = 1000;
    bool isInSight = true;
};

}  // namespace engine_core::skeletons
