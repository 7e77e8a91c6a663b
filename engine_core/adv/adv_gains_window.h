#pragma once

#include "engine_core/adv/adv_message_window.h"
#include "engine_core/common_data/characters/character_status_type.h"

namespace engine_core::common_ui {
class CharacterStatusTypeBadgeUI;
}

namespace engine_core::adv {

struct AdvGain {
    // None for whatever else has risen.
    Optional<common_data::CharacterStatusType> status;
    std::string message;
};

class AdvGainItem : public Component {
public:
    Link<common_ui::CharacterStatusTypeBadgeUI> statusBadge;
    Link<SceneObject> otherBadge;
    Link<OrnTextUI> text;

    // The number in it shines.
    void SetData(const AdvGain& gain);
};

// What an event has brought, all of it at a glance: line after line pops up, each a tone higher.
class AdvGainsWindow : public AdvReading {
public:
    // In two columns; copied from the item, which lies there switched off.
    Link<SceneObject> list;
    Link<AdvGainItem> item;
    float rowHeight = 92;
    float frameHeight = 90;

    void Show(const List<AdvGain>& gains);

    bool IsEndMessageAnimation() const override { return shownCount >= items.Count(); }
    void ForceEndMessageAnimation() override;
    bool IsNextAutoMessage() const override;

protected:
    void OnUpdate() override;

private:
    void ShowNext();

    List<Link<SceneObject>> items = List<Link<SceneObject>>::Empty();
    int32_t shownCount = 0;
    int32_t letterCount = 0;
    float sinceStart = 0;
};

}  // namespace engine_core::adv
