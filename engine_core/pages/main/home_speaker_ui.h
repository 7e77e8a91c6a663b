#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

// A character of the player's team who tells the player what is new, and leads there. A swipe changes to the next
// character.
class HomeSpeakerUI : public Component, public common_ui::TapTarget {
public:
    // Begins with the team's captain, and later with the place in the team to which the player has turned.
    void ShowTeam();
    // Lets the character speak at once, and again every few seconds.
    Task<> TalkAsync(CancellationToken token);
    // The picture of the present character; 0 if there is none.
    ImageId ShownImageId() const { return team.IsEmpty() ? ImageId{} : team[shown]->ImageId(); }

protected:
    void OnCreated() override;

private:
    struct Line {
        std::string text;
        // Opens what the line is about when the balloon is touched. Null for small talk.
        Task<> (*go)() = nullptr;
    };
    static List<Line> Lines();
    void Say(const Line& line);
    void SayNextLine();
    Task<> Follow(Task<> (*go)());
    // Changes to the next or the previous character.
    void Turn(int32_t step);
    // The view that shows the present character.
    common_ui::CharacterPortrayalUI& Portrayal() const;

    Link<common_ui::FlipperUI> flipper;
    Link<common_ui::CharacterPortrayalUI> portrayal;
    // A larger picture, which only the rarest characters have.
    Link<common_ui::CharacterPortrayalPremiumUI> premiumPortrayal;
    Link<common_ui::CharacterPortrayalNameUI> lettering;
    Link<common_ui::CharacterBackgroundColorSetter> background;
    Link<OrnTextUI> nameText;
    Link<common_ui::CommonButton> balloon;
    // The text and the arrow beside it.
    Link<SceneObject> balloonLine;
    Link<OrnTextUI> balloonText;
    Link<SceneObject> balloonArrow;

    List<Ref<common_data::PlainCharacterMasterWrapData>> team =
        List<Ref<common_data::PlainCharacterMasterWrapData>>::Empty();
    int32_t shown = 0;
    int32_t saidLines = 0;
    double lastLineAt = 0;
};

}  // namespace engine_core::pages
