#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/type_name.h"

namespace engine_core::common_data {

// The text for this key of the tables, in the player's language.
std::string ServerText(std::string_view key);

// One row of a game table for use in screens, with typed members and texts in the player's language. It keeps its row
// even when a login replaces the tables.
//
//     class TrophyMasterWrapData : public MasterWrapData<TrophyMasterWrapData, master_data::TrophyMasterObject> {
//     public:
//         using MasterWrapData::MasterWrapData;
//         std::string Name() const { return ServerText(Row().name); }
//     };
//
// If a table has rows of several kinds, the class selects its own with a function `IsOfKind`.
template <class TWrap, class TRow>
class MasterWrapData : public Object {
public:
    explicit MasterWrapData(const Ref<const TRow>& masterObject) : masterObject(masterObject) {
        if (!masterObject) throw ArgumentNullError("masterObject");
        if (!TWrap::IsOfKind(*masterObject)) {
            throw InvalidOperationError("masterObject can not wrap in " + TypeName(typeid(TWrap)) +
                                        "(mId=" + std::to_string(masterObject->id) + ")");
        }
    }
    explicit MasterWrapData(int64_t id) : MasterWrapData(TRow::FindRow(id)) {}

    // Whether there is such a row.
    static bool CanWrap(int64_t id) {
        Ref<const TRow> row = TRow::FindRow(id);
        return row && TWrap::IsOfKind(*row);
    }
    // Null for an id that the tables don't have. It can come from a player with newer tables.
    static Ref<TWrap> TryCreate(int64_t id) { return CanWrap(id) ? New<TWrap>(id) : Ref<TWrap>(); }

    static bool IsOfKind(const TRow&) { return true; }

    int64_t MId() const { return masterObject->id; }
    const TRow& Row() const { return *masterObject; }

private:
    Ref<const TRow> masterObject;
};

}  // namespace engine_core::common_data
