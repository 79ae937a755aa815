#pragma once
#include <filesystem>
#include <stdlib.h>
#include "engine/device/Device.h"

// An empty data folder for the device, as long as the test runs.
class TestFolder {
public:
    TestFolder() {
        std::string name = std::filesystem::temp_directory_path() / "pomms-XXXXXX";
        path = mkdtemp(name.data());
        GiveToDevice();
    }
    ~TestFolder() { std::filesystem::remove_all(path); }

    void GiveToDevice() const {
        Engine::Device& device = Engine::Device::I();
        device.dataPath = path;
        device.cachePath = path + "/cache";
        device.temporaryPath = path + "/temporary";
    }

    std::string path;
};
