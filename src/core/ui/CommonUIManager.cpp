/*
 * Holds the parts of the common UI that need little state: fades, the list of screens that allow
 * notifications, and font lookup. Fades are passed on to one shared fade object, which also
 * answers whether it is running or shown. Font lookups by name and by index end in the same
 * fallback.
 */
#include "core/ui/CommonUIManager.h"
#include "engine/text/Font.h"
#include "ui/fade/ScreenAnimationFade.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell {

void CommonUIManager::Init() {
    // Closing one error box is what opens the next, so errors that arrive together are shown in
    // turn.
    if (networkErrorDialog)
        networkErrorDialog->SetOnClosedOpenAction({this, &CommonUIManager::OpenNextNetworkErrorDialog}, false);
}

// ---- Fades

void CommonUIManager::ShowFade(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    animationFade->Show(duration, sAlpha, eAlpha, std::move(onComplete));
}

void CommonUIManager::ShowFade(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    animationFade->Show(color, duration, sAlpha, eAlpha, std::move(onComplete));
}

Routine CommonUIManager::ShowFadeAsync(float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    return animationFade->ShowAsync(duration, sAlpha, eAlpha, std::move(onComplete));
}

Routine CommonUIManager::ShowFadeAsync(Color color, float duration, float sAlpha, float eAlpha, Action<> onComplete) {
    return animationFade->ShowAsync(color, duration, sAlpha, eAlpha, std::move(onComplete));
}

void CommonUIManager::HideFade(Action<> onComplete) { animationFade->Hide(std::move(onComplete)); }
// Can be asked without a fade object, and is false then; the calls that show or hide need one.
bool CommonUIManager::IsFading() const { return animationFade && animationFade->IsFading(); }
bool CommonUIManager::IsFadeShown() const { return animationFade && animationFade->IsShown(); }

// ---- Notifications

void CommonUIManager::AddCanNotificationUI(Ref<UI_Base> screen) { canNotificationUIList.push_back(screen); }

void CommonUIManager::RemoveCanNotificationUI(Ref<UI_Base> screen) {
    const auto place = std::ranges::find(canNotificationUIList, screen);
    // Takes out one entry only, since a screen that is open twice is listed twice and
    // HasWindowOpen compares the counts. A screen that isn't listed changes nothing.
    if (place != canNotificationUIList.end()) canNotificationUIList.erase(place);
}

// ---- Fonts

static Ref<Font> Pick(const std::vector<Ref<Font>>& fonts, int index) {
    if (fonts.empty()) return nullptr;
    // An index out of range, negative ones included, gives the first font; only an empty list
    // gives none.
    return index >= 0 && index < int(fonts.size()) ? fonts[index] : fonts[0];
}

static Ref<Font> Pick(const std::vector<Ref<Font>>& fonts, std::string_view name) {
    const auto place = std::ranges::find_if(fonts, [&](const Ref<Font>& font) { return font && font->name == name; });
    // A name that isn't found yields the list's size as index, which is out of range: among three
    // fonts that is 3, and so the first font is returned.
    return Pick(fonts, int(place - fonts.begin()));
}

Ref<Font> CommonUIManager::GetFont(std::string_view fontName) const { return Pick(ProjectFonts, fontName); }
Ref<Font> CommonUIManager::GetFont(int fontIndex) const { return Pick(ProjectFonts, fontIndex); }
Ref<Font> CommonUIManager::GetFontAsset(std::string_view fontName) const { return Pick(ProjectFontAssets, fontName); }
Ref<Font> CommonUIManager::GetFontAsset(int fontIndex) const { return Pick(ProjectFontAssets, fontIndex); }

}
