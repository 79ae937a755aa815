/*
 * Keeps a parade's rewards on the device until the player has closed their list. Keep writes them
 * down, Show rebuilds a Param from them and opens the result window, and Forget clears them
 * afterwards. A filled ParadeRewards is the sign that something is still to be told.
 */
#include "town/parade/UntoldParade.h"
#include "core/ui/Lessons.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "model/player/UserChara.h"
#include "model/town/StreetParade.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "town/parade/UI_ParadeResult.h"
#include "town/street/StreetView.h"
#include "town/street/StreetVisit.h"

namespace Orbwell {

void UntoldParade::Keep(const SceneParade::Param& parade) {
    const IParadeSceneData& answer = *parade.ParadeSceneData;
    UntoldNews& news = Data<UntoldNews>();
    news.ParadeRewards = answer.GetRewards();
    news.ParadeBefore = parade.charaBefore;
    news.ParadeAfter = answer.GetUserChara();
    Untold::Keep();
}

void UntoldParade::Forget() {
    Data<UntoldNews>().ParadeRewards = {};
    Untold::Keep();
}

static Shared<SceneParade::Param> Recall() {
    const UntoldNews& news = Data<UntoldNews>();
    if (news.ParadeRewards.empty()) return nullptr;
    // The result window reads its data through IParadeSceneData, so this answer type serves for
    // either kind of parade.
    const auto answer = std::make_shared<Net::StreetParadeResponse>();
    answer->Rewards = news.ParadeRewards;
    answer->UserChara = news.ParadeAfter;
    const auto parade = std::make_shared<SceneParade::Param>();
    parade->ParadeSceneData = answer;
    parade->charaBefore = news.ParadeBefore;
    return parade;
}

Routine UntoldParade::Show() {
    const auto parade = Recall();
    if (!parade) co_return;
    const auto result = co_await OutGameUI::I()->OutgameDialog()->Brought<UI_ParadeResult>("paraderesult");
    if (!result.value) co_return;
    co_await StreetVisit::UntilFree();  // he may have gone on at once
    // Leaving early skips Forget, so the list stays for another visit.
    if (Lessons::ArePlaying()) co_return;
    const Guard view = StreetView{.blur = false, .pomms = true, .bars = true}.TakeOver();
    co_await result.value->Show(parade);
    Forget();
}

}
