#pragma once
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>
#include "engine/object/Shared.h"

namespace Zelkor::Net {

// What lists of all types have in common, for code that doesn't know the type. It also keeps them cheap to compile:
// there are hundreds.
class ListBase {
public:
    explicit operator bool() const { return bool(items); }

protected:
    friend class Serializer;
    [[noreturn]] static void ThrowOutside(std::size_t index, std::size_t size);

    std::shared_ptr<void> items;
};

class RecordListBase : public ListBase {
public:
    using Records = std::vector<std::shared_ptr<void>>;

    std::size_t size() const { return items ? Items().size() : 0; }
    bool empty() const { return size() == 0; }

protected:
    friend class Serializer;
    Records& Items() const { return *static_cast<Records*>(items.get()); }
    const std::shared_ptr<void>& At(std::size_t index) const;
    void Add(std::shared_ptr<void> record);
    void RemoveIf(const std::function<bool(void*)>& condition);
};

// A list as the server and the saves know it: it may be missing, which is not the same as empty, though both read
// alike. Copies share the items.
//
//     for (const UserChara& chara : response.UserCharas) Show(chara);
//     if (!response.UserCharas) ...  // missing
//
// A list of records shares each of them as well, with whoever keeps one: selected = charas.Share(0). A place outside
// the list throws, and so does any place of a missing one.
template<class T, bool HoldsRecords = std::is_class_v<T> && !std::is_same_v<T, std::string>>
class List : public ListBase {
public:
    List() = default;
    List(std::nullptr_t) {}
    List(std::vector<T> list) { items = std::make_shared<std::vector<T>>(std::move(list)); }
    List(std::initializer_list<T> list) : List(std::vector<T>(list)) {}

    std::size_t size() const { return items ? Items().size() : 0; }
    bool empty() const { return size() == 0; }
    T* begin() const { return items ? Items().data() : nullptr; }
    T* end() const { return begin() + size(); }
    T& operator[](std::size_t index) const {
        if (index >= size()) ThrowOutside(index, size());
        return Items()[index];
    }

    // Whoever shares the list sees the change.
    void Add(T item) {
        if (!items) *this = std::vector<T>();
        Items().push_back(std::move(item));
    }
    template<class Condition>
    void RemoveIf(Condition condition) {
        if (items) std::erase_if(Items(), condition);
    }

private:
    std::vector<T>& Items() const { return *static_cast<std::vector<T>*>(items.get()); }
};

template<class T>
class List<T, true> : public RecordListBase {
public:
    class Iterator {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;

        T& operator*() const { return *static_cast<T*>(at->get()); }
        T* operator->() const { return &**this; }
        Iterator& operator++() { return ++at, *this; }
        Iterator operator++(int) { return {at++}; }
        bool operator==(const Iterator&) const = default;

        const std::shared_ptr<void>* at = nullptr;
    };

    List() = default;
    List(std::nullptr_t) {}
    List(std::initializer_list<T> list) {
        items = std::make_shared<Records>();
        for (const T& record : list) Add(record);
    }

    Iterator begin() const { return {items ? Items().data() : nullptr}; }
    Iterator end() const { return {begin().at + size()}; }
    T& operator[](std::size_t index) const { return *static_cast<T*>(At(index).get()); }
    Engine::Shared<T> Share(std::size_t index) const { return std::static_pointer_cast<T>(At(index)); }

    // Whoever shares the list sees the change.
    void Add(std::shared_ptr<T> record) { RecordListBase::Add(std::move(record)); }
    void Add(T record) { Add(std::make_shared<T>(std::move(record))); }
    template<class Condition>
    void RemoveIf(Condition condition) {
        RecordListBase::RemoveIf([&](void* record) { return condition(*static_cast<T*>(record)); });
    }
};

// Each record of the list, shared with it.
template<class T>
std::vector<Engine::Shared<T>> SharesOf(const List<T>& list) {
    std::vector<Engine::Shared<T>> shares;
    for (std::size_t i = 0; i < list.size(); ++i) shares.push_back(list.Share(i));
    return shares;
}

}

namespace Orbwell {
using Engine::Shared;
}
