#pragma once
#include <concepts>
#include "core/scene/SceneType.h"
#include "net/List.h"

namespace Orbwell {

// A record that a cache can hold: it names its own key.
template<class T, class Key>
concept IServerData = requires(const T& record) {
    { record.GetKey() } -> std::convertible_to<Key>;
};

class IServerDataClear {
public:
    virtual ~IServerDataClear() = default;
    virtual bool IsClear(SceneType type) const = 0;
    virtual void Clear() = 0;
};

// The game's copy of a list that the server keeps, one record for each key. A record that is saved again takes the
// place of the one before; those that a response leaves out stay.
//
//     for (const Net::UserChara& chara : data.UserChara) Show(chara);
//     if (const auto chara = data.UserChara.Get(charaId)) ...
//
// It holds the records themselves: whoever changes one changes it for all.
template<class T, class Key>
class ServerDataModel : public IServerDataClear, private Zelkor::Net::List<T> {
public:
    using List = Zelkor::Net::List<T>;

    ServerDataModel() = default;
    ServerDataModel(const ServerDataModel&) = delete;
    ServerDataModel& operator=(const ServerDataModel&) = delete;

    int Count() const { return int(List::size()); }
    using List::begin;
    using List::empty;
    using List::end;
    using List::operator[];

    // Null, where there is none.
    Shared<T> Get(Key key) const { return GetByIndex(Find(key)); }
    Shared<T> GetByIndex(int index) const { return index >= 0 && index < Count() ? List::Share(index) : nullptr; }
    bool ContainsKey(Key key) const { return Find(key) >= 0; }

    // A list of its own, for whoever keeps it or changes the cache meanwhile. The other is the cache's.
    List GetAll() const {
        return GetAll([](const T&) { return true; });
    }
    const List& GetAllByList() const { return *this; }

    // Those that the condition holds for.
    template<class Condition>
    List GetAll(Condition condition) const {
        List all{std::initializer_list<T>()};
        for (int i = 0; i < Count(); ++i)
            if (condition((*this)[i])) all.Add(List::Share(i));
        return all;
    }

    void Save(Shared<T> item) {
        static_assert(IServerData<T, Key>);
        if (!item) return;
        const int index = Find(item->GetKey());
        if (index < 0) List::Add(item);
        OnSave(*item);
        if (index >= 0) List::Items().at(index) = item;
    }
    void Save(const List& items) {
        for (std::size_t i = 0; i < items.size(); ++i) Save(items.Share(i));
    }

    bool Remove(Key key) {
        const int index = Find(key);
        if (index < 0) return false;
        List::Items().erase(List::Items().begin() + index);
        return true;
    }

    // Stops at the first key that isn't there.
    bool Removes(const std::vector<Key>& keys) {
        return std::all_of(keys.begin(), keys.end(), [this](Key key) { return Remove(key); });
    }

    // Whether to clear it when that scene is entered.
    bool IsClear(SceneType type) const override { return type == clearSceneType; }
    void Clear() override {
        List::RemoveIf([](const T&) { return true; });
    }

protected:
    // For every record on its way into the cache. Get still finds the one that it replaces.
    virtual void OnSave(T&) {}

    SceneType clearSceneType = SceneType::None;

private:
    int Find(Key key) const {
        for (int i = 0; i < Count(); ++i)
            if (Key((*this)[i].GetKey()) == key) return i;
        return -1;
    }
};

}
