#pragma once
#include <cstdint>
#include <vector>

namespace Zelkor {

// A map from ids to values. Its order is part of what callers rely on: all values come bucket by bucket, a bucket being
// the id modulo the table's size, the latest first.
template<class T>
class UIntKeyDictionary {
public:
    explicit UIntKeyDictionary(int capacity = 0) : buckets(std::max(capacity, 1), -1), entries(std::max(capacity, 1)) {}

    int Count() const { return count - freeCount; }
    bool ContainsKey(std::uint32_t key) const { return FindEntry(key) >= 0; }

    bool TryGetValue(std::uint32_t key, T& value) const {
        const int found = FindEntry(key);
        value = found < 0 ? T() : entries[found].value;
        return found >= 0;
    }

    // The default value where there is none.
    T Get(std::uint32_t key) const {
        T value;
        TryGetValue(key, value);
        return value;
    }

    // The value itself, made when it is missing.
    T& operator[](std::uint32_t key) {
        const int found = FindEntry(key);
        return entries[found < 0 ? Insert(key) : found].value;
    }
    void Add(std::uint32_t key, T value) { (*this)[key] = std::move(value); }

    bool Remove(std::uint32_t key) {
        for (int* link = &buckets[key % buckets.size()]; *link >= 0; link = &entries[*link].next) {
            const int found = *link;
            if (entries[found].key != key) continue;
            *link = entries[found].next;
            entries[found] = {freeList, 0, T()};
            freeList = found;
            ++freeCount;
            return true;
        }
        return false;
    }

    void Clear() {
        std::fill(buckets.begin(), buckets.end(), -1);
        std::fill(entries.begin(), entries.begin() + count, Entry());
        freeList = -1;
        count = freeCount = 0;
    }

    // ---- Only other editions call these

    // Without the values that are there but null.
    std::vector<T> GetAllElements() const {
        std::vector<T> all;
        all.reserve(Count());
        for (const int first : buckets)
            for (int i = first; i >= 0; i = entries[i].next) {
                if constexpr (requires(const T& value) { value == nullptr; })
                    if (entries[i].value == nullptr) continue;
                all.push_back(entries[i].value);
            }
        return all;
    }

private:
    struct Entry {
        int next = -1;
        std::uint32_t key = 0;
        T value{};
    };

    int FindEntry(std::uint32_t key) const {
        int i = buckets[key % buckets.size()];
        while (i >= 0 && entries[i].key != key) i = entries[i].next;
        return i;
    }

    int Insert(std::uint32_t key) {
        int slot = freeList;
        if (slot >= 0) {
            freeList = entries[slot].next;
            --freeCount;
        } else {
            if (count == int(buckets.size())) Grow();
            slot = count++;
        }
        int& first = buckets[key % buckets.size()];
        entries[slot] = {first, key, T()};
        first = slot;
        return slot;
    }

    void Grow() {
        std::size_t size = buckets.size() * 2 + 1;
        while (!IsPrime(size)) size += 2;
        buckets.assign(size, -1);
        entries.resize(size);
        for (int i = 0; i < count; ++i) {
            int& first = buckets[entries[i].key % size];
            entries[i].next = std::exchange(first, i);
        }
    }

    static bool IsPrime(std::size_t odd) {
        for (std::size_t factor = 3; factor * factor <= odd; factor += 2)
            if (odd % factor == 0) return false;
        return true;
    }

    std::vector<int> buckets;  // the first entry of each chain, or -1
    std::vector<Entry> entries;
    int freeList = -1;
    int count = 0;  // entries used so far, those on the free list included
    int freeCount = 0;
};

}
