/*
 * Runs pieces through a wizard that loads an asset, installs it and reports the setup as a whole.
 * Each piece writes the events of its three steps into a story, and comparing the stories checks
 * both the outcome and the order. The same wizard is used for the three runs, so its result must
 * follow the latest piece.
 */
#include "assets/AssetsWorld.h"
#include "unneeded/events/guide/stage/Wizard.h"

using namespace Orbwell;

namespace {

class Piece : public InstallerBase<TextAsset> {
public:
    Piece(std::string path, bool fits) : path(std::move(path)), fits(fits) {
        const std::pair<const char*, InstallStep*> STEPS[] = {
            {"load", &load}, {"install", &install}, {"setup", &setup}};
        for (const auto& [name, step] : STEPS) {
            // Captures the name by value, as the loop is long over when the events come. The
            // handlers also keep this, so a piece must stay where it was made.
            const auto tell = [this, name](const char* how) {
                return [=, this] { story += fmt::format("{}{} ", name, how); };
            };
            step->OnBegan.Add(tell("..."));
            step->OnSuccessful.Add(tell("+"));
            step->OnFailed.Add(tell("-"));
            step->OnFinished.Add(tell("!"));
        }
    }

    std::string story;

private:
    std::string MakePath() const override { return path; }
    Routine Install() override {
        // Puts the outcome a frame later, so that an install isn't over in the moment it begins.
        co_await NextFrame();
        fits ? install.Succeed() : install.Fail();
    }

    const std::string path;
    const bool fits;
};

class WizardTest : public AssetsWorld {};

TEST_F(WizardTest, SetsUpWhatCanBeLoadedAndInstalled) {
    Offer("screen.ab", "screen");
    Offer("other.ab", "other");
    const HttpAnswer other = files.at(AddressOf("other.ab"));
    // The bundle is renamed but serves the content of other.ab, so it downloads well and has no
    // asset called empty.
    bundles.back().m_Name = "empty.ab";  // of what it is called
    files[AddressOf("empty.ab")] = other;
    Start();
    Behaviour& host = scene.AddComponent<Behaviour>();
    Wizard wizard(host);
    const auto run = [&](std::string path, bool fits) {
        const auto piece = std::make_shared<Piece>(path, fits);
        bool isComplete = false;
        host.StartRoutine(wizard.Join(piece).Complete([&] { isComplete = true; }));
        // Joining must not finish at once, even when the asset is loaded already.
        EXPECT_FALSE(wizard.IsFinished());
        Finish();
        Frames(3);
        EXPECT_TRUE(isComplete && wizard.IsFinished());
        return piece->story;
    };
    // Setup begins while the load is still going on, but install waits for the load to succeed.
    EXPECT_EQ(run("screen", true), "load... setup... load+ load! install... install+ install! setup+ setup! ");
    EXPECT_TRUE(wizard.IsSuccessful());
    // The screen was loaded by the run before, so this load is over before setup begins. The
    // failed install makes the setup fail.
    EXPECT_EQ(run("screen", false), "load... load+ load! setup... install... install- install! setup- setup! ");
    EXPECT_TRUE(wizard.IsFailed() && !wizard.IsSuccessful());
    // After a failed load, install isn't begun at all and setup fails directly.
    EXPECT_EQ(run("empty", true), "load... setup... load- load! setup- setup! ");
}

}
