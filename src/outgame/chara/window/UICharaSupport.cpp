/*
 * Shows the places of the supporting pomms and the score that they add together. The lists and the
 * score live in Data(); the places only mirror them, so each server answer is stored first and
 * drawn afterwards. Show redraws all places in order of strength, while Refresh changes single
 * places and leaves the order as it is. A tap on a pomm marks its place and is then passed on
 * through onSelect.
 */
#include "outgame/chara/window/UICharaSupport.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/save/EditionSaveData.h"
#include "engine/base/Random.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaSupport.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/SE_ID.h"
#include "ui/effect/EffectControl.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- A place

int UICharaSupportItem::CharaId() const { return userChara ? userChara->CharaId : 0; }

void UICharaSupportItem::ShowLocked(const std::string& message) {
    locked = true;
    userChara = nullptr;
    lockMsgTxt->text = message;
    Show();
}

// A null chara makes the place free: it is unlocked, shows the add sign and returns before
// anything is read from the pomm. For that reason isNew has no effect on a place that has just
// been emptied.
void UICharaSupportItem::Refresh(Shared<Net::UserChara> chara, bool isNew) {
    locked = false;
    userChara = std::move(chara);
    lockMsgTxt->text = "";
    Show();
    if (!userChara) return;

    if (isNew) awakeEffect->Play();
    const auto master = userChara->SelfChara();
    Utility::SetActiveSceneObject(raritySp, master && master->IsSRarity());
    scoreTxt->text = std::to_string(userChara->Score);
    const int face = master ? GameRandom().Range(0, int(master->CharaLowSpriteArr().size())) : 0;
    // The sprite may arrive after the place has been given to another pomm or emptied. The id kept
    // from the time of the request tells such a late sprite, which is then ignored.
    const auto show = [this, id = CharaId()](Ref<Sprite> sprite) {
        if (id == CharaId()) charaSp->sprite = sprite;
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache_Yb(CharaId(), face, {this, show});
}

bool UICharaSupportItem::UpdateScore() {
    const auto now = Data().UserChara.Get(CharaId());
    // An empty place asks for id 0 and has to leave at the first test, since the second one reads
    // userChara.
    if (!now || now->Score == userChara->Score) return false;
    userChara = now;
    scoreTxt->text = std::to_string(now->Score);
    return true;
}

void UICharaSupportItem::Show() {
    msgObj->SetActive(bool(userChara));
    stateSp->Object().SetActive(!userChara);
    stateSp->sprite = locked ? lockSp : addSp;
}

void UICharaSupportItem::onClick() {
    if (userChara) onSelect();
}

// ---- All of them

void UICharaSupport::OnWake() {
    for (const auto& item : items)
        item->onSelect.Add({this, [this, item] {
                                PlaySE(SE_ID::CHANGE_MYPOMMU_CHARACTER);
                                Select(*item);
                                onSelect(item->CharaId());
                            }});
    Data().onChangeUser.Add(this, &UICharaSupport::OnChangeUser);
}

void UICharaSupport::Show() {
    // An AutoSet that is still waiting is dropped, so that it can't redraw the places or call
    // onAllChanged after this.
    autoSetting.Stop();
    ShowList();
    ResetSelect();
}

void UICharaSupport::ShowList() {
    std::vector<Shared<Net::UserChara>> charas;
    // An id without a pomm gives null here, which stays in the list as a free place.
    for (const int id : Data().SupportList) charas.push_back(Data().UserChara.Get(id));
    // Highest score first, and among equal scores the higher id. Free places count as -1 and so
    // stand behind every score from 0 up: 500 with id 3, null, and 500 with id 8 become 8, 3,
    // null.
    std::ranges::sort(charas, std::greater(), [](const auto& chara) {
        return chara ? std::pair(chara->Score, chara->CharaId) : std::pair(-1, 0);
    });

    // The list is as long as the number of unlocked places. With five items and three entries,
    // items 0 to 2 are refreshed, item 3 tells what opens it, and item 4 is locked without a text.
    for (std::size_t i = 0; i < items.size(); ++i)
        if (i < charas.size()) items[i]->Refresh(charas[i]);
        else items[i]->ShowLocked(i == charas.size() ? GetLockMsg(int(i)) : "");
    RefreshScore();
}

// Its condition is one number: the guide, the place and the stage. Without one it says nothing.
std::string UICharaSupport::GetLockMsg(int index) {
    const auto& slots = GlobalDataManager::I()->YbCharaSupportSaveData->valuesArr;
    // Places count from 0 here, but the slots' ids from 1.
    const auto slot = std::ranges::find(slots, index + 1, &YbCharaSupport_SaveData::id);
    if (slot == slots.end()) return "";
    const int condition = slot->condition1;
    // 21015 gives 2, 1 and 15.
    return TextOf(Message::CHARA_SUPPORT_LOCK_MSG, condition / 10000, condition % 10000 / 1000, condition % 100);
}

void UICharaSupport::RefreshScore() { scoreTxt->text = fmt::format("+{}", Data().SupportScore); }

// Somebody has had a copy. What that adds together only the server knows.
void UICharaSupport::OnChangeUser() {
    // A hidden panel can skip this, since Show reads the pomms afresh.
    if (!Object().IsActiveInHierarchy()) return;
    bool hasGrown = false;
    // The |= calls UpdateScore on each item; a short-circuiting || would leave the places after
    // the first grown one with old scores.
    for (const auto& item : items) hasGrown |= item->UpdateScore();
    if (hasGrown) StartRoutine(LoadScore());
}

Routine UICharaSupport::LoadScore() {
    Net::CharaSupportListApi api;
    const auto answer = co_await Net::WaitForApi(api);
    if (!answer) co_return;
    Data().SupportInit(answer.value);
    RefreshScore();
}

// The one who leaves goes first, so that his place is free when the newcomer looks for one. Only
// the first match changes; without a match just the score and the mark are refreshed.
void UICharaSupport::Refresh(int inID, int outID) {
    const auto change = [&](auto isWanted, int newId) {
        const auto item = std::ranges::find_if(items, isWanted);
        if (item != items.end()) (*item)->Refresh(Data().UserChara.Get(newId), true);
    };
    if (outID > 0) change([=](const auto& item) { return item->CharaId() == outID; }, -1);
    if (inID > 0) change([](const auto& item) { return item->IsFree(); }, inID);
    RefreshScore();
    ResetSelect();
}

// ---- The mark on the one that was tapped

void UICharaSupport::Select(const UICharaSupportItem& item) {
    // There is one mark for all places, and it moves under the chosen one. As the first sibling it
    // lies beneath what else the place shows.
    selectTran->Object().SetParent(item.Object(), Keep::LocalValues);
    selectTran->Object().SetAsFirstSibling();
    selectTran->Object().SetActive(true);
}

void UICharaSupport::ResetSelect() { selectTran->Object().SetActive(false); }

// ---- All at once

void UICharaSupport::OnAutoSetButton() {
    if (autoSetting.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    autoSetting = StartRoutine(AutoSet());
}

Routine UICharaSupport::AutoSet() {
    Net::CharaSupportOneKeyApi api;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    Data().SupportInit(answer.value);
    ShowList();
    ResetSelect();
    onAllChanged();
}

}
