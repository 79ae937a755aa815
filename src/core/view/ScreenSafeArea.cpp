/*
 * Answers with fixed insets for a device with a notch and with zeros for others, and turns insets
 * into text and reads them from text.
 */
#include "core/view/ScreenSafeArea.h"
#include "engine/base/Text.h"
#include "platform/sdk/YbSdkManager.h"

namespace Orbwell::ScreenSafeArea {

// What a notch takes, in pixels of the design's screen of 2436. Real cut-outs aren't measured.
constexpr EdgeInsets NOTCHED{.top = 132, .bottom = 102};

std::string EdgeInsets::ToText() const { return fmt::format("[EdgeInsets: ({},{},{},{})]", top, left, bottom, right); }

EdgeInsets GetSafeArea() { return YbSdkManager::Instance().HasNotchScreen() ? NOTCHED : EdgeInsets(); }

bool TryGetEdgeInsetsFromString(std::string_view text, EdgeInsets& insets) {
    insets = {};
    std::string plain(text);
    std::erase_if(plain, [](char letter) { return letter == '{' || letter == '}'; });
    if (std::ranges::count(plain, ',') != 3) return false;

    std::string_view rest = plain;
    EdgeInsets read;
    // The text's order differs from the struct's: "{1,2,3,4}" gives top 1, left 2, bottom 3 and
    // right 4.
    for (float* edge : {&read.top, &read.left, &read.bottom, &read.right}) {
        const auto number = Engine::ReadNumber<float>(Engine::CutItem(rest));
        if (!number) return false;
        *edge = *number;
    }
    // Copied only after all four numbers were read, so a failure leaves zeros and no half-read
    // insets.
    insets = read;
    return true;
}

}
