#include "engine_core/pages/battle/stage/in_game_battle_field_world_radar.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/skeletons/character_model.h"
#include "engine_core/utilities/camera_output_sender.h"
#include "platform/animation/animator.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

using in_games::PlayerPosition;
using skeletons::CharacterModel;

COMPONENT(InGameBattleFieldWorldRadar, cameraOutputSender, ground, ball, ballSpin, figure, arrow)

Task<> InGameBattleFieldWorldRadar::ShowTeamsAsync(std::array<FieldTeam, 2> teams, CancellationToken) {
    // Degrees by which the figures of each team are turned: along the pitch, and half toward the viewer.
    constexpr float Yaws[] = {135, 225};
    trainee = teams[0].trainee;
    arrow->SetActive(trainee >= 0);
    const float scale = in_games::BattleDataMediator::Instance().Config().radarCharaScale;
    for (size_t side = 0; side < teams.size(); ++side) {
        for (const auto& character : teams[side].characters) {
            Ref<SceneObject> object = Copy(&figure->Owner(), &Owner());
            object->GetTransform().SetLocalScale(object->GetTransform().LocalScale() * scale);
            object->GetTransform().SetLocalEulerAngles({0, Yaws[side], 0});
            figures[side].Add(object->Get<CharacterModel>());
            // Not awaited: the match begins also if figures are still loading.
            Detach(DressAsync(side, figures[side].Count() - 1, character, DestroyToken()));
        }
    }
    co_return;
}

Task<> InGameBattleFieldWorldRadar::DressAsync(size_t side, int32_t index, in_games::BattleCharacterRef character,
                                               CancellationToken token) {
    constexpr Color Outlines[] = {Color::Hex(0x2A5BFF), Color::Hex(0xFF2A5B)};
    constexpr float OutlineWidth = 0.05f;
    auto row = Tables().CharaMaster().FindData(character->mCharaId);
    if (!row) co_return;
    const auto& kits = in_games::BattleDataMediator::Instance().GetBattlePlayer(character->side)->uniformIds;
    Link<CharacterModel> dressed = figures[side][index];
    co_await dressed->SetDataAsync(*row, kits[character->position == PlayerPosition::GK], token);
    dressed->MaterialController()->ShowOutLine(Outlines[side], OutlineWidth, OutlineWidth);
    if (shown) Pose(side, index);
}

Task<> InGameBattleFieldWorldRadar::PrepareAsync(CancellationToken token) {
    using addressables::TessaroAddressableManager;
    List<Task<Ref<SceneObject>>> loads;
    for (const auto& deck : in_games::BattleDataMediator::Instance().decks) {
        for (const auto& character : deck) {
            std::string address = addressables::AddressableAddressGetter::GetCharacterModelPrefabAddress(
                static_cast<int64_t>(character->imageId));
            if (!AddressableManager::ExistsKey(address)) continue;
            loads.Add(TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(address, token));
        }
    }
    co_await WhenAll(std::move(loads));
}

void InGameBattleFieldWorldRadar::Show(const FieldMoment& moment) {
    if (shown && moment.kind == FieldMoment::Kind::Duel) {
        shown->kind = moment.kind;
    } else {
        shown = moment;
        ball->GetTransform().SetLocalPosition({moment.ball.x, 0, moment.ball.y});
    }
    ballSpin->speed = moment.kind == FieldMoment::Kind::KickOff ? 0 : moment.attacker == 0 ? -3.0f : 3.0f;
    for (size_t side = 0; side < figures.size(); ++side) {
        for (int32_t i = 0; i < figures[side].Count(); ++i) Pose(side, i);
    }
}

void InGameBattleFieldWorldRadar::Pose(size_t side, int32_t index) {
    const CharacterModel& posed = *figures[side][index];
    Vector2 place = shown->places[side][index];
    posed.Owner().SetActive(true);
    posed.GetTransform().SetLocalPosition({place.x, 0, place.y});
    if (side == 0 && index == trainee) {
        constexpr float AboveHead = 2.2f;
        arrow->GetTransform().SetLocalPosition({place.x, AboveHead * posed.GetTransform().LocalScale().y, place.y});
    }
    if (!posed.HasModel()) return;
    bool isAttacking = static_cast<int32_t>(side) == shown->attacker;
    bool isMeant = shown->owner < 0 || index == (isAttacking ? shown->owner : shown->marker);
    auto materials = posed.MaterialController();
    isMeant ? materials->SetOpaqueMaterial() : materials->SetTransparentMaterial();

    bool isKeeper = index == figures[side].Count() - 1;
    bool isStanding = isKeeper || shown->kind == FieldMoment::Kind::KickOff;
    const char* state = isStanding ? "sugoroku_idle" : "sugoroku_run";
    // Starts at a random moment of the movement, so that players don't run in step.
    if (!posed.IsPlaying(state)) posed.Model()->GetInChildren<Animator>()->Play(state, -1, Random::Value());
}

void InGameBattleFieldWorldRadar::OnUpdate() {
    constexpr float SecondsOfPicture = 0.08f;
    Ref<Camera> camera = cameraOutputSender->AttachedCamera();
    // The picture is drawn some times a second. If a frame was skipped, so that the camera hasn't drawn, it tries again
    // in the next one.
    if (camera->IsEnabled() && ground->WasSeen()) sinceLastPicture = 0;
    sinceLastPicture += static_cast<float>(Clock::DeltaTime());
    camera->SetEnabled(sinceLastPicture >= SecondsOfPicture && cameraOutputSender->OutputImage()->IsActiveAndEnabled());
}

}  // namespace engine_core::pages
