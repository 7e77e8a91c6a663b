/*
 * Shows one figure on the stage of a story, either as pictures that fade into each other or as a
 * 3D model that replaces them. Once a model is there, looks choose its movements and sprites
 * become its faces; without one, calls for movements do nothing. Speaking only notes the text and
 * the voice, and the regular update moves the lips until both are done. Places count from the
 * middle of the stage and become anchored positions just before they are set or tweened.
 */
#include "engine_core/adv/adv_character.h"

#include "engine_core/adv/adv_message_window.h"
#include "engine_core/skeletons/character_model.h"
#include "engine_core/skeletons/character_model_renderer.h"
#include "platform/data/number.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(AdvCharacter, picture, pictureBefore, character3DModelRenderer)

bool AdvCharacter::IsSolid() const {
    return character3DModelRenderer && character3DModelRenderer->HasModel();
}

Task<> AdvCharacter::LoadModelAsync(std::string resourceId, CancellationToken token) {
    for (const auto& image : {picture, pictureBefore}) image->SetEnabled(false);
    character3DModelRenderer->Owner().SetActive(true);
    co_await character3DModelRenderer->SetDataForAdvIdAsync(std::move(resourceId), token);
    // On a first load there is no model to turn until now, so the same call further up would do
    // nothing.
    TurnInwards(Position(), 0);
}

void AdvCharacter::TurnInwards(float x, float seconds) {
    constexpr float Wide = 500;  // a character at this distance from the middle turns half to the side
    // At x = 250 the direction is {-0.5, -1}, at x = -250 it is {0.5, -1}, and in the middle {0,
    // -1}.
    if (IsSolid()) character3DModelRenderer->LookAlong({-x / Wide, -1}, seconds);
}

void AdvCharacter::Act(const std::string& look, const std::string& usual) {
    if (!IsSolid()) return;
    std::string motion = usual;
    // All other words describe his face.
    for (const std::string& word : Split(look, "_")) {
        // The last word that names a movement wins.
        if (character3DModelRenderer->Model().HasState(word)) motion = word;
    }
    character3DModelRenderer->PlayAnimation(motion, true);
}

void AdvCharacter::Speak(const std::string& look, const AdvMessageWindow& text, const Ref<OrnSoundSource>& voice) {
    // OnUpdate knows these two names and ends the movements when the speech is over. A third one
    // has to be added there too.
    Act(look, Random::Value() < 0.5f ? "talk" : "explain");
    spokenText = &text;
    spokenVoice = voice;
}

void AdvCharacter::OnUpdate() {
    if (!IsSolid()) return;
    // A missing text or voice counts as finished.
    bool isSpeaking = (spokenText && !spokenText->IsEndMessageAnimation()) || (spokenVoice && spokenVoice->IsPlaying());
    skeletons::CharacterModel& model = character3DModelRenderer->Model();
    model.SetSpeaking(isSpeaking);
    if (isSpeaking) return;
    // If the voice were kept, anything its source played later would move the lips again.
    spokenText = {};
    spokenVoice = {};
    if (model.IsPlaying("talk") || model.IsPlaying("explain")) Act("");
}

void AdvCharacter::SetPicture(const Ref<Sprite>& sprite) {
    constexpr float seconds = 0.15f;
    if (IsSolid()) return character3DModelRenderer->Model().SetFace(sprite ? sprite->GetTexture() : Ref<Texture>());
    if (picture->GetSprite() == sprite) return;
    pictureBefore->SetSprite(picture->GetSprite());
    pictureBefore->SetEnabled(bool(pictureBefore->GetSprite()));
    picture->SetSprite(sprite);
    picture->SetEnabled(bool(sprite));
    if (!pictureBefore->IsEnabled()) return;
    // Takes over the tint, so that a character who stands back doesn't light up during the change.
    pictureBefore->SetColor(picture->GetColor().WithAlpha(1));
    picture->SetAlpha(0);
    tweens::Fade(*picture, 1, seconds);
    // The old picture stays full for 0.075 seconds, so that the stage doesn't shine through while
    // the new one is still faint.
    tweens::Fade(*pictureBefore, 0, seconds)->SetDelay(seconds / 2);
}

float AdvCharacter::Position() const {
    Ref<AdvCharacter> carrier = Carrier();
    return Place().AnchoredPosition().x + (carrier ? carrier->Position() : 0);
}

Vector2 AdvCharacter::At(float x) const {
    // The anchor counts from the carrier, so only the difference is added: on a carrier at 200,
    // going from 250 to 300 moves the anchor from 50 to 100.
    return Place().AnchoredPosition() + Vector2{x - Position(), 0};
}

void AdvCharacter::SetPosition(float x) {
    Place().SetAnchoredPosition(At(x));
}

Ref<Tween> AdvCharacter::MoveTo(float x, float seconds) {
    TurnInwards(x, seconds);
    return tweens::Move(Place(), At(x), seconds);
}

float AdvCharacter::Wings() const {
    float x = Position();
    // From 300 the wings are at 540, from -300 at -540. A character at exactly 0 has no nearer
    // side and only fades.
    return x + (x > 0 ? 240.0f : x < 0 ? -240.0f : 0);
}

Ref<Tween> AdvCharacter::Enter(float seconds) {
    auto group = Get<CanvasGroup>();
    group->alpha = 0;
    tweens::Fade(*group, 1, seconds);
    // Has to be read before the figure is put into the wings, or the wings would be its goal.
    float x = Position();
    SetPosition(Wings());
    return MoveTo(x, seconds);
}

Ref<Tween> AdvCharacter::Leave(float seconds) {
    tweens::Fade(*Get<CanvasGroup>(), 0, seconds);
    return MoveTo(Wings(), seconds);
}

Ref<Tween> AdvCharacter::Jump(float seconds) {
    auto jump = tweens::Move(Place(), Place().AnchoredPosition() + Vector2{0, 60}, seconds / 2);
    jump->SetLoops(2, LoopType::Yoyo);
    return jump;
}

void AdvCharacter::Highlight(bool isOn) {
    constexpr float seconds = 0.2f;
    tweens::Tint(*picture, isOn ? colors::White : Color::Hex(0x9AA3C4), seconds);
    if (IsSolid()) character3DModelRenderer->SetBrightness(isOn ? 1 : 0.7f);
    float size = isOn ? 1 : 0.96f;
    tweens::Scale(GetTransform(), {size, size, 1}, seconds);
}

void AdvCharacter::ToFront() {
    Owner().SetAsLastSibling();
    // Being the last sibling only brings it before the others on the same carrier, so the carrier
    // has to come forward too.
    if (Ref<AdvCharacter> carrier = Carrier()) carrier->ToFront();
}

}  // namespace engine_core::adv
