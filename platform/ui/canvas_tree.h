#pragma once

#include "platform/ui/canvas.h"
#include "platform/ui/graphic.h"
#include "platform/ui/mask.h"

namespace platform {

// The content of all canvases as flat lists, in drawing order. They are only created again when the hierarchy has
// changed, so a frame without changes is quick.
class CanvasTree {
public:
    // Call this when objects or canvas parts have been added, removed, moved, activated or deactivated.
    static void MarkChanged() { ++version; }

    // Builds everything that has changed. The code of listeners and effects runs here, before anything is drawn.
    static void Prepare();
    // Draws the canvases without a camera, from back to front.
    static void DrawOverlays(DrawList& list);
    static void Draw(const Canvas& canvas, DrawList& list);
    // The position of a canvas among all others, which decides if their orders are equal.
    static int32_t IndexOf(const Canvas& canvas);

    // The graphics that a touch at this pixel would hit, nearest first.
    static List<Ref<Graphic>> HitsAt(Vector2 screen);

private:
    // One component, which affects all entries before `end`.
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
    // A canvas with everything that is drawn together with it.
    struct Sheet {
        Canvas* canvas;
        bool overridesSorting;
        // The groups and other tints above a canvas that has its own sorting.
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
    // Functions that call other code while they read the lists keep them this way, because that code may cause new
    // ones.
    using SheetList = std::shared_ptr<std::vector<Sheet>>;
    static SheetList& Sheets();
};

}  // namespace platform
