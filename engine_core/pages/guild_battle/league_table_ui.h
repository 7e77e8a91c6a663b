#pragma once

#include "engine_core/common_data/guilds/league_season.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/animation/tween.h"
#include "platform/ui/image.h"

namespace engine_core::pages {

// A line of the table, with one guild.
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

// The league's table, with lines that mark promotion and relegation. Guilds that have moved since the player last
// looked first stand where they were, until `MoveLines`.
class LeagueTableUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);
    // Moves the guilds to their new places. False if none has moved.
    bool MoveLines();

private:
    using Guilds = List<networking::GroupLeagueMatchGroupStatusDetail>;
    void ShowLines(const common_data::LeagueSeason& season, const Guilds& guilds);
    void PlaceSeparators();
    // The position of a line, measured downward from the top. It leaves room for the marks above.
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

// Ids that the player has seen in the league, stored on this device under a name.
List<int64_t> SeenOfLeague(const std::string& name);
void RememberOfLeague(const std::string& name, const List<int64_t>& seen);

}  // namespace engine_core::pages
