/*
 * Drives the signs over the balloons by notifications. SetUp fills in first values, hides the
 * signs and registers the listeners; afterwards the Set keys tie a sign to a target and a camera,
 * and the Show keys start the animations. A Set therefore has to come before its Show, or the sign
 * has nothing to follow. Arguments are read by position, so sender and handler must agree on their
 * order and types. The Show routines call Done at their end, which tells the sender that the
 * animation is over.
 */
#include "events/teammatch/top/UIEventTeamMatchResultTextParts.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/teammatch/SE_ID.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

// The scale at which the team state comes to rest. ShowTeamStateText overshoots to 0.6 * 1.5 =
// 0.9, dips to 0.48 and settles at 0.6.
constexpr float STATE_SIZE = 0.6f;

static void Follow(Ref<UIFollowTransformObject> sign, const Argument& target, const Argument& camera) {
    sign->SetUpFollowObject(camera.As<Ref<Camera>>(), target.As<Ref<Transform>>());
}

std::vector<std::uint32_t> UIEventTeamMatchResultTextParts::UseSeArray() const {
    return {SE_ID::EVENT_TOP_TEAMMATCH_SHOW_PLUS_TOTALPOINT};
}

Routine UIEventTeamMatchResultTextParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                               Ref<EventTopDataBase>) {
    const Net::TeamMatchEventTop& event = *response->TeamMatchEvent;
    const auto own = event.GetMyTeamType();
    const int points = event.GetTeamTotalPoint(own);
    // The gain is the team's total now less the total counted from PrevRankUsers: 1200 now and 950
    // then give "+250". With no result to show it is 0.
    SetupUpPointText(event.IsShowResult() ? points - event.GetTeamTotalPoint(own, event.PrevRankUsers) : 0);
    upPointText->Object().SetActive(false);

    const int state = GetTeamStateIndex(points, event.GetTeamTotalPoint(event.GetOpponentTeamType(own)));
    // The index may equal the number of leads, which picks the last sprite; hence the one sprite
    // more than there are leads.
    for (int i = 0; i < int(teamStateSprites.size()); ++i) teamStateSprites[std::size_t(i)]->SetActive(i == state);
    teamStateRoot->Object().SetActive(false);

    // Turns a routine method into a plain listener. The routines take the notification by value,
    // since they go on after this call has returned and a reference could dangle by then.
    const auto begin = [this](auto show) {
        return [this, show](const UiEventNotification& notification) { StartRoutine((this->*show)(notification)); };
    };
    auto& bus = UiEventNotificationCenter::I();
    bus.AddEventListener(SetResultTextKey, {this, &UIEventTeamMatchResultTextParts::SetResultText});
    bus.AddEventListener(SetUpPointTextKey, {this, &UIEventTeamMatchResultTextParts::SetUpPointText});
    bus.AddEventListener(ShowUpPointTextKey, {this, begin(&UIEventTeamMatchResultTextParts::ShowUpPointText)});
    bus.AddEventListener(ShowTeamStateTextKey, {this, begin(&UIEventTeamMatchResultTextParts::ShowTeamStateText)});
    return {};
}

// The leads have to rise, as the first match wins. With leads of -100, 0 and 100, 250 points
// against 200 fail 250 < 100 and 250 < 200 but pass 250 < 300, which gives 2. A lead that is met
// exactly counts as reached: 300 against 200 gives 3. The sums are floats, so totals above
// 16,777,216 are compared with rounding.
int UIEventTeamMatchResultTextParts::GetTeamStateIndex(int myPoints, int rivalPoints) const {
    const auto isBelow = [=](float lead) { return float(myPoints) < lead + float(rivalPoints); };
    return int(std::ranges::find_if(leadPointDiffs, isBelow) - leadPointDiffs.begin());
}

// The format writes the sign for gains too: 250 becomes "+250", and 0 becomes "+0".
void UIEventTeamMatchResultTextParts::SetupUpPointText(int points) { upPointText->text = fmt::format("{:+}", points); }

// Takes the target of the points, the target of the team state and the camera, in this order.
void UIEventTeamMatchResultTextParts::SetResultText(const UiEventNotification& notification) {
    Follow(upPointFollowController, notification.args.at(0), notification.args.at(2));
    Follow(teamStateFollowController, notification.args.at(1), notification.args.at(2));
}

// Here the second argument is the number of points, not a target as in SetResultText. It replaces
// the text that SetUp wrote.
void UIEventTeamMatchResultTextParts::SetUpPointText(const UiEventNotification& notification) {
    Follow(upPointFollowController, notification.args.at(0), notification.args.at(2));
    SetupUpPointText(notification.args.at(1).As<int>());
}

Routine UIEventTeamMatchResultTextParts::ShowUpPointText(UiEventNotification notification) {
    upPointText->Object().SetActive(true);
    PlaySE(SE_ID::EVENT_TOP_TEAMMATCH_SHOW_PLUS_TOTALPOINT);
    co_await upPointAnimator->PlayOnce("Show");
    upPointText->Object().SetActive(false);
    // Comes after the text is hidden, so a sender that waits for it finds the sign free for the
    // next points.
    notification.Done();
}

Routine UIEventTeamMatchResultTextParts::ShowTeamStateText(UiEventNotification notification) {
    teamStateRoot->Object().SetActive(true);
    // Set before the first wait, so the sign doesn't appear at its former size. The whole sequence
    // lasts 0.3 + 0.2 + 0.08 + 0.17 = 0.75 seconds, and the sign stays visible afterwards.
    teamStateRoot->scale = Vec3(0);
    const auto grow = [this](float size, float seconds) {
        return ScaleTo(teamStateRoot, Vec3(size), seconds).SetEase(Ease::InOutQuad);
    };
    co_await Sequence()
        .Append(grow(STATE_SIZE * 1.5f, 0.3f))
        .AppendInterval(0.2f)
        .Append(grow(STATE_SIZE * 0.8f, 0.08f))
        .Append(grow(STATE_SIZE, 0.17f));
    notification.Done();
}

// ---- Past days

void UIEventTeamMatchRecordResultImage::SetResultType(Net::TeamMatchEventDailyResultType type) {
    // The type counts from 1 while the images count from 0: type 2 shows images[1]. A type of 0
    // matches none and hides all three.
    for (int i = 0; i < int(images.size()); ++i) images[std::size_t(i)]->SetActive(i + 1 == int(type));
}

Routine UIEventTeamMatchRecordResultImageControlParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                             Ref<EventTopDataBase>) {
    // An empty type is 0, so no result shows until the notification arrives.
    for (const auto& image : teamResultImages) image->SetResultType({});
    UiEventNotificationCenter::I().AddEventListener(
        SetRecordResultImageKey, {this, &UIEventTeamMatchRecordResultImageControlParts::SetResultImage});
    return {};
}

void UIEventTeamMatchRecordResultImageControlParts::SetResultImage(const UiEventNotification& notification) {
    const auto results = notification.args.at(0).As<std::vector<Net::TeamMatchEventDailyResultType>>();
    const auto balloons = notification.args.at(1).As<std::vector<Ref<Transform>>>();
    const auto camera = notification.args.at(2).As<Ref<Camera>>();
    // Results and balloons are parallel lists in the order of teamResultImages. Both need at least
    // two entries, as at throws on a shorter one.
    for (std::size_t i = 0; i < teamResultImages.size(); ++i) {
        teamResultImages[i]->FollowController()->SetUpFollowObject(camera, balloons.at(i));
        teamResultImages[i]->SetResultType(results.at(i));
    }
}

}
