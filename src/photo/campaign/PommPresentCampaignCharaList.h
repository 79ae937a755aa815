/*
 * Declares a paged list of pomms, its cells and the bar that names its sort orders. The list keeps
 * the choice and the score setting, and passes them on to cells as they are filled.
 */
#pragma once
#include "model/chara/CharaPresentCampaign.h"
#include "outgame/chara/list/CharaPageList.h"
#include "outgame/chara/list/SortBar.h"
#include "outgame/chara/list/UIListCharaIllustrate.h"

namespace Orbwell {

// One that can be chosen: whether the player has it, or else how warmly it is recommended.
class PommPresentCampaignCharaOrganize : public UIListCharaIllustrate {
public:
    void SetCharaParam(const Net::CharaPresentCampaignContent& content, bool showsScore);

private:
    // At most one of these three is active at a time.
    Ref<GameObject> recommenedImage, superRecommenedImage, holdPommImage;
    Ref<Label> scoreText;

    REFLECT(PommPresentCampaignCharaOrganize, UIListCharaIllustrate, recommenedImage, superRecommenedImage,
            holdPommImage, scoreText)
};

// Adds just the wording; the sorts themselves come from the enum.
class PommPresentCampaignSortBar : public SortBarOf<Net::PresentCharaSort> {
    std::string NameOfKey(Net::PresentCharaSort type) const override;
    REFLECT(PommPresentCampaignSortBar, SortBarOf)
};

class PommPresentCampaignCharaList
    : public CharaPageList<PommPresentCampaignCharaOrganize, Shared<Net::CharaPresentCampaignContent>> {
public:
    // On the page that has the chosen one.
    void Show(const Net::CharaPresentCampaign::Charas& charas, int chosenId, bool showsScores);

private:
    float CharaIntervalX() const override { return 138; }
    float CharaIntervalY() const override { return 145; }
    // The cursor would otherwise stay where the former page had the chosen pomm. SetCharaParam
    // places it again if that one is on the new page.
    void OnLoadPage() override { HideCursor(); }
    void SetCharaParam(PommPresentCampaignCharaOrganize& cell, const Shared<Net::CharaPresentCampaignContent>& content,
                       const Loading& loading) override;
    void ClearCell(PommPresentCampaignCharaOrganize& cell) override;

    // -1 until Show is called.
    int selectedId = -1;
    // Kept for cells that are filled later, when the player turns the page.
    bool isScoreShown = false;

    REFLECT(PommPresentCampaignCharaList, CharaPageList)
};

}
