#include "engine_core/pages/battle/stage/in_game_commentary_ui.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameCommentaryUI, messageText, liveSign)

namespace {

// A comment can begin with a character's name. The commentator speaks that, too, so both voices come from his sheet.
Task<bool> PlayVoices(BattleLines::Comment comment, CancellationToken token) {
    bool isHeard = false;
    for (const VoiceLine& voice : comment) {
        isHeard |= co_await sounds::VoiceManager::Instance()->PlayVoiceByVoiceMasterAsync(
            *voice, comment.Last()->masterId, token);
    }
    co_return isHeard;
}

}  // namespace

void InGameCommentaryUI::ShowMessage(const BattleLines::Comment& comment) {
    std::string message;
    for (const VoiceLine& voice : comment) {
        message += localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(voice->message);
    }
    messageText->SetPlainText(message);
    liveSign->SetActive(!in_games::BattleDataMediator::Instance().IsReplayMode());
}

Task<> InGameCommentaryUI::SayAsync(BattleLines::Comment comment, CancellationToken token) {
    ShowMessage(comment);
    co_await Conductor().Speak(PlayVoices(std::move(comment), token), [] {}, token);
}

}  // namespace engine_core::pages
