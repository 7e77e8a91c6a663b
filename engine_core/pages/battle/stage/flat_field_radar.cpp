/*
 * Draws both teams and the ball on a flat picture of the pitch. ShowTeamsAsync has to run first:
 * it makes one dot for each character, and Show then finds each dot's place under the same index
 * in the moment. Each moment moves the ball, but a duel leaves the dots as they are. The order
 * among siblings decides what covers what, so it is renewed whenever dots are placed.
 */
#include "engine_core/pages/battle/stage/flat_field_radar.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameFieldRadarPlayer2DIcon, dotImage, backImage)
COMPONENT(FlatFieldRadar, dots, ball, arrow)

void InGameFieldRadarPlayer2DIcon::FlashIcon() {
    constexpr float Seconds = 1, HaloSeconds = 0.6f, HaloScale = 1.6f;
    // `From` begins with a hidden dot, also if an earlier flash wasn't over.
    tweens::Fade(*dotImage, 1, Seconds)->From(0);
    // Two yoyo loops are one way out and one way back, so the halo is gone again after 1.2
    // seconds.
    tweens::Fade(*backImage, 1, HaloSeconds)->From(0).SetLoops(2, LoopType::Yoyo);
    tweens::Scale(backImage->GetTransform(), {HaloScale, HaloScale, HaloScale}, HaloSeconds)
        ->From({1, 1, 1})
        .SetLoops(2, LoopType::Yoyo);
}

Task<> FlatFieldRadar::ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken) {
    trainee = teams[0].trainee;
    // The arrow may still hang on a dot of the earlier teams. It has to leave before that dot is
    // destroyed, or it would go with it.
    arrow->SetParent(&Owner(), false);
    arrow->SetActive(trainee >= 0);
    for (size_t side = 0; side < teams.size(); ++side) {
        for (const auto& dot : shown[side]) Destroy(&dot->Owner());
        shown[side].clear();
        SceneObject* model = &dots[static_cast<int32_t>(side)]->Owner();
        for (int32_t i = 0; i < teams[side].characters.Count(); ++i) {
            shown[side].Add(Copy(model, &Owner())->Get<InGameFieldRadarPlayer2DIcon>());
        }
    }
    ball->Owner().SetAsLastSibling();
    MoveBall({}, 0);
    co_return;
}

void FlatFieldRadar::Show(const FieldMoment& moment) {
    MoveBall(moment.ball, moment.ballSeconds);
    if (moment.kind != FieldMoment::Kind::Duel) PlaceDots(moment);
}

void FlatFieldRadar::PlaceDots(const FieldMoment& moment) {
    // Draws the attacking team over the other one, and within a team those in front over those behind.
    for (int32_t side : {1 - moment.attacker, moment.attacker}) {
        const auto& team = shown[side];
        const List<Vector2>& places = moment.places[side];
        std::vector<int32_t> farthestFirst;
        for (int32_t i = 0; i < team.Count(); ++i) farthestFirst.push_back(i);
        // The greatest y comes first and so ends up behind: with y of 1, -2 and 0 the order is 0,
        // 2, 1. Equal ones keep the order of their index.
        std::ranges::stable_sort(farthestFirst, std::greater(), [&](int32_t i) { return places[i].y; });
        for (int32_t i : farthestFirst) {
            SceneObject& dot = team[i]->Owner();
            radar::Seen seen = radar::FromAbove(places[i], pitch);
            static_cast<RectTransform&>(dot.GetTransform()).SetAnchoredPosition(OnPicture(seen.place));
            dot.GetTransform().SetLocalScale({seen.scale, seen.scale, seen.scale});
            dot.SetAsLastSibling();
            bool isBallsOwner =
                moment.kind == FieldMoment::Kind::Dribble && side == moment.attacker && i == moment.owner;
            dot.SetActive(!isBallsOwner);
            // The dot of the ball's owner is hidden, and an arrow on it would vanish too. That is
            // why it changes to the ball until the trainee's dot is placed visibly again.
            if (side == 0 && i == trainee) arrow->SetParent(isBallsOwner ? &ball->Owner() : &dot, false);
            if (moment.kind == FieldMoment::Kind::Dribble) team[i]->FlashIcon();
        }
    }
    ball->Owner().SetAsLastSibling();
}

void FlatFieldRadar::MoveBall(Vector2 place, float seconds) {
    constexpr float FadeSeconds = 1;
    if (ballRun) ballRun->Kill();
    // If the ball is still on its way, it starts from where it was going.
    ball->Rectangle().SetAnchoredPosition(ballTarget);
    ballTarget = OnPicture(place);
    if (seconds > 0) {
        ballRun = tweens::Move(ball->Rectangle(), ballTarget, seconds);
    } else {
        ball->Rectangle().SetAnchoredPosition(ballTarget);
    }
    tweens::Fade(*ball, 1, FadeSeconds)->From(0);
}

// Turns a place on the pitch, counted from its middle, into one on the picture. On a picture 400
// wide, x = 2.3 gives 2.3 / 4.6 * 200 = 100.
Vector2 FlatFieldRadar::OnPicture(Vector2 place) const {
    constexpr Vector2 HalfPitch = {4.6f, 2.6f};
    Vector2 half = static_cast<RectTransform&>(GetTransform()).Size() * 0.5f;
    return {place.x / HalfPitch.x * half.x, place.y / HalfPitch.y * half.y};
}

}  // namespace engine_core::pages
