/*
 * Describes the rows of the list of languages and of the texts in each language. One macro
 * produces the thirteen tables of texts, so their fields are identical and only the names of their
 * types differ. It is undefined at the end to keep it out of the files that include this header.
 * LangMasterManager reads its downloads through a row type of its own, without `id`, so a change
 * to the fields here doesn't reach it.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct LangMasterValueObject {
    int64_t id = 0;
    std::string lang;
    std::string name;
    std::string dateTimeFormat;
    bool isDev = false;
    bool deleteFlg = false;
};
RECORD(LangMasterValueObject, id, lang, name, dateTimeFormat, isDev, deleteFlg)
MASTER_TABLE(Lang)

// The texts for the keys in the server's data, with a table for each language.
#define DICTIONARY_TABLE(Language)                                                 \
    struct LangDictionary##Language##MasterValueObject {                           \
        int64_t id = 0;                                                            \
        std::string key;                                                           \
        std::string value;                                                         \
        bool deleteFlg = false;                                                    \
    };                                                                             \
    RECORD(LangDictionary##Language##MasterValueObject, id, key, value, deleteFlg) \
    MASTER_TABLE(LangDictionary##Language)
DICTIONARY_TABLE(Ar)
DICTIONARY_TABLE(Cn)
DICTIONARY_TABLE(De)
DICTIONARY_TABLE(En)
DICTIONARY_TABLE(Es)
DICTIONARY_TABLE(Fr)
DICTIONARY_TABLE(It)
DICTIONARY_TABLE(Ja)
DICTIONARY_TABLE(Ko)
DICTIONARY_TABLE(Pt)
DICTIONARY_TABLE(Ru)
DICTIONARY_TABLE(Th)
DICTIONARY_TABLE(Tw)
#undef DICTIONARY_TABLE

}  // namespace engine_core::master_data
