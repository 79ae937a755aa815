#include "core/ui/CommonUIManager.h"
#include "engine/text/Font.h"
#include "net/NetworkHooks.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/screen/ScreenAnimationFade.h"

namespace Orbwell {

void CommonUIManager::Init() {
    if (networkErrorDialog)
        networkErrorDialog->SetOnClosedOpenAction({this, &CommonUIManager::OpenNextNetworkErrorDialog}, false);
    ConnectNetwork();
}

// Requests show here that they run and what went wrong.
void CommonUIManager::ConnectNetwork() {
    Net::NetworkHooks& hooks = Net::NetworkHooks::I();
    hooks.openNetworkErrorDialog = {this, &CommonUIManager::OpenNetworkErrorDialog};
    hooks.showFade = {this, [this](std::optional<Color> color, float seconds, float from, float to, Action<> onEnd) {
                          if (color) ShowFade(*color, seconds, from, to, std::move(onEnd));
                          else ShowFade(seconds, from, to, std::move(onEnd));
                      }};
    hooks.hideFade = {this, [this] { HideFade(); }};

    const Ref<CommonUIManager> self(this);
    hooks.countRequest = [self] { return self ? self->simpleLoading->CountRequest() : Guard(); };
    hooks.showSimpleLoading = [self] { return self ? self->simpleLoading->Show() : Guard(); };
    hooks.lockMarkers = [self] { return self ? self->HoldAllLocks() : Guard(); };
    hooks.fillShield = [](bool isFade) {
        const auto hub = OutGameUI::I();
        return hub ? hub->Shield()->Hold(isFade) : Guard();
    };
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
bool CommonUIManager::IsFading() const { return animationFade && animationFade->IsFading(); }
bool CommonUIManager::IsFadeShown() const { return animationFade && animationFade->IsShown(); }

// ---- Notifications

void CommonUIManager::AddCanNotificationUI(Ref<UI_Base> screen) { canNotificationUIList.push_back(screen); }

void CommonUIManager::RemoveCanNotificationUI(Ref<UI_Base> screen) {
    const auto place = std::ranges::find(canNotificationUIList, screen);
    if (place != canNotificationUIList.end()) canNotificationUIList.erase(place);
}

// ---- Fonts

static Ref<Font> Pick(const std::vector<Ref<Font>>& fonts, int index) {
    if (fonts.empty()) return nullptr;
    return index >= 0 && index < int(fonts.size()) ? fonts[index] : fonts[0];
}

static Ref<Font> Pick(const std::vector<Ref<Font>>& fonts, std::string_view name) {
    const auto place = std::ranges::find_if(fonts, [&](const Ref<Font>& font) { return font && font->name == name; });
    return Pick(fonts, int(place - fonts.begin()));
}

Ref<Font> CommonUIManager::GetFont(std::string_view fontName) const { return Pick(ProjectFonts, fontName); }
Ref<Font> CommonUIManager::GetFont(int fontIndex) const { return Pick(ProjectFonts, fontIndex); }
Ref<Font> CommonUIManager::GetFontAsset(std::string_view fontName) const { return Pick(ProjectFontAssets, fontName); }
Ref<Font> CommonUIManager::GetFontAsset(int fontIndex) const { return Pick(ProjectFontAssets, fontIndex); }

}
