#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

// For the few records that contain dozens of others. Normally every file that uses such a record compiles all of their
// constructors, destructors and descriptions again. With these lines only the record's own .cpp does so:
//
//     struct TrainingPending {                    in the header
//         LARGE_RECORD(TrainingPending)
//         ...
//     };
//     RECORD(TrainingPending, ...)
//     }  // namespace engine_core::networking
//     LARGE_RECORD_TABLE(TrainingPending)
//
//     DEFINE_LARGE_RECORD(TrainingPending)        in the .cpp, outside of any namespace
#define LARGE_RECORD(Type)            \
    Type();                           \
    ~Type();                          \
    Type(Type&&) noexcept;            \
    Type(const Type&);                \
    Type& operator=(Type&&) noexcept; \
    Type& operator=(const Type&);

#define LARGE_RECORD_TABLE(Type) \
    extern template const platform::RecordInfo& platform::RecordOf<engine_core::networking::Type>();

#define DEFINE_LARGE_RECORD(Type)                     \
    namespace engine_core::networking {               \
    Type::Type() = default;                           \
    Type::~Type() = default;                          \
    Type::Type(Type&&) noexcept = default;            \
    Type::Type(const Type&) = default;                \
    Type& Type::operator=(Type&&) noexcept = default; \
    Type& Type::operator=(const Type&) = default;     \
    }                                                 \
    template const platform::RecordInfo& platform::RecordOf<engine_core::networking::Type>();
