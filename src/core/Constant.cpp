#include "core/Constant.h"
#include "engine/Utf8.h"
#include "engine/device/Device.h"

namespace Orbwell::Constant {

struct FirstScreen : Engine::Service {
    const Vec2 size = Engine::Device::I().screenSize;
};

float SCREEN_WIDTH() { return Engine::World::I().Get<FirstScreen>().size.x; }
float SCREEN_HEIGHT() { return Engine::World::I().Get<FirstScreen>().size.y; }

}
