/*
 * Shows the deck of pomms drawn for the player's leader and keeps it in step with the leader, the
 * scores and the save data. EventDeckCharas in the event response is the working list, which the
 * start of the stage reads too, while the save data keeps decks by leader. SetUp loads the save
 * data, merges the drawn deck with it and shows the result. Later changes go through Draw, which
 * keeps one routine at a time and reports back to the caller at its end.
 */
#include "events/globalranking/top/UIEventGlobalRankingSubPommListParts.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/EventRankingSaveData.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/OwnScore.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "ui/loading/Waiting.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void UIEventGlobalRankingSubPommItem::SetUp(int charaId, int score) {
    charaIconImage->Show(charaId);
    charaScoreText->text = std::to_string(score);
}

static int LeaderId() { return GlobalDataManager::I()->User().CharaId; }
static EventGlobalRankingSaveData& Decks() { return *GlobalDataManager::I()->EventGlobalRankingSaveData; }

static bool HasGrown(const Net::List<Net::EventDeckChara>& deck) {
    // Tests for a difference, so a lower own score counts as well. OwnScore is the value that
    // TakeDeck noted last.
    return std::ranges::any_of(deck, [](const auto& chara) { return chara.OwnScore != OwnScoreOf(chara.CharaId); });
}

Routine UIEventGlobalRankingSubPommListParts::SetUp(Ref<RectTransform> partsRoot,
                                                    Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) {
    root = partsRoot;
    top = response;
    const auto& event = *top->FixedTermRankingEvent;
    // Has to precede TakeDeck, which looks up the saved decks.
    GlobalDataManager::I()->LoadEventGlobalRankingData(event.StageId);
    TakeDeck(event.EventDeckCharas);
    if (!HasWholeDeck()) LogError("[GlobalRanking -> SubPommListParts] Can't get sub pomm data!");
    Show();
    Data().onChangeUser.Add(this, &UIEventGlobalRankingSubPommListParts::OnChangeUser);
    if (const auto hub = OutGameUI::I())  // he may have other supporters
        hub->Footer()->onCloseMyChara.Add(this, &UIEventGlobalRankingSubPommListParts::OnChangeUser);
    return {};
}

bool UIEventGlobalRankingSubPommListParts::HasWholeDeck() const {
    // One pomm for each slot at least. With four slots, a deck of three is neither saved nor
    // shown.
    return top->FixedTermRankingEvent->EventDeckCharas.size() >= subpommItems.size();
}

// Who was drawn before stays, but with the score of now. Where the server has drawn others since, it is what the pomm
// has gained itself.
void UIEventGlobalRankingSubPommListParts::TakeDeck(Net::List<Net::EventDeckChara> drawn) {
    auto& deck = top->FixedTermRankingEvent->EventDeckCharas;
    // drawn is a copy, because SetUp passes this very list, which is overwritten here. A deck
    // saved for the leader wins over the drawn one.
    deck = Decks().IsContainDeckCharas(LeaderId()) ? Decks().GetDeckCharas(LeaderId()) : drawn;
    for (Net::EventDeckChara& chara : deck) {
        const auto now = Find(drawn, [&](const auto& one) { return one.CharaId == chara.CharaId; });
        const int ownScore = OwnScoreOf(chara.CharaId);
        // Take a pomm saved with score 1000 and own score 300 that now has 350. If it is not among
        // the drawn, it goes to 1050; if it is, the drawn score is taken as it stands. With a
        // noted own score of 0 there is nothing to compare, and the score stays.
        if (now) chara.Score = now->Score;
        else if (chara.OwnScore > 0) chara.Score += ownScore - chara.OwnScore;
        // Only after the difference has been taken, which would otherwise come out as zero.
        chara.OwnScore = ownScore;
    }
    // A short deck is not saved, so it cannot win over a whole one later.
    if (HasWholeDeck()) Decks().SetDeckCharas(LeaderId(), deck, true);
}

void UIEventGlobalRankingSubPommListParts::Show() {
    const auto& deck = top->FixedTermRankingEvent->EventDeckCharas;
    // Bounded by both, as the deck and the slots may differ in number.
    for (std::size_t i = 0; i < std::min(subpommItems.size(), deck.size()); ++i)
        subpommItems[i]->SetUp(deck[i].CharaId, deck[i].Score);
    if (root) root->Object().SetActive(HasWholeDeck());
}

Routine UIEventGlobalRankingSubPommListParts::SetUpDialog(UiEventNotification) {
    const auto& deck = top->FixedTermRankingEvent->EventDeckCharas;
    Net::List<Net::EventDeckChara> shown;
    // The dialog gets no more pomms than this part has slots.
    for (std::size_t i = 0; i < std::min(subpommItems.size(), deck.size()); ++i) shown.Add(deck[i]);
    dialog->SetUp(shown);
    return {};
}

// ---- Another leader, or one that has grown

// This part sleeps while it has no deck to show, so the manager asks for one.
void UIEventGlobalRankingSubPommListParts::Invoke(const UiEventNotification& notification) {
    if (notification.functionName == OnUpdateCharacterFuncName) Draw(notification);
    else EventTopUiPartsBase::Invoke(notification);
}

void UIEventGlobalRankingSubPommListParts::OnChangeUser() {
    const auto& event = *top->FixedTermRankingEvent;
    // Leaves a running draw alone and ignores a deck that is not the present leader's, since a
    // change of leader comes in through Invoke. Here only the scores are out of date.
    if (!drawing.IsRunning() && event.HasDeckOf(LeaderId()) && HasGrown(event.EventDeckCharas)) Draw({});
}

void UIEventGlobalRankingSubPommListParts::Draw(const UiEventNotification& notification) {
    // The earlier routine could otherwise write its late answer over the newer one.
    drawing.Stop();
    drawing = EventTopManagerBase::I()->StartRoutine(OnUpdateCharacter(notification));
}

void UIEventGlobalRankingSubPommListParts::OnDestroy() {
    UIEventOpenDialogButtonParts::OnDestroy();
    // The routine was started on the manager, so it has to be stopped here or it could go on using
    // this part.
    drawing.Stop();
}

Routine UIEventGlobalRankingSubPommListParts::OnUpdateCharacter(UiEventNotification notification) {
    const auto stored = Decks().GetDeckCharas(LeaderId());
    // A stored deck goes in at once. The server is asked only if there is none or if an own score
    // has moved.
    if (!stored.empty()) top->FixedTermRankingEvent->EventDeckCharas = stored;
    if (stored.empty() || HasGrown(stored)) {
        Net::EventLotDeckCharasApi api;
        api.Param.EventId = top->Event->Id;
        api.Param.MyCharaId = LeaderId();
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
        // A failed or empty answer leaves the list as it was.
        if (answer && !answer.value.EventDeckCharas.empty()) TakeDeck(answer.value.EventDeckCharas);
    }
    Show();
    // Reached with or without a fresh deck, so a caller has to look for itself whether there is
    // one now.
    notification.Done();
}

}
