#pragma once
#include "core/Game.h"
#include "engine/base/Format.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Takes the text of its object's label as a format, and fills in values.
class TextValueInjector : public Behaviour {
public:
    // Values that don't fit the format leave the text as it is.
    template<class... Values>
    void Inject(const Values&... values) {
        const std::array<FormatValue, sizeof...(Values)> list{values...};
        InjectAll(list);
    }

protected:
    void OnWake() override;

private:
    void InjectAll(std::span<const FormatValue> values);

    Ref<Label> target;
    std::string format;

    REFLECT(TextValueInjector, Behaviour)
};

}
