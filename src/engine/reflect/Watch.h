#pragma once
#include "engine/reflect/Field.h"

namespace Engine {

// Tells whether the fields of some objects have changed since it was last asked. Much cheaper than making anew what is
// made of them. The objects must live as long as it is asked.
class Watch {
public:
    void Add(Referable& object);
    void Clear() { *this = {}; }
    bool HasChanged();

private:
    struct Bytes {
        const char* begin;
        std::size_t size;
    };
    void Add(const Field& field);

    std::vector<Bytes> plain;  // fields side by side are one
    std::vector<Field> others;
    std::string before;
    std::string now;
};

}
