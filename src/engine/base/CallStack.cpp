/*
 * Turns the return addresses on the stack into readable function names: the dynamic linker finds
 * each symbol, and the C++ runtime undoes its mangling.
 */
#include "engine/base/CallStack.h"
#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>
#include <iterator>

namespace Engine {

std::string FunctionAt(void* frame) {
    Dl_info info{};
    dladdr(frame, &info);
    // A frame holds where the call returns to, so one byte less lies within the call itself.
    if (!info.dli_sname)
        return fmt::format("{:#x}", static_cast<char*>(frame) - static_cast<char*>(info.dli_fbase) - 1);
    std::string name = info.dli_sname;
    // The compiler marks a template's argument so, and the library can't read that yet.
    if (const auto mark = name.find("TnDa"); mark != name.npos) name.erase(mark, 4);
    char* readable = abi::__cxa_demangle(name.c_str(), nullptr, nullptr, nullptr);
    // A name that isn't a mangled C++ one gives null and stays as it is.
    if (readable) name = readable;
    std::free(readable);
    return name;
}

std::vector<std::string> CallStack() {
    void* frames[64];
    const int count = backtrace(frames, std::size(frames));
    std::vector<std::string> names;
    // Frame 0 is this function itself.
    for (int i = 1; i < count; ++i) names.push_back(FunctionAt(frames[i]));
    return names;
}

}
