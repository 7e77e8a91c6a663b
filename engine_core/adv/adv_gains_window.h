#pragma once

#include "engine_core/adv/adv_message_window.h"
#include "engine_core/common_data/characters/character_status_type.h"

namespace engine_core::common_ui {
class CharacterStatusTypeBadgeUI;
}

namespace engine_core::adv {

struct AdvGain {
    // The status that has risen; no value for anything else.
    Optional<common_data::CharacterStatusType> status;
    std::string message;
};

class AdvGainItem : public Component {
public:
    Link<common_ui::CharacterStatusTypeBadgeUI> statusBadge;
    Link<SceneObject> otherBadge;
    Link<OrnTextUI> text;

    // Shows a gain. The number in its text is highlighted.
    void SetData(const AdvGain& gain);
};

// Shows everything that an event has brought. The lines appear one after the other, each with a higher tone.
class AdvGainsWindow : public AdvReading {
public:
    // The list has two columns. Its rows are copied from the item, which is inactive.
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
