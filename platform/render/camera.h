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
    // The first one that is switched on, objects marked as main first.
    static Ref<Camera> Main();
    // Cameras that are switched on, in the order in which they draw: the ones with a texture first, then by `depth`.
    static List<Ref<Camera>> All();

    bool isOrthographic = true;
    // Half the height that an orthographic camera shows, in world units.
    float orthographicSize = 5;
    // Vertical, in degrees.
    float fieldOfView = 60;
    float near = -1000;
    float far = 1000;
    bool isMain = false;
    int32_t depth = 0;
    // A bit for each layer of objects that it draws.
    int32_t layers = -1;
    bool clearsColor = true;
    Color background = colors::Black;
    // Full-screen passes run on its picture.
    bool hasPostProcessing = false;

    // None draws on the screen.
    void SetTarget(Ref<Texture> texture) { target = std::move(texture); }
    const Ref<Texture>& Target() const { return target; }
    // 0 takes over that of the target.
    void SetAspect(float value) { aspect = value; }
    float Aspect() const;
    Vector2 PixelSize() const;

    Matrix ViewProjection() const;
    // Pixels from the lower left, shares of the picture; z is the distance along the view.
    Vector3 WorldToScreen(Vector3 world) const;
    Vector3 WorldToViewport(Vector3 world) const;
    Vector3 ScreenToWorld(Vector3 screen) const;
    Ray RayThrough(Vector2 pixel) const;

    // Draws now, into its texture or the screen.
    void Render();
    // The members of a group that it sees, back to front; without a group all that are in none.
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

    // While it draws: the members of each group that it sees.
    std::unordered_map<const Drawable*, std::vector<Seen>> seen;
    std::shared_ptr<DrawList> drawn;

    Ref<Texture> target;
    float aspect = 0;
};

}  // namespace platform
