#pragma once
#include "engine/app/MouseFingers.h"
#include "engine/base/Math.h"

struct SDL_Window;
union SDL_Event;

namespace Engine {

class Input;

// Where the game shows and is touched. Without one that is shown, everything is drawn all the same.
class Window {
public:
    enum class Kind { Shown, Offscreen };

    // Throws where the machine has no OpenGL ES 3.
    Window(Kind kind, Vec2 size, const std::string& title = {});
    ~Window();

    // Shrinks it where it is taller than the desk's screen: the lower edge is where one plays.
    void FitOnDesk();

    // Fills the frame's input and tells the world and the device what has happened to the window. Waits while it is put
    // away. False once it was closed.
    bool TakeEvents(Input& input);

    // Shows what was drawn in this frame.
    void Show();

    // Seconds for which each picture stands, in whole beats of the display.
    double FrameLength() const { return frameLength; }

    // For tests and tools: one that nobody sees and that lasts to the end of the program.
    static void KeepOffscreen();

    // Nothing is drawn from now on until somebody keeps it again.
    static void LeaveOffscreen();

private:
    void Take(const SDL_Event& event, Input& input);
    void TakeWindowEvent(int event, Input& input);
    void FollowSize();
    void FollowFrameRate();
    void FollowWriting();
    int FingerOf(std::int64_t id);

    const Kind kind;
    SDL_Window* window = nullptr;
    void* context = nullptr;
    static constexpr std::int64_t NO_FINGER = -1;
    std::vector<std::int64_t> fingers;
    MouseFingers mouse;
    int frameRate = 0;  // that the length is meant for
    double frameLength = 0;
    std::optional<Rect> writing;  // where the system thinks that the player writes
    bool isPaused = false;
    bool isClosed = false;
};

}
