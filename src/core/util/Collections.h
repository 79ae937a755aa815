#pragma once
#include <algorithm>
#include <map>
#include <vector>
#include "engine/base/Random.h"
#include "net/List.h"

// What the game asks of lists, beside the standard algorithms.
namespace Orbwell {

// The default value where none passes.
template<class T, class Test>
T Find(const std::vector<T>& items, Test test) {
    const auto found = std::ranges::find_if(items, test);
    return found == items.end() ? T() : *found;
}

// Shares the record with the list.
template<class T, class Test>
Shared<T> Find(const Zelkor::Net::List<T>& records, Test test) {
    for (std::size_t i = 0; i < records.size(); ++i)
        if (test(records[i])) return records.Share(i);
    return nullptr;
}

template<class T, class Test>
std::vector<T> FindAll(const std::vector<T>& items, Test test) {
    std::vector<T> found;
    std::ranges::copy_if(items, std::back_inserter(found), test);
    return found;
}

template<class T, class Test>
int FindIndex(const std::vector<T>& items, Test test, int start = 0) {
    for (int i = std::max(start, 0); i < int(items.size()); ++i)
        if (test(items[i])) return i;
    return -1;
}

template<class T>
bool HasIndex(const std::vector<T>& items, int index) {
    return index >= 0 && index < int(items.size());
}

// Calls for the items that are there now, also when a call adds or removes some.
template<class T, class Call>
void For(std::vector<T>& items, Call call) {
    for (std::size_t i = 0, count = items.size(); i < count && i < items.size(); ++i) call(items[i]);
}

template<class T, class Function>
auto Map(const std::vector<T>& items, Function function) {
    std::vector<std::decay_t<decltype(function(items.front()))>> results;
    results.reserve(items.size());
    for (const T& item : items) results.push_back(function(item));
    return results;
}

template<class Key, class Value>
Value GetValueOrDefault(const std::map<Key, Value>& map, const Key& key, Value otherwise = {}) {
    const auto found = map.find(key);
    return found == map.end() ? otherwise : found->second;
}

// Drawn at random; without repeats there are at most as many as there are different values.
inline std::vector<int> Randoms(const std::vector<int>& values, int count, bool allowsRepeats = false) {
    std::vector<int> left = values;
    if (!allowsRepeats) {
        std::ranges::sort(left);
        left.erase(std::unique(left.begin(), left.end()), left.end());
    }
    std::vector<int> drawn;
    while (int(drawn.size()) < count && !left.empty()) {
        const int place = Engine::GameRandom().Range(0, int(left.size()));
        drawn.push_back(left[place]);
        if (!allowsRepeats) left.erase(left.begin() + place);
    }
    return drawn;
}

// ---- Only other editions call these

template<class T, class Test>
int FindLastIndex(const std::vector<T>& items, Test test) {
    for (int i = int(items.size()) - 1; i >= 0; --i)
        if (test(items[i])) return i;
    return -1;
}

}
