#pragma once

#include "engine_core/pages/battle/stage/battle_lines.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/skeleton/skeleton_view.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// One of the match's players on its stage, in the kit of his team, with his name below him and his words above.
class BattleFigure : public Component {
public:
    Link<SkeletonGraphic> body;
    Link<SceneObject> labels;
    Link<Image> plate;
    Link<OrnTextUI> nameText;
    Link<RectTransform> head;  // with what is shown above it
    Link<SceneObject> arrow;  // of the trainee
    Link<Image> balloon;
    Link<OrnTextUI> lineText;

    struct Role {
        in_games::BattleDigestCharacterData character;
        bool looksLeft = false;
        bool isOnMirroredStage = false;
    };
    // Nobody to be seen without a role, nor while the figure can't be had.
    Task<> CastAsync(Optional<Role> role, CancellationToken token);
    void Act(const std::string& animation, bool loops);

    int64_t CharacterId() const { return characterId; }
    Task<> SayAsync(VoiceLine line, CancellationToken token);
    // So that they can be read: as large as everybody's and within the stage, his words above those of others.
    void PlaceLabels(const RectTransform& stage, std::vector<Rect>& balloons);
    // Two who meet still have names that can be read, and the ball lies between them.
    static void PartNames(BattleFigure& one, BattleFigure& other);

    // Has all players of the match drawn ahead of their first scene.
    static Task<> PrepareAsync(CancellationToken token);

protected:
    void OnCreated() override;

private:
    int64_t characterId = 0;
    Vector2 usualPlace;  // of the balloon
    float height = 0;  // up to his head
    Vector2 usualPlaceOfName;
    RenewableSource speech;
};

}  // namespace engine_core::pages
