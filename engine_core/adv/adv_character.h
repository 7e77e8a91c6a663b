#pragma once

#include "engine_core/engine_core.h"
#include "framework/sound/orn_sound_source.h"
#include "platform/animation/tween.h"
#include "platform/ui/canvas.h"
#include "platform/ui/image.h"

namespace engine_core::skeletons {
class CharacterModelRenderer;
}

namespace engine_core::adv {

class AdvMessageWindow;

// Somebody or something on the stage. Durations of 0 are for who is in a hurry.
class AdvCharacter : public Component {
public:
    // The picture, and the one before it, which it covers while it appears.
    Link<Image> picture;
    Link<Image> pictureBefore;

    // Shows itself in place of pictures, which then are its faces.
    Link<skeletons::CharacterModelRenderer> character3DModelRenderer;

    void SetPicture(const Ref<Sprite>& sprite);
    // Of a solid figure, "57_tracksuit".
    Task<> LoadModelAsync(std::string resourceId, CancellationToken token);
    // "laughing_waving": what a solid figure does meanwhile. Without a word for it, something usual.
    void Act(const std::string& look, const std::string& usual = "sugoroku_idle");
    // A solid figure moves its lips until that text is written, and its voice silent.
    void Speak(const std::string& look, const AdvMessageWindow& text, const Ref<OrnSoundSource>& voice);
    // From the middle of the stage, as all places.
    float Position() const;
    void SetPosition(float x);
    Ref<Tween> MoveTo(float x, float seconds);
    // From the side that is nearer, and back there.
    Ref<Tween> Enter(float seconds);
    Ref<Tween> Leave(float seconds);
    Ref<Tween> Jump(float seconds);
    // Characters who don't speak stand back a little.
    void Highlight(bool isOn);
    void ToFront();
    // In front of somebody or something, and wherever that goes.
    void TieTo(AdvCharacter& carrier) { Owner().SetParent(&carrier.Owner()); }

protected:
    void OnUpdate() override;

private:
    RectTransform& Place() const { return static_cast<RectTransform&>(GetTransform()); }
    float Wings() const;
    bool IsSolid() const;
    Ref<AdvCharacter> Carrier() const { return Owner().Parent()->Get<AdvCharacter>(); }
    // What it takes to stand there.
    Vector2 At(float x) const;
    // To the middle of the stage, where the others stand.
    void TurnInwards(float x, float seconds);

    Link<const AdvMessageWindow> spokenText;
    Link<OrnSoundSource> spokenVoice;
};

}  // namespace engine_core::adv
