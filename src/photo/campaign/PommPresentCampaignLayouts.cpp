/*
 * Sets off what two of the campaign's screens do on opening: one announces its chosen pomm and
 * shows the model, the other has the present fetched.
 */
#include "photo/campaign/PommPresentCampaignLayouts.h"
#include "photo/campaign/CommonPommParts.h"
#include "photo/campaign/PommPresentCampaignParts.h"
#include "photo/campaign/PommPresentCampaignSelectPommParts.h"

namespace Orbwell {

Routine PommPresentCampaignLayout_SelectPresentPomm::OnSetUp() {
    if (const auto list = Find<PommPresentCampaignSelectPommParts>()) list->OnSelectCharaChanged();
    return {};
}

void PommPresentCampaignLayout_SelectPresentPomm::OnAppear() {
    if (const auto model = Find<CommonPomm3DModelParts>()) model->Show();
}

Routine PommPresentCampaignLayout_GetPomm::PlayOpenDirection() {
    // PommPresentCampaignDizuDadParts hears this and starts ShowDizuDad.
    TellAll(PommPresentCampaignCharaGetEvent);
    return {};
}

}
