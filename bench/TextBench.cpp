/*
 * Measures text from three sides: the first one in a new world, steady printing of new characters,
 * and layout without printing. Print makes its text from a run of successive code points, so a
 * caller chooses by the first one which characters are new.
 */
#include <benchmark/benchmark.h>
#include "engine/base/Utf8.h"
#include "engine/object/World.h"
#include "engine/text/Fonts.h"

using namespace Engine;

static PrintedText Print(char32_t first, int count) {
    std::string text;
    // Print(U'一', 10) gives U+4E00 to U+4E09.
    for (int i = 0; i < count; ++i) Utf8::Append(text, first + i);
    return Fonts::I().Print(LayOut(text, {.font = Fonts::I().Standard()}));
}

// From opening the fonts to the first Chinese text.
static void FirstText(benchmark::State& state) {
    for (auto _ : state) {
        World world;
        Print(U'一', 10);
    }
}
BENCHMARK(FirstText)->Unit(benchmark::kMillisecond);

static void NewCharacters500(benchmark::State& state) {
    World world;
    char32_t next = 0x4e00;
    for (auto _ : state) {
        Print(next, 500);
        // Starts at 0x4e00 + 500 * k and turns back once it has passed 0x9000, after k = 34: 35
        // texts, or 17,500 different characters, come before the first is repeated.
        next = next < 0x9000 ? next + 500 : 0x4e00;  // a page forgets them before they come back
    }
}
BENCHMARK(NewCharacters500)->Unit(benchmark::kMillisecond);

static void LayOutParagraph(benchmark::State& state) {
    World world;
    const TextStyle style{.font = Fonts::I().Standard(), .box = {400, 0}};
    std::string text;
    for (int i = 0; i < 20; ++i) text += "一二三 four <size=20>five</size>。";
    for (auto _ : state) benchmark::DoNotOptimize(LayOut(text, style));
}
BENCHMARK(LayOutParagraph)->Unit(benchmark::kMicrosecond);
