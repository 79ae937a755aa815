/*
 * Fills a pull-down menu with the difficulties of a guide event and changes the event to the one
 * that is tapped. Setup makes the items, and a tap travels from an item's OnClick through OnChosen
 * to ChangeEventDifficulty, which changes the map's difficulty or tells how to unlock it. The
 * isOpened flag of the item decides which. To show a new difficulty, UnlockDifficultyDirection
 * locks its item again, unfolds the menu and lets the item play its clip.
 */
#include "events/guide/choice/ChangeDifficultyPullDownMenu.h"
#include "core/animation/LoadUtility.h"
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "model/event/EventTop.h"
#include "model/event/GuideEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr const char* UnlockAnimationName = "UnlockDifficulty";
constexpr float AFTER_UNLOCK = 1;

// ---- An entry

void ChangeDifficultyMenuItem::Setup(const Param& param, bool isOpen,
                                     Action<Net::AttractionDifficulty, bool> onChosen) {
    cachedParam = param;
    OnChosen = std::move(onChosen);
    buttonImage->sprite = param.sprite;
    nameText->text = param.name;
    // Opening the header's menu cuts an unlock effect short. OnDestroy takes this handler off
    // again.
    OutGameUI::I()->Header()->OnOpenMenu.Add(this, &ChangeDifficultyMenuItem::UnableUnlockDirections);
    UnableUnlockDirections();
    UpdateButtonEnable(isOpen, true);
}

void ChangeDifficultyMenuItem::OnDestroy() {
    // The hub or its header may already be gone when the item is destroyed.
    if (const auto hub = OutGameUI::I(); hub && hub->Header())
        hub->Header()->OnOpenMenu.Remove(this, &ChangeDifficultyMenuItem::UnableUnlockDirections);
}

void ChangeDifficultyMenuItem::OnUpdateChallengingDifficulty(Net::AttractionDifficulty difficulty) {
    challengingImage->Object().SetActive(difficulty == cachedParam.difficulty);
}

void ChangeDifficultyMenuItem::UpdateButtonEnable(bool opened, bool updateLock) {
    isOpened = opened;
    buttonImage->color = opened ? WHITE : unableButtonColor;
    // Without updateLock the lock image stays as it is, so Unlock can light the button in the
    // middle of the clip without touching the lock.
    if (updateLock) buttonLockImage->SetEnabled(!opened);
}

Routine ChangeDifficultyMenuItem::UnlockDirection() {
    // Loaded before Play, so that the sounds of the clip are there when it starts.
    co_await LoadUtility::LoadAsyncSEs(unlockAnimator->Controller());
    SetActiveCheck(unlockEffectRoot, true);
    unlockAnimator->SetEnabled(true);
    unlockAnimator->Play(UnlockAnimationName);
    co_await Seconds(unlockAnimator->CurrentState().length);
    co_await Seconds(AFTER_UNLOCK);
}

void ChangeDifficultyMenuItem::UnableUnlockDirections() {
    unlockAnimator->SetEnabled(false);
    SetActiveCheck(unlockEffectRoot, false);
}

// ---- The menu

void ChangeDifficultyPullDownMenu::Setup(Ref<MapManager> map) {
    cachedMapManager = map;
    const Net::AttractionDifficulty current = map->EventAttractionGroup()->AttractionDifficultyEnum();
    for (const ChangeDifficultyMenuItem::Param& param : itemParams) {
        // Comes before the sprite check, so the present difficulty is named even if it isn't
        // offered as an item.
        if (param.difficulty == current) currentName->text = param.name;
        if (!param.sprite) continue;
        ChangeDifficultyMenuItem& item = menuItem.Instantiate(ElementsRoot()->Object());
        item.Setup(param, map->EventTopResponse()->GuideEvent->IsDifficultyOpen(int(param.difficulty)),
                   {this, &ChangeDifficultyPullDownMenu::ChangeEventDifficulty});
        item.OnUpdateChallengingDifficulty(current);
        menuItems.push_back(item);
    }
}

void ChangeDifficultyPullDownMenu::UnableUnlockDirections() {
    for (const auto& item : menuItems) item->UnableUnlockDirections();
}

void ChangeDifficultyPullDownMenu::ChangeEventDifficulty(Net::AttractionDifficulty difficulty, bool isOpened) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (isOpened) {
        // The 0 is a place among the attractions of the group, so the change leads to its first
        // one.
        cachedMapManager->ChangeEventDifficulty(difficulty, 0, true);
        StartRoutine(Collapse());
    } else if (const auto group =
                   cachedMapManager->EventTopResponse()->GuideEvent->FindAttractionGroup(int(difficulty))) {
        MessageBox::Tell(group->UnlockDescription(),
                         {.buttons = Dialog::ButtonType::OK, .title = TextOf(Message::TITLE_SURE)});
    }
}

Routine ChangeDifficultyPullDownMenu::UnlockDifficultyDirection(Net::AttractionDifficulty difficulty) {
    const auto item =
        std::ranges::find_if(menuItems, [=](const auto& each) { return each->Difficutly() == difficulty; });
    // A difficulty without a sprite got no item in Setup, so there is nothing to show.
    if (item == menuItems.end()) co_return;
    (*item)->UpdateButtonEnable(false, true);
    co_await Expand();
    co_await (*item)->UnlockDirection();
}

}
