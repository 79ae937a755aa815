#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "platform/native/NativeManager.h"
#include "standin/phone/Phone.h"

// The game's ends of the bridge on a phone whose player does what the test has chosen.
class PhoneWorld : public TestWorld {
protected:
    using Phone = Orbwell::Phone;
    using Topic = Phone::Topic;

    // Writes down what a callback hears.
    auto Hear(std::string name) {
        return [=, this](const auto&... values) {
            heard += name;
            ((heard += fmt::format(":{}", values)), ...);
            heard += ' ';
        };
    }
    std::string Heard() {
        Frames(5);
        return std::exchange(heard, {});
    }

    TestFolder folder;
    std::string heard;
    Phone& phone = Phone::I();
    Orbwell::NativeReceiver& receiver = scene.AddChild("NativeReceiver").AddComponent<Orbwell::NativeReceiver>();
    Orbwell::NativeManager& manager = scene.AddComponent<Orbwell::NativeManager>();
};
