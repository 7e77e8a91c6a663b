#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/type_name.h"

namespace engine_core::common_data {

// The text that a table means by this key, in the player's language.
std::string ServerText(std::string_view key);

// One row of a game table, as screens read it: typed and in the player's language. It stays with its row when a login
// puts other tables in the place of these.
//
//     class TrophyMasterWrapData : public MasterWrapData<TrophyMasterWrapData, master_data::TrophyMasterObject> {
//     public:
//         using MasterWrapData::MasterWrapData;
//         std::string Name() const { return ServerText(Row().name); }
//     };
//
// Where a table holds rows of several kinds, the class tells its own with an IsOfKind.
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
    // Null for an id that the tables don't have: it may come from somebody with newer ones.
    static Ref<TWrap> TryCreate(int64_t id) { return CanWrap(id) ? New<TWrap>(id) : Ref<TWrap>(); }

    static bool IsOfKind(const TRow&) { return true; }

    int64_t MId() const { return masterObject->id; }
    const TRow& Row() const { return *masterObject; }

private:
    Ref<const TRow> masterObject;
};

}  // namespace engine_core::common_data
