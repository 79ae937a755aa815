#pragma once
#include <functional>
#include "engine/base/Math.h"
#include "engine/object/World.h"

namespace Engine {

// The folder "content" beside the program.
std::string FindPackage();

// The phone, or what stands for it on a desk. Settings come from the command line and the environment, so that a test
// can be any phone.
class Device : public Service {
public:
    static Device& I() { return World::I().Get<Device>(); }

    std::string appVersion = "1.0.0";
    std::string bundleId = "com.orbwell.pomms";
    std::string system = "Android OS 10";
    std::string model = "Desk";
    std::string language = "zh-CN";
    int memoryMegabytes = 4096;
    int usedMemoryMegabytes = 512;

    Vec2 screenSize{640, 1136};          // pixels
    Rect safeArea{{0, 0}, {640, 1136}};  // without notch and rounded corners
    int targetFrameRate = 60;
    bool keepsAwake = false;
    bool isClosing = false;  // the player leaves: the program ends with this frame

    // Folders. Nothing is ever written outside the first three.
    std::string dataPath = "data";
    std::string cachePath = "data/cache";
    std::string temporaryPath = "data/temporary";
    std::string packagePath = FindPackage();  // what came with the program; read only

    // The program puts HasNetwork here, if its server is elsewhere.
    std::function<bool()> hasNetwork = [] { return true; };

    // The program puts OpenInBrowser here; in tests nothing opens.
    Action<std::string> openAddress;
};

bool HasNetwork();

// http, https and mailto only, and never through a shell.
void OpenInBrowser(const std::string& address);

}
