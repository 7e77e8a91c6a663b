#pragma once

#include "engine_core/common_data/rankings/ranking_data.h"
#include "engine_core/common_ui/controls/choice_dropdown.h"
#include "engine_core/networking/records/rankings/rankings.h"
#include "engine_core/networking/records/users/users.h"

namespace engine_core::pages {

// Narrows a daily ranking to a part of the world, or to one character.
class RankingFilter : public Component {
public:
    // What the server takes for a whole ranking.
    static constexpr int64_t Everybody = -1;

    // What this ranking is split by. The choice stays for another one that is split by the same, unless the player has
    // moved.
    void Offer(const common_data::RankingData& ranking, const networking::UserProfileUserStatus& player);
    int64_t Chosen() const { return hasChoices ? choice->Chosen() : Everybody; }
    // Whether the player's own place, as told with the list, is one in this list.
    bool HasOwn(const networking::UserRankingUser& list) const;

    common_ui::ChoiceDropdown& Choice() const { return *choice; }

private:
    using Choices = List<common_ui::ChoiceDropdown::Choice>;

    Choices PartsOfWorld();
    static Choices Characters(bool areParents);

    Link<common_ui::ChoiceDropdown> choice;

    common_data::RankingData::SplitType split = {};
    int64_t splitId = 0;
    // What he says of himself there.
    int64_t ownOption = 0;
    bool hasChoices = false;
    // The player's own part of the world.
    int64_t ownPart = Everybody;
};

}  // namespace engine_core::pages
