#include "engine_core/pages/tutorial/tutorial_beginning.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/decks/tutorial_formation.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/profile_extensions.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/chara.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/pages/tutorial/tutorial_settings.h"
#include "engine_core/save_data/install_uuid_store.h"
#include "framework/api/api_exception.h"
#include "platform/device/preferences.h"

namespace engine_core::pages {

using namespace networking;
using common_data::FirstTutorialStep;
using common_ui::Open;

namespace {

constexpr const char* TypedName = "TutorialName";
constexpr int64_t Gender = 1;

common_data::UserTutorialStatusData& Status() {
    return User().TutorialStatusData();
}

Task<> Report(List<int64_t> steps, CancellationToken token) {
    UserSaveFinishedTutorialAPIPost post;
    post.tutorialNumberList = steps;
    co_await UserSaveFinishedTutorialAPI::ConnectAsync(post, token);
    Status().UpdateData(steps);
}

Task<bool> WantsToSkip(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    const auto& buttons = Texts().Button();
    constexpr int32_t Skips = 0;
    // Skipping can't be undone, so the back key does nothing.
    auto skipByTouch = [](common_ui::SystemConfirmationModal& window) static -> Task<> {
        if (window.IsBackKey()) co_return;
        window.SetCloseParameter(Optional<int32_t>(Skips));
        window.Close();
    };
    Optional<int32_t> answer =
        co_await common_ui::Choose({.title = texts.ConfirmTitle(),
                                    .content = texts.TutorialSkipConfirmationContent(),
                                    .caution = texts.TutorialSkipConfirmationCaution(),
                                    .isCautionQuiet = true,
                                    .buttons = {{.text = buttons.Skip(), .onClicked = skipByTouch},
                                                {buttons.Continue(), common_ui::ConfirmationLook::Positive}}},
                                   token);
    co_return answer == Skips;
}

// False if the server refuses. The player has been told why.
Task<bool> Register(std::string name, int64_t iconMId, common_ui::UserRegion home, CancellationToken token) {
    try {
        auto player = co_await UserInitializeAPI::ConnectAsync(
            {{}, name, Gender, iconMId, save_data::InstallUuidStore::GetOrCreate()}, token);
        using master_data::UserProfileExtensionAccessLevel;
        co_await UserUpdateProfileExtensionAPI::ConnectAsync(
            {{},
             static_cast<int64_t>(master_data::UserProfileExtensionType::Country),
             std::to_string(home.countryIndex),
             static_cast<int64_t>(home.isPrivate ? UserProfileExtensionAccessLevel::Private
                                                 : UserProfileExtensionAccessLevel::Public)},
            token);
        co_return !player.name.empty() && player.gender != 0 && player.mIconId != 0;
    } catch (const APIException&) {
        token.ThrowIfCancelled();
        co_return false;
    }
}

// Asks one question after the other. Closing a window leads back to the question before.
Task<> AskWhoHeIs(CancellationToken token) {
    std::string name = Preferences::Get(TypedName);
    while (true) {
        auto typed = co_await Open<common_ui::TutorialInputUserDataModal>({.name = name}, token);
        token.ThrowIfCancelled();
        if (!typed) continue;
        name = *typed;
        Preferences::Set(TypedName, name);
        Preferences::Flush();
        const auto& icons = User().ProfileData().IconDataList();
        int64_t first = icons.begin() == icons.end() ? 0 : *icons.begin();
        while (auto icon = co_await Open<common_ui::UserIconChangeModal>({.iconMId = first, .isFirst = true}, token)) {
            first = *icon;
            auto home = co_await Open<common_ui::UserRegionSelectModal>({}, token);
            token.ThrowIfCancelled();
            if (!home) continue;
            if (!co_await Register(name, *icon, *home, token)) break;
            Preferences::Delete(TypedName);
            co_return;
        }
        token.ThrowIfCancelled();
    }
}

Task<> TakeNewCharacter(int64_t characterMId, CancellationToken token) {
    CharaPieceToCharaForTutorialAPIPost post;
    post.mCharaId = characterMId;
    post.tutorialNumberList = common_data::StepsAfterTeam();
    co_await CharaPieceToCharaForTutorialAPI::ConnectAsync(post, token);
    Status().UpdateData(common_data::StepsAfterTeam());
}

}  // namespace

Task<> TakeTeam(int64_t formationMId, CancellationToken token) {
    auto deck = User().FormationDeckEquipmentData().SelectedDeck();
    Optional<common_data::Formation> best;
    if (deck) {
        common_data::Formation formation = deck->Formation();
        formation.SetFormation(formationMId);
        best = common_data::BuildBestFormation(formation, User().TrainedCharacterDataTable().DataList());
    }
    if (!best) co_return co_await Report(common_data::StepsUpToTeam(), token);
    co_await common_data::SaveTutorialFormation(deck->DeckNumber(), *best, common_data::StepsUpToTeam(), token);
    Status().UpdateData(common_data::StepsUpToTeam());
    auto profile = co_await UserGetProfileAPI::ConnectAsync({}, token);
    User().ProfileData().UpdateCombatPower(profile.user.deck.combatPower);
}

Task<> IntroducePlayerAsync(Ref<TutorialSettings> settings, CancellationToken token) {
    if (!Status().IsComplete(FirstTutorialStep::SkippedTutorial)) {
        if (Status().IsSkipped()) co_return;
        bool skips = co_await WantsToSkip(token);
        token.ThrowIfCancelled();
        co_await AskWhoHeIs(token);
        if (!skips) co_return co_await Report({FirstTutorialStep::SkipTutorial}, token);
        // The server then gives him the character whom he would have trained in the tutorial: his team needs that one.
        co_await Report({FirstTutorialStep::TrainingInGame, FirstTutorialStep::SkippedTutorial}, token);
    }
    // These are the same requests as in the tutorial. If the game was closed between them, the next start sends the
    // rest.
    if (!Status().IsComplete(FirstTutorialStep::VersusEnemyDeck)) co_await TakeTeam(settings->formationMId, token);
    if (!Status().IsComplete(FirstTutorialStep::EndingAdv))
        co_await TakeNewCharacter(settings->releasedCharacterMId, token);
}

}  // namespace engine_core::pages
