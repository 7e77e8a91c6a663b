// The things that wait on the board, and how they change from one reply of the server to the next.

#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/pages/training_board/sugoroku_board_piece_renderer.h"
#include "engine_core/pages/training_board/sugoroku_board_pins.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/number.h"
#include "platform/render/collider.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

Task<> SugorokuBoardWorldManager::UpdatePinsAsync(bool isExchange, CancellationToken token) {
    List<Task<>> loads;
    pins.resize(pinPrefabs.size());
    for (int64_t kind = 0; kind < pinPrefabs.Count(); ++kind) loads.Add(UpdatePinsAsync(kind, isExchange, token));
    co_await WhenAll(std::move(loads));
}

Task<> SugorokuBoardWorldManager::UpdatePinsAsync(int64_t kind, bool isExchange, CancellationToken token) {
    List<Link<SugorokuBoardPinRendererBase>>& pool = pins[kind];
    Ref<SugorokuBoardPinRendererBase> prefab = pinPrefabs[kind].Get();
    List<Piece> pieces = latestMapData->Pieces();
    pieces.RemoveAll([&](const Piece& piece) { return !piece->IsRoute() || !prefab->IsFor(*piece); });
    while (pool.Count() < pieces.Count()) pool.Add(Copy(prefab, &pinParent->Owner()));
    List<Task<>> loads;
    for (int64_t i = 0; i < pool.Count(); ++i) {
        SugorokuBoardPinRendererBase& pin = *pool[i];
        pin.Owner().SetActive(i < pieces.Count());
        if (i >= pieces.Count()) continue;
        pin.GetTransform().SetLocalPosition(FindRenderer(pieces[i])->GetTransform().LocalPosition());
        pin.SetCovered(isExchange);
        loads.Add(pin.SetDataAsync(pieces[i], {latestUpgrades.LevelOf(pieces[i]->id), rareDice.contains(pieces[i]->id)},
                                   token));
    }
    return WhenAll(std::move(loads));
}

// Chooses dice with a free number that glow by chance, without any meaning. The choice stays the same as long as the
// board does.
void SugorokuBoardWorldManager::DrawRareDice() {
    constexpr float chance = 0.3f;
    rareDice.clear();
    for (const Piece& piece : latestMapData->Pieces()) {
        bool isSelectable =
            piece->boardDiceData && piece->boardDiceData->DiceType() == common_data::TrainingDiceType::Selectable;
        if (isSelectable && Random::Value() < chance) rareDice.insert(piece->id);
    }
}

Task<> SugorokuBoardWorldManager::CoverPinsAsync(bool isCovered, CancellationToken token) {
    if (isCovered) sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, "Sfx_TrainingPinsChange");
    List<Task<>> moves;
    ForEachPin([&](SugorokuBoardPinRendererBase& pin) {
        if (pin.Owner().IsActiveSelf()) moves.Add(pin.ExchangeAsync(isCovered, exchangeTime, token));
    });
    return WhenAll(std::move(moves));
}

template <class Action>
void SugorokuBoardWorldManager::ForEachPin(Action action) const {
    for (const auto& pool : pins) {
        for (const auto& pin : pool) action(*pin);
    }
}

Task<> SugorokuBoardWorldManager::RefreshSelectedSkillPinRenderersAsync(CancellationToken token) {
    if (latestMapData) co_await UpdatePinsAsync(false, std::move(token));
}

void SugorokuBoardWorldManager::SetPinBrightness(float brightness, const List<int64_t>& lit) const {
    ForEachPin([&](SugorokuBoardPinRendererBase& pin) {
        bool isLit = pin.CurrentPieceData() && lit.Contains(pin.CurrentPieceData()->id);
        pin.SetBrightness(isLit ? 1 : brightness);
    });
}

SugorokuBoardWorldManager::Piece SugorokuBoardWorldManager::PieceAt(const Ray& ray) const {
    for (const Collider::Hit& hit : Collider::HitBy(ray)) {
        if (auto pin = hit.collider->GetInParent<SugorokuBoardPinRendererBase>()) return pin->CurrentPieceData();
    }
    return {};
}

}  // namespace engine_core::pages
