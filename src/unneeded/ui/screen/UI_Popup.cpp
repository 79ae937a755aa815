/*
 * Opens and closes a screen by tweening the scale of one root, with a fade from the common UI
 * where there is one. Both directions share one tween, killed before the next starts, so that they
 * never pull at the scale together.
 */
#include "unneeded/ui/screen/UI_Popup.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

void UI_Popup::Init() {
    // Has to come before OnInit, which already scales the root.
    if (!scalingRoot) scalingRoot = Object().Transform();
    OnInit();
}

void UI_Popup::OnInit() { SetRootScale(Constant::VECTOR3_SMALL_UI); }

void UI_Popup::SetRootScale(Vec3 scale) {
    if (scalingRoot) scalingRoot->scale = scale;
}

void UI_Popup::OpenAction(Action<> onComplete) {
    m_tweener.Kill();
    // A popup caught halfway through closing may have any scale, so opening starts from the small
    // one again.
    SetRootScale(Constant::VECTOR3_SMALL_UI);
    m_tweener = ScaleTo(scalingRoot, Vec3(1), 0.25f).SetEase(Ease::OutBack).OnComplete(std::move(onComplete));
    if (const auto common = CommonUIManager::I()) common->ShowFade(Constant::COLOR_BLACK, 0.3f, 0, 0.6f);
}

void UI_Popup::CloseAction(Action<> onComplete) {
    m_tweener.Kill();
    m_tweener = ScaleTo(scalingRoot, Constant::VECTOR3_SMALL_UI, 0.3f)
                    .SetEase(Ease::InOutCubic)
                    .OnComplete(std::move(onComplete));
    if (const auto common = CommonUIManager::I()) common->HideFade();
}

}
