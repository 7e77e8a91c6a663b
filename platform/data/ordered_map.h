#pragma once

#include <bit>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "platform/error.h"
#include "platform/list.h"

namespace platform {

// A hash map that keeps its keys in the order in which they were added. Replacing a value doesn't change the order. A
// new key takes the place of a removed one, beginning with the last one removed.
//
// Values never move in memory: a pointer or reference to a value is valid until its key is removed. If the keys are
// texts, string views can be used to find them.
//
//     for (auto& [key, value] : map) ...
template <class Key, class Value>
class OrderedMap {
public:
    using value_type = std::pair<const Key, Value>;
    // The type by which keys are looked up.
    using Wanted = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, Key>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (const auto& [key, value] : entries) Set(key, value);
    }
    OrderedMap(const OrderedMap& other) {
        for (const auto& [key, value] : other) Append(key, HashOf(key), value);
    }
    OrderedMap(OrderedMap&& other) noexcept { Swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        Swap(other);
        return *this;
    }

    int32_t Count() const { return count; }
    bool IsEmpty() const { return count == 0; }
    bool Contains(const Wanted& key) const { return IndexOf(key) >= 0; }

    // The value of a key, which must exist.
    Value& operator[](const Wanted& key) { return const_cast<Value&>(std::as_const(*this)[key]); }
    const Value& operator[](const Wanted& key) const {
        const Value* value = Find(key);
        if (!value) throw KeyNotFoundError("The map has no such key");
        return *value;
    }
    // The value of a key, or null.
    Value* Find(const Wanted& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
    const Value* Find(const Wanted& key) const {
        int32_t index = IndexOf(key);
        return index < 0 ? nullptr : &At(index).entry->second;
    }
    Value ValueOr(const Wanted& key, Value fallback) const {
        const Value* value = Find(key);
        return value ? *value : std::move(fallback);
    }

    // Adds the key or replaces its value.
    Value& Set(Key key, Value value) {
        size_t hash = HashOf(key);
        if (int32_t index = IndexOf(key, hash); index >= 0) return At(index).entry->second = std::move(value);
        return Append(std::move(key), hash, std::move(value));
    }
    // Adds a key, which must be new.
    Value& Add(Key key, Value value) {
        size_t hash = HashOf(key);
        if (IndexOf(key, hash) >= 0) throw ArgumentError("key", "The map has this key already");
        return Append(std::move(key), hash, std::move(value));
    }
    // Adds a key if it is new. Returns false and changes nothing otherwise.
    bool TryAdd(Key key, Value value) {
        size_t hash = HashOf(key);
        if (IndexOf(key, hash) >= 0) return false;
        Append(std::move(key), hash, std::move(value));
        return true;
    }
    // The value of the key, made with its default if the key is new.
    Value& GetOrAdd(Key key) {
        size_t hash = HashOf(key);
        if (int32_t index = IndexOf(key, hash); index >= 0) return At(index).entry->second;
        return Append(std::move(key), hash);
    }

    bool Remove(const Wanted& key) {
        if (count == 0) return false;
        size_t hash = HashOf(key);
        for (int32_t* link = &buckets[BucketOf(hash)]; *link >= 0; link = &At(*link).next) {
            int32_t index = *link;
            Slot& slot = At(index);
            if (slot.hash != hash || !(slot.entry->first == key)) continue;
            *link = slot.next;
            slot.next = std::exchange(firstFree, index);
            slot.entry.reset();
            count--;
            return true;
        }
        return false;
    }
    void Clear() { *this = OrderedMap(); }

    List<Key> Keys() const {
        List<Key> keys = List<Key>::Empty();
        for (const auto& entry : *this) keys.Add(entry.first);
        return keys;
    }
    List<Value> Values() const {
        List<Value> values = List<Value>::Empty();
        for (const auto& entry : *this) values.Add(entry.second);
        return values;
    }

    template <class Map, class Entry>
    class Iterator {
    public:
        using value_type = OrderedMap::value_type;
        using difference_type = ptrdiff_t;
        using iterator_category = std::forward_iterator_tag;
        using reference = Entry&;
        using pointer = Entry*;

        Iterator() = default;
        Iterator(Map* map, int32_t index) : map(map), index(index) { SkipFree(); }
        Entry& operator*() const { return *map->At(index).entry; }
        Entry* operator->() const { return &**this; }
        Iterator& operator++() {
            index++;
            SkipFree();
            return *this;
        }
        Iterator operator++(int) {
            Iterator before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Iterator& other) const { return index == other.index; }

    private:
        void SkipFree() {
            while (index < map->used && !map->At(index).entry) index++;
        }

        Map* map = nullptr;
        int32_t index = 0;
    };
    using iterator = Iterator<OrderedMap, value_type>;
    using const_iterator = Iterator<const OrderedMap, const value_type>;

    iterator begin() { return {this, 0}; }
    iterator end() { return {this, used}; }
    const_iterator begin() const { return {this, 0}; }
    const_iterator end() const { return {this, used}; }
    size_t size() const { return static_cast<size_t>(count); }
    bool empty() const { return count == 0; }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) {
        return a.count == b.count && std::equal(a.begin(), a.end(), b.begin());
    }

private:
    struct Slot {
        std::optional<value_type> entry;
        size_t hash = 0;
        int32_t next = -1;  // the next slot in the same bucket, or the next free one
    };

    // The slots are in blocks of 4, 8, 16 and so on, so that none has to move when the map grows.
    Slot& At(int32_t index) { return const_cast<Slot&>(std::as_const(*this).At(index)); }
    const Slot& At(int32_t index) const {
        uint32_t place = static_cast<uint32_t>(index) + 4;
        uint32_t width = static_cast<uint32_t>(std::bit_width(place));
        return blocks[width - 3][place - (1u << (width - 1))];
    }

    size_t Capacity() const { return (size_t{4} << blocks.size()) - 4; }

    static size_t HashOf(const Wanted& key) {
        // The standard library uses a number itself as its hash. The multiplication spreads it, because only the upper
        // bits choose a bucket.
        return std::hash<Wanted>()(key) * 0x9E3779B97F4A7C15u;
    }
    size_t BucketOf(size_t hash) const { return hash >> (64 - std::bit_width(buckets.size() - 1)); }

    int32_t IndexOf(const Wanted& key) const { return count == 0 ? -1 : IndexOf(key, HashOf(key)); }
    int32_t IndexOf(const Wanted& key, size_t hash) const {
        if (count == 0) return -1;
        int32_t index = buckets[BucketOf(hash)];
        while (index >= 0) {
            const Slot& slot = At(index);
            if (slot.hash == hash && slot.entry->first == key) break;
            index = slot.next;
        }
        return index;
    }

    template <class... Arguments>
    Value& Append(Key key, size_t hash, Arguments&&... arguments) {
        bool reuse = firstFree >= 0;
        if (!reuse && static_cast<size_t>(used) == Capacity()) Grow();
        int32_t index = reuse ? firstFree : used;
        Slot& slot = At(index);
        slot.entry.emplace(std::piecewise_construct, std::forward_as_tuple(std::move(key)),
                           std::forward_as_tuple(std::forward<Arguments>(arguments)...));
        (reuse ? firstFree = slot.next : used++);
        count++;
        slot.hash = hash;
        Chain(index);
        return slot.entry->second;
    }
    void Chain(int32_t index) {
        Slot& slot = At(index);
        slot.next = std::exchange(buckets[BucketOf(slot.hash)], index);
    }
    void Grow() {
        // There is no free slot here, so every slot below `used` has an entry.
        blocks.push_back(std::make_unique<Slot[]>(size_t{4} << blocks.size()));
        buckets.assign(Capacity() + 4, -1);
        for (int32_t i = 0; i < used; i++) Chain(i);
    }
    void Swap(OrderedMap& other) noexcept {
        std::swap(blocks, other.blocks);
        std::swap(buckets, other.buckets);
        std::swap(used, other.used);
        std::swap(count, other.count);
        std::swap(firstFree, other.firstFree);
    }

    std::vector<std::unique_ptr<Slot[]>> blocks;
    std::vector<int32_t> buckets;  // the first slot of each hash, or -1
    int32_t used = 0;  // the number of slots that have ever been used
    int32_t count = 0;
    int32_t firstFree = -1;
};

}  // namespace platform
