#include "engine_core/pages/battle/stage/in_game_commentary_ui.h"

#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/voices.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameCommentaryUI, messageText)

void InGameCommentaryUI::Say(const BattleLines::Comment& comment, float speed) {
    std::string message;
    for (const VoiceLine& voice : comment) {
        message += localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(voice->message);
    }
    messageText->SetPlainText(message);
    CancellationToken token = speech.Renew(DestroyToken());
    if (speed <= BattleLines::FastestSpoken) Detach(Speak(comment, token));
}

Task<> InGameCommentaryUI::Speak(BattleLines::Comment comment, CancellationToken token) {
    for (const VoiceLine& voice : comment) {
        co_await sounds::VoiceManager::Instance()->PlayVoiceByVoiceMasterAsync(*voice, token);
    }
}

}  // namespace engine_core::pages
