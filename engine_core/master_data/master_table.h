#pragma once

#include "engine_core/engine_core.h"
#include "framework/master_data/master_container.h"

// MASTER_TABLE(Point) makes the classes for the rows and the table that belong to the record PointMasterValueObject.
// Functions about a single row are members of the record. Functions about the whole table are listed like this:
//
//     MASTER_TABLE_WITH(Point) {
//         Ref<const PointMasterObject> FindByCategory(int64_t category) const;
//     };
#define MASTER_TABLE(Name) MASTER_TABLE_WITH(Name){};
#define MASTER_TABLE_WITH(Name)                                                         \
    class Name##MasterObject final : public MasterObjectBase<Name##MasterValueObject> { \
        using MasterObjectBase::MasterObjectBase;                                       \
                                                                                        \
    public:                                                                             \
        /* In the table that is loaded now. */                                          \
        static Ref<const Name##MasterObject> FindRow(int64_t id);                       \
    };                                                                                  \
    struct Name##MasterContainer final : MasterContainerBase<Name##MasterObject>
