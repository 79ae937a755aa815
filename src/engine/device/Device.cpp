#include "engine/device/Device.h"
#include <filesystem>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include "engine/base/Log.h"

namespace Engine {

std::string FindPackage() { return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content"; }

void OpenInBrowser(const std::string& address) {
    const auto begins = [&](std::string_view scheme) { return address.starts_with(scheme); };
    if (!begins("https://") && !begins("http://") && !begins("mailto:"))
        return LogError("this is no address to open: " + address);
    std::string program = "xdg-open", argument = address;
    char* const arguments[] = {program.data(), argument.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) != 0)
        return LogError("no browser for " + address);
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
}

}
