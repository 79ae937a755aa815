/*
 * Plays the game inside the test's own process: a world advances frame by frame on a simulated
 * clock, local code answers its requests, and the screen is read from its tree of components.
 * Start builds the world and must come before anything that looks or touches. Waiting and input go
 * through Frame, which moves the clock, runs the world and then calls the hooks. Kill drops the
 * world but keeps the clock and the folder, so another Start goes on with the same phone.
 */
#include "journeys/Stranger.h"
#include <unistd.h>
#include "assets/bundle/BundleCache.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SoundBundles.h"
#include "engine/app/Options.h"
#include "engine/base/DeviceRun.h"
#include "engine/content/Bundle.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/flow/Background.h"
#include "engine/flow/ThreadPool.h"
#include "engine/http/Latency.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/InputField.h"
#include "ingame/AutoPlayer.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scene/StageShortcut.h"
#include "journeys/RichServer.h"
#include "net/ServerSettings.h"
#include "standin/StandIn.h"
#include "standin/phone/Phone.h"
#include "standin/world/Veteran.h"

using namespace Orbwell;

constexpr float NOTCH_HEIGHT = 60;

void ForgetOwnBundles() {
    auto& cache = Zelkor::AssetBundles::BundleCache::I();
    // Only copies under custom_manifest/ stay known as local.
    std::erase_if(cache.localStreamingAssetDic,
                  [](const auto& copy) { return !copy.first.starts_with("custom_manifest/"); });
    cache.localStreamingAssetCPKDic.clear();
}

// ---- The phone

Stranger::Stranger(Vec2 screenSize, bool hasNotch) : screenSize(screenSize), hasNotch(hasNotch) {
    // The sink and the clocks capture this object, so the destructor has to take them back.
    oldSink = SetErrorSink([this](const std::string& text) { errors.push_back(text); });
    SetTimeZone([](DateTime) { return TimeSpan::FromHours(8); });
    SetSteadyClock([this] { return now; });
}

Stranger::~Stranger() {
    Kill();
    SetDeviceClock({});
    SetSteadyClock({});
    SetTimeZone({});
    SetErrorSink(oldSink);
}

void Stranger::Start(std::optional<int> stageId) {
    SetDeviceClock([this] { return now + clockAhead; });  // the game reads it as it starts
    stopwatch.Watch(world.emplace());
    // Kept through Kill, so the next Start finds the same files.
    if (folder) folder->GiveToDevice();
    else folder.emplace();
    Device::I().screenSize = screenSize;
    Device::I().safeArea = {{0, 0}, screenSize - Vec2(0, hasNotch ? NOTCH_HEIGHT : 0)};
    GameRandom().Seed(1);
    EventSystem::I();
    Resources::I();
    Phone::I().showsBoxes = true;
    world->templates.wantsLayouts = true;

    const Net::ServerSettings servers;
    for (const std::string& address : {servers.ApiBaseUri, servers.AssetBaseUri})
        Http::I().SetServer(address, [this, address](HttpRequest request) {
            request.url.erase(0, address.size());
            // Looked up at each request, like hasRichServer below, so both can be switched while
            // the game runs.
            if (!hasNetwork) return HttpAnswer{.error = "no network"};
            const HttpAnswer answer = StandIn::I().Answer(request);
            return conditions.hasRichServer ? Enriched(answer) : answer;
        });
    if (stageId) {
        TeachPlayer();
        Options::I().scene = "InGame";
        // This outlives the world, so Kill has to clear it, or a later Start without a stage would
        // still find it. The stage is captured by value because the call may come after Start has
        // returned.
        SceneInGame::StageOtherwise = [=] { return TakeShortcutToStage(*stageId); };
    }
    if (conditions.kilobytesPerSecond > 0) ForgetOwnBundles();
    // After SetServer, so that the hook can replace those servers, and before the first scene is
    // loaded.
    if (beforeStart) beforeStart();
    world->LoadScene("Common");
}

void Stranger::Kill() {
    world.reset();
    SceneInGame::StageOtherwise = nullptr;
}

void Stranger::PutAway(float seconds) {
    world->onFocus(false);
    world->onPause(true);
    now += TimeSpan::FromSeconds(seconds);
    world->onPause(false);
    world->onFocus(true);
    // After 30 seconds away at 60 frames a second, the clock has moved by 30 s above and moves by
    // 1/60 s in Frame, while the world gets one frame as long as both together.
    Frame(seconds);
}

// The copy has none of the other threads, so there are none while it is made.
int Stranger::Fork() {
    Background::I().Finish();
    ThreadPool& threads = ThreadPool::I();
    threads.Run([] {}).wait();  // all that was waiting has begun, and will end
    // Destroyed here and built again at the same address after the fork, in both processes, so
    // references to the pool stay usable.
    std::destroy_at(&threads);
    StandIn::I().LeaveFolder();
    // Counted before the fork, so the parent has another name ready for its next copy.
    const std::string copy = fmt::format("{}-{}", folder->path, ++copies);
    std::filesystem::copy(folder->path, copy, std::filesystem::copy_options::recursive);
    // Text still in the buffer would otherwise be printed by both processes.
    std::fflush(stdout);
    const int id = fork();
    std::construct_at(&threads);
    if (id == 0) {
        folder->path = copy;
        folder->GiveToDevice();
    }
    return id;
}

// ---- Time

int Stranger::FramesPerSecond() const { return std::min(conditions.framesPerSecond, Device::I().targetFrameRate); }

// The first frame after some time away is as long as that, and the dates know it already.
void Stranger::Frame(float secondsAway) {
    // Passed on in every frame, so a changed condition counts from the next one.
    Latency::I().frames = conditions.answerFrames;
    Latency::I().bytesPerSecond = conditions.kilobytesPerSecond * 1000;
    Device::I().usedMemoryMegabytes = conditions.usedMegabytes;
    now += TimeSpan{std::int64_t(Step() * TimeSpan::TICKS_PER_SECOND)};
    stopwatch.Time(Scene(), [&] {
        Background::I().Finish();
        world->Frame(Step() + secondsAway);
    });
    // Only after the world's frame, which has to see the touches and keys that were put in before
    // it.
    Input::I().BeginFrame();
    waits.Look(*this);
    // Last, because a hook may call Fork, as Strayer's does, and the copy then starts with this
    // frame's work done.
    if (afterFrame) afterFrame();
}

void Stranger::Wait(float seconds) {
    for (int frames = int(std::round(seconds / Step())); frames > 0; --frames) {
        Frame();
        // The average number of frames between calls: 300 seconds at 60 frames a second make it
        // one frame in 18,000. The time away isn't taken off the wait, so the clock may move much
        // further than the seconds asked for.
        const int calls = conditions.secondsBetweenCalls * FramesPerSecond();
        if (calls > 0 && luck.Range(0, calls) == 0) PutAway(luck.Range(0.f, 60.f));
    }
}

float Stranger::TimeOfAnswers(int count) const { return float(count * (conditions.answerFrames - 1)) * Step(); }

// Without a limit, for as long as anything may take.
bool Stranger::WaitUntil(const std::function<bool()>& condition, std::optional<float> seconds) {
    constexpr float GLANCE = 0.25f, TIME_OF_DOWNLOADS = 600;  // over a slow line
    const float longest = 30 + TimeOfAnswers(30) + (conditions.kilobytesPerSecond > 0 ? TIME_OF_DOWNLOADS : 0);
    // The condition is asked before each pause, so one that already holds costs no frame. With a
    // limit of 1 second it is asked at 0, 0.25, 0.5 and 0.75.
    for (float left = seconds.value_or(longest); left > 0; left -= GLANCE, Wait(GLANCE))
        if (condition()) return true;
    return false;
}

// ---- Eyes

static bool IsShown(const Label& label) { return label.IsEnabled() && label.Canvas() && label.Canvas()->IsShown(); }

std::vector<Stranger::Key> Stranger::Keys() const {
    std::vector<Key> keys;
    for (const Ref<Selectable>& control : World::I().Root().FindComponents<Selectable>()) {
        const auto place = EventSystem::I().PlaceToPress(*control);
        if (!place) continue;
        GameObject& object = control->Object();
        Key& key = keys.emplace_back(object.name, "", *place, &object);
        // The first label that is shown and not empty gives the caption; a key without one keeps
        // an empty caption.
        for (const Ref<Label>& label : object.FindComponents<Label>())
            if (key.caption.empty() && IsShown(*label)) key.caption = label->text;
    }
    return keys;
}

bool Stranger::Sees(std::string_view text) const {
    return std::ranges::any_of(World::I().Root().FindComponents<Label>(), [&](const Ref<Label>& label) {
        return label->text.find(text) != std::string::npos && IsShown(*label);
    });
}

std::string Stranger::Read() const {
    std::string all;
    for (const Ref<Label>& label : World::I().Root().FindComponents<Label>())
        if (!label->text.empty() && IsShown(*label)) all += label->text + "\n";
    return all;
}

std::string Stranger::Scene() const {
    // Empty while there is no scene or one is changing, which callers take as not ready yet.
    const auto scenes = SceneManager::I();
    if (!scenes || !scenes->CurrentScene() || scenes->IsSceneChangeWorking() || scenes->IsSubSceneChangeWorking())
        return "";
    const auto innermost = scenes->GetSubScene(true);
    return NameOf((innermost ? innermost : scenes->CurrentScene())->Type());
}

std::string Stranger::Describe() const {
    std::string text = "scene " + Scene() + ", keys:";
    // Strayer compares these texts to notice that he goes round in a circle, so the same screen
    // should keep giving the same text.
    for (const Key& key : Keys()) text += " " + key.name + (key.caption.empty() ? "" : "=" + key.caption);
    return text;
}

// ---- Ears

bool Stranger::Hears(int tune) const {
    constexpr float QUIET = 0.002f;
    const auto isQuiet = [](float sample) { return std::abs(sample) < QUIET; };
    // The samples tell only that something sounds, and the sources below tell which tune. Without
    // samples this counts as silence.
    if (std::ranges::all_of(SoundDevice::I().Heard(), isQuiet)) return false;
    return std::ranges::any_of(World::I().Root().FindComponents<AudioSource>(), [&](const Ref<AudioSource>& source) {
        return source->IsPlaying() && source->volume > 0.1f && source->clip->name == BGMBundleName(tune);
    });
}

// ---- Hands

void Stranger::Tap(Vec2 place) {
    waits.BeginAt(place, *this);
    Drag(place, place, 0);
}

void Stranger::Drag(Vec2 from, Vec2 to, int frames) {
    // Converts 60ths of a second to frames at the current rate: 4 at 30 frames a second give 5 *
    // 30 / 60 = 2.5, rounded to 3, which leaves 2 moves and the release.
    const int all = int(std::round(float(frames + 1) * float(FramesPerSecond()) / 60));  // with that of the release
    // At least one move remains however low the rate is, or the finger would never reach its end
    // point.
    frames = frames > 0 ? std::max(all - 1, 1) : 0;
    Input::I().Press(from);
    Frame();
    for (int i = 1; i <= frames; ++i) {
        Input::I().Move(glm::mix(from, to, float(i) / float(frames)));
        Frame();
    }
    Input::I().Release();
    Frame();
}

void Stranger::Press(const std::string& key) {
    Input::I().keys.push_back(key);
    Frame();
}

void Stranger::Type(const std::string& text) {
    Input::I().Type(text);
    Frame();
}

bool Stranger::Shoot(bool isAimed) {
    if (!GameManager::I() || !CanShoot()) return false;
    const Vec3 rest = PlayerManager::I()->GetCurrentLaunchPad()->Object().Transform().WorldPosition();
    const Vec2 way = isAimed ? AimOfAutoPlayer() : glm::normalize(Vec2(-1, 0.5f));
    const Camera& camera = *GameManager::I()->MainCamera();
    // The finger pulls away from the launch pad against the direction of the shot, as with a
    // sling: for a shot to the upper left it goes to the lower right.
    Drag(camera.WorldToScreen(rest), camera.WorldToScreen(rest - Vec3(way, 0)), 4);
    return true;
}
