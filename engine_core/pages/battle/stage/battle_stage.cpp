#include "engine_core/pages/battle/stage/battle_stage.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::BattleDigestLog;
using in_games::DigestType;
using in_games::TeamSide;

COMPONENT(BattleStage, world, main, second, third, fourth, ball, ballShadow, stands, crowd, boards, pitch, power,
          banner, bannerText, goalEffect, activateAbilityUI, skillCutInEffect, commentaryUI)
METHODS(BattleStage, Do, Keep, Sound, Speak, Comment, Cheer)

namespace {

// By type. Where the simulation tells left from right, it is the same scene.
constexpr const char* Scenes[] = {
    "",
    "KickOff",
    "KickOff",
    "Dribble",
    "Dribble",
    "MatchUp",
    "TechniqueWin",
    "TechniqueWin",
    "TechniqueLose",
    "TechniqueLose",
    "PhysicalWin",
    "PhysicalWin",
    "PhysicalLose",
    "PhysicalLose",
    "BlowAwayWin",
    "BlowAwayWin",
    "BlowAwayLose",
    "BlowAwayLose",
    "SpeedWin",
    "SpeedWin",
    "SpeedLose",
    "SpeedLose",
    "Cross",
    "Cross",
    "Pass",
    "PassReceived",
    "PassBlocked",
    "PassCaught",
    "LongFeed",
    "Shoot",
    "ShotBlocked",
    "ShotBlocked",
    "ShotTouched",
    "ShotTouched",
    "ShotNotReached",
    "ShotNotReached",
    "ShotBlowsAway",
    "ShotBlowsAway",
    "ShotIn",
    "ShotIn",
    "ShotBreaksNet",
    "ShotBreaksNet",
    "ShotPunched",
    "ShotPunched",
    "ShotOnPost",
    "ShotOnPost",
    "ShotCaught",
    "ShotCaught",
    "Goal",
    "FullTime",
    "LooseBall",
    "LooseBall",
    "LooseBall",
    "BallOut",
    "ThrowIn",
    "KeeperThrow",
    "KeeperKick",
    "FullTime",
    "Ability",
};
static_assert(std::size(Scenes) == size_t(DigestType::Max));

const char* SceneOf(DigestType type) {
    auto index = static_cast<size_t>(type);
    return index < std::size(Scenes) ? Scenes[index] : "";
}

// The defence is the first to be named there, or the only one.
bool IsOfDefence(DigestType type) {
    return type == DigestType::PassCutBlock || type == DigestType::PassCutCatch ||
           (type >= DigestType::ShootBlockL && type <= DigestType::ShootBlockBlowAwayR);
}

// Whom the enemy meets shows in what comes of it.
bool IsLeftOut(const BattleDigestLog& digest) {
    return digest.Type == DigestType::MatchUp && digest.OffenceAbilityId < 1 && digest.MainCharacterData &&
           digest.MainCharacterData->Side == BattleDataMediator::Instance().enemySide;
}

std::string NameOfAbility(const BattleDigestLog& digest) {
    if (!digest.MainCharacterData) return "";
    auto user = BattleDataMediator::Instance().GetBattleCharacter(digest.MainCharacterData->CharaId);
    auto ability = user ? user->GetAbilityModelByAbilityId(digest.MainCharacterData->AbilityId) : nullptr;
    return ability ? ability->GetDisplayAbilityName() : "";
}

// "Half-time  2 - 1"
std::string WithScore(const std::string& words) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const auto& formats = Texts().ParamUnitAndFormat();
    auto scoreOf = [&](TeamSide side) { return data.ToDisplayScore(side, data.GetScore(side)); };
    return words + "  " + Format(formats.IngameSegmentScoreFormat(), scoreOf(data.playerSide), scoreOf(data.enemySide));
}

TeamSide AttackingSide(const BattleDigestLog& digest) {
    return digest.MainCharacterData && !IsOfDefence(digest.Type) ? digest.MainCharacterData->Side : digest.OffenceSide;
}

}  // namespace

std::array<std::pair<std::string_view, Link<BattleFigure>>, 4> BattleStage::Figures() const {
    return {{{"Main", main}, {"Second", second}, {"Third", third}, {"Fourth", fourth}}};
}

Task<> BattleStage::PlayAsync(BattleDigestLog digest, CancellationToken token) {
    const char* scene = SceneOf(digest.Type);
    if (!Get<Animator>()->HasState(scene) || IsLeftOut(digest)) co_return;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    banner->SetActive(false);
    // Whoever has ended the match early celebrates.
    if (digest.Type == DigestType::Goal_GameSet && !data.scoreLog.IsEmpty()) {
        digest.MainCharacterData = data.scoreLog.Last()->DigestLog->MainCharacterData;
    }
    co_await CastAsync(digest, token);

    bool isOffered = digest.Type == DigestType::Special && digest.OffenceAbilityId > 0 && !data.IsReplayMode() &&
                     digest.MainCharacterData && digest.MainCharacterData->Side == data.playerSide;
    if (isOffered) co_await activateAbilityUI->OpenAsync(*digest.MainCharacterData, token);

    float speed = data.PlaySpeed() * (data.isSpeedUpPlayerDigest ? 8 : 1);
    if (digest.AbilityCutInId > 0 && digest.MainCharacterData) {
        co_await skillCutInEffect->PlayAsync(digest.AbilityCutInId, digest.MainCharacterData->ImageId, speed, token);
    }
    lines = BattleLines::Of(digest);
    exchangeCount = commentCount = 0;
    ShowPlace(digest);
    ShowBanner(digest);
    Task<> moves = PlayMoves(scene, speed, token);
    if (digest.Type == DigestType::Goal) co_await goalEffect->PlayAsync(digest, speed, token);
    co_await moves;
    co_await WaitWhile(
        [&] { return std::ranges::any_of(Figures(), [](const auto& each) { return each.second->IsSpeaking(); }); },
        token);
    banner->SetActive(false);
}

Task<> BattleStage::PlayMoves(const char* scene, float speed, CancellationToken token) {
    Ref<Animator> animator = Get<Animator>();
    animator->speed = speed;
    for (const auto& [name, figure] : Figures()) figure->SetSpeed(speed);
    animator->Play(scene);
    co_await WaitUntil([&] { return animator->CurrentState().normalizedTime >= 1; }, token);
}

// What lies behind the players: from the middle of the pitch to the goal.
void BattleStage::ShowPlace(const BattleDigestLog& digest) {
    constexpr float HalfPitch = 2100, GoalInSight = 1750, DepthOfStands = 0.6f;
    float half = static_cast<float>(BattleDataMediator::Instance().Config().fieldSize) / 2;
    float place = (1 - static_cast<float>(digest.DistanceToGoal) / half) * HalfPitch;
    place = std::clamp(place, -GoalInSight, GoalInSight);
    pitch->SetAnchoredPosition({-place, 0});
    stands->SetAnchoredPosition({-place * DepthOfStands, 0});
    bool isOfPlayer =
        digest.MainCharacterData && digest.MainCharacterData->Side == BattleDataMediator::Instance().playerSide;
    power->SetColor(Color::Hex(isOfPlayer ? 0x8C9BFF : 0xFF7BA8));
}

void BattleStage::OnLateUpdate() {
    constexpr float Ground = -296, HighestShadow = 500;
    Vector2 place = ball->AnchoredPosition();
    float height = std::clamp((place.y - Ground) / HighestShadow, 0.0f, 1.0f);
    ballShadow->SetAnchoredPosition({place.x, std::min(place.y - 34, Ground)});
    ballShadow->SetLocalScale({1 - height * 0.6f, 1 - height * 0.6f, 1});

    Rect picture = static_cast<RectTransform&>(world->GetTransform()).WorldRect();
    std::vector<Rect> balloons;
    for (const auto& [name, figure] : Figures()) figure->PlaceBalloon(picture, balloons);
}

void BattleStage::Speak() {
    if (exchangeCount >= lines.exchanges.Count() || main->body->timeScale > BattleLines::FastestSpoken) return;
    Detach(PlayExchange(lines.exchanges[exchangeCount++], DestroyToken()));
}

Task<> BattleStage::PlayExchange(BattleLines::Exchange exchange, CancellationToken token) {
    constexpr float SecondsToAnswer = 0.4f;
    Say(exchange.line, token);
    if (exchange.line.voice && exchange.answer.voice) {
        co_await Delay(static_cast<int64_t>(SecondsToAnswer * 1000 / main->body->timeScale), token);
    }
    Say(exchange.answer, token);
}

void BattleStage::Say(const BattleLines::Spoken& spoken, const CancellationToken& token) {
    if (!spoken.voice) return;
    for (const auto& [name, figure] : Figures()) {
        if (figure->CharacterId() == spoken.characterId) return Detach(figure->SayAsync(spoken.voice, token));
    }
}

void BattleStage::Comment() {
    if (commentCount < lines.comments.Count()) commentaryUI->Say(lines.comments[commentCount++], main->body->timeScale);
}

void BattleStage::ShowBanner(const BattleDigestLog& digest) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const auto& texts = Texts().InGameSingleBattle();
    std::string text;
    switch (digest.Type) {
        case DigestType::KickOffL:
        case DigestType::KickOffR: text = texts.KickOff(); break;
        case DigestType::TimeUp: text = WithScore(data.isLastSegment ? texts.TimeUp() : texts.HalfTime()); break;
        case DigestType::Goal_GameSet: text = WithScore(texts.GameSet()); break;
        case DigestType::Special: text = NameOfAbility(digest); break;
        default: return;
    }
    bannerText->SetPlainText(text);
    banner->SetActive(true);
}

Task<> BattleStage::CastAsync(BattleDigestLog digest, CancellationToken token) {
    TeamSide attacking = AttackingSide(digest);
    bool isMirrored = attacking != BattleDataMediator::Instance().playerSide;
    Vector3 scale = {isMirrored ? -1.0f : 1.0f, 1, 1};
    world->GetTransform().SetLocalScale(scale);
    for (const auto& board : boards) board->SetLocalScale(scale);

    List<in_games::BattleDigestCharacterData> cast = digest.OtherCharacterDataList;
    std::vector<Task<>> casts;
    auto give = [&](const Link<BattleFigure>& figure, const in_games::BattleDigestCharacterData* character) {
        Optional<BattleFigure::Role> role;
        if (character) role = BattleFigure::Role{*character, character->Side != attacking, isMirrored};
        casts.push_back(figure->CastAsync(std::move(role), token));
    };
    give(main, digest.MainCharacterData ? &*digest.MainCharacterData : nullptr);
    size_t next = 0;
    for (const auto& figure : {second, third, fourth}) {
        give(figure, next < cast.size() ? &cast[next] : nullptr);
        ++next;
    }
    for (Task<>& one : casts) co_await one;
}

BattleFigure& BattleStage::FigureCalled(const std::string& name) const {
    for (const auto& [called, figure] : Figures()) {
        if (called == name) return *figure;
    }
    throw ArgumentError("figure", "Nobody is called " + name);
}

void BattleStage::Do(std::string figure, std::string animation) {
    FigureCalled(figure).Act(animation, false);
}

void BattleStage::Keep(std::string figure, std::string animation) {
    FigureCalled(figure).Act(animation, true);
}

void BattleStage::Sound(std::string cue) {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Battle, cue);
}

}  // namespace engine_core::pages
