/*
 * Lets a tester go through the plain characters and see each one in several forms side by side,
 * with a choice of motion. A new choice, from the list or the step buttons, goes through Show,
 * which ends a running film and loads all forms at once; the views are made the first time and
 * used again afterwards. What fails to load is named in the window instead of stopping the rest.
 * The film is loaded only on request, stands still at a telling frame, and can be moved to any
 * other.
 */
#include <fmt/format.h>

#include "engine_core/screens.h"

#include "engine_core/addressables/image_id.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/films/appearance_films.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "engine_core/skeletons/character_skeletons.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/stage.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using addressables::TessaroAddressableManager;
using common_ui::CharacterPortrayalNameUI;
using common_ui::CharacterPortrayalUI;
using master_data::CharaMasterObject;
using skeletons::CharacterDirection;
using skeletons::CharacterModelRenderer;
using skeletons::CharacterSkeletonGraphic;
using skeletons::SkeletonCharacterAnimationType;

// The frame that is best for judging an appearance's colors.
constexpr int32_t BestFrameForEdit = 362;
// Converts between the director's seconds and the frames shown to the tester: frame 362 lies at
// about 6.03 seconds.
constexpr double FramesPerSecond = 60;

// An object that can be dragged, by whole units.
class Draggable : public Component, public DragHandler {
public:
    Vector2 Place() const { return Rectangle().AnchoredPosition(); }
    void MoveTo(Vector2 place) {
        // The unrounded place is kept apart so that slow drags add up. Three moves of 0.4 give
        // 0.4, 0.8 and 1.2, shown as 0, 1 and 1; starting from the rounded place each time, the
        // object would never leave 0.
        exact = place;
        Rectangle().SetAnchoredPosition({std::round(place.x), std::round(place.y)});
    }
    void OnDrag(PointerEvent& event) override {
        const auto& around = static_cast<RectTransform&>(Owner().Parent()->GetTransform());
        // Both points are converted into the parent's coordinates, in which the anchored position
        // is measured, so that the object keeps up with the pointer at any scale. If either can't
        // be converted, this move is left out.
        auto now = screen_points::ToLocal(around, event.position);
        auto before = screen_points::ToLocal(around, event.position - event.delta);
        if (now && before) MoveTo(exact + *now - *before);
    }

private:
    RectTransform& Rectangle() const { return static_cast<RectTransform&>(Owner().GetTransform()); }

    Vector2 exact;
};

// Shows a character in all his forms: portrait, name in letters, small figure, model, and his film in a draw.
class CharactersWindow : public DebugWindow {
public:
    CharactersWindow() {
        // Move casts the position in this list back to the enum. That holds only as long as the
        // names come in the order of their numbers, from 0 and without gaps.
        for (const auto& [name, _] : NamesOf(SkeletonCharacterAnimationType()).All()) motions.Add(std::string(name));
        motion = static_cast<int32_t>(SkeletonCharacterAnimationType::sugoroku_idle);
    }

private:
    void Draw() override {
        stage.PlaceBelowWindow();
        // Tables are read late, as they come with the login.
        if (rows.IsEmpty()) ReadTables();
        auto nameOf = [this](int32_t i) { return names[i]; };
        if (list.Draw("characters", names.Count(), nameOf, Letters(0, 8))) Show();
        // Everything below relies on a choice, and so do Step, GoTo and ShowAppearance, which read
        // it without a check.
        if (!list.Chosen()) return;
        int32_t chosen = *list.Chosen();
        if (Button("< Person")) GoTo(Step(chosen, -1, false));
        Beside();
        if (Button("Person >")) GoTo(Step(chosen, 1, false));
        Beside();
        if (Button("< Variation")) GoTo(Step(chosen, -1, true));
        Beside();
        if (Button("Variation >")) GoTo(Step(chosen, 1, true));
        if (Choice("Motion", motion, motions)) Move();
        // The portrait exists only after the first character has begun to load.
        if (portrayal) DrawPlace(*portrayal->Get<Draggable>());
        for (const std::string& part : missing) Text(part + " is missing", Tone::Bad);
        if (!film && Button("His appearance in a draw")) {
            Start([this](CancellationToken token) { return ShowAppearance(std::move(token)); });
        }
        if (film) DrawAppearance();
    }

    // The controls for the portrait's position. It can be dragged, too.
    static void DrawPlace(Draggable& view) {
        constexpr int64_t Most = 2000;
        // Nothing is lost by the cast, as MoveTo has already rounded the place to whole units.
        auto x = static_cast<int64_t>(view.Place().x), y = static_cast<int64_t>(view.Place().y);
        bool isMoved = Number("to the right", x, -Most, Most);
        Beside();
        // Written with |= so that the second field is drawn even when the first has just changed.
        isMoved |= Number("up", y, -Most, Most);
        // Called only on a change. Otherwise each frame would overwrite the fractions that a drag
        // is collecting.
        if (isMoved) view.MoveTo({static_cast<float>(x), static_cast<float>(y)});
    }

    // The controls of the film: it can be stopped at any frame, and played from there.
    void DrawAppearance() {
        // Rounded rather than cut off: a time set for frame 362 may come back as 361.9999 and
        // would then show as 361.
        int64_t frame = std::lround(film->director->Time() * FramesPerSecond);
        auto last = static_cast<int64_t>(film->director->Duration() * FramesPerSecond);
        if (Number(fmt::format("of {} frames###frame", last), frame, 0, last)) StopAt(frame);
        Beside();
        if (Button(film->director->Speed() == 0 ? "Play" : "Stop")) {
            film->director->SetSpeed(film->director->Speed() == 0 ? 1 : 0);
        }
        Beside();
        if (Button("Close")) EndAppearance();
    }
    void StopAt(int64_t frame) {
        film->director->SetSpeed(0);
        // A frame beyond the end is held at the end: in a film of 5 seconds, frame 362 would be at
        // 6.03 and becomes 5.
        film->director->SetTime(std::min(static_cast<double>(frame) / FramesPerSecond, film->director->Duration()));
    }
    Task<> ShowAppearance(CancellationToken token) {
        common_ui::Appearance appearance = {.cardMId = rows[*list.Chosen()]->id};
        std::string address = common_ui::AppearanceFilm::AddressOf(appearance);
        auto layout = co_await TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(address, token);
        if (!layout) throw InvalidOperationError("There is no film " + address);
        // The film is laid out as large as a page, and shown smaller.
        Ref<SceneObject> screen = stage.AddScreen("Appearance");
        auto loaded = Copy(layout.get(), screen.get())->Get<common_ui::AppearanceFilm>();
        // Until loading is done, film isn't set and EndAppearance wouldn't find this screen. So it
        // has to be removed here if loading fails or is cancelled.
        try {
            co_await loaded->LoadAsync(appearance, token);
        } catch (...) {
            Destroy(screen);
            throw;
        }
        // Set only now, so that Draw never offers controls for a film that is half loaded.
        film = loaded;
        film->root->SetActive(true);
        // The film is started and then held by StopAt with speed 0. The Play button therefore only
        // has to set the speed back to 1.
        film->director->Play();
        bool isLongEnough = film->director->Duration() * FramesPerSecond > BestFrameForEdit;
        StopAt(isLongEnough ? BestFrameForEdit : LastStill());
    }
    // The last frame worth looking at, where a shorter film waits for a touch: at the very end all is dark.
    int64_t LastStill() const {
        // The end of the film counts if it has no track of pauses. Otherwise the loop leaves the
        // time of the last marker.
        double time = film->director->Duration();
        if (auto marks = film->director->GetTimeline()->FindTrack("PauseSignalTrack")) {
            for (const Ref<TimelineMarker>& mark : marks->Markers()) time = mark->time;
        }
        // One frame earlier than that time: a pause at 4 seconds gives 240 - 1 = 239.
        return static_cast<int64_t>(time * FramesPerSecond) - 1;
    }
    void EndAppearance() {
        // The film's parent is the screen added in ShowAppearance. Removing only the film would
        // leave an empty screen on the stage.
        if (film) Destroy(film->Owner().Parent());
        film = nullptr;
    }

    void ReadTables() {
        for (const CharaMasterObject& row : Tables().CharaMaster().Values()) {
            if (!row.IsPlainCharacter()) continue;
            rows.Add(&row);
        }
        // Characters are sorted so that all versions of a person are together.
        std::ranges::stable_sort(rows, {}, [](const auto& row) { return std::pair(row->parentMCharaId, row->id); });
        // Names are made after sorting, because the list's choice is used as an index into both
        // names and rows.
        for (const auto& row : rows) names.Add(fmt::format("{} {}", row->id, common_data::ServerText(row->name)));
    }
    // The next entry in that direction: another version of the same person, or the first one of another person.
    int32_t Step(int32_t from, int32_t way, bool isSamePerson) const {
        int32_t count = rows.Count();
        int64_t person = rows[from]->parentMCharaId;
        // Stops before coming round to the start. If no entry fits, such as for a person with a
        // single version, from is returned, and GoTo then does nothing.
        for (int32_t steps = 1; steps < count; ++steps) {
            // In C++ the remainder of a negative number is negative, so count is added: from 0
            // back by one among 10 gives -1, then 9.
            int32_t next = ((from + way * steps) % count + count) % count;
            // Going back to another person meets that person's highest id first, since versions
            // are sorted upwards.
            if ((rows[next]->parentMCharaId == person) == isSamePerson) return next;
        }
        return from;
    }
    void GoTo(int32_t row) {
        // Choosing the same row again would end the film and load everything anew for nothing.
        if (row == *list.Chosen()) return;
        list.Choose(row);
        Show();
    }

    void Show() {
        // The film belongs to the character chosen before.
        EndAppearance();
        missing.Clear();
        Start([this](CancellationToken token) { return ShowAll(rows[*list.Chosen()], std::move(token)); });
    }
    Task<> ShowAll(Ref<const CharaMasterObject> row, CancellationToken token) {
        // The portrait stands for all views here: if it exists, they are kept and only get new
        // data.
        if (!portrayal) co_await MakeViews(token);
        // All forms are loaded at the same time, so that a slow one doesn't delay the others.
        co_await WhenAll(List<Task<>>{
            Check("The portrayal", portrayal->SetDataAsync(CardImageId(*row), token)),
            Check("The lettering",
                  lettering->SetDataAsync(*New<common_data::PlainCharacterMasterWrapData>(row), token)),
            Check("The small figure", figure->SetDataAsync(*row, CharacterDirection::Right, 0, token)),
            Check("The model", model->SetDataAsync(*row, CharacterDirection::Right, 0, token)),
        });
        // Comes after loading, so that the new figure and model take up the motion chosen in the
        // window.
        Move();
    }
    // Ends normally even if a part fails, so that one failure doesn't end the wait for the others.
    // A load that returns false and one that raises an error both count as missing.
    Task<> Check(std::string part, Task<bool> load) {
        bool isThere = false;
        try {
            isThere = co_await load;
        } catch (const CancelledError&) {
            throw;
        } catch (const std::exception& error) {
            Log::Warning(part + ": " + error.what());
        }
        if (!isThere) missing.Add(part);
    }
    Task<> Check(std::string part, Task<> load) {
        // The task is a parameter, not a capture: the lambda object is gone before the coroutine
        // ends, while parameters live in the coroutine itself.
        return Check(std::move(part), [](Task<> load) static -> Task<bool> {
            co_await load;
            co_return true;
        }(std::move(load)));
    }
    Task<> MakeViews(CancellationToken token) {
        auto layout = co_await TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(
            "Controls/CharacterPortrayalUI.prefab", token);
        // Without the layout there is nothing to fill, so ShowAll ends here too.
        if (!layout) throw CancelledError();
        lettering = stage.Add("Lettering", {0.02f, 0.82f, 0.96f, 0.16f})->Add<CharacterPortrayalNameUI>();
        lettering->Owner().Add<Image>()->SetKeepsAspect(true);
        lettering->targetImage = lettering->Owner().Get<Image>();
        portrayal = stage.Add(Copy(layout.get()), {0.0f, 0.02f, 0.4f, 0.78f})->Get<CharacterPortrayalUI>();
        portrayal->Owner().Add<TouchArea>();
        // DrawPlace gets this component without a check, so the portrait must not be without it.
        portrayal->Owner().Add<Draggable>();
        figure = stage.Add("Figure", {0.4f, 0.06f, 0.3f, 0.4f})->Add<CharacterSkeletonGraphic>();
        figure->GetTransform().SetLocalScale({1.8f, 1.8f, 1});
        model = stage.Add("Model", {0.7f, 0.1f, 0.3f, 0.6f})->Add<CharacterModelRenderer>();
    }
    void Move() {
        auto chosen = static_cast<SkeletonCharacterAnimationType>(motion);
        if (figure) figure->PlayAnimation(chosen, true);
        // Unlike the figure, the model is asked first whether it has anything to move, as its
        // loading may have failed or still be under way.
        if (model && model->HasModel()) model->PlayAnimation(chosen, true);
    }

    List<Ref<const CharaMasterObject>> rows = List<Ref<const CharaMasterObject>>::Empty();
    List<std::string> names = List<std::string>::Empty();
    List<std::string> motions = List<std::string>::Empty();
    List<std::string> missing = List<std::string>::Empty();
    int32_t motion = 0;
    SearchList list;
    Stage stage;
    Link<common_ui::AppearanceFilm> film;
    Link<CharacterPortrayalUI> portrayal;
    Link<CharacterPortrayalNameUI> lettering;
    Link<CharacterSkeletonGraphic> figure;
    Link<CharacterModelRenderer> model;
};
DEBUG_WINDOW(CharactersWindow, "Characters")

}  // namespace
}  // namespace tools::debug
