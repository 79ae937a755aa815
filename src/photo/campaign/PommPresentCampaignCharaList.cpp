/*
 * Fills the pages from which a pomm is chosen. Show stores the choice, hands over the list and
 * opens the right page; SetCharaParam then dresses a cell and binds its tap. A tap changes
 * selectedId, moves the cursor and reports the id through onSelectAction. As selectedId belongs to
 * the list and not to a cell, the cursor is found again after paging.
 */
#include "photo/campaign/PommPresentCampaignCharaList.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "photo/campaign/CampaignTop.h"

namespace Orbwell {

using Net::CharaPresentCampaignContent;

// ---- One of them

void PommPresentCampaignCharaOrganize::SetCharaParam(const CharaPresentCampaignContent& content, bool showsScore) {
    ShowChara(content.CharaId);
    const bool isHeld = bool(Data<UserCharaData>().Get(content.CharaId));
    SetMask(isHeld);
    holdPommImage->SetActive(isHeld);
    // Owning it outweighs advice: a held pomm that is also recommended shows just holdPommImage.
    recommenedImage->SetActive(!isHeld && content.RecommendType == Net::RecommendType::Recommend);
    superRecommenedImage->SetActive(!isHeld && content.RecommendType == Net::RecommendType::HighlyRecommend);
    scoreText->text = std::to_string(content.MaxLevelScore);
    scoreText->SetEnabled(showsScore);
}

// ---- By what they are sorted

std::string PommPresentCampaignSortBar::NameOfKey(Net::PresentCharaSort type) const {
    constexpr std::array KEYS{"RECOMMEND", "RELEASE", "SCORE", "SERIES"};
    // The sorts count from 1, so 3 takes KEYS[2] and asks for CHARA_PRESENT_CAMPAIGN_SORT_SCORE.
    // KEYS must keep the order of the enum; a value outside 1 to 4 makes at() throw.
    return MessageManager::I()->GetSubMessage(
        CAMPAIGN_TEXTS, std::string("CHARA_PRESENT_CAMPAIGN_SORT_") + KEYS.at(std::size_t(type) - 1));
}

// ---- All of them

void PommPresentCampaignCharaList::Show(const Net::CharaPresentCampaign::Charas& charas, int chosenId,
                                        bool showsScores) {
    // Both are read while cells are filled, so they are set before SetupCharaList.
    selectedId = chosenId;
    isScoreShown = showsScores;
    // Captured by value, since the function may be called after the caller's reference has gone.
    RegistGetCharaListFunc([charas] { return charas; });
    const auto chosen = std::ranges::find(charas, chosenId, [](const auto& content) { return content->CharaId; });
    // A choice that isn't in the list opens page 0.
    SetupCharaList({this, [this] { PopCells({}); }}, chosen == charas.end() ? 0 : PageOf(int(chosen - charas.begin())));
}

void PommPresentCampaignCharaList::SetCharaParam(PommPresentCampaignCharaOrganize& cell,
                                                 const Shared<CharaPresentCampaignContent>& content,
                                                 const Loading& loading) {
    // Copied for the tap below, which comes long after `content` has gone out of scope.
    const int charaId = content->CharaId;
    // Comes first, as the cell may still carry what another pomm left on it.
    cell.ClearObjects();
    cell.SetCharaParam(*content, isScoreShown);
    cell.LoadFace(loading);
    if (charaId == selectedId) PlaceCursor(cell);
    cell.SetOnClickAction({this, [this, &cell, charaId] {
                               selectedId = charaId;
                               PlaceCursor(cell);
                               onSelectAction(charaId);
                           }});
}

void PommPresentCampaignCharaList::ClearCell(PommPresentCampaignCharaOrganize& cell) {
    cell.Id = -1;
    cell.ClearObjects();
    CharaPageList::ClearCell(cell);
}

}
