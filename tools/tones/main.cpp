#include <atomic>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <thread>
#include "Tones.h"

// tones FOLDER FILE...: writes all sounds of the given recipes and scores as OGG files into the folder.
int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: tones FOLDER FILE...\n");
        return 2;
    }
    const std::filesystem::path folder = arguments[1];
    std::filesystem::create_directories(folder);
    std::atomic<int> next = 2, failures = 0;
    const auto work = [&] {
        for (int i = next++; i < count; i = next++) {
            try {
                for (const Tones::Tone& tone : Tones::Render(arguments[i])) {
                    const std::vector<std::uint8_t> bytes = Tones::Encode(tone);
                    std::ofstream file(folder / (tone.name + ".ogg"), std::ios::binary);
                    file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size()));
                    if (!file) throw std::runtime_error(tone.name + ".ogg can't be written");
                }
            } catch (const std::exception& exception) {
                std::fprintf(stderr, "%s\n", exception.what());
                ++failures;
            }
        }
    };
    std::vector<std::thread> threads;
    for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) threads.emplace_back(work);
    work();
    for (std::thread& thread : threads) thread.join();
    return failures ? 1 : 0;
}
