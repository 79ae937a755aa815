/*
 * Ends a lesson that the player can't follow, in the way its dealType asks: silently, with a
 * message, or with a message and the way back to the title. ExceptionHandle leads: it asks
 * ExceptionCheck whether the case has come, shows ExceptionLog's text through Tell, and waits for
 * the dialog to close before it ends anything.
 */
#include "tutorial/TutorialException.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTreasureData.h"
#include "engine/flow/Answer.h"
#include "model/player/Badge.h"
#include "outgame/shop/tickets/JewelDialog.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

// The bubble must be a character's, of exactly Rarity2, not yet accepted and not expired.
static bool HasRareBubble() {
    return std::ranges::any_of(Data<UserTreasureData>(), [](const Net::UserTreasure& bubble) {
        return Net::IsCharaBubble(bubble.Type) && bubble.Status != Net::UserTreasureStatus::Accepted &&
               bubble.Rarity == Net::TreasureRarity::Rarity2 && !GlobalDataManager::I()->IsOver(bubble.ExpireDate);
    });
}

bool TutorialException::ExceptionCheck() const {
    switch (type) {
        case TutorialExceptionType::MissionNoneClear: return Badges().MissionClearCount < 1;
        case TutorialExceptionType::TutorialTreasureNone: return !HasRareBubble();
        // PresentNone has no test, so it ends no lesson.
        default: return false;
    }
}

std::string TutorialException::ExceptionLog() const {
    return type == TutorialExceptionType::MissionNoneClear ? "没有通关任何任务。" : "没有相关宝物泡泡";
}

static Ask<> Tell(std::string text) {
    return Ask<>([&](auto closed) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, TextOf(Message::COMMON_ERROR), text, {},
                                         {}, closed);
    });
}

Routine ExceptionHandle(TutorialException exception) {
    using Deal = DealTutorialExceptionType;
    // The comparisons below rely on the order of the enum. ForceEndTutorialWithDialog lies above
    // ForceEndTutorial, so it shows the message, but not above itself, so it doesn't go to the
    // title.
    const Deal deal = exception.dealType;
    if (deal < Deal::ForceEndTutorial || deal > Deal::ForceEndTutorialAndGoTitleTreasure || !exception.ExceptionCheck())
        co_return;
    const bool goesToTitle = deal > Deal::ForceEndTutorialWithDialog;
    if (deal > Deal::ForceEndTutorial) {
        const Message text = goesToTitle ? Message::TUTORIAL_ERROR_OVER_BACK_TO_TITLE : Message::TUTORIAL_ERROR_OVER;
        co_await Tell(TextOf(text, exception.ExceptionLog()));
    }
    if (deal == Deal::ForceEndTutorialAndGoTitleTreasure) {
        const auto common = CommonUIManager::I();
        if (common->IsOpenJewelDialog()) common->CloseJewelDialog();
    }
    TutorialManager::I()->ForceFinishInstruction();  // this routine, too, which still goes on to its next wait
    // No wait may come between these two calls, or the routine would stop before it gets to the
    // title.
    if (goesToTitle) SceneManager::I()->BackToTitleForce();
}

}
