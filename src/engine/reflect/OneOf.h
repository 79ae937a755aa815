#pragma once
#include <stdexcept>
#include "engine/object/Shared.h"
#include "engine/reflect/Reflect.h"

namespace Engine {

// A field for an object of one of several classes. Its record tells which: {"type": "Wait", "seconds": 2.5}. The base
// of those classes, which all have REFLECT, says how:
//
//     class Step : public Referable {
//     public:
//         static constexpr std::string_view LABEL = "type";
//         static const ClassInfo* ClassFor(StepType type);  // null where there is none
//
// To be read and written by FieldText.
template<class Base>
class OneOf {
public:
    const Shared<Base>& Get() const { return object; }
    Base* operator->() const { return object.operator->(); }

    void ListFields(Fields& fields) {
        if (!object || madeFor != label) Make();
        fields.Add(Base::LABEL, {label});
        object->ListFields(fields);
    }

private:
    template<class Label>
    static Label LabelOf(const ClassInfo* (*)(Label));
    using Label = decltype(LabelOf(&Base::ClassFor));

    void Make() {
        const ClassInfo* const info = Base::ClassFor(label);
        if (!info)
            throw std::invalid_argument("label: " + NameOf(label) + " not found on " + std::string(InfoOf(label).name));
        object.reset(static_cast<Base*>(info->create().release()));
        madeFor = label;
    }

    Label label{};
    Label madeFor{};
    Shared<Base> object;
};

}
