/*
 * Plays each state of the bingo top as one routine that hides what it doesn't need, shows its part
 * step by step and then hands over to the next due state. What is hidden or locked is held by
 * guards, which are locals of the routine and give it back when it ends. Most of the work is in
 * the friends' show, which leads from invitation and stamping to logos and rewards. Normal and
 * Expire don't hand over; there the screen comes to rest. Each state works through the controller,
 * which holds the data they share.
 */
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "events/bingo/card/UIBingoEventTopCard.h"
#include "events/bingo/show/BingoStampShow.h"
#include "events/bingo/show/UIBingoEventNotice.h"
#include "events/bingo/top/BingoEventCharaLocator.h"
#include "events/bingo/top/BingoEventController.h"
#include "events/bingo/top/UIBingoEventTop.h"
#include "events/framework/controller/EventOpeningDirection.h"
#include "events/framework/data/BingoEventData.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/event/EventTop.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/UserUpdateResource.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "platform/share/KOLOShareDialog.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/UIShield.h"

// What happens on the top of a bingo event, step by step.
namespace Orbwell {

using State = BingoEventController::State;
using AchievedType = Net::BingoEventMissionAchievedType;
using BgState = BingoEventCharaLocator::BgState;

constexpr float POINT_OUT = 1, BEFORE_ENDING = 1.5f;
// It limits the group's name, not the missions: the stamps of all requests are set, however few
// friends come.
constexpr std::size_t MOST_FRIENDS = 3;  // who come at a time

class BingoTopState : public EventTopState<BingoEventController> {
public:
    using EventTopState::EventTopState;

protected:
    UIBingoEventTop& Screen() const { return Owner().EventTopUI(); }
    UIBingoEventTopCard& Card() const { return Screen().BingoEventCard(); }
    const Net::BingoEventTop& Bingo() const { return Owner().Bingo(); }

    // Whatever this state hides stays hidden until the next one has begun.
    Routine GoOn() {
        // The loop doesn't end by itself. If it returned, the caller's guards would give
        // everything back before the next state could hide it again. So nothing that has to happen
        // may stand after a wait for GoOn.
        GoOnTo(Owner().StateAfter(State(GetStateID())));
        while (true) co_await NextFrame();
    }

    // It is static and takes the card, so that a guard can call it without holding on to the
    // state.
    static void SetEnableCard(UIBingoEventTopCard& card, bool enable) {
        card.SetEnableBingoMass(enable);
        card.SetEnableAchievedEffect(enable);
    }

    // Who has just seen the ending finds the party when he comes again.
    void PlayRestingBackground() const {
        const bool isParty = Bingo().IsRewardComplete && !Bingo().IsEndingEffect;
        Owner().Charas().PlayBackground(isParty ? BgState::Complete : BgState::Idle);
    }

    // Once in a visit.
    Routine TellLapsedRequests() {
        // The flag is set even if there is no result, and it lies in the controller, so it
        // outlasts this state.
        if (std::exchange(Owner().hasToldLapsedRequests, true) || !Bingo().AchievedResult) co_return;
        for (const auto& each : SharesOf(Bingo().AchievedResult->AchievedMissions))
            if (each->MissionAchievedType == AchievedType::RequestExpired)
                co_await Screen().Show().Notice().TellMission(each);
    }
};

// ---- Coming for the first time

class BingoEventTopState_Opening : public BingoTopState {
    using BingoTopState::BingoTopState;

    void FadeBgm(std::size_t step) const {
        const auto& fades = Owner().OutGameData().opOption.fadeOptions;
        // Step 0 comes before the opening and step 1 after it. An event that lists fewer fades
        // leaves the volume alone at that step.
        if (step < fades.size()) SoundManager::I()->FadeBgmVolume(fades[step].Volume, fades[step].Duration);
    }

    // The scenery changes behind the iris.
    Routine Play(int) override {
        // This guard isn't const because it is given back early, while the screen is covered.
        Guard hidden = Owner().HideEventTopAllUIObjects();
        const Guard locked = Screen().LockEscape();
        const Ref<EventOpeningDirection> opening = Owner().EventOpeningDirection();
        while (!opening->IsLoadAssetsOver()) co_await NextFrame();
        FadeBgm(0);
        co_await opening->PlayDirection();
        // Without the hub there is no iris, and the hidden objects come back only with the end of
        // this state.
        if (const auto hub = OutGameUI::I()) {
            co_await Ask<>([&](auto covered) { hub->FadeOut(covered); });
            // Should the routine end while the screen is covered, for instance in the wait below,
            // the second guard still opens it.
            const Guard shielded = hub->Shield()->Hold(), opens([hub] {
                if (hub) hub->FadeIn();
            });
            // The opening goes and the screen's objects come back only now that FadeOut has
            // reported the cover, so the player doesn't see the exchange.
            opening->Object().SetActive(false);
            hidden.GiveBack();
            co_await Seconds(Owner().OutGameData().opOption.maskFadeTime);
            co_await Ask<>([&](auto uncovered) { hub->FadeIn(uncovered); });
        }
        FadeBgm(1);
        co_await GoOn();
    }
};

class BingoEventTopState_Invitation : public BingoTopState {
    using BingoTopState::BingoTopState;

    Routine Play(int) override {
        const Guard others = Screen().HideUIOtherBingoCard(), locked = Screen().LockEscape();
        // The resting states set the background only later, so it is started here for the
        // invitation.
        Owner().Charas().PlayBackground(BgState::Idle);
        co_await EventUtil::EventStartEffectRoutine(Owner().EventTopResponse()->Event);
        co_await GoOn();
    }
};

// ---- Friends have done what they were asked for

class BingoEventTopState_BingoMissionAchieved : public BingoTopState {
    using BingoTopState::BingoTopState;

    Routine Play(int) override {
        const Guard others = Screen().HideUIOtherBingoCard(), locked = Screen().LockEscape();
        // With the ending, or before another sheet, this card is done. Where the event goes on, a card wakes for who
        // wants to play more.
        const State next = Owner().StateAfter(State::BingoMissionAchieved);
        // If Normal follows, this is false and the cells wake at the end; if Ending follows, they
        // stay off.
        const bool isDone = next == State::Ending || next == State::BingoCardChange;
        const Guard room = Owner().Charas().MakeRoom();
        SetEnableCard(Card(), false);
        // Guards give back in reverse order, so the cells get their final state before the camera
        // sinks and the rest of the screen returns.
        const Guard card({&Card(), [card = &Card(), isDone] { SetEnableCard(*card, !isDone); }});
        co_await PlayMissionAchievedPerformance(Bingo().AchievedResult);
        Owner().Charas().Play("Idle");
        // The logo of a full sheet has been standing until now; it goes here together with the
        // stamps and effects.
        Screen().Show().Clear();
        co_await GoOn();
    }

    Routine PlayMissionAchievedPerformance(Shared<Net::BingoEventAchievedResult> result) {
        BingoStampShow& show = Screen().Show();
        // Both lists grow together, so that a friend and his mission have the same index. A
        // mission without a friend puts in 0.
        std::vector<int> missions, friends;
        for (const Net::BingoEventAchievedMission& each : result->AchievedMissions) {
            if (each.MissionAchievedType != AchievedType::Request) continue;
            missions.push_back(each.Mission->Id);
            friends.push_back(each.Friend ? each.Friend->CharaId : 0);
            // The server already counts these as achieved. Their stamps are hidden here, and Stamp
            // shows each again when it is set.
            if (const auto cell = Card().FindMissionItem(each.Mission->Id)) cell->SetAchievedImageEnable(false);
        }
        // The group is named after its size: two friends use CharaRoot2, and five use CharaRoot3.
        // The first friend is the one who stamps.
        const std::string group = fmt::format("CharaRoot{}", std::min(friends.size(), MOST_FRIENDS));
        co_await show.Invite(group, friends);
        Owner().Charas().Play("Watch");
        show.PointOut(missions);
        // The walk runs beside this routine, so the cells are pointed out for a second while the
        // pomms come in, and the notices may open during it, too.
        const RoutineHandle walk = Screen().StartRoutine(show.WalkIn(group));
        co_await Seconds(POINT_OUT);
        show.EndPointing();
        for (const auto& each : SharesOf(result->AchievedMissions))
            if (each->MissionAchievedType == AchievedType::Request) co_await show.Notice().TellMission(each);
        // Whoever still walks is waited for, since the first of them has to fly next.
        co_await walk;
        co_await show.Stamp(group, missions);
        Owner().Charas().Play("Glad");
        co_await Celebrate(result);
        co_await show.Leave();
    }

    Routine Celebrate(Shared<Net::BingoEventAchievedResult> result) {
        BingoStampShow& show = Screen().Show();
        // Without a reward in the answer an empty one is used, and both calls of ReceiveReward end
        // at once.
        const auto received = Bingo().ReceivedReward ? *Bingo().ReceivedReward : Net::BingoEventReceivedReward();
        // A bingo goes before a reach: if the result has both, only the bingo is shown.
        if (result->IsBingo()) co_await show.PlayBingo(result->AchievedLines);
        else if (result->IsReach()) co_await show.PlayReach();
        co_await ReceiveReward(received.BingoRewards, Bingo().BingoRowKoloTimeline, "50000_BINGO_EVENT_LINE_BINGO");
        // The logo stands behind the reward dialog and goes when that is closed, before a full
        // sheet brings its own.
        show.RemoveBingoLogo();
        if (result->IsComplete) co_await show.PlayComplete();
        co_await ReceiveReward(received.CompleteRewards, Bingo().CompleteSheetKoloTimeline,
                               "50000_BINGO_EVENT_CARD_COMPLETE");
        if (received.UserUpdateResource) received.UserUpdateResource->Save();
    }

    static Action<Action<>> CreateKoloShareAction(Shared<Net::KoloTimeLine> post, std::string messageKey) {
        // An empty action means that there is nothing to share.
        if (!KOLOShareDialog::CanPost(post)) return {};
        // Everything is captured by value, because the button is pressed long after this function
        // has returned. The dialog is closed in either case, whatever the sharing reports.
        return [=](Action<> close) {
            // The message takes only the first parameter, while the share dialog gets them all.
            // With none, the message gets an empty text.
            const std::string first = post->TextParams.empty() ? "" : post->TextParams[0];
            CommonUIManager::I()->OpenKoloShareDialog(post->Type, post->TextParams,
                                                      MessageManager::I()->GetSubMessage(messageKey, first),
                                                      [close](bool) { close(); });
        };
    }

    static Routine ReceiveReward(Zelkor::Net::List<Net::BingoEventReward> rewards, Shared<Net::KoloTimeLine> post,
                                 std::string messageKey) {
        // The contents of all rewards are gathered first, so that one dialog shows them together.
        Net::List<Net::Item> items;
        Net::List<Net::ResultRewardChara> charas;
        for (const Net::BingoEventReward& reward : rewards) {
            for (const auto& item : SharesOf(reward.Items)) items.Add(item);
            for (const auto& chara : SharesOf(reward.ResultRewardCharas)) charas.Add(chara);
        }
        // Without items no dialog opens, and the celebration goes straight on.
        if (items.empty()) co_return;
        UIEventItemGetDialog& dialog = UIEventItemGetDialog::Create(OutGameUI::I()->Object());
        dialog.SetOnClickOkAction(CreateKoloShareAction(post, messageKey));
        co_await Ask<>([&](auto closed) { dialog.Open(UIEventItemGetDialog::RewardOf(items, charas), closed); });
    }
};

// ---- All rewards have been earned, or another sheet comes

class BingoEventTopState_Ending : public BingoTopState {
    using BingoTopState::BingoTopState;

    Routine Play(int) override {
        const Guard hidden = Screen().HideAllUI(), locked = Screen().LockEscape();
        co_await Seconds(BEFORE_ENDING);
        // The effect is optional. It is made before the pomms start, and stays until the state
        // ends.
        Ref<GameObject> effect;
        if (const auto& prefab = Owner().OutGameData().endingEffectPrefab)
            effect = prefab.Instantiate(Screen().Object()).Object();
        // Declared after the guard for the screen, this one runs first: the effect is gone before
        // the rest is shown again. The effect may have been destroyed already, hence the check.
        const Guard shown([effect] {
            if (effect) effect->Destroy();
        });
        co_await Owner().Charas().PlayEnding();
        co_await GoOn();
    }
};

class BingoEventTopState_BingoCardChange : public BingoTopState {
    using BingoTopState::BingoTopState;

    // After the friends' show the rest of the screen waits for the new sheet, too.
    Routine Play(int previous) override {
        const bool followsShow = previous == int(State::BingoMissionAchieved);
        // The show before it hid the rest and gives that back when it ends. Taking a guard anew
        // keeps it hidden across the change; in other cases an empty guard holds nothing.
        const Guard others = followsShow ? Screen().HideUIOtherBingoCard() : Guard();
        const Guard shade = OutGameUI::I()->Shield()->Hold(true);
        // The player can also come here by the button on the screen, when there may be no new
        // sheet.
        if (!Bingo().NewMissions.empty()) co_await Card().ChangeBingoCard();
        // Normal is named directly and the routine then ends, which gives back the guards without
        // the endless wait of GoOn.
        GoOnTo(State::Normal);
    }
};

// ---- At rest

class BingoEventTopState_Normal : public BingoTopState {
    using BingoTopState::BingoTopState;

    Routine Play(int) override {
        // The friends' show leaves the cells off if a new sheet followed, so they have to be woken
        // here.
        SetEnableCard(Card(), true);
        PlayRestingBackground();
        co_await LocalTutorials::PlayOnce("event_description_bingo");
        if (!Bingo().ReceivedMissions.empty()) co_await LocalTutorials::PlayOnce("event_bingo_received_mission");
        // The notices wait until the tutorials are over, so that they don't lie on top of each
        // other.
        co_await TellLapsedRequests();
    }
};

class BingoEventTopState_Expire : public BingoTopState {
    using BingoTopState::BingoTopState;

    Routine Play(int) override {
        // Nothing here leads on to another state, so an event that is over stays at this one.
        // Requests that have lapsed are still told.
        PlayRestingBackground();
        co_await TellLapsedRequests();
    }
};

// The id given here is what GoOn reads back to find the state's place in the order, so it must fit
// the class. Each state that StateAfter can give has to be added.
void AddBingoTopStates(BingoEventController& top, EventTopStateMachine& states) {
    states.Add(std::make_shared<BingoEventTopState_Opening>(top, State::Opening));
    states.Add(std::make_shared<BingoEventTopState_Invitation>(top, State::Invitation));
    states.Add(std::make_shared<BingoEventTopState_BingoMissionAchieved>(top, State::BingoMissionAchieved));
    states.Add(std::make_shared<BingoEventTopState_Ending>(top, State::Ending));
    states.Add(std::make_shared<BingoEventTopState_BingoCardChange>(top, State::BingoCardChange));
    states.Add(std::make_shared<BingoEventTopState_Normal>(top, State::Normal));
    states.Add(std::make_shared<BingoEventTopState_Expire>(top, State::Expire));
}

}
