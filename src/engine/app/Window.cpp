#include "engine/app/Window.h"
#include <SDL.h>
#include "engine/draw/Drawing.h"
#include "engine/draw/gles/TextureStore.h"

namespace Engine {

static void Check(bool isRight) {
    if (!isRight) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
}

Window::Window(Kind kind, Vec2 size) : kind(kind) {
    if (kind == Kind::Offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    Check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // the game draws into a texture of its own
    window = SDL_CreateWindow("", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(size.x), int(size.y),
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    Check(window);
    context = SDL_GL_CreateContext(window);
    Check(context);
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Show() {
    if (kind == Kind::Offscreen) return;
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    TextureStore::Show(Drawing::I().Screen(), width, height);
    SDL_GL_SwapWindow(window);
}

void Window::KeepOffscreen() {
    static auto* const window = new Window(Kind::Offscreen, {16, 16});
    (void)window;
}

}
