#pragma once

#include "engine_core/engine_core.h"
#include "framework/master_data/master_container.h"

// Beside the record PointMasterValueObject, MASTER_TABLE(Point) makes the classes of a table that has no members of its
// own. The others write theirs out:
//
//     class CharaMasterObject final : public MasterObjectBase<CharaMasterValueObject> { ... };
//     class CharaMasterContainer final : public MasterContainerBase<CharaMasterObject> { ... };
#define MASTER_TABLE(Name)                                                              \
    class Name##MasterObject final : public MasterObjectBase<Name##MasterValueObject> { \
        using MasterObjectBase::MasterObjectBase;                                       \
    };                                                                                  \
    class Name##MasterContainer final : public MasterContainerBase<Name##MasterObject> {};
