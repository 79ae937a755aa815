/*
 * Keeps the number of copies to buy with one currency, gold or tickets, and derives labels and
 * buttons from it. Init and each change of the count go through UpdateView, which prices the count
 * against what the player holds. The chosen count leaves through ClickExecuteButton; nothing is
 * paid here.
 */
#include "outgame/chara/plus/UIPommPlusExecutor.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr const char* TOO_MUCH = "<color=red>{0}</color>";
constexpr const char* DEADLINE = "{0}/{1}\n<size=15>{2}:{3}まで</size>";

void UIPommPlusExecutor::Init(int newId, int price) {
    charaId = newId;
    // Id and price must be set before ResetPlusCount, whose UpdateView already reads both.
    requiredItemPerUnit = price;
    ResetPlusCount();
    InitDiscountObjects();
}

void UIPommPlusExecutor::ResetPlusCount() {
    plusCount = 1;
    UpdateView();
}

void UIPommPlusExecutor::UpdateView() {
    const int total = TotalRequiredItemCount();
    const bool canExecute = PossessItemCount() >= total;
    executeButton->isInteractable = canExecute;
    plusCountUpButton->isInteractable = CanCountUp();
    plusCountDownButton->isInteractable = plusCount > 1;
    plusCountText->text = std::to_string(plusCount);
    requiredItemCountText->text = canExecute ? std::to_string(total) : Format(TOO_MUCH, total);
    if (commonRequiredCountText)
        commonRequiredCountText->text = std::to_string(GlobalDataManager::I()->RequiredGoldPerCharaPlus * plusCount);
}

int UIPommPlusExecutor::PossessItemCount() const {
    return useTicket ? Data<UserCharaPlusTicketData>().GetEnableCount() : GlobalDataManager::I()->User().Gold;
}

bool UIPommPlusExecutor::CanCountUp() const {
    const auto chara = Data<UserCharaData>().Get(charaId);
    // Tests the next count, not the present one. With 5 in the stack, a limit of 10 and a count of
    // 4, 9 < 10 allows a fifth; at 5 the key is disabled. At 100 each, 250 gold stops the count at
    // 2, since 3 would need 300.
    return chara && chara->StackCnt + plusCount < GlobalDataManager::I()->MaxStackConsumable &&
           PossessItemCount() >= requiredItemPerUnit * (plusCount + 1);
}

void UIPommPlusExecutor::InitDiscountObjects() {
    // Only a price in gold can count as cheaper; with tickets the discount stays hidden.
    const bool isCheaper = !useTicket && requiredItemPerUnit < GlobalDataManager::I()->RequiredGoldPerCharaPlus;
    Utility::SetActiveSceneObject(discountObject, isCheaper);
    const auto master = Data<CharaData>().Get(charaId);
    if (!discountDeadLineText || !isCheaper || !master) return;
    const DateTime end = master->StackPlusDiscountEndAt;
    discountDeadLineText->text = Format(InChinese(DEADLINE), end.Month(), end.Day(), end.Hour(), end.Minute());
}

// ---- Its keys

void UIPommPlusExecutor::Count(int more) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // No clamp here: the range holds because UpdateView disables the keys at 1 and at the upper
    // limit.
    plusCount += more;
    UpdateView();
}

void UIPommPlusExecutor::OnClickExecuteButton() {
    ClickExecuteButton({useTicket, plusCount, TotalRequiredItemCount()});
}

}
