/*
 * Runs the frames and keeps the tree, the behaviours' turns and the services. Frame has a fixed
 * order: posted actions and input first, first frames before OnFrame, late calls after tweens and
 * animators, and destroyed objects at the end. Destruction has stages: an object waits in dying,
 * its memory in remains, and FreeDestroyed empties both. Scenes are children of the root, found by
 * the last part of their path.
 */
#include "engine/object/World.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/content/Assets.h"
#include "engine/object/Behaviour.h"
#include "engine/object/Transform.h"

namespace Engine {

static World* world = nullptr;

World& World::I() { return *world; }

World::World() {
    world = this;
    root.isLive = true;
}

World::~World() {
    // Scenes go before services, which their components may still ask for while they end, and
    // world stays set until both are gone.
    for (const Ref<GameObject>& scene : root.Children()) scene->DestroyNow();
    FreeDestroyed();
    for (; !order.empty(); order.pop_back()) services[order.back()] = nullptr;
    world = nullptr;
}

void World::Frame(float seconds) {
    clock.Advance(seconds);
    RunPosted();
    onInput();
    onPhysics();
    StartNewBehaviours();
    CallBehaviours(EachFrame, &Behaviour::OnFrame);
    routines.Play(Wait::Asked::EachFrame);
    onTweens();
    onAnimators();
    CallBehaviours(LateFrame, &Behaviour::OnLateFrame);
    onLateFrame();
    onDraw();
    routines.Play(Wait::Asked::AfterDrawing);
    FreeDestroyed();
}

// What a first frame brings to life has its own in the same frame.
void World::StartNewBehaviours() {
    std::vector<Behaviour*>& those = behaviours[FirstFrame];
    for (std::size_t i = 0; i < those.size(); ++i) {
        Behaviour& behaviour = *those[i];
        if (behaviour.isOn && !std::exchange(behaviour.hasHadFirstFrame, true))
            Protect(behaviour, [&] { behaviour.OnFirstFrame(); });
    }
    std::erase_if(those, [](const Behaviour* behaviour) { return behaviour->hasHadFirstFrame; });
}

// Tells whether the last call reached an override. The base methods set it to false, and
// CallBehaviours then drops the behaviour from that hook's list. An override that calls its base
// method is dropped as well.
static bool hasOwnHook = true;
void Behaviour::OnFrame() { hasOwnHook = false; }
void Behaviour::OnLateFrame() { hasOwnHook = false; }

void World::CallBehaviours(Hook hook, void (Behaviour::*call)()) {
    std::vector<Behaviour*>& those = behaviours[hook];
    bool haveAllTheirOwn = true;
    for (std::size_t i = 0, count = those.size(); i < count; ++i) {
        Behaviour& behaviour = *those[i];
        if (!behaviour.isOn || !behaviour.hasHadFirstFrame) continue;
        Protect(behaviour, [&] { (behaviour.*call)(); });
        if (std::exchange(hasOwnHook, true)) continue;
        // Only blanked here, as erasing would shift the ones still to come under the running
        // index.
        those[i] = nullptr;
        haveAllTheirOwn = false;
    }
    if (!haveAllTheirOwn) std::erase(those, nullptr);
}

void World::FreeDestroyed() {
    for (std::size_t i = 0; i < dying.size(); ++i) dying[i]->DestroyNow();
    dying.clear();
    if (remains.empty()) return;
    routines.DropOrphans();
    if (!dying.empty()) return FreeDestroyed();  // the end of a routine has destroyed more
    // Before their memory goes, since the lists hold bare pointers.
    for (auto& those : behaviours)
        std::erase_if(those, [](const Behaviour* behaviour) { return behaviour->IsDestroyed(); });
    // Taken out first: a destructor that adds to remains then finds an empty list, not the one
    // being cleared.
    std::exchange(remains, {}).clear();
}

// ---- Scenes

GameObject& World::AddScene(std::string name) { return root.AddChild(std::move(name)); }

static std::string_view SceneName(std::string_view path) { return path.substr(path.rfind('/') + 1); }

GameObject& World::LoadScene(std::string_view path) { return Instantiate(SceneName(path), root); }

void World::LoadSceneAsync(std::string path, Reply<Ref<GameObject>> reply) {
    Get<Assets>().Prepare(SceneName(path), [=, this, before = timesAlone] {
        // If the count was 2 at the request and LoadSceneAlone has made it 3, the scene isn't
        // loaded and reply isn't called.
        if (timesAlone == before) reply(LoadScene(path));
    });
}

GameObject& World::LoadSceneAlone(std::string_view path) {
    ++timesAlone;
    // Children is a copy made of Refs, so a scene destroyed along with an earlier one turns null,
    // and a Kept made here doesn't disturb the loop.
    for (const Ref<GameObject>& scene : root.Children())
        if (scene && scene != &Kept()) scene->DestroyNow();
    return LoadScene(path);
}

void World::UnloadScene(std::string_view path) {
    if (const auto scene = Scene(path)) scene->Destroy();
    else LogError("there is no scene " + std::string(path) + " to unload");
}

Ref<GameObject> World::Scene(std::string_view path) const { return root.Find(SceneName(path)); }

GameObject& World::Kept() {
    if (const auto kept = Scene("Kept")) return *kept;
    return AddScene("Kept");
}

Ref<GameObject> World::FindActive(std::string_view path) const {
    const std::string_view first = CutItem(path, '/');
    for (const auto& transform : root.FindComponents<Transform>()) {
        GameObject& object = transform->Object();
        if (object.name != first) continue;
        if (path.empty()) return object;
        if (const auto found = object.Find(path); found && found->IsActiveInHierarchy()) return found;
    }
    return nullptr;
}

// ---- From any thread

void World::Post(Action<> action) {
    const std::lock_guard lock(postedMutex);
    posted.push_back(std::move(action));
}

void World::Send(std::string object, std::string method, Argument argument) {
    Post([=, this] {
        const auto target = FindActive(object);
        if (!target || !target->Call(method, argument)) LogError("nobody takes the message " + object + "." + method);
    });
}

void World::RunPosted() {
    std::vector<Action<>> actions;
    {
        const std::lock_guard lock(postedMutex);
        // Swapped out, so that actions run without the lock and may post others, which wait for
        // the next frame.
        actions.swap(posted);
    }
    for (const auto& action : actions) Protect("a posted action", action);
}

}
