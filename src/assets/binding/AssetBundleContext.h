#pragma once
#include "core/Game.h"

namespace Orbwell {

// Stands on a part of a view that code fills, and tells its name and what else its artist wants code to know.
class AssetBundleBinder : public Behaviour {
public:
    struct AssetBundleParam {
        std::string key;
        std::string stringValue;
        int intValue = 0;
        FIELDS(key, stringValue, intValue)
    };

    const std::string& Key() const { return key; }
    int GetInt(std::string_view name) const { return Get(name).intValue; }  // 0 where there is none
    const std::string& GetString(std::string_view name) const { return Get(name).stringValue; }

private:
    const AssetBundleParam& Get(std::string_view name) const;

    std::string key;
    std::vector<AssetBundleParam> parameters;
    REFLECT(AssetBundleBinder, Behaviour, key, parameters)
};

template<class T>
class AssetBundleComponent;
template<class T>
class AssetBundleComponents;

// Stands on the root of a view from a bundle. Code finds the view's parts here by their keys:
//
//     const auto amount = context->GetComponent<Label>("ItemAmount");
//     AssetBundleContextUtil::SetText(amount, item.Amount);
class AssetBundleContext : public Behaviour {
public:
    std::vector<Ref<AssetBundleBinder>> GetBinders(std::string_view key, bool isStartWith = false) const;
    Ref<AssetBundleBinder> TryGetBinder(std::string_view key) const;  // the first one

    template<class T>
    AssetBundleComponent<T> GetComponent(std::string_view name) const {
        return {*this, name};
    }

    // Of all whose keys begin like this.
    template<class T>
    AssetBundleComponents<T> GetComponents(std::string_view name) const {
        return {*this, name};
    }

private:
    std::vector<Ref<AssetBundleBinder>> binders;
    REFLECT(AssetBundleContext, Behaviour, Optional(binders))
};

// A component beside a binder. Both may be absent.
template<class T>
class AssetBundleComponent {
public:
    AssetBundleComponent(const AssetBundleContext& context, std::string_view key) : binder(context.TryGetBinder(key)) {
        if (!binder) return;
        Component = binder->Object().template GetComponent<T>();
        if (!Component) LogError("Target Component Not found. Component: " + std::string(T::StaticClass().name));
    }

    Ref<T> Component;
    bool IsValid() const { return bool(Component); }
    int GetInt(std::string_view key) const { return binder ? binder->GetInt(key) : 0; }
    std::string GetString(std::string_view key) const { return binder ? binder->GetString(key) : std::string(); }

private:
    Ref<AssetBundleBinder> binder;
};

// Those beside several binders, one for each, be it absent.
template<class T>
class AssetBundleComponents {
public:
    AssetBundleComponents(const AssetBundleContext& context, std::string_view key)
        : binders(context.GetBinders(key, true)) {
        for (const auto& binder : binders) Components.push_back(binder->Object().template GetComponent<T>());
    }

    std::vector<Ref<T>> Components;
    bool IsValid() const { return !Components.empty(); }
    int Count() const { return int(Components.size()); }
    int GetInt(int index, std::string_view key) const { return binders.at(std::size_t(index))->GetInt(key); }
    std::string GetString(int index, std::string_view key) const {
        return binders.at(std::size_t(index))->GetString(key);
    }

private:
    std::vector<Ref<AssetBundleBinder>> binders;
};

}
