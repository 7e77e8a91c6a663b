#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// A guild in the table.
class LeagueTableLineUI : public Component {
public:
    enum class Kind { Other, Own, OpponentOfToday };
    void Show(const networking::GroupLeagueMatchGroupStatusDetail& guild, Kind kind);

private:
    Link<Image> plate;
    Link<OrnTextUI> placeText;
    Link<common_ui::GuildEmblemImageUI> emblem;
    Link<OrnTextUI> nameText;
    // Matches, wins, draws, losses, goals, conceded goals, their difference, points.
    List<Link<OrnTextUI>> figures;
};

// Who stands where, with the lines above and below which places in other grades lie. Whoever has moved since the player
// last looked stands where he was, until `MoveLines`.
class LeagueTableUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);
    // In front of the player; false if nobody has moved.
    bool MoveLines();

private:
    using Guilds = List<networking::GroupLeagueMatchGroupStatusDetail>;
    void ShowLines(const common_data::LeagueSeason& season, const Guilds& guilds);
    void PlaceSeparators();
    // From the top down, with room for the separators above it.
    float HeightAt(int32_t index) const;

    Link<common_ui::PartList> parts;
    Link<SceneObject> line;
    Link<SceneObject> promotionLine;
    Link<SceneObject> relegationLine;

    List<Link<LeagueTableLineUI>> lines = List<Link<LeagueTableLineUI>>::Empty();
    common_data::GradeLines places;
    List<int64_t> order;
    std::vector<Ref<Tween>> moves;
};

// What the player has last seen of the league on this device, by a name.
List<int64_t> SeenOfLeague(const std::string& name);
void RememberOfLeague(const std::string& name, const List<int64_t>& seen);

}  // namespace engine_core::pages
