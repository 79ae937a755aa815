/*
 * Leads the visit of a friend's pomm from his arrival to his leaving. Setup stores the visit and
 * hides him, Show lets him float, and a tap starts Collect, which asks the server and then lets
 * him go. The state guards this path: Show needs Idle, a tap needs Flow, and Go returns to Idle at
 * the end. The counts the server sends back are written into the shared answer of the top.
 */
#include "events/totalpoint/edition10012/balloon/Event10012TopFriendPomm.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/framework/kit/PommPlace.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/ui/RingParts.h"
#include "model/event/EventCommunicate.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "net/call/WaitForApi.h"
#include "platform/kolo/DisplayName.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float NAME_WIDTH = 160, FIRST_ROW = 120;

void Event10012TopFriendPomm::Setup(Shared<Net::EventCommunicate> visit) {
    communicate = std::move(visit);
    state = State::Idle;
    Object().SetActive(false);
    if (!communicate) return;
    normalFriendIcon->SetActive(!communicate->IsBestFriend);
    bestFriendIcon->SetActive(communicate->IsBestFriend);
}

void Event10012TopFriendPomm::Show() {
    // A second call while he floats or leaves does nothing, and neither does one without a visit.
    if (state != State::Idle || !communicate) return;
    Object().SetActive(true);
    if (const auto pomm = PommAt(charaRoot)) pomm->PlayAnimation("Hang");
    const auto sign = [this](const std::string& name) {
        nameText->text = InRows(*nameText, name, NAME_WIDTH, FIRST_ROW);
    };
    // KoloId is handed on only for a best friend; for others the name is told by UserName alone.
    const std::string koloId = communicate->IsBestFriend ? communicate->KoloId : "";
    StartRoutine(TellDisplayName(koloId, communicate->UserName, {this, sign}));
    state = State::Flow;
}

void Event10012TopFriendPomm::OnTapDown() {
    EventTapableGameObject::OnTapDown();
    if (state == State::Flow) StartRoutine(Collect());
}

// Where the server refuses, he floats on.
Routine Event10012TopFriendPomm::Collect() {
    // Set before the first wait, so that another tap during the request cannot collect the same
    // visit twice.
    state = State::Leave;
    const auto top = EventTotalPointTopManager10012::I();
    Guard covered = Waiting::Covered();
    top->EventTopUiManager()->ShowAllUI(true);
    Net::EventCommunicateProcessApi api;
    api.Param.Id = communicate->Id;
    api.Param.EventId = top->EventID();
    api.Param.EventCommunicateType = Net::EventCommunicateType::ReceivablePoint;
    const auto answer = co_await WaitForApi(api, &Waiting::Plain);
    // Back to Flow, so that he can be tapped again.
    if (!answer) {
        state = State::Flow;
        co_return;
    }
    const auto& now = answer.value.EventCommunicateInfo;
    const auto& known = top->Adventure().EventCommunicateInfo->IntParams;
    // Starts at 1, so the blue balloons are not updated here: known {4, 1, 0} and a new {5, 2, 1}
    // give {4, 2, 1}. The shorter list sets the end, and an answer without counts changes nothing.
    for (std::size_t i = 1; now && i < std::min(now->IntParams.size(), known.size()); ++i) known[i] = now->IntParams[i];

    balloon->SetActive(false);
    burst->SetActive(true);
    // Not awaited yet: he falls while the balloon flies to the exchange button.
    const RoutineHandle leaving = StartRoutine(Go());
    const auto layout = top->EventTopUiManager()->CurrentUiLayout();
    const auto exchange = layout ? layout->Find<UIEventTotalPoint10012ExchangeListButtonParts>() : nullptr;
    const auto camera = top->EventTopModelManager()->CurrentDirectionCamera();
    // The button lies on the screen and the burst in the world, hence the conversion. Without a
    // button or a camera this flight is left out.
    if (exchange && camera) co_await exchange->TakeBalloon(camera->WorldToScreen(burst->Transform().WorldPosition()));
    // Given back before he has gone, so the player need not wait for his walk.
    covered.GiveBack();
    co_await leaving;
    // Only after Go has ended, since his motions play on this object.
    Object().SetActive(false);
}

// He falls, lands, and walks away.
Routine Event10012TopFriendPomm::Go() {
    co_await Play("Fall");
    nameRoot->SetActive(false);
    co_await Play("Leave");
    // Without a visit, Show does nothing until the next Setup.
    communicate = nullptr;
    state = State::Idle;
}

Routine Event10012TopFriendPomm::Play(std::string motion) {
    // His body and the animator that moves his place play a motion of the same name; only the
    // latter is waited for.
    if (const auto pomm = PommAt(charaRoot)) pomm->PlayAnimation(motion);
    co_await moveAnimator->PlayOnce(motion);
}

}
