#include "engine_core/adv/tessaro_adv_world_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvWorldUI, background, backdrop, rain, characterRoot, characterPrefab, fade, caption)

void TessaroAdvWorldUI::SetBackground(const Ref<Sprite>& sprite, bool isInRain) {
    background->SetSprite(sprite);
    background->SetEnabled(bool(sprite));
    backdrop->SetEnabled(bool(sprite));
    rain->Owner().SetActive(isInRain);
}

void TessaroAdvWorldUI::SetCaption(const std::string& text) {
    caption->SetText(text);
    caption->Owner().Parent()->SetActive(!text.empty());
}

Ref<AdvCharacter> TessaroAdvWorldUI::Create(const std::string& name, float x) {
    Ref<AdvCharacter> character = Find(name);
    if (!character) {
        character = Copy(characterPrefab, &characterRoot->Owner());
        character->Owner().SetName(name);
        character->Owner().SetActive(true);
        characters[name] = character;
    }
    character->SetPosition(x);
    return character;
}

Ref<AdvCharacter> TessaroAdvWorldUI::Find(const std::string& name) const {
    auto found = characters.find(name);
    return found == characters.end() ? Ref<AdvCharacter>() : found->second.Get();
}

void TessaroAdvWorldUI::Delete(const std::string& name) {
    if (Ref<AdvCharacter> character = Find(name)) Destroy(&character->Owner());
    characters.erase(name);
}

void TessaroAdvWorldUI::DeleteAll() {
    while (!characters.empty()) Delete(std::string(characters.begin()->first));
}

void TessaroAdvWorldUI::Reset() {
    DeleteAll();
    SetBackground({});
    SetCaption("");
    fade->SetColor(colors::Clear);
    GetTransform().SetLocalScale({1, 1, 1});
    static_cast<RectTransform&>(GetTransform()).SetAnchoredPosition({});
}

void TessaroAdvWorldUI::Highlight(const List<std::string>& names) {
    bool isAnyThere = names.Any([&](const std::string& name) { return bool(Find(name)); });
    for (const auto& [name, character] : characters) {
        if (character) character->Highlight(character->isThing || !isAnyThere || names.Contains(name));
    }
}

Ref<Tween> TessaroAdvWorldUI::Shake(float seconds) {
    return tweens::ShakePosition(GetTransform(), seconds, {.strength = {18, 18, 0}, .vibrato = 20});
}

Ref<Tween> TessaroAdvWorldUI::Zoom(float x, float factor, float seconds) {
    auto& stage = static_cast<RectTransform&>(GetTransform());
    // The camera can move to the side only as far as the picture of the place reaches.
    float room = std::max(0.0f, (factor - 1) * stage.GetRect().width / 2);
    Ref<Sequence> zoom = tweens::NewSequence(this);
    zoom->Join(tweens::Scale(stage, {factor, factor, 1}, seconds));
    zoom->Join(tweens::Move(stage, {std::clamp(-x * factor, -room, room), 0}, seconds));
    return zoom;
}

Ref<Tween> TessaroAdvWorldUI::Fade(Color color, float seconds) {
    // Only the opacity changes, so that white never turns gray on its way.
    if (color.a == 0) return tweens::Fade(*fade, 0, seconds);
    if (fade->GetColor().a == 0) fade->SetColor(color.WithAlpha(0));
    return tweens::Tint(*fade, color, seconds);
}

}  // namespace engine_core::adv
