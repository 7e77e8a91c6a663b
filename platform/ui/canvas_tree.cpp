/*
 * Flattens the hierarchy into sheets of entries, one sheet per enabled canvas, and builds, draws
 * and hit-tests graphics by walking them. An entry's `end` marks where its subtree stops, so a
 * walk can treat tints and masks as a stack and jump over hidden branches. Sheets are collected
 * again once `version` has moved. Callbacks may change the hierarchy, so a walk stops when that
 * number moves, and whoever holds the shared list keeps the old sheets alive. Graphics are built
 * before they are shown.
 */
#include "platform/ui/canvas_tree.h"

#include "platform/render/screen.h"
#include "platform/render/sorting_layers.h"

namespace platform {
namespace {

const int PreparesBeforeDrawing = Screen::AddPreparation(CanvasTree::Prepare);
const int DrawsOverCameras = Screen::AddOverlay(0, CanvasTree::DrawOverlays);
const int WatchesHierarchy = SceneObject::WatchHierarchy([](SceneObject&) { CanvasTree::MarkChanged(); });

}  // namespace

CanvasTree::SheetList& CanvasTree::Sheets() {
    static auto* sheets = new SheetList(std::make_shared<std::vector<Sheet>>());
    return *sheets;
}

void CanvasTree::Update() {
    const std::vector<Sheet>& known = *Sheets();
    // `overridesSorting` is a plain field whose changes aren't announced, so it is compared with
    // the copy in the sheet.
    bool isStale = collected != version || std::any_of(known.begin(), known.end(), [](const Sheet& sheet) {
                       return sheet.canvas->overridesSorting != sheet.overridesSorting;
                   });
    if (!isStale) return;
    // The number also changes if only the position of a canvas does.
    collected = ++version;
    // A new list is made instead of clearing the old one, which a caller further up may still be
    // walking.
    Sheets() = std::make_shared<std::vector<Sheet>>();
    std::vector<Entry> open;
    for (const Ref<SceneObject>& root : World::Roots()) Collect(*root, SIZE_MAX, open);
}

void CanvasTree::Collect(SceneObject& object, size_t sheet, std::vector<Entry>& open) {
    if (object.IsDestroyed() || !object.IsActiveInHierarchy()) return;
    auto* place = dynamic_cast<RectTransform*>(&object.GetTransform());
    size_t openBefore = open.size();
    std::vector<size_t> own;
    if (place) {
        // Parts are gathered first and added after the loop, so a graphic that is listed before
        // its object's canvas still lands in that canvas's sheet.
        std::vector<Entry> tints, graphics, masks;
        for (const Ref<Component>& component : object.Components()) {
            if (component.get() == place || component->IsDestroyed()) continue;
            auto* part = dynamic_cast<CanvasPart*>(component.get());
            if (!part) continue;
            if (auto* canvas = dynamic_cast<Canvas*>(part)) {
                // A canvas without its own sorting is drawn as a part of the outer one.
                if (canvas->IsEnabled() && (sheet == SIZE_MAX || canvas->overridesSorting)) {
                    sheet = Sheets()->size();
                    // `open` holds only the tints of objects above at this point. The object's own
                    // tints become entries of the new sheet, and so aren't applied twice.
                    Sheets()->push_back({canvas, canvas->overridesSorting, open, {}});
                } else if (canvas->IsEnabled()) {
                    // This sheet stays empty, as the graphics go to the outer one. It gives the
                    // canvas an index, and lets `Update` notice when `overridesSorting` is
                    // switched on.
                    Sheets()->push_back({canvas, false, {}, {}});
                }
            } else if (auto* graphic = dynamic_cast<Graphic*>(part)) {
                graphics.push_back({Entry::Kind::Graphic, part, place, 0, nullptr, nullptr, graphic, nullptr});
            } else if (auto* mask = dynamic_cast<CanvasMask*>(part)) {
                masks.push_back({Entry::Kind::Mask, part, place, 0, nullptr, nullptr, nullptr, mask});
            } else if (auto* tint = dynamic_cast<CanvasTint*>(part)) {
                tints.push_back(
                    {Entry::Kind::Tint, part, place, 0, tint, dynamic_cast<CanvasGroup*>(part), nullptr, nullptr});
            }
        }
        open.insert(open.end(), tints.begin(), tints.end());
        if (sheet != SIZE_MAX) {
            if (!masks.empty()) {
                for (Entry& graphic : graphics) graphic.mask = masks.front().mask;
            }
            std::vector<Entry>& entries = (*Sheets())[sheet].entries;
            // The order matters: an object's tint also affects its own graphic, while its mask
            // begins after that graphic and clips only the children.
            for (const std::vector<Entry>* parts : {&tints, &graphics, &masks}) {
                for (const Entry& entry : *parts) {
                    own.push_back(entries.size());
                    entries.push_back(entry);
                }
            }
        }
    }
    for (const Ref<SceneObject>& child : object.Children()) Collect(*child, sheet, open);
    open.resize(openBefore);
    if (sheet == SIZE_MAX) return;
    // Children may have added sheets and moved the list's memory, so the reference is fetched
    // again. For the same reason, `own` holds indices and not pointers.
    std::vector<Entry>& entries = (*Sheets())[sheet].entries;
    for (size_t index : own) entries[index].end = entries.size();
}

CanvasTree::Sheet* CanvasTree::Find(const Canvas& canvas) {
    Update();
    for (Sheet& sheet : *Sheets()) {
        if (sheet.canvas == &canvas) return &sheet;
    }
    return nullptr;
}

int32_t CanvasTree::IndexOf(const Canvas& canvas) {
    Sheet* sheet = Find(canvas);
    return sheet ? static_cast<int32_t>(sheet - Sheets()->data()) : 0;
}

// The canvases from back to front: first those that belong to cameras, and then those that cover everything.
List<CanvasTree::Sheet*> CanvasTree::Sorted() {
    Update();
    struct Keyed {
        std::tuple<bool, int32_t, int32_t, int32_t, float> key;
        Sheet* sheet;
    };
    List<Ref<Camera>> cameras = Camera::All();
    List<Keyed> keyed;
    for (Sheet& sheet : *Sheets()) {
        if (sheet.entries.empty()) continue;
        Ref<Canvas> root = sheet.canvas->Root();
        int32_t camera = root->camera ? cameras.IndexOf(root->camera.Get()) : 0;
        DrawOrder order = sheet.canvas->GetDrawOrder();
        // False sorts before true, so canvases with a camera come first, grouped by camera. The
        // depth is negated to put the nearer one later: -100 comes before -99.997.
        keyed.Add({{!root->camera, camera, order.sortingLayer, order.order, -order.depth}, &sheet});
    }
    keyed.Sort([](const Keyed& a, const Keyed& b) { return a.key < b.key; });
    List<Sheet*> sorted;
    for (const Keyed& entry : keyed) sorted.Add(entry.sheet);
    return sorted;
}

void CanvasTree::DrawOverlays(DrawList& list) {
    for (Sheet* sheet : Sorted()) {
        if (!sheet->canvas->Root()->camera) Show(*sheet, list);
    }
}

void CanvasTree::Draw(const Canvas& canvas, DrawList& list) {
    Sheet* sheet = Find(canvas);
    if (!sheet) return;
    // The list may change while the canvas is built, so this keeps it.
    SheetList sheets = Sheets();
    uint64_t seen = version;
    Build(*sheet, list);
    // If building changed the hierarchy, the sheet is outdated and the canvas is left out of this
    // drawing.
    if (version == seen) Show(*sheet, list);
}

// Visits all graphics. For each tint and mask, `enter` returns whether anything below it is visible, and `leave` is
// called at its end.
template <class Enter, class Leave, class Visit>
void CanvasTree::Walk(const Sheet& sheet, Enter enter, Leave leave, Visit visit) {
    uint64_t seen = version;
    std::vector<const Entry*> open;
    for (const Entry& entry : sheet.outer) {
        // Outer tints last for the whole sheet, so they are entered without a matching `leave`. If
        // one of them hides everything, the walk ends here.
        if (entry.part->IsEnabled() && !enter(entry)) return;
    }
    const std::vector<Entry>& entries = sheet.entries;
    for (size_t i = 0; i < entries.size() && version == seen;) {
        const Entry& entry = entries[i];
        // For a tint at 0 with graphics at 1 and 2 below it, `end` is 3. It is left when `i`
        // reaches 3, before that entry is visited.
        while (!open.empty() && open.back()->end <= i) {
            leave(*open.back());
            open.pop_back();
        }
        ++i;
        // Only the disabled part itself is passed over. Entries below it are still visited.
        if (!entry.part->IsEnabled() || entry.part->IsDestroyed()) continue;
        if (entry.kind == Entry::Kind::Graphic) {
            visit(entry);
        } else if (enter(entry)) {
            open.push_back(&entry);
        } else {
            // A refused entry isn't put on the stack, so `leave` isn't called for it.
            i = entry.end;
        }
    }
    // This also runs after an early stop, so that every mask pushed onto a draw list is popped
    // again.
    for (; !open.empty(); open.pop_back()) leave(*open.back());
}

namespace {

// The combined effect of all tints above a component.
class TintStack {
public:
    const Color& Now() const { return levels.back().tint; }

    // False if nothing below is visible.
    bool Enter(const CanvasTint& tint, const CanvasGroup* group) {
        Level outer = tint.StartsAnew() ? Level() : levels.back();
        Level own = {outer.tint * tint.Tint(outer.isInteractable),
                     outer.isInteractable && (!group || group->interactable)};
        // The whole branch is skipped then, even groups in it that ignore their parents.
        if (own.tint.a <= 0) return false;
        levels.push_back(own);
        return true;
    }
    void Leave() { levels.pop_back(); }

private:
    struct Level {
        Color tint;
        bool isInteractable = true;
    };
    // One base level stays at the bottom, so `back()` is valid before the first tint.
    std::vector<Level> levels{1};
};

}  // namespace

void CanvasTree::Prepare() {
    // Nothing is drawn into this list. It only tells `Build` how many pixels a unit has on each
    // canvas.
    DrawList list;
    // A component may change the hierarchy while it is built. This is repeated a few times, and further changes become
    // visible in the next frame.
    for (int32_t round = 0; round < 3; ++round) {
        Update();
        SheetList sheets = Sheets();
        uint64_t seen = version;
        for (const Sheet& sheet : *sheets) {
            if (version != seen) break;
            Ref<Canvas> root = sheet.canvas->Root();
            if (root->camera) {
                list.Begin(root->camera->ViewProjection(), root->camera->PixelSize());
            } else {
                list.BeginScreen(Screen::Size());
            }
            Build(sheet, list);
        }
        if (version == seen) return;
    }
}

void CanvasTree::Build(const Sheet& sheet, const DrawList& list) {
    TintStack tints;
    Walk(
        sheet, [&](const Entry& entry) { return !entry.tint || tints.Enter(*entry.tint, entry.group); },
        [&](const Entry& entry) {
            if (entry.tint) tints.Leave();
        },
        [&](const Entry& entry) {
            // The graphic may be removed from the hierarchy by its own preparation, and must live
            // until that returns.
            Ref<Graphic> keep(entry.graphic);
            keep->Prepare(list.PixelsPerUnit(entry.place->LocalToWorld()));
        });
}

void CanvasTree::Show(const Sheet& sheet, DrawList& list) {
    TintStack tints;
    Walk(
        sheet,
        [&](const Entry& entry) {
            // A mask's entry has no tint, so the next line returns true for it and each push gets
            // its pop.
            if (entry.mask) entry.mask->Push(list);
            return !entry.tint || tints.Enter(*entry.tint, entry.group);
        },
        [&](const Entry& entry) {
            if (entry.mask) entry.mask->Pop(list);
            if (entry.tint) tints.Leave();
        },
        [&](const Entry& entry) {
            if (entry.mask && entry.mask->IsEnabled() && !entry.mask->ShowsOwnGraphic()) return;
            entry.graphic->Draw(list, entry.place->LocalToWorld(), tints.Now());
        });
}

void CanvasTree::AddHits(const Sheet& sheet, Vector2 screen, List<Ref<Graphic>>& hits) {
    std::vector<bool> blocks = {true};
    Ray ray = screen_points::RayThrough(sheet.canvas->Root(), screen);
    auto local = [&](const Entry& entry) { return screen_points::ToLocal(*entry.place, ray); };
    Walk(
        sheet,
        [&](const Entry& entry) {
            if (entry.kind == Entry::Kind::Mask) {
                Optional<Vector2> point = local(entry);
                // Outside of the mask nothing below can be hit, so the branch is skipped.
                return point && entry.mask->Contains(*point);
            }
            bool own = !entry.group || entry.group->blocksRaycasts;
            // With an outer group that lets touches through, an inner one stops them only if it
            // ignores its parents. Tints that aren't groups pass the outer value on. Alpha isn't
            // considered, so a fully faded group can still be hit.
            blocks.push_back(own && (blocks.back() || entry.tint->StartsAnew()));
            return true;
        },
        [&](const Entry& entry) {
            if (entry.kind == Entry::Kind::Tint) blocks.pop_back();
        },
        [&](const Entry& entry) {
            if (!entry.graphic->raycastTarget || !blocks.back()) return;
            Optional<Vector2> point = local(entry);
            if (point && entry.graphic->IsHitAt(*point)) hits.Add(entry.graphic);
        });
}

List<Ref<Graphic>> CanvasTree::HitsAt(Vector2 screen) {
    List<Ref<Graphic>> hits = List<Ref<Graphic>>::Empty();
    for (const Sheet* sheet : Sorted()) AddHits(*sheet, screen, hits);
    // The walk goes from back to front, and callers get the frontmost graphic first.
    std::reverse(hits.begin(), hits.end());
    return hits;
}

}  // namespace platform
