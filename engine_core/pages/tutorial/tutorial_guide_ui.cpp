#include "engine_core/pages/tutorial/tutorial_guide_ui.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/ui/pointers.h"

namespace engine_core::pages {

using apps::UIManager;
using common_ui::CommonButton;

// Lies on the marked object. It swallows drags that begin there, and reports touches on objects that are no buttons.
class TutorialTouchArea : public Component, public PointerClickHandler, public DragHandler {
public:
    std::function<void()> onClick;

    void OnPointerClick(PointerEvent&) override {
        if (onClick) onClick();
    }
    void OnDrag(PointerEvent&) override {}
};

COMPONENT(TutorialShade)
COMPONENT(TutorialTouchArea)
COMPONENT(TutorialGuideUI, shade, ring, heldRing, words, wordsText, speakerUI)

namespace {

constexpr float Darkness = 0.55f;

}  // namespace

// The shade ----------------------------------------------------------------------------------------

void TutorialShade::Open(SceneObject& touchable, float margin) {
    target = Ref<SceneObject>(&touchable);
    Rect area = screen_points::AreaOf(static_cast<const RectTransform&>(touchable.GetTransform()));
    auto from = screen_points::ToLocal(Rectangle(), area.Min() - Vector2{margin, margin});
    auto to = screen_points::ToLocal(Rectangle(), area.Min() + area.Size() + Vector2{margin, margin});
    SetOpening(from && to ? Rect(from->x, from->y, to->x - from->x, to->y - from->y) : Rect());
}

void TutorialShade::SetOpening(const Rect& area) {
    if (area == opening) return;
    opening = area;
    MarkDirty();
}

// Inside the opening only the object itself lets touches through. Something else may show beside its round corners.
bool TutorialShade::IsHitAt(Vector2 local) const {
    if (!Graphic::IsHitAt(local)) return false;
    if (!opening.Contains(local) || !target) return true;
    Vector2 screen = screen_points::FromLocal(Rectangle(), local);
    return std::ranges::none_of(target->GetAllInChildren<Graphic>(), [&](const Ref<Graphic>& each) {
        auto point = screen_points::ToLocal(each->Rectangle(), screen);
        return each->raycastTarget && point && each->IsHitAt(*point);
    });
}

void TutorialShade::Build(Mesh& mesh, const Rect& area, float) const {
    float left = std::clamp(opening.x, area.x, area.x + area.width);
    float right = std::clamp(opening.x + opening.width, left, area.x + area.width);
    float bottom = std::clamp(opening.y, area.y, area.y + area.height);
    float top = std::clamp(opening.y + opening.height, bottom, area.y + area.height);
    auto add = [&](float x, float y, float toX, float toY) {
        if (toX > x && toY > y) mesh.AddQuad({x, y, toX - x, toY - y}, {}, {});
    };
    add(area.x, area.y, area.x + area.width, bottom);
    add(area.x, top, area.x + area.width, area.y + area.height);
    add(area.x, bottom, left, top);
    add(right, bottom, area.x + area.width, top);
    // Fill the opening's corners, so that they look round.
    constexpr int32_t Parts = 6;
    constexpr float Radius = 44;
    float radius = std::min({Radius, (right - left) / 2, (top - bottom) / 2});
    for (auto [corner, inwards] : {std::pair(Vector2{left, bottom}, Vector2{1, 1}),
                                   {{left, top}, {1, -1}},
                                   {{right, bottom}, {-1, 1}},
                                   {{right, top}, {-1, -1}}}) {
        auto arc = [&, corner = corner, inwards = inwards](int32_t part) {
            float angle = std::numbers::pi_v<float> / 2 * static_cast<float>(part) / Parts;
            return Vertex{.position = {corner.x + inwards.x * radius * (1 - std::cos(angle)),
                                       corner.y + inwards.y * radius * (1 - std::sin(angle)), 0}};
        };
        Vertex tip{.position = {corner.x, corner.y, 0}};
        for (int32_t part = 0; part < Parts; ++part) mesh.AddQuad(tip, arc(part), arc(part + 1), tip);
    }
}

// The touch ----------------------------------------------------------------------------------------

// Waits for one touch on an object. Its destructor puts everything there back as it was.
class TutorialGuideUI::Touch {
public:
    Touch(const SceneObject& target, const TutorialAction& action) {
        List<Ref<Graphic>> hits = Pointers::HitsAt(TestPointer::MiddleOf(target));
        SceneObject* clicked =
            hits.IsEmpty() ? nullptr : pointer_events::FindHandler<PointerClickHandler>(&hits.First()->Owner());
        if (!clicked) return;
        area = clicked->Add<TutorialTouchArea>();
        auto end = [this] { isDone = true; };
        button = clicked->Get<CommonButton>();
        if (!button) {
            area->onClick = end;
            return;
        }
        longTaps = button->longTapTriggerMode;
        if (action.isHeld) {
            // The button has to be held: a short touch does nothing, and neither does the click that follows a long
            // one.
            button->taker = [] {};
            button->OnLongTapAsObservable().Subscribe(touches, [end](Unit) {
                for (const auto& touch : List<platform::Touch>(Pointers::Touches())) Pointers::Cancel(touch.id);
                end();
            });
        } else {
            button->longTapTriggerMode = CommonButton::LongTapTriggerType::None;
            if (action.endsStep) {
                button->taker = end;
            } else {
                // Subscribed after the page's own listeners, so that these come first. It isn't called if the button
                // ignores the touch, as it does right after another one.
                button->OnClickAsObservable().Subscribe(touches, [end](Unit) { end(); });
            }
        }
    }
    Touch(const Touch&) = delete;
    Touch& operator=(const Touch&) = delete;
    ~Touch() {
        if (area) Destroy(area);
        if (!button) return;
        button->taker = {};
        button->longTapTriggerMode = longTaps;
    }

    bool IsDone() const { return isDone; }
    void Click() const {
        if (!button) return;
        PointerEvent event;
        button->OnPointerClick(event);
    }

private:
    Link<TutorialTouchArea> area;
    Link<CommonButton> button;
    CommonButton::LongTapTriggerType longTaps = {};
    SubscriptionBag touches;
    bool isDone = false;
};

// The guide ----------------------------------------------------------------------------------------

void TutorialGuideUI::OnCreated() {
    Hide();
    shade->OnMissed().Subscribe(*this, [this](Unit) {
        if (!shownRing) return;
        Transform& leaping = shownRing->GetTransform();
        leaping.SetLocalScale({1.5f, 1.5f, 1});
        tweens::Scale(leaping, {1, 1, 1}, 0.35f)->SetEase(Ease::OutBack);
    });
}

// Hides ring, words and shade, in whatever way the function ends.
struct TutorialGuideUI::Showing {
    ~Showing() {
        if (!guide->IsDestroyed()) guide->Hide();
    }
    Ref<TutorialGuideUI> guide;
};

Task<> TutorialGuideUI::SayAsync(std::string said, CancellationToken token) {
    constexpr float Height = -420;
    constexpr double TimeToSeeIt = 0.5;  // seconds
    Showing showing{this};
    Detach(speakerUI->SetDataAsync(CardImageId(speakerMId), token));
    shade->Close();
    shade->SetAlpha(Darkness);
    shade->Owner().SetActive(true);
    ShowWords(said, Height);
    bool isTouched = false;
    SubscriptionBag touches;
    shade->OnMissed().Subscribe(touches, [&](Unit) { isTouched = true; });
    for (double seen = 0; !isTouched || seen < TimeToSeeIt; seen += Clock::UnscaledDeltaTime()) {
        co_await NextFrame(token);
    }
}

Task<> TutorialGuideUI::LeadAsync(TutorialAction action, std::string said, CancellationToken token) {
    constexpr double Patience = 5, TimeToSeeIt = 0.6;  // seconds
    Showing showing{this};

    if (!said.empty()) Detach(speakerUI->SetDataAsync(CardImageId(speakerMId), token));

    std::optional<Touch> touch;
    Link<SceneObject> target;
    double missing = 0, seen = 0;
    for (; !touch || !touch->IsDone(); co_await NextFrame(token)) {
        double seconds = std::min(Clock::UnscaledDeltaTime(), 0.1);
        if (!target || !target->IsActiveInHierarchy() || !Pointers::Reaches(*target)) {
            touch.reset();
            target = Find(action);
        }
        if (!target) {
            // The object isn't there yet. Until it is, an invisible shade prevents other touches, except on a window
            // that has opened meanwhile.
            Ref<UIManager> ui = UIManager::Instance();
            bool isBehindWindow = ui->modalManager && ui->modalManager->GetTopModalWindow();
            Hide();
            shade->Close();
            shade->SetAlpha(0);
            shade->Owner().SetActive(!isBehindWindow);
            if (!isBehindWindow && !ui->IsActiveTouchGuard() && ui->IsScreenTransitionClosed()) missing += seconds;
            if (missing < Patience) continue;
            Log::Warning("The tutorial finds nothing to touch: \"" + action.touch + "\"");
            co_return;
        }
        missing = 0;
        bool isInReach = Pointers::Reaches(*target);
        Show(*target, isInReach, said);
        if (!isInReach) continue;
        if (!touch) {
            touch.emplace(*target, action);
            if (!action.isByItself) shownRing = action.isHeld ? heldRing : ring;
            if (shownRing) shownRing->SetActive(true);
            sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_Slot");
        }
        seen += seconds;
        if (action.isByItself && seen > TimeToSeeIt) touch->Click();
    }
}

// If several objects match, this is the first one that can be touched, otherwise one that is covered now.
Ref<SceneObject> TutorialGuideUI::Find(const TutorialAction& action) {
    List<Ref<SceneObject>> found = Pointers::FindAll(action.touch);
    if (action.characterMId != 0) {
        auto isHis = [&](const Ref<SceneObject>& object) {
            auto row = object->Get<common_ui::UserPlainCharacterScrollItem>();
            return row && row->CurrentItem() && row->CurrentData()->CharacterMId() == action.characterMId;
        };
        found.RemoveAll([&](const Ref<SceneObject>& object) { return !isHis(object); });
    }
    Ref<SceneObject> covered;
    for (const Ref<SceneObject>& object : found) {
        if (!dynamic_cast<RectTransform*>(&object->GetTransform())) continue;
        shade->Open(*object);
        if (Pointers::Reaches(*object)) return object;
        covered = object;
    }
    return covered;
}

void TutorialGuideUI::Show(SceneObject& target, bool isInReach, const std::string& said) {
    constexpr float Margin = 10;  // pixels
    Rect area = screen_points::AreaOf(static_cast<const RectTransform&>(target.GetTransform()));
    area = {area.x - Margin, area.y - Margin, area.width + 2 * Margin, area.height + 2 * Margin};
    shade->Open(target, Margin);
    // If the screen doesn't take touches at the moment anyway, the shade can stay: it isn't what blocks the player.
    bool isWaiting = UIManager::Instance()->IsActiveTouchGuard();
    shade->SetAlpha(isInReach ? Darkness : 0);
    shade->Owner().SetActive(isInReach || isWaiting);
    if (shownRing) shownRing->SetActive(isInReach);
    if (!isInReach) words->SetActive(false);
    if (!isInReach) return;

    const auto& screen = static_cast<const RectTransform&>(shade->GetTransform());
    if (auto middle = screen_points::ToWorld(screen, area.Center())) {
        for (const Link<SceneObject>& each : {ring, heldRing}) each->GetTransform().SetPosition(*middle);
    }
    if (!said.empty()) ShowWords(said, PlaceOfWords(area));
}

void TutorialGuideUI::ShowWords(const std::string& said, float height) {
    wordsText->SetText(said);
    static_cast<RectTransform&>(words->GetTransform()).SetAnchoredPosition({0, height});
    words->SetActive(true);
}

// Words stand below the object if there is room, since what a button is about is mostly written above it.
float TutorialGuideUI::PlaceOfWords(const Rect& area) const {
    constexpr float Distance = 70;
    const auto& screen = static_cast<const RectTransform&>(shade->GetTransform());
    auto bottom = screen_points::ToLocal(screen, Vector2{area.Center().x, area.y});
    auto top = screen_points::ToLocal(screen, Vector2{area.Center().x, area.y + area.height});
    if (!bottom || !top) return 0;
    Rect whole = screen.GetRect();
    float half = static_cast<const RectTransform&>(words->GetTransform()).Size().y / 2;
    bool isRoomBelow = bottom->y - whole.y > 2 * (Distance + half);
    return isRoomBelow ? bottom->y - Distance - half : top->y + Distance + half;
}

void TutorialGuideUI::Hide() {
    shade->Owner().SetActive(false);
    for (const Link<SceneObject>& each : {ring, heldRing, words}) each->SetActive(false);
    shownRing = nullptr;
}

}  // namespace engine_core::pages
