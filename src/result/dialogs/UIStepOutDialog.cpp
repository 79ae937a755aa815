/*
 * Offers to continue a stage and carries the choice through to the server and back into the stage.
 * Opening keeps the stage and the callback and fills the rows from the data store and the offered
 * items. A continue button first closes the dialog; the closed action then starts the purchase or
 * goes straight to the proceed request. A purchase that succeeds goes on to the same request,
 * whose answer is handed to the stage. A failed payment or request opens the offer again with the
 * same callback. If the stage has gone meanwhile, the routines end without calling back.
 */
#include "result/dialogs/UIStepOutDialog.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/stage/GameManager.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/ContinueItem.h"
#include "net/call/WaitForApi.h"
#include "outgame/shop/order/OpenOrders.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

using Net::ContinueItem;

constexpr float FIRST_PLACE = 0.4f;              // of the way from hidden to shown
constexpr std::size_t MOST_ITEMS_WITH_STEP = 3;  // the window has room for three

enum class Boost { Nothing, Shots, Combo, Skill, PommScore, Unknown };

// Nothing and Unknown differ for the offer: Nothing is merely left out, while Unknown also drops
// the rows gathered before it. In category 99 the amount decides, so 20 is a combo and 7 is
// Nothing.
static Boost BoostOf(const ContinueItem& offered) {
    switch (offered.Category) {
        case 1: return Boost::Shots;
        case 2: return Boost::Combo;
        case 4: return Boost::Skill;
        case 5: return Boost::PommScore;
        case 99:  // known by its amount
            if (offered.Value == 5) return Boost::Shots;
            if (offered.Value == 20) return Boost::Combo;
            return offered.Value == 1000 ? Boost::PommScore : Boost::Nothing;
        default: return Boost::Unknown;
    }
}

// Nothing and Unknown match no branch and leave the stage as it is. A skill is made ready whatever
// the value says.
static void Give(Boost boost, int value) {
    GameManager& stage = *GameManager::I();
    if (boost == Boost::Shots) stage.AddRestShootCount(value);
    if (boost == Boost::PommScore) stage.AddMainCharaScore(value);
    if (boost == Boost::Skill && SkillManager::IsValid()) SkillManager::I()->SetSkillReady();
    if (boost == Boost::Combo) {
        stage.SetCurrentCombo(stage.CurrentCombo() + value);
        stage.ExtendComboExpireTime(stage.MaxComboExpireTime);  // or the next shot would end it
        if (const auto hud = UIManager::I()) hud->SetCombo(stage.CurrentCombo(), stage.CurrentComboSerialNumber());
    }
}

// Between the stage and all that a payment shows, from its first step to the last.
class PaymentVeil : public DialogBase {
    void EscapeClose() override {}  // nor does the key reach the stage
    REFLECT(PaymentVeil, DialogBase)
};

// The veil opens at once, and its closing goes into the guard, so whoever holds the guard decides
// how long the stage stays covered.
static Guard Veiled() {
    PaymentVeil& veil = CommonUIManager::I()->Common<PaymentVeil>();
    veil.OpenDialog();
    return Guard({&veil, [&veil] { veil.CloseDialog(); }});
}

void UIStepOutDialog::OnInit() {
    closeBtn->onClick.Add(this, &UIStepOutDialog::OnClickCloseBtn);
    continueDiamBtn->onClick.Add(this, &UIStepOutDialog::OnClickcontinueDiam);
    continue_6Btn->onClick.Add(this, &UIStepOutDialog::OnClickcontinue_6);
    continue_freeBtn->onClick.Add(this, &UIStepOutDialog::OnClickcontinue_free);
    MoveRootToShow(FIRST_PLACE);
}

// ---- The offer

bool UIStepOutDialog::OpenStepOutDialog(Action<bool> onClosedDialog) {
    stage = GameManager::I();
    onClosed = std::move(onClosedDialog);
    ShowDetail();
    return OpenDialog();
}

void UIStepOutDialog::ShowDetail() {
    const ServerDataManager& offer = Data();
    currentGoldText->text = offer.options_currentGold;
    costGoldText->text = offer.options_count;

    // Items of one boost are added up: two of 5 shots make a single row with +10.
    std::map<Boost, int> amounts;
    for (const ContinueItem& item : ContinueItem::willGetItems)
        if (BoostOf(item) == Boost::Unknown) amounts.clear();
        else amounts[BoostOf(item)] += item.Value;
    amounts.erase(Boost::Nothing);
    // The limit counts the offered items, not the rows that are left, so an item that gives
    // Nothing takes up room too.
    if (ContinueItem::willGetItems.size() > MOST_ITEMS_WITH_STEP) amounts.erase(Boost::Shots);
    if (SkillManager::IsValid() && SkillManager::I()->IsAvailableSkill()) amounts.erase(Boost::Skill);  // he has it

    const auto show = [&](Boost boost, GameObject& row, Ref<Label> amount = {}) {
        const auto offered = amounts.find(boost);
        row.SetActive(offered != amounts.end());
        if (amount && row.IsActive()) amount->text = fmt::format("+{}", offered->second);
    };
    // A plus stands between two rows, so sign i needs more than i + 1 of them: two rows show the
    // first sign, three show both.
    for (std::size_t i = 0; i < plusImageTran.size(); ++i) plusImageTran[i]->SetActive(amounts.size() > i + 1);
    show(Boost::Shots, *step, stepAmount);
    show(Boost::Combo, *combo, comboAmount);
    show(Boost::Skill, *skill);
    show(Boost::PommScore, *pommScore, pommScoreAmount);

    // At most one of the three buttons matches the type; a number outside the enum leaves all of
    // them hidden.
    const auto type = ContinueType(offer.options_type);
    continue_freeBtn->Object().SetActive(type == ContinueType::Free);
    continueDiamBtn->Object().SetActive(type == ContinueType::Gold);
    diamondTran->SetActive(type == ContinueType::Gold);
    continue_6Btn->Object().SetActive(type == ContinueType::Purchase);
}

// ---- Giving up

void UIStepOutDialog::OnClickCloseBtn() {
    // Counts uses of the close button and not the escape key, which goes to OnClickClose directly.
    // The check keeps taps on a dialog that isn't open out of the count.
    if (IsOpened()) ++GlobalDataManager::I()->StepDialogCloseTimes;
    OnClickClose();
}

void UIStepOutDialog::OnClickClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    if (stage) stage->IsSecond = false, stage->isClickClose = true;
    CloseDialog({}, [onClosed = onClosed] { onClosed(false); });
}

// ---- Going on

void UIStepOutDialog::Continue(ContinueType type) {
    if (!IsOpened()) return;
    PlayCloseSE();
    // Opened before the dialog closes, so that no gap is left in which the stage could be reached.
    // It is shared because the closed action and the purchase routine both hold it; the other
    // types get an empty guard.
    const auto veil = std::make_shared<Guard>(type == ContinueType::Purchase ? Veiled() : Guard());
    // Only then is it closed enough to be opened again.
    SetOnClosedOpenAction({this, [this, type, veil] {
                               // The stage may have been completed while the dialog was closing;
                               // then nothing is requested or paid.
                               if (stage && MissionManager::I()->IsCompleteStage()) return onClosed(false);
                               StartRoutine(type == ContinueType::Purchase ? Purchase(veil) : NormalProceed(type));
                           }});
    CloseDialog();
}

// The parameter is unnamed but needed: a coroutine keeps its parameters until it ends, so the veil
// lasts through the order, the notice and the proceed request.
Routine UIStepOutDialog::Purchase(Shared<Guard> /*veil*/) {
    if (!stage) co_return;
    const auto purchase = (co_await PurchaseManager::I()->RequestOrder(Data().options_productId)).value;
    // A fresh success and an unconfirmed payment get a notice to confirm. A success marked wasOpen
    // goes on silently, and the other failures just play the closing sound.
    if ((purchase && !purchase.wasOpen) || purchase.end == Orbwell::Purchase::End::Unconfirmed) {
        WaitForCommonDialog notice("", purchase ? "订单成功！" : "订单支付失败！");
        co_await notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    } else if (!purchase) {
        PlayCloseSE();
    }
    if (!purchase) co_return Reopen();
    co_await NormalProceed(ContinueType::Purchase);
}

void UIStepOutDialog::Reopen() {
    if (stage) OpenStepOutDialog(onClosed);
}

Routine UIStepOutDialog::NormalProceed(ContinueType type) {
    if (!stage) co_return;
    ServerDataManager& data = Data();
    Net::AttractionProceedApi api;
    api.Param.StageId = stage->StageId();
    if (!data.proceed_seqId.empty()) api.Param.SeqId = data.proceed_seqId;
    api.Param.Type = int(type);
    if (type == ContinueType::Gold) api.Param.Count = ReadNumber<int>(Trim(data.options_count)).value_or(0);
    if (type == ContinueType::Purchase) {
        api.Param.OrderId = PurchaseManager::I()->currentOrderId;
        OpenOrders::EndBy(api, *api.Param.OrderId);
    }
    api.HoldWhileSent(&Waiting::Shielded);  // or the stage could be given up while it is being paid for
    const auto answer = co_await WaitForApi(api);
    // OrderId was set for a purchase alone, so a failed free or gold continue skips this.
    if (!answer && api.Param.OrderId) co_await OpenOrders::EndIfDoubted(*api.Param.OrderId);
    // The stage can vanish during the waits above, so it is tested again before it is used.
    if (!stage) co_return;
    if (!answer) co_return Reopen();

    if (answer.value.User) data.SaveUser(answer.value.User);
    // What an item is, only the offer says.
    const auto& granted = ContinueItem::gotItems = answer.value.GotItems;
    // Offer and answer are matched by position: the offer gives the kind, the answer the amount.
    // If shots and a combo were offered and one item of 5 was granted, the stage gets 5 shots and
    // no combo.
    for (std::size_t i = 0; i < std::min(granted.size(), ContinueItem::willGetItems.size()); ++i)
        Give(BoostOf(ContinueItem::willGetItems[i]), granted[i].Value);
    // Has to come after the items are given, since it reads the shots and the skill that they have
    // changed.
    stage->IsSecond = stage->RestShootCount() > 0 || SkillManager::I()->IsAvailableSkill();
    if (!stage->IsSecond || type == ContinueType::Purchase) stage->isClickClose = true;  // no further offer
    onClosed(false);
}

}
