#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>

namespace {

using Folders = std::set<std::string>;
const Folders ENGINE{"engine"};
const Folders GROUND{"engine", "core", "net", "model", "data", "assets", "platform", "ui"};

// Those of the ground that still know a feature. Whoever turns one round takes it off; no other comes on.
const std::set<std::string> LEFT{
    // The first scene, and who leads past it.
    "core/scene/Boot.cpp: scenes/opening/StartUp.h",
    // Lessons lock what the ground shows.
    "core/ui/BackKey.cpp: tutorial/TutorialManager.h",
    "core/ui/MarkerRegistry.cpp: tutorial/TutorialManager.h",
    "core/ui/MarkerRegistry.cpp: tutorial/marker/LockableMarker.h",
    "data/LogIn.cpp: tutorial/TutorialManager.h",
    "ui/screen/UI_Base.cpp: tutorial/marker/ButtonMarker.h",
    // The messaging service is a service like those of platform/, and lies in social/.
    "core/ui/Sharing.cpp: social/KoloManager.h",
    "model/event/jigsaw/JigsawEventUser.cpp: social/DisplayName.h",
    "model/event/party/UserPartyEventStatus.cpp: social/DisplayName.h",
    "model/event/party/UserPartyEventStatus.cpp: social/KoloManager.h",
    "model/event/ranking/DailyRankingApi.cpp: social/KoloManager.h",
    "model/player/RewardData.cpp: social/KoloManager.h",
    "model/social/Friend.cpp: social/KoloManager.h",
    "platform/share/KOLOShareDialog.cpp: social/KoloManager.h",
};

std::set<std::string> IncludesFromAbove(const std::string& folder, const Folders& allowed) {
    constexpr std::string_view BEGINNING = "#include \"";
    std::set<std::string> found;
    for (const auto& file : std::filesystem::recursive_directory_iterator("src/" + folder)) {
        std::ifstream text(file.path());
        for (std::string line; file.is_regular_file() && std::getline(text, line);) {
            if (!line.starts_with(BEGINNING)) continue;
            const std::string header = line.substr(BEGINNING.size(), line.rfind('"') - BEGINNING.size());
            if (!allowed.contains(header.substr(0, header.find('/'))))
                found.insert(file.path().lexically_relative("src").string() + ": " + header);
        }
    }
    return found;
}

TEST(LayersTest, TheEngineKnowsNoGameAndTheGroundNoFeature) {
    EXPECT_EQ(IncludesFromAbove("engine", ENGINE), std::set<std::string>());
    std::set<std::string> found;
    for (const std::string& folder : GROUND) found.merge(IncludesFromAbove(folder, GROUND));
    EXPECT_EQ(found, LEFT);
}

}
