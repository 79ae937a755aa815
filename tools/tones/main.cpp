#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>
#include "Tones.h"

// tones FOLDER FILE...: writes all sounds of these recipes and scores into the folder, to listen to them. The game
// gets them from the packer.
static std::string Read(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't be opened");
    return {std::istreambuf_iterator<char>(file), {}};
}

static void Render(const std::filesystem::path& path, const std::filesystem::path& folder) {
    const std::string text = Read(path), instruments = Read("content/sounds/instruments.tone");
    for (const auto& [name, settings] : Tones::List(text)) {
        const std::vector<std::uint8_t> bytes = Tones::Render(text, name, instruments);
        std::ofstream file(folder / (name + ".ogg"), std::ios::binary);
        file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
    }
}

int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: tones FOLDER FILE...\n");
        return 2;
    }
    std::filesystem::create_directories(arguments[1]);
    std::atomic<int> next = 2, failures = 0;
    const auto work = [&] {
        for (int i = next++; i < count; i = next++) try {
                Render(arguments[i], arguments[1]);
            } catch (const std::exception& exception) {
                std::fprintf(stderr, "%s: %s\n", arguments[i], exception.what());
                ++failures;
            }
    };
    std::vector<std::thread> threads;
    for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) threads.emplace_back(work);
    work();
    for (std::thread& thread : threads) thread.join();
    return failures ? 1 : 0;
}
