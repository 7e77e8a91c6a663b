/*
 * Defines how the manager makes and finds the table of languages and the thirteen tables of texts.
 * The order of the lines has no effect, as a table's position comes from the manager's enum.
 */
#include "engine_core/master_data/languages/languages.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Lang)
DEFINE_MASTER_TABLE(LangDictionaryAr)
DEFINE_MASTER_TABLE(LangDictionaryCn)
DEFINE_MASTER_TABLE(LangDictionaryDe)
DEFINE_MASTER_TABLE(LangDictionaryEn)
DEFINE_MASTER_TABLE(LangDictionaryEs)
DEFINE_MASTER_TABLE(LangDictionaryFr)
DEFINE_MASTER_TABLE(LangDictionaryIt)
DEFINE_MASTER_TABLE(LangDictionaryJa)
DEFINE_MASTER_TABLE(LangDictionaryKo)
DEFINE_MASTER_TABLE(LangDictionaryPt)
DEFINE_MASTER_TABLE(LangDictionaryRu)
DEFINE_MASTER_TABLE(LangDictionaryTh)
DEFINE_MASTER_TABLE(LangDictionaryTw)

}  // namespace engine_core::master_data
