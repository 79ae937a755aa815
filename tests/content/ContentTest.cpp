#include <filesystem>
#include "TestWorld.h"
#include "engine/content/Bundle.h"
#include "engine/content/HeavyAssets.h"
#include "engine/device/Device.h"

using namespace Engine;

namespace {

using ContentTest = TestWorld;

// Whatever the game could ever load: each name, field and reference in content must be right.
TEST_F(ContentTest, EverythingCanBeLoaded) {
    Resources::I();
    const std::string folder = Device::I().packagePath;
    std::vector<std::shared_ptr<Bundle>> bundles{Bundle::OpenFile(folder + "/resources.ab")};
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder + "/a"))
        if (file.path().extension() == ".ab") bundles.push_back(Bundle::OpenFile(file.path(), 32));
    for (const auto& bundle : bundles) {
        for (const std::string& name : bundle->Names()) {
            SCOPED_TRACE(name);
            if (!bundle->Load<GameObject>(name)) EXPECT_TRUE(bundle->Load<Asset>(name));
            EXPECT_EQ(std::exchange(errors, {}), std::vector<std::string>());
        }
        // All of it together would take gigabytes. A while later nobody waits for it any more.
        for (int frame = 0; frame < 500; ++frame) world.clock.Advance(STEP);
        HeavyAssets::I().MakeRoom(0);
    }
}

}
