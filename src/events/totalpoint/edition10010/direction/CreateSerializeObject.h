#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/template/Templates.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

// Puts a copy of a template into a scenery, and tells it what its own template can't know. Only content needs it.
class CreateSerializeObject : public Behaviour {
public:
    void Create(Ref<GameObject> parent = {});  // none: below itself
    Ref<GameObject> CacheObj() const { return cacheObj; }

private:
    template<class T>
    struct InvokeEvent {
        std::string MethodName;
        T Arg{};
        FIELDS(MethodName, Arg)
    };
    template<class T>
    void Send(const std::vector<InvokeEvent<T>>& messages) const;
    void Send(const std::string& method, const Argument& argument = {}) const;

    Template<Transform> sourceTemplate;
    std::string objectName;  // none: that of the template
    Vec3 localPosition{0}, localEulerAngles{0}, localScale{1};
    Ref<AnimatorController> controller;
    std::string stateName;
    std::vector<InvokeEvent<int>> intEvent;
    std::vector<InvokeEvent<float>> floatEvent;
    std::vector<InvokeEvent<bool>> boolEvent;
    std::vector<InvokeEvent<Ref<GameObject>>> objectEvent;
    std::vector<std::string> invokeMethod;  // the last ones

    Ref<GameObject> cacheObj;

    REFLECT(CreateSerializeObject, Behaviour, Optional(sourceTemplate), objectName, localPosition, localEulerAngles,
            localScale, Optional(controller), stateName, intEvent, floatEvent, boolEvent, objectEvent, invokeMethod)
};

// Does so by itself, and then lets others put theirs below what it has made.
class WakeCreateSerializeObject : public CreateSerializeObject {
public:
    void CreateAll();

private:
    struct ChildObject {
        std::string ParentName;  // its path there. Where there is none, it stays where its creator is
        Ref<CreateSerializeObject> Obj;
        FIELDS(ParentName, Obj)
    };

    void OnWake() override { CreateAll(); }

    std::vector<ChildObject> children;

    REFLECT(WakeCreateSerializeObject, CreateSerializeObject, children)
};

}
