/*
 * Fills and drives the parts of an event top that go with a parade: who has joined, the buttons
 * that start and skip it, the result dialog and the titles after the event. SetUp takes what it
 * shows from the top's response, while Invoke answers notifications by their function name. The
 * skip button depends on the manager's CachedParadeResponse, which has to be there before the
 * button is asked for. Routines that must outlast a part are started on the manager instead of the
 * part.
 */
#include "events/totalpoint/edition10010/ui/ParadeParts.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/totalpoint/edition10010/top/EventTotalPointTopManager10010.h"
#include "model/event/EventTop.h"
#include "model/event/totalpoint/EventParadeApi.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Item.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float PARADE_BLACK = 0.4f;
constexpr float TREASURE_ICON = 76, REWARD_ICON = 70;

static Ref<EventTotalPointTopManager10010> TopOfParade() { return EventTotalPointTopManager10010::I(); }

// ---- Before the parade

Routine UIEventTotalPoint10010AcquiredTreasureBubbleParts::SetUp(Ref<RectTransform>,
                                                                 Shared<Net::EventTopResponse> response,
                                                                 Ref<EventTopDataBase>) {
    // The slots set how many can be shown. With two ids and three slots, the third gets -1 and no
    // effect; ids beyond the last slot are left out.
    const auto& joined = response->TotalPointEvent->EventParam->DirectionCharaIds;
    for (std::size_t i = 0; i < slots.size(); ++i) {
        slots[i].pommIconEffect->SetActive(i < joined.size());
        slots[i].pommIcon->Show(i < joined.size() ? joined[i] : -1);
    }
    return {};
}

void UIEventTotalPoint10010ParadeStartParts::OnClick(const UiEventNotification&) {
    // A second tap while the first routine still runs is ignored, so one parade isn't held twice.
    if (starting.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    starting = TopOfParade()->StartRoutine(TopOfParade()->HoldParade());  // this part goes with its layout
}

// ---- During it

Routine UIEventTotalPoint10010SkipParadeParts::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse>,
                                                     Ref<EventTopDataBase>) {
    // Kept because Invoke and OnClick switch this root on and off. It stays hidden until a
    // notification makes skipping available.
    partsRoot = root;
    partsRoot->Object().SetActive(false);
    return {};
}

void UIEventTotalPoint10010SkipParadeParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName == HideButtonFuncName) return partsRoot->Object().SetActive(false);
    if (notification.functionName != SetupSkipAvailablityFuncName) return EventTopUiPartsBase::Invoke(notification);
    // With no cached response, or one that can't be skipped, the button stays hidden, though the
    // actions are replaced all the same.
    const auto parade = TopOfParade()->CachedParadeResponse;
    actions = notification.actionArray;
    partsRoot->Object().SetActive(parade && parade->CanSkip);
}

static Routine LeaveOutParade(std::vector<Action<>> actions) {
    // The vector is taken by value, so the routine has its own copy across its waits even if a
    // later notification replaces the member. Two entries are needed for the indexes below.
    actions.resize(2);
    co_await Ask<>([](auto covered) { EventUtilityBase::ShowFade(Color(0, 0, 0, 1), covered); });
    actions[0]();
    // The first action gets this long behind the black screen before it is uncovered.
    co_await Seconds(PARADE_BLACK);
    co_await Ask<>([](auto uncovered) { EventUtilityBase::HideFade(uncovered); });
    actions[1]();
}

void UIEventTotalPoint10010SkipParadeParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    TopOfParade()->StartRoutine(LeaveOutParade(actions));  // this part sleeps meanwhile
    // Hidden at once, so a second tap can't start the same actions again.
    partsRoot->Object().SetActive(false);
}

// ---- After it

void UIEventTotalPoint10010ParadeResultItem::Setup(const std::vector<Shared<Net::Item>>& treasures) {
    // An icon for each treasure, but one sum for the row. An amount below one counts as one:
    // amounts of 0, 2 and 1 give 4.
    int count = 0;
    for (const auto& treasure : treasures) {
        ItemIcon::Create(*rewardRoot).SetItem(*treasure, TREASURE_ICON, false);
        count += std::max(treasure->Amount, 1);
    }
    rewardName->text = InChinese("トレジャーバブル");
    rewardNum->text = Utility::FormatNumber(count);
}

void UIEventTotalPoint10010ParadeResultItem::Setup(const Net::Item& item) {
    ItemIcon::Create(*rewardRoot).SetItem(item, REWARD_ICON, false);
    rewardName->text = item.Name;
    rewardNum->text = Utility::FormatNumber(item.Amount);
}

UIEventTotalPoint10010ParadeResultItem& UIEventTotalPoint10010ParadeResultDialog::AddRow() {
    UIEventTotalPoint10010ParadeResultItem& row = paradeResultItemTemplate.Instantiate(*contentRoot);
    // The background grows by the height the row has before it is filled: three rows of 80 add
    // 240.
    bgRoot->sizeDelta.y += row.Rectangle().Size().y;
    return row;
}

void UIEventTotalPoint10010ParadeResultDialog::Setup(const Net::List<Net::Item>& items) {
    // Treasure, coin, treasure becomes two rows: both treasures, then the coin. The others keep
    // their order, and an empty list adds no row.
    std::vector<Shared<Net::Item>> treasures, others;
    for (const auto& item : SharesOf(items))
        (item->Type == Net::ItemType::Treasure ? treasures : others).push_back(item);
    if (!treasures.empty()) AddRow().Setup(treasures);
    for (const auto& item : others) AddRow().Setup(*item);
}

void UIEventTotalPoint10010ParadeResultParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName != OpenResultDialogFuncName || paradeResultDialog) return;
    paradeResultDialog = notification.sender->CreateDialog(paradeResultDialogTemplate);
    paradeResultDialog->Setup(Data<UntoldNews>().GreatParadeRewards);
    // The rewards are cleared only in this callback, so they remain in the news until then.
    // Clearing comes before Keep, so that what is kept no longer has them. The notification is
    // captured by value because the callback runs after Invoke has returned.
    EventTopUiManagerBase::OpenOnce(*paradeResultDialog, [notification] {
        Data<UntoldNews>().GreatParadeRewards = {};
        Untold::Keep();
        notification.Done();
    });
}

// ---- After the event

Routine UIEventTotalPoint10010EndHeaderParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                    Ref<EventTopDataBase>) {
    // Exactly one of the two titles is shown.
    const bool hasAll = response->TotalPointEvent->isCompleteReward();
    completeTitle->SetActive(hasAll);
    eventEndTitle->SetActive(!hasAll);
    return {};
}

}
