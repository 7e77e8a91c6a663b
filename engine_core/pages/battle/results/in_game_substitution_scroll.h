#pragma once

#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"

namespace engine_core::pages {

struct MatchSegment;

struct SubstitutedCharacter {
    int64_t mCharaId = 0;
    std::string ownerName;
    int64_t combatPower = 0;
    int64_t health = 100;  // in percent
    int64_t detailPosition = 0;
};
struct InGameSubstitution {
    SubstitutedCharacter out;
    SubstitutedCharacter in;
};

// A row with a substitution of each team.
struct InGameSubstitutionRow : Object {
    Optional<InGameSubstitution> player;
    Optional<InGameSubstitution> enemy;
    bool isDone = false;

    // The substitutions between two segments.
    static List<Ref<InGameSubstitutionRow>> ListOf(const MatchSegment& before, const MatchSegment& after);
};

class InGameSubstitutedCharacterUI : public Component {
public:
    Link<common_ui::GuildBattleCharacterIconUI> iconUI;
    Link<common_ui::CommonAddressableAssetImage> positionImage;
    Link<common_ui::CharacterCombatPowerRankUI> rankUI;
    Link<OrnTextUI> combatPowerText;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> ownerText;
    Link<CanvasGroup> group;

    void Show(const SubstitutedCharacter& character, const CancellationToken& token);
};

// The character who goes off, and the one who comes on.
class InGameSubstitutionUI : public Component {
public:
    Link<InGameSubstitutedCharacterUI> outUI;
    Link<InGameSubstitutedCharacterUI> inUI;

    void Show(const Optional<InGameSubstitution>& substitution, bool isDone, const CancellationToken& token);
    void Play();
};

class InGameSubstitutionScrollItem : public common_ui::ScrollItemBase<InGameSubstitutionRow> {
public:
    Link<InGameSubstitutionUI> playerUI;
    Link<InGameSubstitutionUI> enemyUI;

    void Play();

protected:
    void SetDataProtected(const Ref<InGameSubstitutionRow>& row, CancellationToken rxToken) override;
};

class InGameSubstitutionScroll
    : public common_ui::SelectablePoolScrollGridBase<InGameSubstitutionScrollItem, InGameSubstitutionRow> {
public:
    // Shows one row after the other, and scrolls to it.
    Task<> PlayAsync(CancellationToken token);
    // Shows all remaining substitutions at once.
    void Skip();
};

}  // namespace engine_core::pages
