#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/networking/endpoints/chara.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "platform/data/format.h"
#include "tests/app/played_game.h"

namespace app {

using namespace common_data;
using namespace networking;

class Possessions : public PlayedGame {
protected:
    // Everything that the game knows about the player's possessions, with a line for each. Those with a count of 0 are
    // left out, because the game may or may not list them.
    static std::set<std::string> Known() {
        std::set<std::string> lines;
        auto note = [&](const char* what, auto... values) {
            std::string line = what;
            ((line += Format(" {0}", values)), ...);
            lines.insert(line);
        };
        for (const auto& each : User().PointDataTable().DataList()) {
            if (each->PossessionCount().Value() > 0) note("point", each->PointMId(), each->PossessionCount().Value());
        }
        for (const auto& each : User().CardPieceDataTable().DataList()) {
            if (each->PossessionCount().Value() > 0)
                note("pieces", each->CharacterMId(), each->PossessionCount().Value());
        }
        auto noteCards = [&](const auto& table) {
            for (const auto& each : table.DataList()) {
                note("card", each->CharacterUId(), each->CharacterMId(), each->CurrentLevel().Value(),
                     each->CurrentLiberationLevel().Value());
            }
        };
        noteCards(User().PlainCharacterDataTable());
        noteCards(User().SceneCardDataTable());
        for (const auto& each : User().TrainedCharacterDataTable().DataList())
            note("trained", each->TrainedCharacterUId(), int64_t(each->IsLocked().Value()));
        for (const auto& each : User().AssistEquipmentDataTable().DataList())
            note("equipment", each->AssistEquipmentUId(), int64_t(each->IsLocked().Value()));
        for (int64_t id : User().ProfileData().TitleDataList()) note("title", id);
        for (int64_t id : User().ProfileData().IconDataList()) note("icon", id);
        return lines;
    }

    // Spends and receives possessions of every kind.
    static Task<> Trade() {
        CancellationToken token;
        co_await GiftBoxReceiveAllAPI::ConnectAsync({}, token);
        StaminaCureAPIPost cure;
        cure.mStaminaCureId = cure.value = 1;
        co_await StaminaCureAPI::ConnectAsync(cure, token);
        for (const auto& character : User().PlainCharacterDataTable().DataList()) {
            CharaGrowthAPIPost growth;
            growth.uCharaId = character->CharacterUId();
            growth.level = character->CurrentLevel().Value() + 1;
            if (character->CanNextLevelUp()) co_await CharaGrowthAPI::ConnectAsync(growth, token);
            CharaLiberationAPIPost liberation;
            liberation.uCharaId = character->CharacterUId();
            liberation.level = character->CurrentLiberationLevel().Value() + 1;
            if (character->CanNextLiberationLevelUp()) co_await CharaLiberationAPI::ConnectAsync(liberation, token);
        }
        for (const auto& character : User().PlainCharacterDataTable().CreateUnobtainedDataList()) {
            CharaPieceToCharaAPIPost exchange;
            exchange.mCharaId = character->CharacterMId();
            if (character->CanBeObtained()) co_await CharaPieceToCharaAPI::ConnectAsync(exchange, token);
        }
        CharaVariableSellAPIPost characters;
        characters.idList = {User().TrainedCharacterDataTable().DataList().Last()->TrainedCharacterUId()};
        co_await CharaVariableSellAPI::ConnectAsync(characters, token);
        CharaVariableTrainerSellAPIPost equipment;
        equipment.idList = {User().AssistEquipmentDataTable().DataList().First()->AssistEquipmentUId()};
        co_await CharaVariableTrainerSellAPI::ConnectAsync(equipment, token);
    }
};

TEST_F(Possessions, AreWhatTheServerTellsAgainAtTheNextLogin) {
    BeginAtHome();
    auto before = Known();
    Run(Trade());
    auto after = Known();
    std::set<std::string> changes;
    for (const auto& [had, has] : {std::pair(&before, &after), {&after, &before}}) {
        for (const std::string& line : *had) {
            if (!has->contains(line)) changes.insert(line.substr(0, line.find(' ')));
        }
    }
    EXPECT_THAT(changes, testing::IsSupersetOf({"card", "equipment", "pieces", "point", "trained"}));

    EndGame();
    StartGame();
    Tap("LoginPage/LoginButton");
    ComeHome();
    EXPECT_THAT(Known(), testing::ContainerEq(after));
}

}  // namespace app
