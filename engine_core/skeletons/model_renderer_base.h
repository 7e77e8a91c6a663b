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

// The output of a model: a picture on a canvas or in the world, or the model itself.
ENUM(DisplayOutput, RawImage, SpriteRenderer, Model)

// Shows a solid figure on a flat screen, its feet at the object's place, on a canvas in the middle of the lower edge.
// The figure itself stands somewhere else, before a camera of its own; it is filmed only while somebody sees the
// picture.
class ModelRendererBase : public Component {
public:
    // On a canvas the output is always an image.
    DisplayOutput displayOutput = DisplayOutput::SpriteRenderer;
    // The number of pictures per second, for models at which nobody looks closely. 0 makes one in each frame.
    float picturesPerSecond = 0;
    // The size of the picture in relation to the standing model. It leaves room for a leap with raised arms, and for
    // legs that reach out.
    float renderBoundsPadding = 1.45f;
    // Pixels per unit of the model's world; on a canvas they follow from its size.
    float renderTexturePixelsPerWorldUnit = 128;
    // The least of the short side, the most of the long one.
    Vector2 renderTextureSizeClamp = {256, 2048};

    bool HasModel() const;
    CharacterModel& Model() const;
    void SetDisplayOutput(DisplayOutput output);

    // The place at which the joint is visible. Without such a joint it is that of the object.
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
    // Only one of these is set.
    Link<SpriteRenderer> outputSprite;
    Link<RawImage> outputRawImage;
    Ref<Texture> renderTexture;
    Vector2 filmed;  // in the model's world
    Vector2 feet;  // shares of the picture
    float shownHeight = 0;  // the height on the canvas for which the picture was made
    int32_t place = -1;  // the number of its stage
    float sinceLastPicture = 1000;
    bool isInSight = true;
};

}  // namespace engine_core::skeletons
