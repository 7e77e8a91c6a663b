#pragma once

#include "platform/math/matrix.h"
#include "platform/objects/component.h"
#include "platform/render/drawable.h"
#include "platform/render/texture.h"

namespace platform {

class DrawList;

struct Ray {
    Vector3 origin;
    Vector3 direction;
};

// Shows the world as seen from its object, on the screen or in a texture.
class Camera : public Component {
public:
    // Cameras that are switched on, in the order in which they draw: the ones with a texture first, then by `depth`.
    static List<Ref<Camera>> All();

    bool isOrthographic = true;
    // Half the height that an orthographic camera shows, in world units.
    float orthographicSize = 5;
    // The vertical angle of view, in degrees.
    float fieldOfView = 60;
    float near = -1000;
    float far = 1000;
    int32_t depth = 0;
    // The layers of objects that it draws, with a bit for each.
    int32_t layers = -1;
    bool clearsColor = true;
    Color background = colors::Black;
    // Whether full-screen passes change its picture.
    bool hasPostProcessing = false;

    // Sets the texture to draw into. Null means the screen.
    void SetTarget(Ref<Texture> texture) { target = std::move(texture); }
    const Ref<Texture>& Target() const { return target; }
    // Sets the picture's width divided by its height. With 0, it has the proportions of the target.
    void SetAspect(float value) { aspect = value; }
    float Aspect() const;
    Vector2 PixelSize() const;

    Matrix ViewProjection() const;
    // The place in the picture, in pixels from the lower left corner or as a fraction of its size. z is the distance
    // along the view.
    Vector3 WorldToScreen(Vector3 world) const;
    Vector3 WorldToViewport(Vector3 world) const;
    Vector3 ScreenToWorld(Vector3 screen) const;
    Ray RayThrough(Vector2 pixel) const;

    // Draws its picture now, into its texture or on the screen.
    void Render();
    // Draws the visible members of a group, from back to front. Without a group, everything that belongs to none.
    void DrawSorted(DrawList& list, const Drawable* group) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Seen {
        DrawOrder order;
        Drawable* drawable;
    };

    void DrawWorld(DrawList& list);
    void FindSeen();

    // The visible members of each group, while it is drawing.
    std::unordered_map<const Drawable*, std::vector<Seen>> seen;
    std::shared_ptr<DrawList> drawn;

    Ref<Texture> target;
    float aspect = 0;
};

}  // namespace platform
