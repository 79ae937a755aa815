#pragma once
#include <memory>

namespace Engine {

// A part of an object that only those files see which include its type: a change to it doesn't build the others, to
// which the object's header names it. It is made when somebody first asks for it.
template<class T>
class Hidden {
public:
    T& operator*() const {
        if (!part) part = std::make_shared<T>();
        return *part;
    }
    T* operator->() const { return &**this; }

private:
    mutable std::shared_ptr<T> part;
};

}
