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

// Shows a 3D figure as a flat picture. Its feet are at the place of this object, or on a canvas in the middle of its
// lower edge. The real model stands somewhere else in front of a camera of its own. It is only drawn while the picture
// is visible.
class ModelRendererBase : public Component {
public:
    // How the figure is shown. On a canvas it is always an image.
    DisplayOutput displayOutput = DisplayOutput::SpriteRenderer;
    // How many pictures are made per second, for figures in the background. With 0 there is one in each frame.
    float picturesPerSecond = 0;
    // The size of the picture relative to the standing figure. It leaves room for jumps and for stretched arms and
    // legs.
    float renderBoundsPadding = 1.45f;
    // Pixels per unit of the model's world. On a canvas the number depends on the size of the canvas.
    float renderTexturePixelsPerWorldUnit = 128;
    // The smallest length of the short side, and the largest length of the long side.
    Vector2 renderTextureSizeClamp = {256, 2048};

    bool HasModel() const;
    CharacterModel& Model() const;
    void SetDisplayOutput(DisplayOutput output);

    // The position at which the joint is visible. If the model doesn't have the joint, it is the position of this
    // object.
    Vector3 JointPosition(const std::string& joint, Vector3 beside = {}) const;
    void SetBrightness(float brightness);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    // Prepares a picture in the right size for the present model.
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
    Vector2 feet;  // as fractions of the picture
    float shownHeight = 0;  // the height on the canvas for which the picture was made
    int32_t place = -1;  // the number of the place where the model stands
    float sinceLastPicture = 1000;
    bool isInSight = true;
};

}  // namespace engine_core::skeletons
