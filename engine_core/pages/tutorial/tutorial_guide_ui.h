#pragma once

#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/pages/tutorial/tutorial_settings.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/graphic.h"
#include "platform/ui/pointer_event.h"

namespace engine_core::pages {

// Half darkness over the screen, which keeps touches off. Light gets through one opening, and touches reach one object
// there.
class TutorialShade : public Graphic, public PointerDownHandler {
public:
    void Open(const SceneObject& touchable, float margin = 0);  // in pixels of the screen
    void Close() { SetOpening({}); }
    // Touches on anything else.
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

// What glows, with a few words beside it. Everything else is out of reach meanwhile, but only as long as the player can
// touch what glows: whatever comes in between, he is never stuck.
class TutorialGuideUI : public Component {
public:
    int64_t speakerMId = 0;

    // Ends when the player has touched it and the page has had the touch, or with a warning if there is nothing to be
    // touched.
    Task<> LeadAsync(TutorialAction action, std::string words, CancellationToken token);
    // Words alone, until the player touches the screen.
    Task<> SayAsync(std::string words, CancellationToken token);
    bool IsGuarding() const { return shade->Owner().IsActiveInHierarchy(); }

protected:
    void OnCreated() override;

private:
    class Touch;
    struct Showing;

    Ref<SceneObject> Find(const TutorialAction& action);
    void ShowWords(const std::string& said, float height);
    void Show(const SceneObject& target, bool isInReach, const std::string& words);
    // Beside the opening.
    float PlaceOfWords(const Rect& area) const;
    void Hide();

    Link<TutorialShade> shade;
    // Breathes in the middle of what glows. For touches that stay there is another one.
    Link<SceneObject> ring;
    Link<SceneObject> heldRing;
    Link<SceneObject> words;
    Link<OrnTextUI> wordsText;
    Link<common_ui::PlainCharacterIconMainUI> speakerUI;

    Link<SceneObject> shownRing;
};

}  // namespace engine_core::pages
