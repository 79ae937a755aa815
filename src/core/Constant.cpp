/*
 * Takes the screen size from a service that reads it once, and looks up the photo studio's face
 * names in the message texts.
 */
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "engine/device/Device.h"

namespace Orbwell::Constant {

struct FirstScreen : Engine::Service {
    const Vec2 size = Engine::Device::I().screenSize;
};

float SCREEN_WIDTH() { return Engine::World::I().Get<FirstScreen>().size.x; }
float SCREEN_HEIGHT() { return Engine::World::I().Get<FirstScreen>().size.y; }

std::array<std::string, 3> PhotoStudioFaceNames() {
    const Ref<MessageManager> texts = MessageManager::I();
    // Keep this in the order of FACETYPE_NORMAL, FACETYPE_SAD and FACETYPE_HAPPY, 0 to 2.
    return {texts->GetMessage(Message::MYPOMM_PHOTO_POMM_EXPRESSION_NONE),
            texts->GetMessage(Message::MYPOMM_PHOTO_POMM_EXPRESSION_SAD),
            texts->GetMessage(Message::MYPOMM_PHOTO_POMM_EXPRESSION_HAPPY)};
}

}
