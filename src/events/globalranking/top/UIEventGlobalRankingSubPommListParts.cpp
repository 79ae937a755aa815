#include "events/globalranking/top/UIEventGlobalRankingSubPommListParts.h"
#include "data/GlobalDataManager.h"
#include "data/save/EventRankingSaveData.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UIEventGlobalRankingSubPommItem::SetUp(int charaId, int score) {
    charaIconImage->Show(charaId);
    charaScoreText->text = std::to_string(score);
}

static int LeaderId() { return GlobalDataManager::I()->User().CharaId; }
static EventGlobalRankingSaveData& Decks() { return *GlobalDataManager::I()->EventGlobalRankingSaveData; }

Routine UIEventGlobalRankingSubPommListParts::SetUp(Ref<RectTransform> partsRoot,
                                                    Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) {
    root = partsRoot;
    top = response;
    const auto& event = *top->FixedTermRankingEvent;
    GlobalDataManager::I()->LoadEventGlobalRankingData(event.StageId);
    TakeStoredDeck();
    if (HasWholeDeck()) Decks().SetDeckCharas(LeaderId(), event.EventDeckCharas, true);
    else LogError("[GlobalRanking -> SubPommListParts] Can't get sub pomm data!");
    Show();
    return {};
}

bool UIEventGlobalRankingSubPommListParts::HasWholeDeck() const {
    return top->FixedTermRankingEvent->EventDeckCharas.size() >= subpommItems.size();
}

bool UIEventGlobalRankingSubPommListParts::TakeStoredDeck() {
    if (!Decks().IsContainDeckCharas(LeaderId())) return false;
    top->FixedTermRankingEvent->EventDeckCharas = Decks().GetDeckCharas(LeaderId());
    return true;
}

void UIEventGlobalRankingSubPommListParts::Show() {
    const auto& deck = top->FixedTermRankingEvent->EventDeckCharas;
    for (std::size_t i = 0; i < std::min(subpommItems.size(), deck.size()); ++i)
        subpommItems[i]->SetUp(deck[i].CharaId, deck[i].Score);
    if (root) root->Object().SetActive(HasWholeDeck());
}

Routine UIEventGlobalRankingSubPommListParts::SetUpDialog(UiEventNotification) {
    const auto& deck = top->FixedTermRankingEvent->EventDeckCharas;
    Net::List<Net::EventDeckChara> shown;
    for (std::size_t i = 0; i < std::min(subpommItems.size(), deck.size()); ++i) shown.Add(deck[i]);
    dialog->SetUp(shown);
    return {};
}

// ---- Another leader

// This part sleeps while it has no deck to show, so the manager asks for one.
void UIEventGlobalRankingSubPommListParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName != OnUpdateCharacterFuncName) return EventTopUiPartsBase::Invoke(notification);
    drawing.Stop();
    drawing = EventTopManagerBase::I()->StartRoutine(OnUpdateCharacter(notification));
}

void UIEventGlobalRankingSubPommListParts::OnDestroy() {
    UIEventOpenDialogButtonParts::OnDestroy();
    drawing.Stop();
}

Routine UIEventGlobalRankingSubPommListParts::OnUpdateCharacter(UiEventNotification notification) {
    if (!TakeStoredDeck()) {
        Net::EventLotDeckCharasApi api;
        api.Param.EventId = top->Event->Id;
        api.Param.MyCharaId = LeaderId();
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
        if (answer && !answer.value.EventDeckCharas.empty()) {
            top->FixedTermRankingEvent->EventDeckCharas = answer.value.EventDeckCharas;
            Decks().SetDeckCharas(LeaderId(), answer.value.EventDeckCharas, true);
        }
    }
    Show();
    notification.Done();
}

}
