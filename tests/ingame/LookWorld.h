/*
 * Builds an object with the component under test and three particle systems as children, then
 * reports which of them emit, so a test can follow what the component switches on over time.
 */
#pragma once
#include "TestWorld.h"
#include "engine/particles/ParticleSystem.h"

// The components that content drives by itself.
class LookWorld : public TestWorld {
protected:
    // With three looping particle systems below it: A, B and C.
    template<class T>
    T& Make(const std::string& fields, const std::string& onA = "") {
        const std::string system = R"("ParticleSystem": {"loops": true, "rate": 60, "playsOnEnable": false})";
        // The text in onA goes right before A's system, so unless empty it has to end with a
        // comma.
        world.templates.Describe(
            "Look",
            fmt::format(
                R"({{"{}": {}, "children": [{{"name": "A", {}{}}}, {{"name": "B", {}}}, {{"name": "C", {}}}]}})",
                T::StaticClass().name, fields, onA, system, system, system));
        object = Engine::Instantiate("Look", scene);
        object->Transform().position.z = 5;
        return *object->template GetComponent<T>();
    }

    std::string Emitting(int frames) {
        Frames(frames);
        // Stays empty if none emits; with A and C it holds both letters.
        std::string names;
        for (const auto& system : object->FindComponents<Engine::ParticleSystem>())
            if (system->IsEmitting()) names += system->Object().name;
        return names;
    }

    Engine::Ref<Engine::GameObject> object;
};
