#include <atomic>
#include <cstdio>
#include "Tones.h"
#include "pack/Files.h"

// tones FOLDER FILE...: writes all sounds of these recipes and scores into the folder, to listen to them. The game
// gets them from the packer.
static void Render(const Pack::Path& path, const Pack::Path& folder) {
    const std::string text = Pack::ReadText(path), instruments = Pack::ReadText("content/sounds/instruments.tone");
    for (const auto& [name, settings] : Tones::List(text))
        Pack::Write(folder / (name + ".ogg"), Pack::AsText(Tones::Render(text, name, instruments)));
}

int main(int count, char** arguments) {
    if (count < 3) {
        std::fprintf(stderr, "usage: tones FOLDER FILE...\n");
        return 2;
    }
    const std::vector<Pack::Path> files(arguments + 2, arguments + count);
    std::atomic<int> failures = 0;
    Pack::ForEach(files.size(), [&](std::size_t i) {
        try {
            Render(files[i], arguments[1]);
        } catch (const std::exception& exception) {
            std::fprintf(stderr, "%s: %s\n", files[i].c_str(), exception.what());
            ++failures;
        }
    });
    return failures ? 1 : 0;
}
