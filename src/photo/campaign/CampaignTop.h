#pragma once
#include "model/chara/Campaign.h"
#include "model/chara/CharaPresentCampaign.h"
#include "photo/segment/SceneTopManagerBase.h"

// What all screens of the campaign share.
namespace Orbwell {

// Another answer takes the place of the whole record, together with what the player had chosen in it.
struct CampaignSceneDataBase : SceneDataBase {
    Shared<Net::CampaignTopResponse> TopResponse;
};

constexpr int CAMPAIGN_TEXTS = 10000;  // those of all campaigns of this kind

CampaignSceneDataBase& CampaignData();
const Net::Campaign& CurrentCampaign();
Net::CharaPresentCampaign& Presents();

Ask<Net::CampaignTopResponse> AskForCampaign(int campaignId);

// Learns of pomms who are newer than the player's log-in. Whom the server doesn't know either isn't offered.
Routine MeetPresentCharas(Shared<Net::CharaPresentCampaign> campaign);

// One of the server's own pages about it. `onClosed` is dropped where the path leads elsewhere.
void OpenCampaignPage(const std::string& path, Action<> onClosed = {});

class PommPresentCampaignUiManager : public SceneUiManagerBase {
public:
    MEMBER_ENUM(TopUiStyleState, int, MainMenu, PommCategorySelect, PommSelect, GetTicket, TicketAllUsed, DizuDad)

    static Ref<PommPresentCampaignUiManager> I();

    static TopUiStyleState StyleOf(const Net::CharaPresentCampaign& campaign);
    void ChangeTo(TopUiStyleState style) { ChangeUiLayout(int(style), true); }

    // Asks how the campaign stands now. Without an answer all stays as it is.
    Routine Renew();

    // For what leads the player away, and back when it calls. Its part sleeps meanwhile, so it runs here.
    Routine StepAside(Action<Action<>> leadAway);

protected:
    const EnumInfo& EventTopUiLayoutEnumType() const override { return InfoOf(TopUiStyleState()); }
    int PrepareLayoutData() override { return int(StyleOf(Presents())); }
    float CanvasGroupFadeInDuration() const override { return FADE; }
    float CanvasGroupFadeOutDuration() const override { return FADE; }

private:
    static constexpr float FADE = 0.15f;

    REFLECT(PommPresentCampaignUiManager, SceneUiManagerBase)
};

using CampaignScreen = PommPresentCampaignUiManager::TopUiStyleState;

}
