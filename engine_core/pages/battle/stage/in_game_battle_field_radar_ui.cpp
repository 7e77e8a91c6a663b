#include "engine_core/pages/battle/stage/in_game_battle_field_radar_ui.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacterModel;
using in_games::BattleDataMediator;
using in_games::BattleRandom;
using in_games::DigestType;
using in_games::PlayerPosition;
using in_games::TeamSide;

COMPONENT(InGameBattleFieldRadarUI, playerDot, enemyDot, ball)

namespace {

constexpr Vector2 HalfPitch = {4.6f, 2.6f};
constexpr float BallWidth = 3.7f;
constexpr float BallHeight = 2.2f;
constexpr float KeeperPlace = 4.2f;
constexpr float CentreCircle = 0.8f;
constexpr float NearBall = 0.45f;  // its owner behind it, his marker in front

// How far each line goes with the ball: from its own half to the enemy's.
struct Band {
    float back;
    float front;
};
constexpr Band Bands[] = {{-0.8f, 3.2f}, {-2.0f, 1.9f}, {-3.5f, 0.4f}};

float Chance(float most) {
    return BattleRandom::NonState().GetRandomValue(-most, most);
}

bool IsOfPlayer(const BattleCharacterModel& character) {
    return character.side == BattleDataMediator::Instance().playerSide;
}
// Which way a character plays.
float Forward(const BattleCharacterModel& character) {
    return IsOfPlayer(character) ? 1 : -1;
}

// In his own half, as the formation says.
Vector2 FormationPlace(const BattleCharacterModel& character) {
    if (character.position == PlayerPosition::GK) return {-KeeperPlace * Forward(character), 0};
    const in_games::BattleConfig& config = BattleDataMediator::Instance().Config();
    float depth = (static_cast<float>(character.gridPositionY) - 0.5f + character.offsetY) / config.gridFieldY * 3.5f;
    float across = (static_cast<float>(character.gridPositionX) - 0.5f + character.offsetX) / config.gridFieldX - 0.5f;
    return Vector2{-depth, -across * 2 * BallHeight} * Forward(character);
}

bool IsKickOff(DigestType type) {
    return type == DigestType::KickOffL || type == DigestType::KickOffR;
}
bool IsDribble(DigestType type) {
    return type == DigestType::DribbleL || type == DigestType::DribbleR;
}

}  // namespace

void InGameBattleFieldRadarUI::ShowTeams() {
    for (const Dot& dot : dots) Destroy(&dot.place->Owner());
    dots.clear();
    for (const auto& deck : BattleDataMediator::Instance().decks) {
        for (const auto& character : deck) {
            Ref<SceneObject> object = Copy((IsOfPlayer(*character) ? playerDot : enemyDot).get(), &Owner());
            object->SetActive(true);
            dots.push_back(
                {character, &static_cast<RectTransform&>(object->GetTransform()), FormationPlace(*character)});
        }
    }
    ball->Owner().SetAsLastSibling();
    PlaceForKickOff(TeamSide::TeamSizeMax);
}

void InGameBattleFieldRadarUI::UpdateRadar(const in_games::BattleLog& log) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    DigestType type = log.SceneType();
    if (IsKickOff(type)) return PlaceForKickOff(log.OffenceSide);

    float half = static_cast<float>(data.Config().fieldSize) / 2;
    float along = (static_cast<float>(log.BallPosition) - half) / half;
    if (data.playerSide == TeamSide::Right) along = -along;
    float drift = IsDribble(type) ? 0.5f : 0.3f;
    ballPlace = {along * BallWidth, std::clamp(ballPlace.y + Chance(drift), -BallHeight, BallHeight)};
    Move(ball->Rectangle(), ballPlace, Pace::Running);
    if (IsDribble(type)) PlaceAroundBall(*log.DigestLog);
}

void InGameBattleFieldRadarUI::PlaceForKickOff(TeamSide offenceSide) {
    ballPlace = {};
    Move(ball->Rectangle(), ballPlace, Pace::AtOnce);
    for (const Dot& dot : dots) {
        Vector2 place = dot.home;
        bool isTaking = dot.character->side == offenceSide && dot.character->isParticipateKickoff;
        if (!isTaking && place.Length() < CentreCircle) place = {-CentreCircle * Forward(*dot.character), place.y};
        Move(*dot.place, place, Pace::AtOnce);
    }
}

// Everybody keeps his lane and goes along with the ball as far as his line does.
void InGameBattleFieldRadarUI::PlaceAroundBall(const in_games::BattleDigestLog& dribble) {
    const in_games::BattleConfig& config = BattleDataMediator::Instance().Config();
    int64_t owner = dribble.MainCharacterData ? dribble.MainCharacterData->CharaId : -1;
    int64_t marker = dribble.MarkCharacterData ? dribble.MarkCharacterData->CharaId : -1;
    for (const Dot& dot : dots) {
        const BattleCharacterModel& character = *dot.character;
        float forward = Forward(character);
        Vector2 place = dot.home;
        if (character.id == owner || character.id == marker) {
            place = ballPlace - Vector2{NearBall * forward, 0};
        } else if (character.position != PlayerPosition::GK) {
            int64_t line = character.gridPositionY - 1;
            const Band& band = Bands[std::clamp<int64_t>(line / config.fieldYGridSubSize, 0, 2)];
            bool attacks = character.side == dribble.OffenceSide;
            float behindBall = 0.75f + static_cast<float>(line) / config.fieldYGridSubSize * (attacks ? 1.5f : 0.8f);
            float along = ballPlace.x * forward - behindBall + Chance(0.3f) + (attacks ? 1.2f : 0);
            place = {std::clamp(along, band.back, band.front) * forward, dot.home.y + Chance(0.4f)};
        }
        Move(*dot.place, place, Pace::Running);
    }
}

void InGameBattleFieldRadarUI::Move(RectTransform& object, Vector2 place, Pace pace) const {
    Vector2 half = static_cast<RectTransform&>(GetTransform()).Size() * 0.5f;
    Vector2 target = {place.x / HalfPitch.x * half.x, place.y / HalfPitch.y * half.y};
    if (pace == Pace::AtOnce) return object.SetAnchoredPosition(target);
    tweens::Move(object, target, 0.5f / BattleDataMediator::Instance().PlaySpeed())->SetEase(Ease::InOutSine);
}

}  // namespace engine_core::pages
