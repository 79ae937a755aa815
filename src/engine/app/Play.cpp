/*
 * Sets up the window, the world and the device from the options, lets start fill the world, and
 * then runs the frame loop. Each round takes the window's events, adds the script's input, records
 * the sum, and only then moves the world on and shows it. With a number of frames given the run is
 * fixed: equal steps, dates that follow the world's clock, seed 0 unless another is given, and no
 * speakers. Otherwise real time sets the steps.
 */
#include "engine/app/Play.h"
#include <filesystem>
#include <fstream>
#include <random>
#include <sstream>
#include <unistd.h>
#include "engine/app/InputRecording.h"
#include "engine/app/Script.h"
#include "engine/app/Window.h"
#include "engine/base/DateTime.h"
#include "engine/base/Random.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/WarmUp.h"
#include "engine/flow/Background.h"
#include "engine/flow/Guard.h"
#include "engine/sound/SoundDevice.h"
#include "engine/ui/EventSystem.h"

namespace Engine {

constexpr float FIXED_STEP = 1 / 60.f;
constexpr float NOTCH_HEIGHT = 60;
constexpr int FRAMES_BETWEEN_MEASURES = 60;

static void SetUpDevice(const Options& options) {
    Device& device = Device::I();
    device.screenSize = options.size;
    // y goes up, so the notch takes its strip from the maximum: 640x1136 leaves (640, 1076).
    device.safeArea = {{0, 0}, options.size - Vec2(0, options.hasNotch ? NOTCH_HEIGHT : 0)};
    if (!options.dataPath.empty()) {
        device.dataPath = options.dataPath;
        device.cachePath = options.dataPath + "/cache";
        device.temporaryPath = options.dataPath + "/temporary";
    }
    if (!options.isOffscreen) device.openAddress = &OpenInBrowser;
}

static void CheckFolder(const std::string& path) {
    std::error_code ignored;
    std::filesystem::create_directories(path, ignored);
    // Asks whether the folder can be used, whether it was there before or not. That is why the
    // error above may be ignored.
    if (access(path.c_str(), W_OK | X_OK) != 0) throw std::runtime_error("--data: can't write into " + path);
}

static Script ReadScript(const std::string& path) {
    if (path.empty()) return {};
    std::ifstream file(path);
    // On Linux a folder can be opened for reading, too, and would pass for an empty script.
    if (!file || std::filesystem::is_directory(path)) throw std::runtime_error("can't read " + path);
    std::stringstream text;
    text << file.rdbuf();
    return Script(text.str());
}

static void SaveScreen(const std::string& path) {
    const auto png = Drawing::I().Screen().Read().ToPng();
    std::ofstream file(path, std::ios::binary);
    file.write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
    // Without the flush a full disk might show only when the destructor closes the file, which
    // reports nothing.
    if (!file.flush()) throw std::runtime_error("can't write " + path);
}

// What the program has in memory now, by which the game decides when to let go of content.
static int UsedMegabytes() {
    // The first two numbers in there are pages: the whole size, and what is resident. 51200
    // resident pages of 4096 bytes give 200.
    std::uint64_t allPages = 0, pages = 0;
    std::ifstream("/proc/self/statm") >> allPages >> pages;
    return int(pages * std::uint64_t(sysconf(_SC_PAGESIZE)) >> 20);
}

// Sleeps through most of what is left of the frame where the display doesn't wait for it, and gives how long it was.
static float WaitForNextFrame(double length, std::chrono::steady_clock::time_point& last) {
    std::this_thread::sleep_until(last + std::chrono::duration<double>(0.9 * length));
    const auto now = std::chrono::steady_clock::now();
    return std::chrono::duration<float>(now - std::exchange(last, now)).count();
}

void Play(const Options& options, const Action<World&>& start) {
    // A bad path throws here, before a window opens.
    if (!options.dataPath.empty()) CheckFolder(options.dataPath);
    const Script script = ReadScript(options.inputFile);
    std::optional<InputRecording> recording;
    if (!options.recordFile.empty()) recording.emplace(options.recordFile);

    const bool isFixed = options.frames > 0;
    Window window(options.isOffscreen ? Window::Kind::Offscreen : Window::Kind::Shown, options.size, options.title);
    if (options.inputFile.empty() && options.recordFile.empty()) window.FitOnDesk();  // such files count pixels
    World world;
    // Options::I() is a service of the world, so this can't come before the world, and start()
    // finds the options filled in.
    Options::I() = options;
    SetUpDevice(options);
    GameRandom().Seed(options.seed ? *options.seed : isFixed ? 0 : int(std::random_device()()));
    // Dates keep pace with the frames, however fast those are played.
    if (isFixed)
        SetDeviceClock(
            [&world, start = DateTime::UtcNow()] { return start + TimeSpan::FromSeconds(world.clock.RealTime()); });
    // The clock set above refers to the world. Declared after it, this guard goes before it, also
    // when something throws, and takes that clock away.
    const Guard ownClock([] { SetDeviceClock({}); });
    EventSystem::I();
    if (!isFixed && !options.isOffscreen) SoundDevice::OpenSpeakers();
    WarmUpGraphics();
    start(world);

    auto last = std::chrono::steady_clock::now();
    for (std::uint64_t frame = 1; !isFixed || frame <= options.frames; ++frame) {
        // Before the events are taken: a touch must not lie about while the game sleeps.
        const float seconds = isFixed ? FIXED_STEP : WaitForNextFrame(window.FrameLength(), last);
        Input& input = Input::I();
        input.BeginFrame();
        // The break still leads through the last screenshots and onQuit below.
        if (!window.TakeEvents(input) || Device::I().isClosing) break;
        // Behind the window's events and before the recording, so what is recorded while a script
        // plays holds both.
        script.Play(frame, input);
        if (recording) recording->Write(frame, input);

        // Not where the same input must always come to the same end.
        if (isFixed) Background::I().Finish();
        else if (frame % FRAMES_BETWEEN_MEASURES == 0) Device::I().usedMemoryMegabytes = UsedMegabytes();
        world.Frame(seconds);
        window.Show();
        for (const auto& screenshot : options.screenshots)
            if (screenshot.frame == frame) SaveScreen(screenshot.file);
    }
    // Those without a frame of their own are taken once the loop is over, be it by count or by
    // closing.
    for (const auto& screenshot : options.screenshots)
        if (!screenshot.frame) SaveScreen(screenshot.file);
    world.onQuit();
}

}
