#include "engine_core/pages/battle/radar_places.h"

namespace engine_core::pages::radar {

namespace {

constexpr float BallReach = 3.1f;
constexpr float CentreCircle = 0.8f;

bool IsInCircle(Vector2 place) {
    return place.Length() < CentreCircle;
}

// The place of a player in his team's formation. It lies in his own half, which begins at `front`.
Vector2 FormationPlace(const Team& team, const Pitch& pitch, const Player& player, float front, float depth) {
    constexpr float Width = 6;
    float across =
        Width *
        ((static_cast<float>(player.column) - 0.5f + player.offset.x) / static_cast<float>(pitch.columns) - 0.5f);
    float back =
        front + depth * (static_cast<float>(player.row) - 0.5f + player.offset.y) / static_cast<float>(pitch.rows);
    return Vector2{-back, -across} * team.forward;
}

// If a line would cross these limits, it moves back by a random distance.
float WithinBand(float along, int64_t line, float step, float drift, const Team& team, const Pitch& pitch,
                 const Chance& chance) {
    int64_t size = pitch.rowsOfBand;
    const Band& band = pitch.bands[std::clamp<int64_t>(line / size, 0, 2)];
    float front = band.front - static_cast<float>(line % size) / static_cast<float>(size) * step;
    float back = band.back + static_cast<float>(std::abs(size + 1 - line) % size) * step;
    along *= team.forward;
    if (along > front) {
        along = front - std::abs(chance(drift));
    } else if (along < back) {
        along = back + std::abs(chance(drift));
    }
    return along * team.forward;
}

Vector2 WithinEdge(Vector2 place, const Pitch& pitch) {
    return {std::clamp(place.x, -pitch.edge.x, pitch.edge.x), std::clamp(place.y, -pitch.edge.y, pitch.edge.y)};
}

}  // namespace

Pitch Pitch::Flat(float playerScale) {
    return {.gap = 0.75f * playerScale,
            .lane = 0.75f * playerScale,
            .attackDrift = {0.2f, 0.5f},
            .defenceDrift = {0.3f, 1.5f},
            .bands = {{-0.8f, 3.2f}, {-2.0f, 1.9f}, {-3.5f, 0.4f}},
            .keeper = 4.4f,
            .edge = {3.1f, 2.2f}};
}

Pitch Pitch::Solid(float playerScale) {
    return {.gap = 0.75f * playerScale,
            .lane = 0.6f * playerScale,
            .bands = {{-1.4f, 3.2f}, {-2.8f, 1.9f}, {-3.2f, 0.4f}},
            .keeper = 4.1f,
            .edge = {3.6f, 2.4f},
            .room = 0.5f};
}

float BallAlong(int32_t ballPosition, int32_t fieldSize, bool isMirrored) {
    float half = static_cast<float>(fieldSize) / 2;
    float along = (static_cast<float>(ballPosition) - half) / half * BallReach;
    return isMirrored ? -along : along;
}

List<Vector2> KickOffPlaces(const Team& team, const Pitch& pitch, bool isItsKickOff) {
    constexpr float Depth = 3.5f, DepthBehindCircle = 2.7f;
    auto takesIt = [&](int32_t i) { return isItsKickOff && (i == team.receiver || i == team.sender); };
    auto places = List<Vector2>::Empty();
    for (const Player& player : team.players) places.Add(FormationPlace(team, pitch, player, 0, Depth));
    auto lanes = List<float>::Empty();
    for (int32_t i = 0; i < places.Count(); ++i) {
        if (!team.players[i].isKeeper && !takesIt(i) && IsInCircle(places[i])) lanes.Add(places[i].y);
    }
    for (int32_t i = 0; i < places.Count(); ++i) {
        const Player& player = team.players[i];
        if (player.isKeeper) {
            places[i] = {-pitch.keeper * team.forward, 0};
        } else if (takesIt(i)) {
            places[i] = {-0.5f * team.forward, i == team.receiver ? 0.5f : -0.5f};
        } else if (std::ranges::any_of(lanes, [&](float lane) { return std::abs(places[i].y - lane) <= pitch.lane; })) {
            places[i] = FormationPlace(team, pitch, player, CentreCircle, DepthBehindCircle);
        }
    }
    return places;
}

List<Vector2> AttackPlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t owner, const Chance& chance) {
    constexpr float Step = 1.5f;
    List<Vector2> places = KickOffPlaces(team, pitch, true);
    int64_t ownersRow = owner < 0 ? 1 : team.players[owner].row;
    for (int32_t i = 0; i < places.Count(); ++i) {
        const Player& player = team.players[i];
        if (player.isKeeper) continue;
        if (i == owner) {
            places[i] = ball - Vector2{pitch.gap / 2 * team.forward, 0};
            continue;
        }
        float behind =
            pitch.gap + static_cast<float>(player.row - ownersRow) / static_cast<float>(pitch.rowsOfBand) * Step;
        float along = ball.x + team.forward * (chance(pitch.attackDrift.x) - behind);
        along = WithinBand(along, player.row - 1, Step, pitch.attackDrift.x, team, pitch, chance);
        places[i] = WithinEdge({along, places[i].y + chance(pitch.attackDrift.y)}, pitch);
    }
    return places;
}

List<Vector2> DefencePlaces(const Team& team, const Pitch& pitch, Vector2 ball, int32_t marker,
                            const List<int32_t>& order, const Chance& chance) {
    constexpr float Step = 0.8f;
    List<Vector2> places = KickOffPlaces(team, pitch, true);
    int32_t next = 0;
    for (int32_t i : order) {
        if (team.players[i].isKeeper) continue;
        // Each line has as many places as the line of the team's own formation.
        int64_t line = team.players[next++].row - 1;
        float ahead = pitch.gap + static_cast<float>(line) / static_cast<float>(pitch.rowsOfBand) * Step;
        float along = ball.x + chance(pitch.defenceDrift.x) - team.forward * ahead;
        along = WithinBand(along, line, Step, pitch.defenceDrift.x, team, pitch, chance);
        places[i] = WithinEdge({along, places[i].y + chance(pitch.defenceDrift.y)}, pitch);
    }
    if (marker >= 0 && !team.players[marker].isKeeper) places[marker] = ball - Vector2{pitch.gap * team.forward, 0};
    return places;
}

List<int32_t> Opponents(const Team& attackers, const Team& defenders, const Pitch& pitch) {
    // The distance between two players, in which the length and the width of the half count the same.
    auto distance = [&](const Player& attacker, const Player& defender) {
        return pitch.rows * std::abs(attacker.column + defender.column - pitch.columns - 1) +
               pitch.columns * std::abs(attacker.row + defender.row - pitch.rows - 1);
    };
    auto opponents = List<int32_t>::Empty();
    for (const Player& attacker : attackers.players) {
        int32_t nearest = -1;
        for (int32_t i = 0; i < defenders.players.Count(); ++i) {
            const Player& defender = defenders.players[i];
            if (defender.isKeeper != attacker.isKeeper || opponents.Contains(i)) continue;
            if (nearest < 0 || distance(attacker, defender) < distance(attacker, defenders.players[nearest]))
                nearest = i;
        }
        if (nearest >= 0) opponents.Add(nearest);
    }
    return opponents;
}

void MoveApart(const std::vector<Vector2*>& places, const std::vector<Vector2>& fixed, const Pitch& pitch) {
    constexpr int32_t Rounds = 30;
    // How far a player at `place` has to move away from another one. If both are at the very same place, he steps
    // aside.
    auto way = [&](Vector2 place, Vector2 other) {
        Vector2 apart = place - other;
        float distance = apart.Length();
        if (distance >= pitch.room) return Vector2();
        return distance > 0.001f ? apart * (pitch.room / distance - 1) : Vector2{0, pitch.room};
    };
    for (int32_t round = 0; round < Rounds; ++round) {
        for (size_t i = 0; i < places.size(); ++i) {
            for (size_t k = i + 1; k < places.size(); ++k) {
                Vector2 half = way(*places[i], *places[k]) / 2;
                *places[i] = WithinEdge(*places[i] + half, pitch);
                *places[k] = WithinEdge(*places[k] - half, pitch);
            }
            for (Vector2 other : fixed) *places[i] = WithinEdge(*places[i] + way(*places[i], other), pitch);
        }
    }
}

Seen FromAbove(Vector2 place, const Pitch& pitch) {
    constexpr float Depth = 0.15f;
    if (std::abs(place.x) > pitch.edge.x) return {place};  // a keeper doesn't move
    float y = std::clamp(place.y, -pitch.edge.y, pitch.edge.y);
    float nearness = -y / pitch.edge.y;
    float x = place.x + nearness * place.x / pitch.edge.x * pitch.gap;
    return {{std::clamp(x, -pitch.edge.x, pitch.edge.x), y}, 1 + Depth * nearness};
}

}  // namespace engine_core::pages::radar
