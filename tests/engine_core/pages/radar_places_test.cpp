/*
 * Checks the calculations that place the ball and both teams on a radar. The pitch is centred on
 * zero: x runs from goal to goal and y across. Teams come from one helper, with a forward value of
 * 1 or -1 for the direction of play along x, so the results for one direction mirror those for the
 * other. Expected places are written as sums where that shows how they arise.
 */
#include "engine_core/pages/battle/radar_places.h"

#include <gmock/gmock.h>

namespace engine_core::pages::radar {

void PrintTo(Vector2 place, std::ostream* out) {
    *out << "(" << place.x << ", " << place.y << ")";
}

namespace {

// Expected values are rounded to three decimals, such as 2.042, so an exact comparison would fail.
MATCHER_P2(At, x, y, "") {
    return std::abs(arg.x - x) < 0.01f && std::abs(arg.y - y) < 0.01f;
}

// Takes the random part out of the places, so that they can be compared with fixed numbers.
const Chance NoChance = [](float) { return 0.0f; };

// A team in the formation 4-4-2. A forward, a midfielder and a defender are in the middle.
Team TeamThatPlays(float forward) {
    // Receiver and sender are indices into the list filled below, so its order matters: 0 and 1
    // are the two forwards, and the keeper comes last as 10.
    Team team{.forward = forward, .receiver = 0, .sender = 1};
    for (auto [column, row] :
         {std::pair{5, 1}, {6, 1}, {5, 3}, {1, 4}, {9, 4}, {3, 4}, {5, 5}, {7, 5}, {1, 6}, {9, 6}}) {
        team.players.Add({.column = column, .row = row});
    }
    team.players.Add({.isKeeper = true});
    return team;
}

}  // namespace

TEST(RadarPlaces, TheBallIsWhereThePlayersTeamSeesIt) {
    EXPECT_FLOAT_EQ(BallAlong(0, 1000, false), -3.1f);
    EXPECT_FLOAT_EQ(BallAlong(0, 1000, true), 3.1f);
    EXPECT_FLOAT_EQ(BallAlong(500, 1000, true), 0);
    // The pitch length of 1000 maps to -3.1 to 3.1, so 750 gives -3.1 + 0.75 * 6.2 = 1.55. The
    // flag turns the sign round.
    EXPECT_FLOAT_EQ(BallAlong(750, 1000, false), 1.55f);
}

TEST(RadarPlaces, AKickOffLeavesTheCircleToWhoTakesIt) {
    const Pitch pitch = Pitch::Flat(0.65f);
    List<Vector2> taking = KickOffPlaces(TeamThatPlays(1), pitch, true);
    EXPECT_THAT(taking[0], At(-0.5f, 0.5f));
    EXPECT_THAT(taking[1], At(-0.5f, -0.5f));
    EXPECT_THAT(taking[2], At(-1.458f, 0));  // the place in the formation
    EXPECT_THAT(taking[10], At(-4.4f, 0));

    List<Vector2> waiting = KickOffPlaces(TeamThatPlays(-1), pitch, false);
    // The waiting team starts at the circle's edge, 0.8 from the centre. Row 1 stands 0.225 behind
    // it and row 3 stands 1.125 behind it, which is 0.45 for each row. Columns are 0.667 apart,
    // with column 5 in the middle.
    EXPECT_THAT(waiting[0], At(0.8f + 0.225f, 0));
    EXPECT_THAT(waiting[1], At(0.8f + 0.225f, 0.667f));
    EXPECT_THAT(waiting[2], At(0.8f + 1.125f, 0));  // in the same lane as the first one
    EXPECT_THAT(waiting[3], At(2.042f, -2.667f));  // there is nobody in his way
    EXPECT_THAT(waiting[10], At(4.4f, 0));
    for (Vector2 place : waiting) EXPECT_GE(place.Length(), 0.8f);
}

TEST(RadarPlaces, AttackersKeepTheirDistanceToTheBallsOwner) {
    const Pitch pitch = Pitch::Flat(0.65f);
    Vector2 ball = {0.5f, 1};
    List<Vector2> places = AttackPlaces(TeamThatPlays(1), pitch, ball, 2, NoChance);
    EXPECT_THAT(places[2], At(0.5f - 0.244f, 1));
    // Places are counted from a point 0.4875 behind the ball, with 0.75 for each row. Player 2,
    // who has the ball, is in row 3, so the forward in row 1 gets 2 * 0.75 = 1.5.
    EXPECT_THAT(places[0], At(0.5f - 0.4875f + 1.5f, 0.5f));  // two rows ahead of the ball
    EXPECT_THAT(places[3], At(0.5f - 0.4875f - 0.75f, 2.2f));  // one row behind it, within the picture
    // Defenders stay behind, wherever the ball is.
    EXPECT_LE(AttackPlaces(TeamThatPlays(1), pitch, {3, 0}, 0, NoChance)[9].x, 0.4f);
    // For the other team, all places are mirrored.
    List<Vector2> others = AttackPlaces(TeamThatPlays(-1), pitch, -ball, 2, NoChance);
    for (int32_t i = 2; i < places.Count(); ++i) EXPECT_THAT(others[i], At(-places[i].x, -places[i].y));
}

TEST(RadarPlaces, DefendersStandBetweenBallAndGoal) {
    const Pitch pitch = Pitch::Flat(0.65f);
    Team attackers = TeamThatPlays(1), defenders = TeamThatPlays(-1);
    List<int32_t> order = Opponents(attackers, defenders, pitch);
    // Sorting a copy shows that nobody is paired twice or left out. The original order is still
    // needed for the places below.
    auto everybody = order;
    std::ranges::sort(everybody);
    EXPECT_EQ(everybody, (List<int32_t>{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
    EXPECT_EQ(order[0], 6);  // the forward in the middle plays against this defender
    EXPECT_EQ(order[10], 10);

    List<Vector2> places = DefencePlaces(defenders, pitch, {0, 0.3f}, 4, order, NoChance);
    // This team defends the goal at positive x, so its player stands 0.4875 to that side of the
    // ball at x 0, at the same height.
    EXPECT_THAT(places[4], At(0.4875f, 0.3f));  // the opponent who marks him
    EXPECT_THAT(places[10], At(4.4f, 0));
    for (int32_t i = 0; i < 10; ++i) EXPECT_GE(places[i].x, 0) << i;
}

TEST(RadarPlaces, NobodyHidesAnother) {
    const Pitch pitch = Pitch::Flat(0.65f);
    const Vector2 ball = {0, 2.2f};
    // The hard cases are together here: two players share one spot, which gives no direction for
    // parting them, that spot is also the ball's, and it lies on the pitch's upper edge, so they
    // can't move further up.
    List<Vector2> crowd = {{0, 2.2f}, {0, 2.2f}, {0.1f, 2}, {-0.1f, 2.1f}, {0.2f, 2.2f}, {2, 0}};
    std::vector<Vector2*> places;
    // The places are changed through these pointers, so crowd itself holds the result. The ball is
    // passed separately and stays where it is.
    for (Vector2& place : crowd) places.push_back(&place);
    MoveApart(places, {ball}, pitch);
    for (int32_t i = 0; i < crowd.Count(); ++i) {
        EXPECT_GT((crowd[i] - ball).Length(), 0.3f);
        EXPECT_LE(crowd[i].y, 2.2f);
        for (int32_t k = 0; k < i; ++k) EXPECT_GT((crowd[i] - crowd[k]).Length(), 0.3f) << i << " " << k;
    }
    EXPECT_THAT(crowd[5], At(2, 0));
}

TEST(RadarPlaces, WhatIsLowerLooksNearer) {
    const Pitch pitch = Pitch::Flat(0.65f);
    // A height of 9 is beyond the pitch and is held at 2.2. Seen from above, the near edge is
    // enlarged and pushed away from the middle by 0.244, and the far edge is reduced and drawn in
    // by as much.
    Seen low = FromAbove({1.55f, -2.2f}, pitch), high = FromAbove({1.55f, 9}, pitch);
    EXPECT_FLOAT_EQ(low.scale, 1.15f);
    EXPECT_THAT(low.place, At(1.55f + 0.244f, -2.2f));
    EXPECT_FLOAT_EQ(high.scale, 0.85f);
    EXPECT_THAT(high.place, At(1.55f - 0.244f, 2.2f));
    EXPECT_THAT(FromAbove({4.4f, 0}, pitch).place, At(4.4f, 0));
}

}  // namespace engine_core::pages::radar
