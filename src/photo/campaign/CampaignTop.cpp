/*
 * Keeps the server's latest answer about the campaign in the scene's data and renews it. The
 * accessors reach into that one record without a check, so it must hold both of its parts before
 * they are called. Renew puts another record in its place, so a reference got from them shouldn't
 * be kept across it.
 */
#include "photo/campaign/CampaignTop.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "net/NetworkManager.h"
#include "net/call/WaitForApi.h"
#include "outgame/web/UIWebView.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

CampaignSceneDataBase& CampaignData() { return SceneTopManagerBase::I()->DataAs<CampaignSceneDataBase>(); }
const Net::Campaign& CurrentCampaign() { return *CampaignData().TopResponse->Campaign; }
Net::CharaPresentCampaign& Presents() { return *CampaignData().TopResponse->CharaPresentCampaign; }

Ask<Net::CampaignTopResponse> AskForCampaign(int campaignId) {
    Net::CampaignTopApi api;
    api.Param.CampaignId = campaignId;
    return Net::WaitForApi(api, &Waiting::Shaded);
}

Routine MeetPresentCharas(Shared<Net::CharaPresentCampaign> campaign) {
    auto& offered = campaign->PresentCharas;
    // The unknown ones are requested one after another. Removal waits until the loop is over, as
    // it would upset the iteration.
    for (const Net::CharaPresentCampaignContent& each : offered) co_await Data<CharaData>().GetOrRequest(each.CharaId);
    offered.RemoveIf([](const Net::CharaPresentCampaignContent& each) { return !Data<CharaData>().Get(each.CharaId); });
}

void OpenCampaignPage(const std::string& path, Action<> onClosed) {
    // An empty path is turned away here too.
    if (!path.starts_with('/')) return;
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(path), std::move(onClosed));
}

// ---- Its screens

Ref<PommPresentCampaignUiManager> PommPresentCampaignUiManager::I() {
    const auto top = SceneTopManagerBase::I();
    // Null where there is no scene top, so callers have to expect that.
    return top ? Ref<PommPresentCampaignUiManager>::From(top->EventTopUiManager()) : nullptr;
}

// A ticket in hand counts before the chance of another: with PresentCnt 2 it is MainMenu whatever
// Acquirable says, with 0 it is GetTicket if Acquirable, else TicketAllUsed.
CampaignScreen PommPresentCampaignUiManager::StyleOf(const Net::CharaPresentCampaign& campaign) {
    return campaign.PresentCnt != 0 ? CampaignScreen::MainMenu
           : campaign.Acquirable    ? CampaignScreen::GetTicket
                                    : CampaignScreen::TicketAllUsed;
}

Routine PommPresentCampaignUiManager::Renew() {
    const auto answer = co_await AskForCampaign(CurrentCampaign().Id);
    if (!answer || !answer.value.Campaign || !answer.value.CharaPresentCampaign) co_return;
    co_await MeetPresentCharas(answer.value.CharaPresentCampaign);
    // Stored last, so the screens never see pomms that are still being looked up. It is a new
    // object, by which a caller can tell that an answer came.
    CampaignData().TopResponse = std::make_shared<Net::CampaignTopResponse>(answer.value);
}

Routine PommPresentCampaignUiManager::StepAside(Action<Action<>> leadAway) {
    // Each step ends when its callback is called, so nothing leads away before the screen is
    // hidden.
    co_await Ask<>([this](auto hidden) { HideAllUI(true, hidden); });
    co_await Ask<>([&](auto back) { leadAway(back); });
    co_await Ask<>([this](auto shown) { ShowAllUI(true, shown); });
}

}
