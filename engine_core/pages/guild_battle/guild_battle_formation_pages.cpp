#include "engine_core/pages/guild_battle/guild_battle_formation_pages.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/networking/endpoints/chara_permanent_damage.h"
#include "engine_core/networking/endpoints/deck_skin.h"
#include "engine_core/networking/error_codes.h"
#include "framework/api/api_exception.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::CommonTeamPlace;
using common_data::DeckSkinMasterWrapData;
using common_data::Tiredness;
using common_data::UniformWearer;

COMPONENT(GuildBattleFormationDeckEditSelectionPage, choice, confirmButton, unassignButton)
COMPONENT(GuildBattleUniformPage, buttons, previews, names, switchDisplayButton)
COMPONENT(GuildBattleUniformSettingPage, choice, applyButton)

namespace {

int64_t OwnUserId() {
    return User().ProfileData().UMasterId();
}

}  // namespace

Task<PageResult> GuildBattleFormationDeckEditSelectionPage::OnPreOpen() {
    std::map<int64_t, int64_t> damages;
    auto reply = co_await networking::CharaPermanentDamageGetListAPI::ConnectAsync({}, RxToken());
    for (const auto& tired : reply.charaPermanentDamageList) damages.emplace(tired.charaId, tired.damage);
    Tiredness tiredness(Arguments().editor->ColosseumEventMId(), std::move(damages));

    const CommonTeamPlace& place = Place();
    auto present = New<FormationCandidate>(place.slot, true, true);
    present->health = place.health;
    if (!place.IsEmpty())
        present->status = tiredness.StatusAfter(*place.slot.character->TrainedCharacterData(), place.damage);
    auto changeOf = [this](const FormationCandidate& candidate) {
        return Arguments().editor->Team().PowerChange(OwnUserId(), candidate.slot.character, Arguments().place);
    };
    choice->Show(present, FindCandidates(tiredness), changeOf, TransitionType() != PageTransitionType::OpenPage);
    unassignButton->SetInteractable(place.userId == OwnUserId());
    OnTap(confirmButton, [this](CancellationToken token) {
        const auto& team = Arguments().editor->Team();
        return Change(team.Enter(OwnUserId(), choice->Chosen()->slot.character, Arguments().place), std::move(token));
    });
    OnTap(unassignButton, [this](CancellationToken token) {
        return Change(Arguments().editor->Team().Empty(Arguments().place), std::move(token));
    });
    co_return PageResult::Success;
}

List<Ref<FormationCandidate>> GuildBattleFormationDeckEditSelectionPage::FindCandidates(
    const Tiredness& tiredness) const {
    const auto& places = Arguments().editor->Team().Places();
    auto found = List<Ref<FormationCandidate>>::Empty();
    for (const auto& trained : User().TrainedCharacterDataTable().DataList()) {
        int64_t damage = tiredness.DamageOf(*trained);
        auto character = tiredness.Tire(trained, damage);
        if (!Place().slot.Takes(*character)) continue;
        int32_t there = places.FindIndex([&](const CommonTeamPlace& each) {
            return !each.IsEmpty() && each.slot.character->TrainedCharacterUId() == trained->TrainedCharacterUId();
        });
        auto candidate = New<FormationCandidate>(common_data::FormationSlot{Place().slot.place, character},
                                                 there == Arguments().place, there >= 0);
        candidate->health = tiredness.HealthAfter(damage);
        candidate->status = tiredness.StatusAfter(*trained, damage);
        found.Add(std::move(candidate));
    }
    return found;
}

Task<> GuildBattleFormationDeckEditSelectionPage::Change(common_data::CommonTeamChange change,
                                                         CancellationToken token) {
    bool isDone = false;
    try {
        isDone = co_await Arguments().editor->ChangeAsync(std::move(change), token);
    } catch (const framework::APIException& exception) {
        token.ThrowIfCancelled();
        isDone = exception.errorParam == networking::ErrorCode::TeamHasChanged;
    }
    if (isDone) co_await PrevPageAsync(token);
}

Task<PageResult> GuildBattleUniformPage::OnPreOpen() {
    List<int64_t> worn = UniformsOf(Arguments().editor->Team().Starters());
    for (int32_t i = 0; i < worn.Count(); ++i) {
        auto uniform = New<DeckSkinMasterWrapData>(worn[i]);
        names[i]->SetText(uniform->Name());
        previews[i]->SetDisplayType(currentDisplayType);
        Detach(previews[i]->SetDataAsync(uniform, RxToken()));
        OnTap(buttons[i], [this, wearer = static_cast<UniformWearer>(i)](CancellationToken token) {
            return Manager()->OpenPageAsync(
                To<GuildBattlePageType::GuildBattleUniformSetting>({Arguments().editor, wearer, currentDisplayType}),
                std::move(token));
        });
    }
    OnTap(switchDisplayButton, [this] {
        currentDisplayType = Other(currentDisplayType);
        for (const auto& preview : previews) preview->SetDisplayType(currentDisplayType);
    });
    co_return PageResult::Success;
}

Task<PageResult> GuildBattleUniformSettingPage::OnPreOpen() {
    co_await networking::DeckSkinGetDataAPI::ConnectAsync({}, RxToken());
    choice->OnChoose().Subscribe(RxToken(), [this](Unit) { applyButton->SetInteractable(Chosen() != Worn()); });
    choice->Show(Worn(), Arguments().wearer, Arguments().displayType);
    OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
    co_return PageResult::Success;
}

List<int64_t> GuildBattleUniformSettingPage::Chosen() const {
    List<int64_t> kits = Worn();
    auto tab = static_cast<int32_t>(choice->Tab());
    kits[tab] = choice->Chosen()[tab];
    return kits;
}

Task<> GuildBattleUniformSettingPage::Apply(CancellationToken token) {
    if (co_await Arguments().editor->ChooseKitsAsync(Chosen(), token)) co_await PrevPageAsync(token);
}

}  // namespace engine_core::pages
