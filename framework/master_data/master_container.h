#pragma once

#include "framework/local_data/file_key.h"
#include "framework/master_data/master_table.h"
#include "platform/data/ordered_map.h"

namespace framework {

// The rows of one master table by their ids, with the encrypted file they are kept in. One worker at a time may fill
// or save it.
class MasterContainer : public Object {
public:
    const MasterTable& Table() const { return table; }
    const std::string& MasterName() const { return table.Name(); }
    int32_t Count() const { return rows.Count(); }
    bool Contains(int64_t id) const { return rows.Contains(id); }

    // Adds the rows of the file, if there is one.
    void LoadMaster(const std::string& directory, const FileKey& key);
    // Writes the file if the rows are others than when it was read or written.
    void SaveMaster(const std::string& directory, const FileKey& key);

    // Adds the row, or puts it in the place of the one with its id.
    void UpdateLocalData(Ref<MasterObject> row);
    void DeleteLocalData(int64_t id);

protected:
    using Rows = OrderedMap<int64_t, Ref<MasterObject>>;

    explicit MasterContainer(const MasterTable& table) : table(table) {}

    const MasterTable& table;
    Rows rows;

private:
    std::string PathIn(const std::string& directory) const;

    bool isSaved = true;
};

// What the tables share whose rows are of a known class. Their own finders stand in the classes derived from it.
template <class TObject>
class MasterContainerBase : public MasterContainer {
public:
    MasterContainerBase() : MasterContainer(MasterTable::Of<TObject>()) {}

    // None without such a row.
    Ref<const TObject> FindData(int64_t id) const {
        const Ref<MasterObject>* row = rows.Find(id);
        return row ? Ref<const TObject>(&AsRow(*row)) : Ref<const TObject>();
    }
    // The first row that fits, or none.
    template <class Predicate>
    Ref<const TObject> FindFirst(Predicate predicate) const {
        for (const TObject& row : Values()) {
            if (predicate(row)) return Ref<const TObject>(&row);
        }
        return {};
    }

    // All rows in the order in which their ids came, as `const TObject&`. Who keeps one makes a Ref of its address.
    class Range {
    public:
        class Iterator {
        public:
            using value_type = TObject;
            using difference_type = ptrdiff_t;
            using iterator_category = std::forward_iterator_tag;
            using reference = const TObject&;
            using pointer = const TObject*;

            Iterator() = default;
            explicit Iterator(Rows::const_iterator place) : place(place) {}
            reference operator*() const { return AsRow(place->second); }
            pointer operator->() const { return &**this; }
            Iterator& operator++() {
                ++place;
                return *this;
            }
            Iterator operator++(int) { return Iterator(place++); }
            bool operator==(const Iterator&) const = default;

        private:
            Rows::const_iterator place;
        };

        explicit Range(const Rows& rows) : rows(&rows) {}
        Iterator begin() const { return Iterator(rows->begin()); }
        Iterator end() const { return Iterator(rows->end()); }

    private:
        const Rows* rows;
    };
    Range Values() const { return Range(rows); }

private:
    static const TObject& AsRow(const Ref<MasterObject>& row) { return static_cast<const TObject&>(*row); }
};

}  // namespace framework
