#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/common_data/characters/character_portrayal_name_visual_type.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "platform/movie/movie_player.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}

namespace engine_core::common_ui {

// A character from head to feet. He steps into view while the one before him fades out, and he breathes. Some
// characters have a film that plays in place of the picture. He doesn't move if the player has chosen the simpler
// display of characters.
class CharacterPortrayalUI : public CancellableImageBase {
public:
    // The picture of the previous character, which lies behind the new one.
    Maybe<Image> formerImage;
    Maybe<MoviePlayer> film;
    // Turn this off where characters are only seen for a moment.
    bool showsFilm = true;
    // The character fills a page as its background. He comes into view too large, and then shrinks to his size.
    bool isWallpaper = false;

    virtual Task<bool> SetDataAsync(ImageId imageId, CancellationToken token);
    // Lets the character hop, for example when he is touched.
    void Jump() { secondsSinceJump = 0; }

protected:
    void OnUpdate() override;
    virtual bool IsBreathing() const;
    // Plays the film once the picture has been loaded. The picture stays until the film has one.
    Task<> ShowFilm(std::string address, CancellationToken token);
    // Call it before another character's picture is loaded, so that the film doesn't appear again under his name.
    void StopFilm();
    std::string shownFilm;  // the address of the film that plays; empty without one

private:
    struct Pose {
        Vector2 place;  // as a share of the character's height
        float breath = 0;
        float size = 1;
    };
    void Take(const Pose& pose);
    void FadeFormer();

    ImageId shownImageId{};
    RenewableSource filming;
    float secondsSinceEntrance = 1;
    float secondsSinceJump = 1;
};

// The character's picture for the whole screen. It doesn't breathe.
class CharacterPortrayalPremiumUI : public CharacterPortrayalUI {
public:
    Task<bool> SetDataAsync(ImageId imageId, CancellationToken token) override;

protected:
    bool IsBreathing() const override { return false; }
};

// The character's name as lettering in his colors, which stands behind him.
class CharacterPortrayalNameUI : public CancellableImageBase {
public:
    using Type = common_data::CharacterPortrayalNameVisualType;

    Task<bool> SetDataAsync(const common_data::PlainCharacterMasterWrapData& character, CancellationToken token,
                            Type type = Type::Basic);
};

// Colors the background of a character by his best status.
class CharacterBackgroundColorSetter : public Component {
public:
    Link<Image> targetImage;

    void SetColor(common_data::CharacterGrowthType type);
};

}  // namespace engine_core::common_ui
