#include <iostream>
#include "engine/app/Play.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/http/Latency.h"
#include "events/framework/scenes/EventShortcut.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/StageShortcut.h"
#include "net/ServerSettings.h"
#include "standin/StandIn.h"
#include "standin/events/Calendar.h"
#include "standin/ingame/Plan.h"
#include "standin/map/DailyNews.h"
#include "standin/phone/Phone.h"
#include "standin/world/Veteran.h"

using namespace Engine;

// Holds the managers that live as long as the program.
constexpr std::string_view BOOT_SCENE = "Common";

// What `--scene InGame` plays.
constexpr int FIRST_STAGE = 101;

// Nobody's own progress is touched.
constexpr const char* VETERAN_DATA = "data/veteran";

// The others are only parts of these, or are told by them what to show.
static bool CanStartWith(const std::string& name) {
    using enum Orbwell::SceneType;
    constexpr std::array ALL{PrepareOpening, Opening, InGame, OutGame, Street, CollectionRoom, MedalRoom};
    // Both a name that is no scene at all and a scene that isn't in the list are refused.
    const auto scene = ValueOf<Orbwell::SceneType>(name);
    return scene && std::ranges::find(ALL, *scene) != ALL.end();
}

// Who plays there, and what he finds.
static void PrepareStandIn(const Options& options) {
    Orbwell::StandIn& standIn = Orbwell::StandIn::I();
    standIn.ClaimFolder();
    const Orbwell::Net::ServerSettings servers;
    standIn.Serve(servers.ApiBaseUri, servers.AssetBaseUri);
    // Both begin as true, so that an option which isn't given passes its check. The answers are
    // read right after Prepare, which must have run the function by then.
    bool hasStage = true, hasEvent = true;
    if (options.stage) standIn.Prepare([&] { hasStage = Orbwell::StandInPlay::HasStage(*options.stage); });
    if (!hasStage) throw std::invalid_argument(fmt::format("--stage: there is no stage {}", *options.stage));
    if (!options.event.empty()) standIn.Prepare([&] { hasEvent = Orbwell::GoToEvent(options.event); });
    if (!hasEvent) throw std::invalid_argument("--event: there is no event " + options.event);

    // Start has already set the scene for --stage and --event, so these count as skipping the
    // title, too. What the player would have gone through there is settled here.
    const bool skipsTitle = !options.scene.empty();
    if (skipsTitle) standIn.Prepare([] { Orbwell::DailyNews::I().Skip(); });
    if (options.isVeteran) standIn.Prepare(&Orbwell::MakeVeteran);
    if (skipsTitle) standIn.Prepare(&Orbwell::TeachPlayer);
}

static void Start(World& world) {
    Resources::I();           // from here on all find what is drawn, written and composed for them
    Latency::I().frames = 1;  // nobody shall wait for a stand-in
    world.templates.wantsLayouts = true;
    Orbwell::Phone::I().showsBoxes = true;
    // The old function is copied into the new one before it is replaced, so the phone can still
    // hand an address on to the browser.
    Device::I().openAddress = [browser = Device::I().openAddress](const std::string& address) {
        Orbwell::Phone::I().OpenAddress(address, browser);
    };
    // A reference, so that the changes below are seen by all who ask Options::I() later.
    Options& options = Options::I();
    if (options.stage) options.scene = "InGame";
    // Comes second, so with both --stage and --event the event decides the scene.
    if (!options.event.empty()) options.scene = "OutGame";
    // Must come after the scene is settled, as PrepareStandIn reads it.
    if (options.server.empty()) PrepareStandIn(options);
    else if (HasNetwork()) Device::I().hasNetwork = &HasNetwork;  // else the server is on this desk, and needs none
    // Copied into the function below, which is called after Start has returned.
    const int stageId = options.stage.value_or(FIRST_STAGE);
    Orbwell::SceneInGame::StageOtherwise = [stageId] { return Orbwell::TakeShortcutToStage(stageId); };
    world.LoadScene(BOOT_SCENE);
    if (!options.event.empty()) Orbwell::OpenEventFromTheStart(LeadingNumber(options.event));
    // The view points into the options of the singleton, not into a local, so it still holds when
    // the posted function runs.
    if (!options.push.empty())
        world.Post([message = std::string_view(options.push)]() mutable {
            // Cutting off the number changes message, hence the mutable lambda. It needs a
            // statement of its own: within one call the order of the arguments isn't fixed, and
            // the text might be taken too early.
            const int action = LeadingNumber(CutItem(message));
            Orbwell::Phone::I().Push(action, std::string(message));
        });
}

int main(int count, char** arguments) {
    try {
        Options options = Options::Read({arguments + 1, arguments + count});
        options.title = "Pomms";
        // A path given by the player wins over the veteran's.
        if (options.isVeteran && options.dataPath.empty()) options.dataPath = VETERAN_DATA;
        // No scene at all is fine. The check comes before the help, so a wrong scene is an error
        // even with it.
        if (!options.scene.empty() && !CanStartWith(options.scene))
            throw std::invalid_argument("--scene: there is no scene " + options.scene + " to start with");
        if (options.wantsHelp) std::cout << "Plays the game.\n" << Options::Help();
        else Play(options, &Start);
        return 0;
    } catch (const Orbwell::StandIn::Refusal& refusal) {
        std::cerr << refusal.message << '\n';
        return 1;
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
