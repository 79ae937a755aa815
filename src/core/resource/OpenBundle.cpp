/*
 * Opens the packaged bundle "<packagePath>/a/<name>.ab" behind its first 32 bytes, waits for the
 * answer and passes it on, be it a bundle or nothing.
 */
#include "core/resource/OpenBundle.h"
#include "engine/device/Device.h"

namespace Orbwell {

using namespace Engine;

constexpr std::size_t VERSION_STAMP = 32;  // bytes in front of a bundle

Routine OpenBundle(std::string name, Action<std::shared_ptr<Bundle>> onOpened) {
    const auto bundle = co_await Ask<std::shared_ptr<Bundle>>([&](Bundle::Opened opened) {
        Bundle::OpenFileAsync(Device::I().packagePath + "/a/" + name + ".ab", VERSION_STAMP, opened);
    });
    onOpened(bundle.value);
}

}
