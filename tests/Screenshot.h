#pragma once
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include "PictureWorld.h"
#include "engine/draw/SmoothEdges.h"

inline std::filesystem::path ScreenshotFolder() {
    return std::filesystem::path(Engine::FindPackage()).parent_path() / "screenshots";
}

// Keeps what has just been drawn in build/screenshots, for people to look at.
inline Engine::Picture KeepScreen(const std::string& name) {
    const Engine::Picture picture = Engine::Drawing::I().Screen().Read();
    const auto path = ScreenshotFolder() / (name + ".png");
    std::filesystem::create_directories(path.parent_path());
    const auto png = picture.ToPng();
    std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(png.data()), std::ptrdiff_t(png.size()));
    return picture;
}

// Plays one frame with graphics for it.
inline Engine::Picture TakeScreenshot(const std::string& name) {
    const Graphics graphics;
    Engine::smoothsAllEdges = std::getenv("SMOOTH");  // as on a phone
    Engine::World::I().Frame(1 / 60.f);
    return KeepScreen(name);
}
