/*
 * Offers the review dialog on the map when it has been asked for and nothing else wants the
 * player's attention. The routine waits for the scene, for the map and for the caller, and gives
 * up where another scene or some news comes first.
 */
#include "outgame/map/AppReviewOffer.h"
#include "core/scene/SceneManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/PhotoStudioSaveData.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/map/AttractionDirection.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/menu/AppReviewDialog.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

static bool IsMapCovered() {
    const auto hub = OutGameUI::I();
    return CommonUIManager::I()->IsOpenWebView() || (hub && !hub->IsClosedTreasure()) ||
           EventUtil::IsOpenEventStartEffect(Data().CurrentGameEvent);
}

// A tutorial, a pomm with new entries in getFaces, or a reward or attraction that the map is about
// to show counts as news. A map without parameters has none of the last two.
static bool HasNews(const SceneMap& map) {
    if (TutorialManager::I()->IsTutorialPlaying) return true;
    for (const auto& pomm : GlobalDataManager::I()->photoStudioSaveData->pomms)
        if (!pomm.getFaces.empty()) return true;
    const auto param = map.ParamAs<SceneMapParam>();
    return param && (param->Direction->IsGetGuideRewards() || param->Direction->IsShowMapAttraction());
}

Routine OfferAppReview(std::function<bool()> isBusy, Action<> onOpened) {
    // The flag is cleared even if the map is covered, so the offer is then dropped and not put
    // off.
    if (!std::exchange(GlobalDataManager::I()->IsShowAppReview, false) || IsMapCovered()) co_return;

    while (!SceneManager::I()->GetSubScene()) co_await NextFrame();
    // Empty when the scene is not the map; the wait below is then skipped and the routine ends.
    const auto map = Ref<SceneMap>::From(SceneManager::I()->GetSubScene());
    while (map && !map->IsReadyTutorial()) co_await NextFrame();
    if (!map || HasNews(*map)) co_return;

    while (isBusy()) co_await NextFrame();
    CommonUIManager::I()->OpenAppReview();
    onOpened();
}

}
