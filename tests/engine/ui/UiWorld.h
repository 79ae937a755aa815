#pragma once
#include "TestWorld.h"
#include "engine/device/Input.h"
#include "engine/ui/Canvas.h"

// A canvas on a screen of 640 x 1136 pixels, each one UI unit, and a finger or two.
class UiWorld : public TestWorld {
protected:
    // With this part of its parent's rectangle, from the lower left corner on.
    static Engine::GameObject& AddRect(Engine::GameObject& parent, const std::string& name, const Engine::Rect& place) {
        Engine::GameObject& object = parent.AddChild(name);
        Engine::RectTransform& rect = Engine::RectOf(object);
        rect.anchorMin = rect.anchorMax = Engine::Vec2(0);
        rect.SetOffsets(place.min, place.max);
        return object;
    }

    template<class T>
    T& Add(Engine::GameObject& parent, const Engine::Rect& place) {
        return AddRect(parent, std::string(T::StaticClass().name), place).AddComponent<T>();
    }

    // Each takes a frame.
    void Press(Engine::Vec2 place, int finger = 0) {
        Touch([&](Engine::Input& input) { input.Press(place, finger); });
    }
    void Move(Engine::Vec2 place, int finger = 0) {
        Touch([&](Engine::Input& input) { input.Move(place, finger); });
    }
    void Release(int finger = 0) {
        Touch([&](Engine::Input& input) { input.Release(finger); });
    }
    void Tap(Engine::Vec2 place) {
        Press(place);
        Release();
    }

    template<class Act>
    void Touch(Act act) {
        Engine::Input::I().BeginFrame();
        act(Engine::Input::I());
        Frames(1);
    }

    Engine::Canvas& canvas = scene.AddChild("Canvas").AddComponent<Engine::Canvas>();
    Engine::GameObject& top = canvas.Object();
};
