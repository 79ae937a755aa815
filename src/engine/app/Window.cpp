#include "engine/app/Window.h"
#include <SDL.h>
#include "engine/base/Utf8.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/ui/control/Writing.h"

namespace Engine {

constexpr int USUAL_REFRESH_RATE = 60;  // where nobody knows the display's

// ---- Opening

static void Check(bool isRight) {
    if (!isRight) throw std::runtime_error(std::string("there is no window to play in: ") + SDL_GetError());
}

// Where there is no screen, the library would play on without one, and nobody would see why.
static bool IsUnseen() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return !SDL_getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy");
}

Window::Window(Kind kind, Vec2 size, const std::string& title) : kind(kind) {
    if (kind == Kind::Offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");    // through EGL, where X11 would also offer its own way
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // each finger comes once
    // The button comes as a finger, too. As itself, its next press would be left out when it has come up elsewhere.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // nobody clicks twice to come back
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");      // an input method shows what it is composing
    Check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    if (kind == Kind::Shown && IsUnseen())
        throw std::runtime_error("there is no screen to play on; --offscreen plays without one");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // the cameras draw into a texture of their own
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y),
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Check(window);
    context = SDL_GL_CreateContext(window);
    Check(context);
    LookForGraphics();
    if (!HasGraphics()) throw std::runtime_error("there is no window to play in: its graphics don't come through EGL");
}

void Window::FitOnDesk() {
    constexpr int TITLE_BAR = 48;
    SDL_Rect desk;
    SDL_PumpEvents();  // until then a desk counts its panels as free
    if (kind == Kind::Offscreen || SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &desk) != 0) return;
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const int room = desk.h - TITLE_BAR;
    if (height <= room) return;
    width = width * room / height;
    SDL_SetWindowSize(window, width, room);
    SDL_SetWindowPosition(window, desk.x + (desk.w - width) / 2, desk.y + TITLE_BAR);
}

Window::~Window() {
    SDL_GL_DeleteContext(context);
    LookForGraphics();
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// A picture that is taken in a journey must not end the drawing of that journey.
static int keepers = 0;

void Window::KeepOffscreen() {
    static const auto& kept = *new Window(Kind::Offscreen, {16, 16});
    ++keepers;
    SDL_GL_MakeCurrent(kept.window, kept.context);
    LookForGraphics();
    FreeLeftGraphics();
}

void Window::LeaveOffscreen() {
    if (--keepers == 0) SDL_GL_MakeCurrent(nullptr, nullptr);
    LookForGraphics();
}

// ---- Events

bool Window::TakeEvents(Input& input) {
    SDL_Event event;
    while (SDL_PollEvent(&event)) Take(event, input);
    while (isPaused && !isClosed && SDL_WaitEvent(&event)) Take(event, input);
    FollowSize();
    FollowFrameRate();
    FollowWriting();
    return !isClosed;
}

// The window may have any size: the device's screen is what it shows, in pixels.
void Window::FollowSize() {
    if (kind == Kind::Offscreen) return;
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    Device& device = Device::I();
    const Vec2 size(std::max(width, 1), std::max(height, 1));
    if (device.screenSize == size) return;
    device.safeArea.max += size - device.screenSize;
    device.screenSize = size;
}

// Each picture stands for as many of the display's beats as the last one, also where there are fewer pictures than
// beats. Halfway between two numbers of beats more pictures are better: 90 in a stage at 90 Hz, not 45.
void Window::FollowFrameRate() {
    if (std::exchange(frameRate, Device::I().targetFrameRate) == Device::I().targetFrameRate) return;
    SDL_DisplayMode display{};
    SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window), &display);
    const int beatsPerSecond = display.refresh_rate > 0 ? display.refresh_rate : USUAL_REFRESH_RATE;
    const int beats = std::max(int(std::ceil(float(beatsPerSecond) / float(frameRate) - 0.5f)), 1);
    SDL_GL_SetSwapInterval(beats);
    frameLength = double(beats) / beatsPerSecond;
}

// An input method shows its words there, and has none where nobody writes. Asked only after a change, as another
// program hears of it.
void Window::FollowWriting() {
    const Rect place = Writing::I().Place();
    if (place == writing) return;
    writing = place;
    if (place == Rect()) return SDL_StopTextInput();
    if (!SDL_IsTextInputActive()) SDL_StartTextInput();
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const Vec2 scale = Vec2(width, height) / Device::I().screenSize;
    const Vec2 corner = Vec2(place.min.x, Device::I().screenSize.y - place.max.y) * scale;
    const Vec2 size = place.Size() * scale;
    const SDL_Rect rect{int(corner.x), int(corner.y), int(size.x), int(size.y)};
    SDL_SetTextInputRect(&rect);
}

constexpr SDL_Keycode SECOND_FINGER = SDLK_LCTRL;

static std::string NameOf(SDL_Keycode key) { return key == SDLK_AC_BACK ? "Escape" : SDL_GetKeyName(key); }

static std::string Copied() {
    constexpr int LONGEST = 1000;  // no field takes more, and somebody may have copied a whole book
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return std::string(Utf8::Cut(text ? text.get() : "", LONGEST));
}

// Small numbers for fingers, from 0: each has the first one that is free.
int Window::FingerOf(std::int64_t id) {
    const auto place = std::ranges::find(fingers, id);
    if (place != fingers.end()) return int(place - fingers.begin());
    const auto free = std::ranges::find(fingers, NO_FINGER);
    return int((free == fingers.end() ? fingers.insert(free, id) : (*free = id, free)) - fingers.begin());
}

void Window::Take(const SDL_Event& event, Input& input) {
    int width = 1;
    int height = 1;
    SDL_GetWindowSize(window, &width, &height);
    const auto at = [&](float x, float y) { return Vec2(x, 1 - y) * Device::I().screenSize; };
    const auto mouseAt = [&](int x, int y) {
        return at((float(x) + 0.5f) / float(width), (float(y) + 0.5f) / float(height));
    };
    const auto& finger = event.tfinger;
    const bool isMouse = finger.touchId == SDL_MOUSE_TOUCHID;

    switch (event.type) {
        case SDL_MOUSEMOTION: return mouse.Move(input, mouseAt(event.motion.x, event.motion.y));
        case SDL_MOUSEWHEEL: input.scroll += Vec2(event.wheel.preciseX, event.wheel.preciseY); return;
        case SDL_FINGERDOWN:
            if (isMouse) return mouse.Press(input, at(finger.x, finger.y));
            return input.Press(at(finger.x, finger.y), FingerOf(finger.fingerId));
        case SDL_FINGERMOTION:
            if (!isMouse) input.Move(at(finger.x, finger.y), FingerOf(finger.fingerId));
            return;
        case SDL_FINGERUP:
            if (isMouse) return mouse.Release(input);
            input.Release(FingerOf(finger.fingerId));
            fingers[FingerOf(finger.fingerId)] = NO_FINGER;
            return;
        case SDL_KEYDOWN:
            if (event.key.keysym.sym == SECOND_FINGER) return mouse.HoldSecond(input, true);
            if (event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) input.Type(Copied());
            if (event.key.repeat && NameOf(event.key.keysym.sym) == "Escape") return;  // held, it goes back once
            return input.keys.push_back(NameOf(event.key.keysym.sym));
        case SDL_KEYUP:
            if (event.key.keysym.sym == SECOND_FINGER) mouse.HoldSecond(input, false);
            return;
        case SDL_TEXTINPUT: return input.Type(event.text.text);
        case SDL_WINDOWEVENT: return TakeWindowEvent(event.window.event, input);
        case SDL_QUIT: isClosed = true; return;
    }
}

void Window::TakeWindowEvent(int event, Input& input) {
    frameRate = 0;  // to be set again: an unfolded phone shows the game on another display, which may have another beat
    World& world = World::I();
    switch (event) {
        case SDL_WINDOWEVENT_FOCUS_GAINED: return world.onFocus(true);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            mouse.Release(input);  // nobody may tell us when the button comes up
            for (Touch& touch : input.touches) touch.phase = Touch::Phase::Canceled;  // a pulled sling doesn't shoot
            return world.onFocus(false);
        case SDL_WINDOWEVENT_MINIMIZED: return world.onPause(isPaused = true);
        case SDL_WINDOWEVENT_RESTORED:
            if (std::exchange(isPaused, false)) world.onPause(false);
            return;
    }
}

void Window::Show() {
    if (kind == Kind::Offscreen) return;
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    TextureStore::Show(Drawing::I().Screen(), width, height);
    SDL_GL_SwapWindow(window);
}

}
