#pragma once
#include <memory>
#include <mutex>
#include <string>
#include <vector>
#include "engine/flow/Answer.h"
#include "engine/flow/Event.h"
#include "engine/flow/Routines.h"
#include "engine/object/Clock.h"
#include "engine/object/GameObject.h"
#include "engine/template/Templates.h"

namespace Engine {

class Behaviour;

// A part of the engine that keeps something for the whole world: physics, tweens, sound. It takes its turn in the frame
// by listening to one of the world's events.
class Service {
public:
    virtual ~Service() = default;
};

// Everything that lives, and the frames in which it does. There is one at a time.
class World {
public:
    World();
    ~World();
    static World& I();

    // One frame, as long as the caller says: the main loop passes the time that went by, tests what they need.
    void Frame(float seconds);

    Clock clock;
    Routines routines;
    Templates templates;

    // The services take their turn in the frame here.
    Event<> onInput, onPhysics, onTweens, onAnimators, onLateFrame, onDraw;

    // The service of that class, made when first asked for. It outlives all objects.
    template<class T>
    T& Get() {
        static const std::size_t number = serviceClasses++;
        if (number >= services.size()) services.resize(number + 1);
        if (!services[number]) {
            auto made = std::make_unique<T>();  // may ask for others
            services[number] = std::move(made);
            order.push_back(number);
        }
        return static_cast<T&>(*services[number]);
    }

    // ---- What the device tells: put into the background or back, the window in front or not, the end of the program
    Event<bool> onPause, onFocus;
    Event<> onQuit;

    // ---- Scenes: the objects right below the root, each from its template. Of a path only the last part counts.

    GameObject& AddScene(std::string name);
    GameObject& LoadScene(std::string_view path);

    // The same in the background, as far as that is possible. Abandoned when another scene is loaded alone meanwhile.
    void LoadSceneAsync(std::string path, Reply<Ref<GameObject>> reply);

    // Destroys all other scenes before the new one wakes, but not Kept(), where objects go that shall survive.
    GameObject& LoadSceneAlone(std::string_view path);
    void UnloadScene(std::string_view path);  // with the end of the frame
    Ref<GameObject> Scene(std::string_view path) const;
    GameObject& Kept();

    // The first active object of that name or path ("Window/CloseButton", from any object down).
    Ref<GameObject> FindActive(std::string_view name) const;

    // Among the active objects of all scenes.
    template<class T>
    Ref<T> FindComponent() const {
        return root.FindComponent<T>();
    }

    GameObject& Root() { return root; }

    // ---- From any thread, for the main thread's next frame

    void Post(Action<> action);
    void Send(std::string object, std::string method, Argument argument = {});

private:
    friend class GameObject;
    friend class Behaviour;

    enum Hook { FirstFrame, EachFrame, LateFrame, HOOKS };

    void RunPosted();
    void StartNewBehaviours();
    void CallBehaviours(Hook hook, void (Behaviour::*call)());
    void FreeDestroyed();

    inline static std::size_t serviceClasses = 0;
    std::vector<std::unique_ptr<Service>> services;
    std::vector<std::size_t> order;  // in which they were made; the last one goes first

    GameObject root{"World"};
    int timesAlone = 0;
    std::array<std::vector<Behaviour*>, HOOKS> behaviours;  // who waits for each, in the order in which they woke
    std::vector<GameObject*> dying;                         // destroyed in this frame, still with their parents
    std::vector<std::unique_ptr<Referable>> remains;        // memory that calls under way may still use

    std::mutex postedMutex;
    std::vector<Action<>> posted;
};

}
