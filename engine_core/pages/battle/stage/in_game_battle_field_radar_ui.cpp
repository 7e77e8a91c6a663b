#include "engine_core/pages/battle/stage/in_game_battle_field_radar_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/stage/in_game_battle_field_world_radar.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/camera_output_sender.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleCharacters;
using in_games::BattleDataMediator;
using in_games::BattleDigestLog;
using in_games::DigestType;
using in_games::PlayerPosition;
using in_games::TeamSide;

COMPONENT(InGameBattleFieldRadarUI, flat, outputImage)

namespace {

float Chance(float most) {
    return most > 0 ? in_games::BattleRandom::NonState().GetRandomValue(-most, most) : 0;
}

bool IsKickOff(DigestType type) {
    return type == DigestType::KickOffL || type == DigestType::KickOffR;
}
bool IsDribble(DigestType type) {
    return type == DigestType::DribbleL || type == DigestType::DribbleR;
}
// Only these scenes tell where players are.
bool IsShown(DigestType type) {
    return IsKickOff(type) || IsDribble(type) ||
           (type >= DigestType::TechnicMatchUpWinL && type <= DigestType::PhysicalMatchUpLoseR);
}

int32_t IndexOf(const BattleCharacters& characters, int64_t id) {
    return characters.FindIndex(&in_games::BattleCharacterModel::id, id);
}

// Without a formation the players of each line are spread evenly over the pitch's width.
radar::Player PlaceInLine(const BattleCharacters& deck, const in_games::BattleCharacterModel& character) {
    int32_t count = 0, index = 0;
    for (const auto& each : deck) {
        if (each.get() == &character) index = count;
        if (each->position == character.position) ++count;
    }
    float share = (static_cast<float>(index) + 0.5f) / static_cast<float>(count);
    return {.column = 1, .row = static_cast<int64_t>(character.position), .offset = {share - 0.5f, 0}};
}

FieldTeam TeamOf(TeamSide side) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleCharacters& deck = data.GetTeamDeck(side);
    FieldTeam result{.characters = deck, .team = {.forward = side == data.playerSide ? 1.0f : -1.0f}};
    auto placeOf = [&](const in_games::BattleCharacterRef& character) {
        radar::Player player = data.UseFormation() ? radar::Player{.column = character->gridPositionX,
                                                                   .row = character->gridPositionY,
                                                                   .offset = {character->offsetX, character->offsetY}}
                                                   : PlaceInLine(deck, *character);
        player.isKeeper = character->position == PlayerPosition::GK;
        return player;
    };
    std::ranges::stable_sort(result.characters, {}, [&](const auto& character) {
        radar::Player player = placeOf(character);
        return std::tuple(player.isKeeper, player.row, player.column);
    });
    for (const auto& character : result.characters) result.team.players.Add(placeOf(character));
    int64_t receiver = in_games::BattleGameLogic::GetKickOffBallReceiverId(result.characters);
    result.team.receiver = IndexOf(result.characters, receiver);
    result.team.sender =
        IndexOf(result.characters, in_games::BattleGameLogic::GetKickOffBallSenderId(result.characters, receiver));
    result.trainee = IndexOf(result.characters, BattleUIMediator::Instance().traineeId);
    return result;
}

// The ball takes its time when the player's best character runs with it, so that the player can enjoy it.
float BallSeconds(const BattleDigestLog& digest) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const auto& runner = digest.MainCharacterData;
    bool isOwnAce = runner && runner->IsAce && runner->Side == data.playerSide;
    return !isOwnAce ? 0.5f : data.isDoubleSpeed ? 4 / 3.0f : 2;
}

}  // namespace

bool InGameBattleFieldRadarUI::IsFlat() {
    return save_data::LocalSaveManager::SaveData().LocalConfigData.commonData.fieldDisplayType == 1;
}

Task<Link<FieldRadarView>> InGameBattleFieldRadarUI::ChooseViewAsync(CancellationToken token) {
    flat->Owner().SetActive(IsFlat());
    outputImage->Owner().SetActive(!IsFlat());
    if (IsFlat()) co_return flat;
    Ref<SceneObject> asset = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(
        addressables::AddressableAddressGetter::GetInGameBattleRadarAddress(), token);
    if (world) Destroy(&world->Owner());
    world = Copy(asset.get())->Get<InGameBattleFieldWorldRadar>();
    co_await world->cameraOutputSender->SetOutputImage(outputImage.Get(), token);
    co_return world;
}

void InGameBattleFieldRadarUI::OnDestroyed() {
    if (world) Destroy(&world->Owner());
}

Task<> InGameBattleFieldRadarUI::ShowTeamsAsync(CancellationToken token) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const in_games::BattleConfig& config = data.Config();
    view = co_await ChooseViewAsync(token);
    radar::Pitch& pitch = view->pitch;
    pitch = view->UsualPitch(config.radarCharaScale);
    pitch.columns = data.UseFormation() ? config.gridFieldX : 1;
    pitch.rows = data.UseFormation() ? config.gridFieldY : 3;
    pitch.rowsOfBand = data.UseFormation() ? config.fieldYGridSubSize : 1;
    teams = {TeamOf(data.playerSide), TeamOf(data.enemySide)};
    ball = {};
    co_await view->ShowTeamsAsync(teams, token);
    // When a single scene is watched again, it may not tell any places: then this picture stays.
    view->Show(KickOff(0));
}

void InGameBattleFieldRadarUI::UpdateRadar(const in_games::BattleLog& log) {
    constexpr float Waiting = 0.8f;
    DigestType type = log.SceneType();
    bool isShown = IsShown(type) && log.DigestLog->MainCharacterData;
    Get<CanvasGroup>()->alpha = isShown ? 1 : Waiting;
    if (!isShown) return;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    int32_t attacker = log.DigestLog->MainCharacterData->Side == data.playerSide ? 0 : 1;
    if (IsKickOff(type)) {
        ball = {};
        return view->Show(KickOff(attacker));
    }
    float drift = IsDribble(type) ? 0.5f : 0.3f;
    ball = {radar::BallAlong(log.BallPosition, data.Config().fieldSize, data.playerSide == TeamSide::Right),
            std::clamp(ball.y + Chance(drift), -view->pitch.edge.y, view->pitch.edge.y)};
    view->Show(Run(*log.DigestLog, attacker));
}

FieldMoment InGameBattleFieldRadarUI::KickOff(int32_t attacker) const {
    FieldMoment moment{.kind = FieldMoment::Kind::KickOff, .attacker = attacker};
    for (int32_t side : {0, 1}) {
        moment.places[side] = radar::KickOffPlaces(teams[side].team, view->pitch, side == attacker);
    }
    return moment;
}

FieldMoment InGameBattleFieldRadarUI::Run(const BattleDigestLog& digest, int32_t attacker) const {
    FieldMoment moment{
        .kind = FieldMoment::Kind::Duel, .ball = ball, .ballSeconds = BallSeconds(digest), .attacker = attacker};
    if (!IsDribble(digest.Type)) return moment;
    moment.kind = FieldMoment::Kind::Dribble;
    const FieldTeam &attackers = teams[attacker], &defenders = teams[1 - attacker];
    moment.owner = IndexOf(attackers.characters, digest.MainCharacterData->CharaId);
    if (digest.MarkCharacterData) moment.marker = IndexOf(defenders.characters, digest.MarkCharacterData->CharaId);
    moment.places[attacker] = radar::AttackPlaces(attackers.team, view->pitch, ball, moment.owner, Chance);
    moment.places[1 - attacker] =
        radar::DefencePlaces(defenders.team, view->pitch, ball, moment.marker,
                             radar::Opponents(attackers.team, defenders.team, view->pitch), Chance);
    std::vector<Vector2*> free;
    std::vector<Vector2> fixed = {ball};
    for (int32_t side : {0, 1}) {
        for (int32_t i = 0; i < moment.places[side].Count(); ++i) {
            bool isFixed = i == (side == attacker ? moment.owner : moment.marker);
            if (isFixed) {
                fixed.push_back(moment.places[side][i]);
            } else if (!teams[side].team.players[i].isKeeper) {
                free.push_back(&moment.places[side][i]);
            }
        }
    }
    radar::MoveApart(free, fixed, view->pitch);
    return moment;
}

}  // namespace engine_core::pages
