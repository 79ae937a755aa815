/*
 * Runs the result screen of a bingo event: three numbers count up, then the card takes their place
 * and gets its new stamps. Setup has to come first, since it stores the owner, the asset data and
 * the labels that the later steps use. OnClickOk only sets a flag, which IsClickPlayButton
 * reports; the card starts when PlayBingoCardPerformance is called. That routine plays the
 * player's own stamps and then, through PlayFriendMission, those that come in return for help. The
 * figures and effects belong to BingoStampShow, while the panel decides the order and picks the
 * mission ids.
 */
#include "events/bingo/result/UIBingoEventResultPanel.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "events/bingo/card/UIBingoEventCardBase.h"
#include "events/bingo/show/BingoStampShow.h"
#include "events/bingo/show/UIBingoEventNotice.h"
#include "model/event/EventItemResult.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/player/User.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"

namespace Orbwell {

using Achieved = Net::BingoEventMissionAchievedType;

constexpr float COUNT_SECONDS = 0.5f, COIN_EFFECT_SECONDS = 0.6f, POINT_OUT_SECONDS = 1;
constexpr const char *OWN_PLACE = "MyCharaRoot", *FRIENDS_PLACE = "FriendCharaRoot";

// ---- The numbers, in letters of the event's own where it has some

static Ref<Label> TextIn(GameObject& root, const Template<Transform>& ownText) {
    // The usual label is looked up before the event's own text is added under the same root, so
    // this search cannot find the new one. When there is an own text, the usual label is disabled
    // but stays in place.
    const auto usual = root.FindComponent<Label>(Inactive::Include);
    if (!ownText) return usual;
    usual->SetEnabled(false);
    return ownText.Instantiate(root).Object().FindComponent<Label>(Inactive::Include);
}

void UIBingoEventResultPanel::Setup(UIResultControl& screen, Ref<BingoEventResultGameData> data) {
    owner = screen;
    resultAssetData = data;
    scoreText = TextIn(*scoreRoot, data->scoreTextPrefab);
    comboText = TextIn(*comboRoot, data->comboTextPrefab);
    coinText = TextIn(*coinRoot, data->coinTextPrefab);
    // Text that came with the labels is cleared, so no number stands there before its count
    // begins.
    for (const auto& text : {scoreText, comboText, coinText}) text->text.clear();
    if (data->scoreBackgroundSprite) backgroundImage->sprite = data->scoreBackgroundSprite;
    bingoCard->SetAssetBundleUI(data);
    bingoCard->Object().SetActive(false);
    show->SetUp(*bingoCard, *data);
    eventFinishedUI->SetActive(!screen.SceneParam->Result->CanAquireReward());
    SetEnableOkButton(false);
}

Routine UIBingoEventResultPanel::Count(Ref<Label> text, CountUp count) const {
    // A count gets the same half second whether it runs to 10 or to 10000. The skip state is
    // passed as a function, so it can be asked for again while the count is running.
    count.seconds = COUNT_SECONDS;
    co_await CommonCountUp(text, count, [screen = owner] { return screen->IsSkip(); });
}

Routine UIBingoEventResultPanel::ScoreCountup(int from, int to) {
    return Count(scoreText, {.from = from, .to = to, .finishSEId = SE_ID::RESULT_FINISH_SCORE_COUNT});
}

Routine UIBingoEventResultPanel::ComboCountup(int from, int to) {
    return Count(comboText, {.from = from, .to = to, .finishSEId = SE_ID::RESULT_SCORE_OR_COIN_COUNT});
}

Routine UIBingoEventResultPanel::CoinCountup(int from, int to) {
    // The effect delays the count by 0.6 seconds, so it is left out when there are no coins or the
    // player is skipping. With `to` at 0 the count starts at once.
    if (to > 0 && !owner->IsSkip()) {
        coinEffectResource.Instantiate(*coinEffectRoot);
        PlaySE(SE_ID::SCOREATTACK_COIN_GET_EFFECT);
        co_await Seconds(COIN_EFFECT_SECONDS);
    }
    co_await Count(coinText, {.from = from, .to = to, .finishSEId = SE_ID::RESULT_SCORE_OR_COIN_COUNT});
}

// ---- The key to the card

void UIBingoEventResultPanel::OnClickOk() {
    // Nothing in this class sets the flag back, so the key works once per panel.
    if (isClickPlayButton) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SetEnableOkButton(false);
    isClickPlayButton = true;
}

void UIBingoEventResultPanel::KeyDownEscapeAction() {
    // The escape key counts as a click only while the key on screen is active, so it cannot start
    // the card before the numbers are done and the key is enabled.
    if (playBingoCardPerformanceButton->IsActive()) OnClickOk();
}

// ---- The card. What is new on it waits for its stamp

static std::vector<int> IdsOf(const Net::BingoEventAchievedResult& achieved, auto isWanted) {
    // Ids keep the order of AchievedMissions. Mission is read without a check, so each wanted
    // entry must have one.
    std::vector<int> ids;
    for (const Net::BingoEventAchievedMission& each : achieved.AchievedMissions)
        if (isWanted(each.MissionAchievedType)) ids.push_back(each.Mission->Id);
    return ids;
}

void UIBingoEventResultPanel::ShowCard(const Net::BingoEventAchievedResult& achieved) {
    const auto& bingo = *owner->SceneParam->Result->EventResult->BingoEventResult;
    numbers->SetActive(false);
    bingoCard->Object().SetActive(true);
    bingoCard->InitilizeMissions(bingo.Missions, bingo.RequestMissions, bingo.ChallengingMission);
    bingoCard->SetEnableBingoMass(false);
    bingoCard->SetEnableAchievedEffect(false);
    // The achieved image is taken off each new cell so that the stamp can bring it later. With
    // mission 4 as Normal, 9 as FriendRequest and 7 as RandomAchieved, cells 4 and 7 are cleared
    // and 9 is left alone. An id without a cell on this card is passed over.
    for (const int id : IdsOf(achieved, [](Achieved type) { return type != Achieved::FriendRequest; }))
        if (const auto cell = bingoCard->FindMissionItem(id)) cell->SetAchievedImageEnable(false);
}

Routine UIBingoEventResultPanel::PlayBingoCardPerformance(Shared<Net::BingoEventAchievedResult> achieved) {
    // Without achievements an empty result stands in, so ShowCard needs no null check and clears
    // no cell. The checks on `achieved` below still tell the two cases apart.
    const auto result = achieved ? achieved : std::make_shared<Net::BingoEventAchievedResult>();
    const auto own = IdsOf(*result, [](Achieved type) { return type == Achieved::Normal; });
    // Invite is awaited before ShowCard, so the numbers stay on screen until the figure is ready.
    if (achieved) co_await show->Invite(OWN_PLACE, {GlobalDataManager::I()->User().CharaId}, !own.empty());
    ShowCard(*result);
    // The walk starts here without being awaited and runs alongside the card's entrance. It is
    // awaited further down, before the stamp, so he does not stamp before he has arrived.
    const RoutineHandle walk = achieved ? StartRoutine(show->WalkIn(OWN_PLACE)) : RoutineHandle();
    if (const auto animator = bingoCard->Object().GetComponent<Animator>()) {
        // The event's controller has to be in place before the entrance is played, or the card
        // would come in with its usual motion.
        if (resultAssetData->bingoCardAnimator) animator->SetController(resultAssetData->bingoCardAnimator);
        co_await animator->PlayOnce("BingoCardIn");
    }
    if (!achieved) co_return;
    show->PointOut(own);
    co_await Seconds(POINT_OUT_SECONDS);
    if (!own.empty()) {
        co_await show->Notice().TellCount(int(own.size()));
        co_await walk;
        co_await show->Stamp(OWN_PLACE, own);
    }
    co_await PlayFriendMission(achieved);
}

// For a friend whom the player has helped, a pomm comes and stamps in return.
Routine UIBingoEventResultPanel::PlayFriendMission(Shared<Net::BingoEventAchievedResult> achieved) {
    const auto firstOf = [&](Achieved type) {
        return Find(achieved->AchievedMissions, [=](const auto& each) { return each.MissionAchievedType == type; });
    };
    // Only the first entry of each type leads the scene. Help with nothing returned ends after the
    // notice, with no ribbon and no second figure.
    const auto helped = firstOf(Achieved::FriendRequest), returned = firstOf(Achieved::RandomAchieved);
    if (!helped) co_return;
    co_await show->Notice().TellMission(helped);
    if (!returned) co_return;

    // The ribbon names the friend of the helped mission, while the figure below is taken from the
    // friend of the returned one. These are two entries, and either may lack a friend.
    const auto who = helped->Friend;
    Ref<GameObject> ribbon;
    if (who && resultAssetData->friendMissionAchievedRibbonPrefab) {
        ribbon = resultAssetData->friendMissionAchievedRibbonPrefab.Instantiate(Object()).Object();
        // The name goes into text that may carry markup, so its tags are escaped to be shown as
        // plain characters.
        if (const auto text = ribbon->FindComponent<Label>())
            text->text = MessageManager::I()->GetSubMessage("50000_BINGO_MISSION_FRIEND_REQUEST",
                                                            EscapeTags(who->DisplayName()));
    }
    co_await show->Invite(FRIENDS_PLACE, {returned->Friend ? returned->Friend->CharaId : 0});
    co_await show->WalkIn(FRIENDS_PLACE);
    // All RandomAchieved missions are stamped here, not just the first one found above. The ribbon
    // stays until that is over.
    co_await show->Stamp(FRIENDS_PLACE,
                         IdsOf(*achieved, [](Achieved type) { return type == Achieved::RandomAchieved; }));
    if (ribbon) ribbon->Destroy();
}

// ---- What has come of it

Routine UIBingoEventResultPanel::PlayBingoPerformance(Zelkor::Net::List<Net::BingoEventLine> lines) {
    return show->PlayBingo(lines);
}
Routine UIBingoEventResultPanel::PlayReachPerformance() { return show->PlayReach(); }
void UIBingoEventResultPanel::RemoveBingoLogo() { show->RemoveBingoLogo(); }
Routine UIBingoEventResultPanel::PlayBingoCompletePerformance() { return show->PlayComplete(); }
void UIBingoEventResultPanel::PlayVanishAnimOfCompleteEffect() { show->VanishCompleteLogo(); }
Routine UIBingoEventResultPanel::PlayGoBackAnim() { return show->Leave(); }
void UIBingoEventResultPanel::RemoveCompleteLogo() { show->RemoveCompleteLogo(); }

void UIBingoEventResultPanel::SetEnableBingoMass(bool enable) { bingoCard->SetEnableBingoMass(enable); }
void UIBingoEventResultPanel::SetEnableAchievedEffect(bool enable) { bingoCard->SetEnableAchievedEffect(enable); }

Ref<GameObject> UIBingoEventResultPanel::CreateTapConfirmImage() {
    // The result is null when the event has no such prefab. Otherwise the image is a child of the
    // card and is hidden along with it.
    if (!resultAssetData->tapConfirmPrefab) return nullptr;
    return resultAssetData->tapConfirmPrefab.Instantiate(bingoCard->Object()).Object();
}

}
