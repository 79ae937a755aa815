#pragma once
#include "Screenshot.h"
#include "engine/base/DateTime.h"
#include "outgame/hub/HubWorld.h"
#include "town/scene/SceneStreet.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPommManager.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

// The street, with all who are there from the beginning. Rests, visits and rewards keep pace with the frames.
class StreetWorld : public HubWorld {
protected:
    StreetWorld() {
        Engine::SetDeviceClock([this, start = Engine::DateTime::UtcNow()] {
            return start + Engine::TimeSpan::FromSeconds(world.clock.RealTime());
        });
    }
    ~StreetWorld() override { Engine::SetDeviceClock({}); }

    void Enter(int askedFor = 0) {
        const auto scene = Orbwell::SceneOutGame::Current();
        const auto param = std::make_shared<Orbwell::SceneStreet::Param>();
        param->charaID = askedFor;
        scene->StartRoutine(scene->LoadStreetSceneAsync(false, {}, param));
        ASSERT_TRUE(Await([] { return Street() && Street()->Pomm()->PommCount() > 0; }));
        Frames(200);
    }
    static Engine::Ref<Orbwell::StreetManager> Street() { return Orbwell::StreetManager::I(); }
    static Orbwell::StreetPommManager& Pomms() { return *Street()->Pomm(); }

    // Until all has come to rest.
    void Play(Engine::Routine routine) {
        const Engine::RoutineHandle playing = Street()->StartRoutine(std::move(routine));
        EXPECT_TRUE(Await([&] { return !playing.IsRunning(); }));
        Frames(70);
    }

    // The window of that class, once it has opened, and a picture of it.
    template<class T>
    T& Opened(const std::string& picture) {
        const auto isOpened = [] {
            const auto window = Hub().OutgameDialog()->Find<T>();
            return window && window->IsOpened();
        };
        EXPECT_TRUE(Await(isOpened)) << picture;
        Frames(30);
        TakeScreenshot(picture);
        return *Hub().OutgameDialog()->Find<T>();
    }

    // No window holds anything of the street any more.
    void ExpectStreetIsFree() {
        EXPECT_TRUE(Await([] { return !Street()->IsProcStopped() && Header().IsShow(); }));
        EXPECT_FALSE(Street()->Input()->IsInputBlock());
    }
    static bool IsOwn() {
        return !Street()->IsProcStopped() && !Street()->Input()->IsInputBlock() && !Street()->Camera()->IsBlur() &&
               Header().IsShow() && Footer().IsShow() && Pomms().MyPomm()->IsShow();
    }
};
