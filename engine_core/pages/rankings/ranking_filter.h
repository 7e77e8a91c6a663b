#pragma once

#include "engine_core/common_data/rankings/ranking_data.h"
#include "engine_core/common_ui/controls/choice_dropdown.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "engine_core/networking/records/users/users.h"

namespace engine_core::pages {

// Limits a daily ranking to a part of the world, or to one character.
class RankingFilter : public Component {
public:
    // The value for a ranking without a limit.
    static constexpr int64_t Everybody = -1;

    // Offers the parts of this ranking. The player's choice stays if the next ranking has the same parts, unless he has
    // changed his country meanwhile.
    void Offer(const common_data::RankingData& ranking, const networking::UserProfileUserStatus& player);
    // Forgets the player's choice, so that the next `Offer` begins with his own part.
    void Forget() { split = {}; }
    int64_t Chosen() const { return hasChoices ? choice->Chosen() : Everybody; }
    // Whether the player belongs into this list. The server sends his place with every list.
    bool HasOwn(const networking::UserRankingUser& list) const;

    common_ui::ChoiceDropdown& Choice() const { return *choice; }

private:
    using Choices = List<common_ui::ChoiceDropdown::Choice>;

    Choices PartsOfWorld();
    static Choices Characters(bool areParents);

    Link<common_ui::ChoiceDropdown> choice;

    common_data::RankingData::SplitType split = {};
    int64_t splitId = 0;
    // What the player's profile says about the quality that this filter limits, for example his country; 0 if nothing.
    int64_t ownOption = 0;
    bool hasChoices = false;
    // The player's own part of the world.
    int64_t ownPart = Everybody;
};

}  // namespace engine_core::pages
