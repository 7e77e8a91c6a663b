#pragma once

#include "platform/ui/canvas.h"
#include "platform/ui/graphic.h"
#include "platform/ui/mask.h"

namespace platform {

// What all canvases show, flat and in the order in which it is drawn. It is collected anew only after the hierarchy
// changed, so that a frame without changes costs a walk through an array.
class CanvasTree {
public:
    // Objects or canvas parts came, went, moved or were switched.
    static void MarkChanged() { ++version; }

    // Builds what has changed. Code of listeners and effects runs here, before anything is drawn.
    static void Prepare();
    // The canvases without a camera, back to front.
    static void DrawOverlays(DrawList& list);
    static void Draw(const Canvas& canvas, DrawList& list);
    // Where a canvas stands among all, for those of equal order.
    static int32_t IndexOf(const Canvas& canvas);

    // The graphics that a touch at this pixel would hit, nearest first.
    static List<Ref<Graphic>> HitsAt(Vector2 screen);

private:
    // One component. What it says counts for all entries before `end`.
    struct Entry {
        enum class Kind { Tint, Graphic, Mask };
        Kind kind;
        const CanvasPart* part;
        RectTransform* place;
        size_t end;
        const CanvasTint* tint = nullptr;
        const CanvasGroup* group = nullptr;
        Graphic* graphic = nullptr;
        const CanvasMask* mask = nullptr;
    };
    // A canvas with all that is drawn together with it.
    struct Sheet {
        Canvas* canvas;
        bool overridesSorting;
        // Groups and the like above a canvas that goes its own way.
        std::vector<Entry> outer;
        std::vector<Entry> entries;
    };

    static void Update();
    static void Collect(SceneObject& object, size_t sheet, std::vector<Entry>& open);
    static Sheet* Find(const Canvas& canvas);
    static List<Sheet*> Sorted();
    static void Build(const Sheet& sheet, const DrawList& list);
    static void Show(const Sheet& sheet, DrawList& list);
    static void AddHits(const Sheet& sheet, Vector2 screen, List<Ref<Graphic>>& hits);
    template <class Enter, class Leave, class Visit>
    static void Walk(const Sheet& sheet, Enter enter, Leave leave, Visit visit);

    static inline uint64_t version = 1;
    static inline uint64_t collected = 0;
    // Readers that run code of others meanwhile keep them: that code may make them anew.
    using SheetList = std::shared_ptr<std::vector<Sheet>>;
    static SheetList& Sheets();
};

}  // namespace platform
