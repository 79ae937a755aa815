/*
 * Asks the Linux system for the content folder, for a network and for a browser.
 */
#include "engine/device/Device.h"
#include <filesystem>
#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include "engine/base/Log.h"

namespace Engine {

std::string FindPackage() { return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content"; }

bool HasNetwork() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return true;  // nobody knows
    bool isThere = false;
    // An interface without an IP address may still be listed with its hardware address, which is
    // AF_PACKET and doesn't count.
    for (const ifaddrs* each = first; each; each = each->ifa_next)
        isThere |= (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK) && each->ifa_addr &&
                   each->ifa_addr->sa_family != AF_PACKET;
    freeifaddrs(first);
    return isThere;
}

void OpenInBrowser(const std::string& address) {
    const auto begins = [&](std::string_view scheme) { return address.starts_with(scheme); };
    if (!begins("https://") && !begins("http://") && !begins("mailto:"))
        return LogError("this is no address to open: " + address);
    std::string program = "xdg-open", argument = address;
    char* const arguments[] = {program.data(), argument.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ) != 0)
        return LogError("no browser for " + address);
    // A child that nobody waits for stays as a zombie when it ends. The waiting has a thread of
    // its own, so that the caller goes on at once.
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
}

}
