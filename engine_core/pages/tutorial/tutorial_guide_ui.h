#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/pages/tutorial/tutorial_settings.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/graphic.h"
#include "platform/ui/pointer_event.h"

namespace engine_core::pages {

// Darkens the screen and keeps touches off. There is one bright opening, in which the player can touch one object.
class TutorialShade : public Graphic, public PointerDownHandler {
public:
    // `margin` is that of the opening around the object, in pixels of the screen.
    void Open(SceneObject& touchable, float margin = 0);
    void Close() { SetOpening({}); }
    // Sent when the player touches anything else.
    Stream<> OnMissed() const { return missed.Of(*this); }

    bool IsHitAt(Vector2 local) const override;
    void OnPointerDown(PointerEvent&) override { missed.Send(); }

protected:
    void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const override;

private:
    void SetOpening(const Rect& area);

    Rect opening;
    Link<SceneObject> target;
    ComponentEvent<> missed;
};

// Marks what the player is to touch with a glowing ring, and shows a few words beside it. Everything else is out of
// reach, but only while the marked object can be touched: so the player is never stuck.
class TutorialGuideUI : public Component {
public:
    int64_t speakerMId = 0;

    // Returns when the player has touched the object and its page has handled the touch. If there is no such object, it
    // logs a warning and returns.
    Task<> LeadAsync(TutorialAction action, std::string words, CancellationToken token);
    // Shows words without marking anything, until the player touches the screen.
    Task<> SayAsync(std::string words, CancellationToken token);
    bool IsGuarding() const { return shade->Owner().IsActiveInHierarchy(); }

protected:
    void OnCreated() override;

private:
    class Touch;
    struct Showing;

    Ref<SceneObject> Find(const TutorialAction& action);
    void ShowWords(const std::string& said, float height);
    void Show(SceneObject& target, bool isInReach, const std::string& words);
    // The height of the words, above or below the opening.
    float PlaceOfWords(const Rect& area) const;
    void Hide();

    Link<TutorialShade> shade;
    // The ring that pulses on the marked object, and another one for touches that have to be held.
    Link<SceneObject> ring;
    Link<SceneObject> heldRing;
    Link<SceneObject> words;
    Link<OrnTextUI> wordsText;
    Link<common_ui::PlainCharacterIconMainUI> speakerUI;

    Link<SceneObject> shownRing;
};

}  // namespace engine_core::pages
