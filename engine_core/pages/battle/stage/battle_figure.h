#pragma once

#include "engine_core/pages/battle/stage/battle_lines.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/skeleton/skeleton_view.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// A player of the match on its stage, in his team's kit. His name stands below him, and what he says above.
class BattleFigure : public Component {
public:
    Link<SkeletonGraphic> body;
    Link<SceneObject> labels;
    Link<Image> plate;
    Link<OrnTextUI> nameText;
    Link<RectTransform> head;  // carries what is shown above the head
    Link<SceneObject> arrow;  // marks the character whom the player trains
    Link<Image> balloon;
    Link<OrnTextUI> lineText;

    struct Role {
        in_games::BattleDigestCharacterData character;
        bool looksLeft = false;
        bool isOnMirroredStage = false;
    };
    // Gives the figure a character to play. It is hidden without a role, or if the character's figure can't be loaded.
    Task<> CastAsync(Optional<Role> role, CancellationToken token);
    void Act(const std::string& animation, bool loops);

    int64_t CharacterId() const { return characterId; }
    Task<> SayAsync(VoiceLine line, CancellationToken token);
    // Keeps name and balloon readable: always the same size, within the stage, and the balloon clear of the others.
    void PlaceLabels(const RectTransform& stage, std::vector<Rect>& balloons);
    // Moves two names apart if they would cover each other, with room for the ball between them.
    static void PartNames(BattleFigure& one, BattleFigure& other);

    // Loads the figures of all players before the first scene.
    static Task<> PrepareAsync(CancellationToken token);

protected:
    void OnCreated() override;

private:
    int64_t characterId = 0;
    Vector2 usualPlace;  // of the balloon with his words
    float height = 0;  // from his feet to his head
    Vector2 usualPlaceOfName;
    RenewableSource speech;
};

}  // namespace engine_core::pages
