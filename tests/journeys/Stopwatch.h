#pragma once
#include <ctime>
#include <fmt/os.h>
#include "PictureWorld.h"
#include "engine/draw/WarmUp.h"

// For people who look for slow frames: FRAME_TIMES=file makes any journey write there what each frame has cost, and
// DRAWN=1 draws them all. It is the processor's time, in milliseconds, which a busy machine changes little.
class Stopwatch {
public:
    Stopwatch() {
        if (std::getenv("DRAWN")) graphics.emplace();
        if (const char* path = std::getenv("FRAME_TIMES")) file.emplace(fmt::output_file(path));
        if (file) file->print("frame scene logic drawing other-threads draw-calls\n");
    }

    // Before anything else is in that world, so that it gets in front of the drawing.
    void Watch(Engine::World& world) {
        world.onDraw.Add([this] { drawing = -Now(); });
        Engine::Drawing::I();
        Engine::WarmUpGraphics();
        world.onDraw.Add([this] { drawing += Now(); });
    }

    void Time(const std::string& scene, const std::function<void()>& frame) {
        if (!file) return frame();
        const double start = Now(), startOfAll = Now(CLOCK_PROCESS_CPUTIME_ID);
        frame();
        const double own = Now() - start, all = Now(CLOCK_PROCESS_CPUTIME_ID) - startOfAll;
        file->print("{} {} {:.2f} {:.2f} {:.2f} {}\n", Engine::World::I().clock.Frame(), scene.empty() ? "-" : scene,
                    own - drawing, drawing, all - own, Engine::Drawing::I().Calls());
    }

private:
    static double Now(clockid_t clock = CLOCK_THREAD_CPUTIME_ID) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    }

    std::optional<Graphics> graphics;
    std::optional<fmt::ostream> file;
    double drawing = 0;
};
