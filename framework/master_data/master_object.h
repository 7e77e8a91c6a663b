#pragma once

#include "framework/framework.h"

namespace framework {

// A row of a master table. Rows are never changed: a download puts new ones in their place, and whoever still shows an
// old one keeps it.
class MasterObject : public Object {
public:
    virtual int64_t Key() const = 0;
    // The server's mark on a downloaded row: set, the row is to be stored; cleared, it is to be removed. Its name in
    // the data, `deleteFlg`, says the opposite.
    virtual bool IsKept() const = 0;
    // The plain record, as files hold it.
    virtual void* Record() = 0;
};

// Gives the record of a table its place among the counted objects.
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
