#pragma once

#include "engine_core/utilities/data_list_base.h"

namespace engine_core::utilities {

// A list in which one entry can have the focus. Screens show it as selected.
template <class T>
class FocusableDataList : public DataListBase<T> {
    static_assert(!std::is_arithmetic_v<T>, "Numbers can't be told from indexes");

public:
    FocusableDataList() = default;
    // Focuses the first item, if there is one.
    explicit FocusableDataList(List<T> dataList) : DataListBase<T>(std::move(dataList)) { FocusData(0); }
    // Focuses the given entry. If it isn't in the list, focuses the first one.
    FocusableDataList(List<T> dataList, const T& firstFocusData) : DataListBase<T>(std::move(dataList)) {
        if (!TryFocusData(firstFocusData)) FocusData(0);
    }

    // The index of the entry with the focus; -1 if there is none.
    int32_t FocusedDataIndex() const { return focusedDataIndex; }
    T FocusedData() const { return ExistsFocusedData() ? (*this)[focusedDataIndex] : T(); }
    bool ExistsFocusedData() const { return focusedDataIndex >= 0; }

    void UnfocusData() { focusedDataIndex = -1; }
    // Moves the focus. If the index is invalid, no entry has the focus afterward.
    void FocusData(int32_t dataIndex) { focusedDataIndex = IsIndex(dataIndex) ? dataIndex : -1; }
    void FocusData(const T& data) {
        if (this->IsNone(data)) throw ArgumentNullError("data");
        FocusData(this->FindIndex(data));
    }
    // Moves the focus. If the index is invalid, nothing changes.
    bool TryFocusData(int32_t dataIndex) {
        if (!IsIndex(dataIndex)) return false;
        focusedDataIndex = dataIndex;
        return true;
    }
    bool TryFocusData(const T& data) { return !this->IsNone(data) && TryFocusData(this->FindIndex(data)); }

private:
    bool IsIndex(int32_t index) const { return index >= 0 && index < this->Count(); }

    int32_t focusedDataIndex = -1;
};

// A list in which the focus can move to the next or previous entry. After the last one comes the first one.
template <class T>
class FocusableLoopDataList : public FocusableDataList<T> {
public:
    using FocusableDataList<T>::FocusableDataList;

    // The neighbors of the entry with the focus; null if there is none.
    T GetPreviousData() const { return Neighbour(-1); }
    T GetNextData() const { return Neighbour(1); }
    void FocusPreviousData() { this->FocusData(GetPreviousData()); }
    void FocusNextData() { this->FocusData(GetNextData()); }
    void UpdateFocusedData(T value) { this->UpdateData(this->FocusedDataIndex(), std::move(value)); }

private:
    T Neighbour(int32_t step) const {
        if (!this->ExistsFocusedData()) return T();
        return (*this)[(this->FocusedDataIndex() + step + this->Count()) % this->Count()];
    }
};

}  // namespace engine_core::utilities
