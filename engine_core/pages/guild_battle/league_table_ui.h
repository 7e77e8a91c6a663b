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
// last looked moves in front of him.
class LeagueTableUI : public Component {
public:
    void Show(const common_data::LeagueSeason& season);
    // Whether anybody does.
    bool HasMoved() const { return hasMoved; }

private:
    using Guilds = List<networking::GroupLeagueMatchGroupStatusDetail>;
    void ShowLines(const common_data::LeagueSeason& season, const Guilds& guilds);
    void Place(const Guilds& guilds, const List<int64_t>& before);
    // From the top down, with room for the separators above it.
    float HeightAt(int32_t index) const;

    Link<common_ui::PartList> parts;
    Link<SceneObject> line;
    Link<SceneObject> promotionLine;
    Link<SceneObject> relegationLine;

    List<Link<LeagueTableLineUI>> lines = List<Link<LeagueTableLineUI>>::Empty();
    common_data::GradeLines places;
    std::vector<Ref<Tween>> moves;
    bool hasMoved = false;
};

// What the player last saw of the league on this device, by a name; from now on it is `now`.
List<int64_t> ExchangeSeen(const std::string& name, const List<int64_t>& now);

}  // namespace engine_core::pages
