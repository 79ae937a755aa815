#pragma once
#include "photo/campaign/PommPresentCampaignParts.h"

namespace Orbwell {

class PommPresentCampaignCharaList;
class PommPresentCampaignSortBar;

// The pomms of what the player has chosen before, one of which a ticket brings. All other parts hear which one he looks
// at.
class PommPresentCampaignSelectPommParts : public CampaignUiPartsBase {
public:
    void OnSelectCharaChanged();
    void OnClickGetChara();

protected:
    Routine OnSetUp() override;

private:
    std::string Title() const;
    void Show();
    void SelectChara(int charaId);
    Routine AskWhetherToGet();

    Ref<PommPresentCampaignCharaList> charaPageList;
    Ref<PommPresentCampaignSortBar> sortBar;
    Ref<Label> titleText;

    Net::CharaPresentCampaign::Charas targetCharas;  // as they are sorted now
    Shared<Net::CharaPresentCampaignContent> currentSelectChara;
    RoutineHandle asking;

    REFLECT(PommPresentCampaignSelectPommParts, CampaignUiPartsBase, charaPageList, sortBar, titleText)
    METHODS(OnClickGetChara)
};

}
