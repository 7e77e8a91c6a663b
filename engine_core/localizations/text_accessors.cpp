/*
 * Turns each row of the text lists into an accessor function that returns LoadString(key). Every
 * block sets TEXT to a definition for one table class and then includes that table's list, so one
 * list can serve both here and in the class declaration, where TEXT expands to a prototype. The
 * lists are therefore included repeatedly and must not have an include guard. Nothing here
 * undefines TEXT between blocks, so each list has to do that itself, or the next, different
 * definition would clash.
 */
#include "engine_core/localizations/localization_manager.h"

// Defines all accessors of all text tables: each reads the text with its key.
namespace engine_core::localizations {

// clang-format off
#define TEXT(Accessor, key) std::string AdvTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/adv.inc"

#define TEXT(Accessor, key) std::string ButtonTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/button.inc"

#define TEXT(Accessor, key) std::string CharacterStatusTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/character_status.inc"

#define TEXT(Accessor, key) std::string CommonMessageTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/common_message.inc"

#define TEXT(Accessor, key) std::string CommonNounTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/common_noun.inc"

#define TEXT(Accessor, key) std::string HelpCategoryTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/help_category.inc"

#define TEXT(Accessor, key) std::string InGameGuildBattleTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/in_game_guild_battle.inc"

#define TEXT(Accessor, key) std::string InGameSingleBattleTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/in_game_single_battle.inc"

#define TEXT(Accessor, key) std::string MainPageHeaderTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/main_page_header.inc"

#define TEXT(Accessor, key) std::string ModalTitleAndMessageTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/modal_title_and_message.inc"

// These accessors stand beside the Format functions that the class declares by hand, so a row must
// not reuse the name of a member that takes no arguments.
#define TEXT(Accessor, key) std::string ParamUnitAndFormatTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/param_unit_and_format.inc"

// TipsTable::Texts() expands the same list into calls of these accessors. The order of the rows
// decides the order of its result, but makes no difference to the definitions here.
#define TEXT(Accessor, key) std::string TipsTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/tips.inc"

#define TEXT(Accessor, key) std::string ToastMessageTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/toast_message.inc"

// Several of these return patterns, not finished texts: the methods of TrainingTable pass them to
// Format with labels, amounts and percentages.
#define TEXT(Accessor, key) std::string TrainingTable::Accessor() const { return LoadString(key); }
#include "engine_core/localizations/texts/training.inc"
// clang-format on

}  // namespace engine_core::localizations
