#pragma once
#include <typeindex>

namespace Orbwell {

// One object of each type that is asked for, from then on until the game ends. Nobody lists the types, so whoever adds
// to one concerns only those who include it.
class FeatureData {
public:
    FeatureData() = default;
    FeatureData(const FeatureData&) = delete;
    FeatureData& operator=(const FeatureData&) = delete;

    template<class T>
    T& Of() {
        std::shared_ptr<void>& data = all[typeid(T)];
        if (!data) data = std::make_shared<T>();
        return *static_cast<T*>(data.get());
    }

private:
    std::unordered_map<std::type_index, std::shared_ptr<void>> all;
};

}
