/*
 * Runs the window in which the player looks through his pomms and picks a partner. Opening takes a
 * sorted copy of them, and cells are then filled from that copy by index. Selecting one stores its
 * id first, then renews the details and the cells, and starts the routine that brings the model
 * onto the stand. Only the button hands the choice to the footer; going back just closes.
 */
#include "outgame/chara/UISetMyPomm.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/PommStand.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

bool UISetMyPomm::OpenUIDeckOrganizeWindow(Action<> onCloseAction) { return Open(std::move(onCloseAction), {}); }

void UISetMyPomm::OnOpen() {
    OutGameUI::I()->ClearFavoriteStateChangeLog();
    // The light in use is pushed before it is changed, and OnClose pops it again, so the two have
    // to stay paired.
    LightManager::I()->PushCurrentLightType();
    LightManager::I()->ChangeSceneLight(SceneLightType::MyPomm);

    userCharas.clear();
    for (int i = 0; i < Data().UserChara.Count(); ++i) userCharas.push_back(Data().UserChara.GetByIndex(i));
    // The negated score puts the highest first in an ascending sort, and the smaller id decides
    // between equals. Scores of 500, 900 and 500 for ids 7, 3 and 2 give the order 3, 2, 7.
    std::ranges::sort(userCharas, {}, [](const auto& chara) { return std::pair(-chara->Score, chara->CharaId); });
    countText->text = std::to_string(userCharas.size());
    partnerId = GlobalDataManager::I()->User().CharaId;
    // Zero is nobody, so SelectChara below goes through even when the partner was also the last
    // one looked at.
    currentSelectCharaId = 0;
    selectCursorRect->Object().SetParent(Object(), Keep::LocalValues);  // off a cell that is about to go
    selectCursorRect->Object().SetActive(false);
    charaPageList->Init(int(userCharas.size()), [this](int index, auto& cell) { return ShowCell(index, cell); });
    SelectChara(partnerId);
}

bool UISetMyPomm::ShowCell(int index, UIListCharaOrganize& cell) {
    const int charaId = userCharas[index]->CharaId;
    cell.Id = charaId;
    cell.SetCharaParam(userCharas[index]);
    cell.RefreshSupport(false);
    cell.UpdateSortOption(CharaSortType::LEVEL);
    cell.SetMyPommEnable(charaId == partnerId);
    cell.SetOnClickAction({this, [this, charaId] { SelectChara(charaId); }});
    const auto show = [&cell, charaId](Ref<Sprite> face) {
        // The cell may have been given another pomm during the load: if it shows 12 when the face
        // of 5 arrives, the face is dropped.
        if (cell.Id == charaId) cell.SetCharaSprite(face);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {&cell, show});

    // The cursor rides on its cell, until that shows another pomm.
    GameObject& cursor = selectCursorRect->Object();
    if (charaId == currentSelectCharaId) {
        cursor.SetParent(cell.Object(), Keep::LocalValues);
        cursor.SetAsFirstSibling();
    }
    // A cell that carries the cursor but now shows another pomm hides it, and cells without the
    // cursor leave it alone. So it doesn't matter whether the old cell or the new one is filled
    // first.
    if (cursor.Parent() == &cell.Object()) cursor.SetActive(charaId == currentSelectCharaId);
    return false;
}

// ---- Looking at one

void UISetMyPomm::SelectChara(int charaId) {
    // A second tap doesn't load the same model again. ShowSelected uses the entry without a check,
    // so an id the player doesn't own has to be turned away here.
    if (charaId == currentSelectCharaId || !Data().UserChara.ContainsKey(charaId)) return;
    currentSelectCharaId = charaId;
    ShowSelected();
    RestartRoutine(presenting, Present(charaId));
}

void UISetMyPomm::ShowSelected() {
    const Net::UserChara& chara = *Data().UserChara.Get(currentSelectCharaId);
    const auto master = chara.SelfChara();
    // The pomm's own skill goes before that of its master data; with neither, the text stays
    // empty.
    const auto skill = chara.Skill ? chara.Skill : master ? master->CharaSkill : nullptr;
    nameText->text = master ? master->Name : "";
    levelText->text = Format("Lv.{0}<size=18>/{1}</size>", chara.Level, chara.MaxLevel);
    expGauge->SetFillAmount(chara.ExpProgressRate());
    scoreText->text = Utility::FormatNumber(chara.Score);
    skillLevelText->text = Format("Lv.{0}", chara.SkillRank);
    skillText->text = skill ? skill->Desc : "";

    const bool isAway = Data().UserRequestCharaQuest.ContainsKey(chara.CharaId);
    myPommButton->isInteractable = chara.CharaId != partnerId && !isAway;
    myPommButtonText->text = TextOf(isAway ? Message::STAGE_POMM_CHANGE_FAILED_GO_OUT : Message::CHANGE_MYPOMM_TEXT);
    // ShowCell moves the cursor, so the cells have to be gone through again after each selection.
    charaPageList->UpdateDisplayItems();
}

Routine UISetMyPomm::Present(int charaId) {
    co_await stand->Load(charaId);
    co_await stand->Drop();
    co_await stand->Idle();
}

// ---- Taking it, and leaving

void UISetMyPomm::OnClickSetMyPomm() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::SELECT_MYPOMMU);
    partnerId = currentSelectCharaId;
    // Favourites changed since OnOpen cleared the log go along with the new partner.
    OutGameUI::I()->Footer()->ChangeMyChara(partnerId, OutGameUI::I()->GetFavoriteStateChangeLog());
    Close();
}

void UISetMyPomm::OnClickBack() {
    if (!IsOpened()) return;
    PlayCloseSE();
    Close();
}

void UISetMyPomm::OnClose() {
    // Stopped before the stand is cleared, or a load still under way could go on to Drop and Idle
    // on an empty stand.
    presenting.Stop();
    stand->Clear();
    LightManager::I()->ChangeSceneLight(LightManager::I()->PopLightType());
}

}
