/*
 * Gives the one shared instance, and two routines that end after a frame without calling back.
 * Wait for the routine, not for its callback.
 */
#include "unneeded/platform/kolo/KoloApiProviderSwitch.h"

namespace Orbwell::ApiProviderSwitch {

KoloApiProviderSwitch& KoloApiProviderSwitch::GetInstance() {
    static KoloApiProviderSwitch instance;
    return instance;
}

Routine KoloApiProviderSwitch::GetProfileAsync(std::string, Action<bool, Shared<KoloProfile>>) { co_await NextFrame(); }

Routine KoloApiProviderSwitch::GetProfileIcon(std::string, std::string, std::string, Action<Ref<Sprite>>) {
    co_await NextFrame();
}

}
