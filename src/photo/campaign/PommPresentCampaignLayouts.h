#pragma once
#include "photo/segment/SceneTopManagerBase.h"

// The screens of the campaign, which differ in their parts and in where the back key leads.
namespace Orbwell {

class PommPresentCampaignLayout_Menu : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, Logo, BackGround, MainMenu, PommPresentCount, NoticeTime, BackToMap, Help)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }

    REFLECT(PommPresentCampaignLayout_Menu, SceneUiLayoutBase)
};

class PommPresentCampaignLayout_CategorySelect : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, BackGround, CategoryButtonGroup, BackToCampainTop, Help)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }
    std::string BackToMapPartsTypeName() const override { return "BackToCampainTop"; }

    REFLECT(PommPresentCampaignLayout_CategorySelect, SceneUiLayoutBase)
};

// All but the list show the pomm that is chosen there, which is the first one to begin with.
class PommPresentCampaignLayout_SelectPresentPomm : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, PommSelect, Pomm3DModel, PommInfoHeader, PommScorePanel, PommSkillMovePanel,
                BackFromSelect)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }
    std::string BackToMapPartsTypeName() const override { return "BackFromSelect"; }
    Routine OnSetUp() override;
    void OnAppear() override;

    REFLECT(PommPresentCampaignLayout_SelectPresentPomm, SceneUiLayoutBase)
};

class PommPresentCampaignLayout_GetTicket : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, GetTicket, NoticeTime, BackToMap, Help)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }

    REFLECT(PommPresentCampaignLayout_GetTicket, SceneUiLayoutBase)
};

class PommPresentCampaignLayout_UseAllTicket : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, Logo, BackGround, NoTicketNotice, BackToMap, Help)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }

    REFLECT(PommPresentCampaignLayout_UseAllTicket, SceneUiLayoutBase)
};

// The chosen pomm comes as soon as it opens, so there is no way back.
class PommPresentCampaignLayout_GetPomm : public SceneUiLayoutBase {
    MEMBER_ENUM(PartsEnum, int, DizuDad)
    const EnumInfo& EventTopUiPartsEnumType() const override { return InfoOf(PartsEnum()); }
    std::string BackToMapPartsTypeName() const override { return {}; }
    Routine PlayOpenDirection() override;

    REFLECT(PommPresentCampaignLayout_GetPomm, SceneUiLayoutBase)
};

}
