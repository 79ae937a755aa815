#pragma once
#include <memory>

namespace Engine {

[[noreturn]] void ThrowMissing(const char* reader);

// What several keep and change together, or nothing: std::shared_ptr, but reading through an empty one throws. So data
// that the server left out ends the callback that needs it, never the program.
template<class T>
class Shared : public std::shared_ptr<T> {
public:
    using std::shared_ptr<T>::shared_ptr;
    Shared() = default;
    Shared(std::shared_ptr<T> other) : std::shared_ptr<T>(std::move(other)) {}

    T* operator->() const {
        T* const target = this->get();
        if (!target) ThrowMissing(__PRETTY_FUNCTION__);
        return target;
    }
    T& operator*() const { return *operator->(); }
};

}
