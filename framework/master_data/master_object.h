#pragma once

#include "framework/framework.h"

namespace framework {

// A row of a master table. Rows are never changed: a download replaces them, and screens that still show an old row
// keep it.
class MasterObject : public Object {
public:
    virtual int64_t Key() const = 0;
    // Whether a downloaded row is to be stored or removed. In the data this is called `deleteFlg`, which says the
    // opposite.
    virtual bool IsKept() const = 0;
    // The plain record, which is what files contain.
    virtual void* Record() = 0;
};

// Wraps a table's record in a counted object.
template <class TRecord>
class MasterObjectBase : public MasterObject, public TRecord {
public:
    using RecordType = TRecord;

    MasterObjectBase() = default;
    explicit MasterObjectBase(TRecord record) : TRecord(std::move(record)) {}

    int64_t Key() const final { return this->id; }
    bool IsKept() const final { return this->deleteFlg; }
    void* Record() final { return static_cast<TRecord*>(this); }
};

}  // namespace framework
