#pragma once
#include "photo/campaign/CampaignTop.h"

// What the screens of the campaign are made of, but for the choice of a pomm.
namespace Orbwell {

constexpr const char* PommPresentCampaignCharaChangedEvent = "PommPresentCampaignCharaChanged";
constexpr const char* PommPresentCampaignCharaGetEvent = "PommPresentCampaignCharaGet";

// ---- Ways between the screens, and out

class CampaignUiPartsBase : public SceneUiPartsBase {
protected:
    void OnClick(const UiEventNotification&) override;

    // Shows what can be chosen there, if there is anything.
    static void Browse(Net::CharaPresentCampaign::CategorySelectData selection);

private:
    REFLECT(CampaignUiPartsBase, SceneUiPartsBase)
};

class CampaignBackToMapParts : public SceneUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    REFLECT(CampaignBackToMapParts, SceneUiPartsBase)
};

class CmapaignHelpButtonParts : public CampaignUiPartsBase {
    void OnClick(const UiEventNotification& notification) override;
    REFLECT(CmapaignHelpButtonParts, CampaignUiPartsBase)
};

// From the categories, and from the pomms to where the player had come from.
class PommPresentCampaignBackToTopParts : public SceneUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    REFLECT(PommPresentCampaignBackToTopParts, SceneUiPartsBase)
};

class PommPresentCampaignBackParts : public SceneUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    REFLECT(PommPresentCampaignBackParts, SceneUiPartsBase)
};

// ---- The menu

class PommPresentCampaignMainMenuParts : public CampaignUiPartsBase {
public:
    void OnClickRecommend();
    void OnClickCategory();
    void OnClickAll();

private:
    REFLECT(PommPresentCampaignMainMenuParts, CampaignUiPartsBase)
    METHODS(OnClickRecommend, OnClickCategory, OnClickAll)
};

class PommPresentCampaignTicketCountParts : public SceneUiPartsBase {
    Routine OnSetUp() override;

    Ref<Image> pommPresentTicketCountImage;
    std::vector<Ref<Sprite>> pommPresentTicketCountSprites;  // from one on; the last one also stands for more

    REFLECT(PommPresentCampaignTicketCountParts, SceneUiPartsBase, pommPresentTicketCountImage,
            pommPresentTicketCountSprites)
};

class PommPresentCampaignTimeParts : public SceneUiPartsBase {
    Routine OnSetUp() override;

    Ref<Label> campaignTimeText;

    REFLECT(PommPresentCampaignTimeParts, SceneUiPartsBase, campaignTimeText)
};

// ---- The categories

class PommPresentCampaignCategoryButton : public Behaviour {
public:
    // Ends when its picture is there, or can't be had.
    Routine Setup(Action<int> onClick, Shared<Net::CharaPresentCampaignCategory> shown);
    void OnButtonClicked() { onClickButton(category->Id); }

private:
    Ref<Image> icon;
    Ref<Label> nameText;

    Shared<Net::CharaPresentCampaignCategory> category;
    Action<int> onClickButton;

    REFLECT(PommPresentCampaignCategoryButton, Behaviour, icon, nameText)
    METHODS(OnButtonClicked)
};

class PommPresentCampaignCategoryButtonGroupParts : public CampaignUiPartsBase {
    Routine OnSetUp() override;
    void OnSelectCategory(int categoryId);

    Template<PommPresentCampaignCategoryButton> buttonTemplate;
    std::vector<int> rowButtonCount{3, 2, 3};
    std::vector<Ref<GameObject>> rowGroup;  // the last one takes the rest

    REFLECT(PommPresentCampaignCategoryButtonGroupParts, CampaignUiPartsBase, buttonTemplate, rowButtonCount, rowGroup)
};

// ---- The chosen pomm

class PommPresentCampaignPommMaxLevelScoreParts : public SceneUiPartsBase {
    Routine OnSetUp() override;

    Ref<Label> maxLevelScoreText;

    REFLECT(PommPresentCampaignPommMaxLevelScoreParts, SceneUiPartsBase, maxLevelScoreText)
};

class PommPresentCampaignDizuDadParts : public SceneUiPartsBase {
    Routine OnSetUp() override;
    Routine ShowDizuDad();
    Routine GetChara(int charaId);

    REFLECT(PommPresentCampaignDizuDadParts, SceneUiPartsBase)
};

// ---- Without a ticket

// Leads to the invitation of friends, who may bring one.
class PommPresentCampaignGotoGetTicketParts : public SceneUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    REFLECT(PommPresentCampaignGotoGetTicketParts, SceneUiPartsBase)
};

// The campaign brings the notice itself. It is there as long as its screen.
class PommPresentCampaignNoTicketNoticeDialog : public Behaviour {
public:
    void OnClickSubmitButton();

private:
    REFLECT(PommPresentCampaignNoTicketNoticeDialog, Behaviour)
    METHODS(OnClickSubmitButton)
};

class PommPresentCampaignNoTicketNoticeParts : public SceneUiPartsBase {
    Routine OnSetUp() override;
    REFLECT(PommPresentCampaignNoTicketNoticeParts, SceneUiPartsBase)
};

}
