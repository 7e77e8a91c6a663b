#pragma once

#include "sandbox/master_data.h"

namespace sandbox {

// Makes a client's table as if it had been downloaded from this server.
template <class TContainer>
void Fill(TContainer& table) {
    for (const auto& row : Table<TContainer>().Values()) {
        using Object = std::remove_cvref_t<decltype(row)>;
        table.UpdateLocalData(platform::New<Object>(typename Object::RecordType(row)));
    }
}

}  // namespace sandbox
