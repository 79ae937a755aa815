/*
 * Keeps a list of the views that windows have taken of the street and derives the street's state
 * from it. TakeOver puts one StreetViews component on the street manager's object and adds a copy
 * of the view; the returned guard takes that copy out again. Both steps run Refresh, which sets
 * input, taps, pomms, widgets and blur afresh. Stopping the street and hiding the bars happen only
 * once and last until the list is empty and the view has glided back.
 */
#include "town/street/StreetView.h"
#include "core/util/SceneObjects.h"
#include "engine/ui/Canvas.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/deco/StreetDeco.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

// All that is taken of the street now. What is seen follows from the whole list, so guards may go in any order.
class StreetViews : public Behaviour {
public:
    // The entry is found again by its pointer, so two windows with equal settings don't remove
    // each other's. Only the guard that empties the list starts the way back, with its own view's
    // wayBack.
    Guard Add(const StreetView& view) {
        const auto added = std::make_shared<const StreetView>(view);
        views.push_back(added);
        Refresh();
        return Guard({this, [=, this] {
                          std::erase(views, added);
                          Refresh();
                          if (views.empty()) ComeBack(added->wayBack);
                      }});
    }

    bool HasAny() const { return !views.empty(); }

private:
    bool Wants(bool StreetView::* wish) const {
        return std::ranges::any_of(views, [=](const auto& view) { return (*view).*wish; });
    }
    // True for an empty list, where Wants is false. So with no view left, pomms and bars count as
    // wanted and blur doesn't. With two views, one with pomms and one without, the pomms go.
    bool AllWant(bool StreetView::* wish) const {
        return std::ranges::all_of(views, [=](const auto& view) { return (*view).*wish; });
    }

    void Refresh() {
        const bool isTaken = !views.empty();
        const bool isTouched = !isTaken || Wants(&StreetView::touch);
        // One view that wants touch is enough to leave input open, even beside others that don't.
        // A new block is taken before the old one is let go, so input doesn't open between two
        // views.
        blocked = isTouched ? Guard() : Street().Input()->Block();
        Street().Background()->SetHideTobbinTapEnable(!isTaken);
        Street().Background()->SetBackgroundCharaTapEnable(!isTaken);
        ShowPomms();
        ShowWidgets();
        Blur();
        // The flag keeps a second window, or one opened during the glide back, from stopping the
        // street again.
        if (isTaken && !std::exchange(isAway, true)) stopped = Street().StopProc();
        if (!AllWant(&StreetView::bars) && !std::exchange(areBarsAway, true)) {
            bars = OutGameView{.dim = false}.Hide();
            if (const auto hub = OutGameUI::I()) banners = hub->HideBanners();
        }
    }

    void ShowPomms() {
        StreetPommManager& pomms = *Street().Pomm();
        const auto decorations = Street().Object().FindComponents<StreetDecoModel>();
        if (AllWant(&StreetView::pomms)) {
            pomms.SetPommShow();
            for (const auto& decoration : decorations) decoration->ShowPomms();
            return;
        }
        // The list can't be empty here, as AllWant would have been true. The newest window decides
        // whose pomm stays.
        const Ref<GameObject> about = views.back()->sharp;
        const auto seen = about ? about->GetComponent<TownPomm>() : nullptr;
        pomms.SetPommHide(seen);
        if (seen && !seen->IsShow()) seen->Show();
        for (const auto& decoration : decorations) {
            const bool stays = about && about->GetComponent<StreetDeco>();
            stays ? decoration->ShowPomms() : decoration->HidePomms();
        }
    }

    void ShowWidgets() {
        const auto ui = Street().UI();
        if (!ui) return;
        ui->SetStreetWorldUICanvasEnable(AllWant(&StreetView::pomms));
        if (Wants(&StreetView::gradeUpKeys)) ui->GradeUpIcon()->CachedCanvas()->SetEnabled(true);
    }

    // Things go back among the others when those are sharp, too.
    void Blur() {
        for (const auto& view : views)
            if (view->sharp && !std::ranges::count(sharp, view->sharp)) {
                view->sharp->SetLayerOfAll(TownCameraManager::NonBlurLayer);
                sharp.push_back(view->sharp);
            }
        TownCameraManager& camera = *Street().Camera();
        const bool blur = Wants(&StreetView::blur);
        // When the blur has to go, objects change layer only after it has gone; otherwise they
        // would be blurred themselves while it fades.
        if (blur == camera.IsBlur()) PutBack();
        else if (blur) camera.ShowBlur();
        else camera.HideBlur({this, &StreetViews::PutBack});
    }

    // Reads the views at the time it runs, so an object that a new window has claimed during the
    // fade stays sharp.
    void PutBack() {
        std::erase_if(sharp, [this](const Ref<GameObject>& object) {
            if (std::ranges::any_of(views, [&](const auto& view) { return view->sharp == object; })) return false;
            if (object) object->SetLayerOfAll(TownCameraManager::BlurLayer);
            return true;
        });
    }

    // Another window may open before the view has arrived. Then the bars stay away.
    void ComeBack(float seconds) {
        // The flags fall together with the guards, so that the next TakeOver stops the street and
        // hides the bars anew.
        const auto arrived = std::make_shared<Guard>(Guard({this, [this] {
                                                                if (!views.empty()) return;
                                                                isAway = areBarsAway = false;
                                                                bars.GiveBack();
                                                                banners.GiveBack();
                                                                stopped.GiveBack();
                                                            }}));
        Street().Player()->GoBack(seconds, {this, [=] { arrived->GiveBack(); }});
    }

    static StreetManager& Street() { return *StreetManager::I(); }

    std::vector<Shared<const StreetView>> views;
    std::vector<Ref<GameObject>> sharp;
    bool isAway = false;
    bool areBarsAway = false;
    Guard blocked, stopped, bars, banners;

    REFLECT(StreetViews, Behaviour)
};

Guard StreetView::TakeOver() const {
    return AddComponentIfNotExists<StreetViews>(StreetManager::I()->Object())->Add(*this);
}

// False as soon as the last guard is gone, though the street is still stopped for the glide back.
// StreetVisit::UntilFree waits through that gap.
bool StreetView::IsTaken() {
    const auto views = StreetManager::I()->Object().GetComponent<StreetViews>();
    return views && views->HasAny();
}

}
