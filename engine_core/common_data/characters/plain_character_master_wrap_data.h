#pragma once

#include "engine_core/addressables/image_id.h"
#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_data/characters/character_element_type.h"
#include "engine_core/common_data/characters/character_parent_master_wrap_data.h"
#include "engine_core/in_games/battle/battle_stage_aptitude_type.h"
#include "engine_core/in_games/battle/battle_stage_type.h"

namespace engine_core::in_games {
enum class PlayerPosition;
enum class PlayerDetailPosition;
}  // namespace engine_core::in_games

namespace engine_core::common_data {

// A player of the game's world, whom players collect, raise and train.
class PlainCharacterMasterWrapData : public CardMasterWrapData<PlainCharacterMasterWrapData> {
public:
    using CardMasterWrapData::CardMasterWrapData;
    static bool IsOfKind(const master_data::CharaMasterObject& row) { return row.IsPlainCharacter(); }

    // The id of the person. Several characters can be the same person.
    int64_t ParentMId() const { return Row().parentMCharaId; }
    // The same id in the short form that addresses of pictures and figures use.
    int64_t ParentNumber() const { return Row().parentMCharaId / 1000; }
    // Null if the tables don't know the person.
    Ref<CharacterParentMasterWrapData> GetParentData() const;

    engine_core::ImageId ImageId() const { return CardImageId(Row()); }

    std::string NickName() const { return ServerText(Row().nickname); }
    std::string ShortName() const { return ServerText(Row().shortName); }
    // "Harbor Light Idris Vale"
    std::string FullName() const { return WithNickName(Name()); }
    std::string PieceName() const { return PieceNameOf(FullName()); }
    std::string PieceRubyName() const { return PieceNameOf(WithNickName(RubyName())); }

    CharacterElementType ElementType() const { return static_cast<CharacterElementType>(Row().mElementId); }
    // The statuses at level 1.
    CharacterStatus Status() const { return CharacterStatus::Of(Row()); }
    int64_t ShootRange() const { return Row().exParam1; }
    // Only the shooting status, which doesn't grow with the level.
    CharacterStatus ShootingStatus() const { return CharacterStatus({0, 0, 0, 0, 0, 0, ShootRange()}); }
    const std::string& MotionType() const { return Row().motionType; }
    const std::string& GetAppearanceType(bool isBattle) const {
        return isBattle ? Row().appearanceType2 : Row().appearanceType;
    }
    int64_t VoiceNumber() const { return Row().voiceCharaNumber; }

    in_games::BattleStageAptitudeType GetBattleStageAptitude(in_games::BattleStageType stage) const;
    // Whether the character's aptitude for this stage is good or better.
    bool HasBattleStageAptitude(in_games::BattleStageType stage) const;
    // The character's position during his training, and the one that he plays best. `None` if the tables don't tell.
    in_games::PlayerPosition GetTrainingPlayerPositionType() const;
    in_games::PlayerDetailPosition GetBestDetailPositionType() const;
    bool IsTrainingPlayerPositionGK() const;

private:
    std::string WithNickName(const std::string& name) const;
};

}  // namespace engine_core::common_data
