/*
 * Draws the tickets as slots, with a timer below the cap and a surplus from it on, and animates
 * the spending of one. Refresh runs in each frame, so it lays out the slots only when the count or
 * the cap has changed, and rewrites the texts every time. PlayUse counts on the ticket having been
 * taken from the player's data already: after its own Refresh, the first empty slot is the one
 * that the ticket leaves.
 */
#include "outgame/hub/header/TicketRow.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "outgame/hub/SE_ID.h"
#include "ui/effect/EffectControl.h"
#include "ui/motion/BezierCurve.h"

namespace Orbwell {

constexpr float TAKE_OFF_TIME = 0.5f;
constexpr float FLIGHT_TIME = 0.8f;
constexpr float FLIGHT_TURN = -4;
constexpr float FLIGHT_ALPHA = 0.8f;

void TicketRow::Refresh() {
    const auto all = GlobalDataManager::I();
    if (!all) return;
    Net::User& user = all->User();
    const int count = all->TicketCount(), cap = user.GetMaxRecoverableTicketCount();
    if (count >= cap) {
        // Nothing comes back any more.
        user.TicketRemaining = count;
        user.TicketRecoveryStartedAt = {};
    }
    // Both fields start at -1, so the first call lays out the slots even with 0 tickets.
    if (count != currentTicketEnableIndex || cap != currentViewTicketCountMax) ShowSlots(count, cap);
    ShowTimer(count, cap);
    ShowOverflow(count, cap);

    const bool hasBonus = user.IsActiveRecoverableTicket();
    ticketRecoverable->SetActive(hasBonus);
    if (hasBonus) ticketRecoverableTimeText->text = user.RecoverableTicket->GetRemainTimeText();
}

// However many there are, they share the width of the row.
void TicketRow::ShowSlots(int count, int cap) {
    // Slots are added but never removed: when the cap falls from 6 to 5, the sixth is deactivated
    // and kept for later.
    while (int(ticketImageArray.size()) < cap)
        ticketImageArray.push_back(Copy(*slotTemplate, slotRoot->Object()).Find("Ticket")->GetComponent<Image>());
    for (int i = 0; i < int(ticketImageArray.size()); ++i) {
        Image& ticket = *ticketImageArray[i];
        GameObject& slot = *ticket.Object().Parent();
        slot.SetActive(i < cap);
        // Spreads the slots from edge to edge around the middle: with a width of 400 and a cap of
        // 5 they stand at -200, -100, 0, 100 and 200.
        RectOf(slot).SetAnchoredPosition({slotRoot->Size().x * (float(i) / float(cap - 1) - 0.5f), 0});
        // Only the ticket's picture goes; its slot stays visible.
        ticket.SetEnabled(i < count);
    }
    currentTicketEnableIndex = count;
    currentViewTicketCountMax = cap;
}

void TicketRow::ShowTimer(int count, int cap) {
    const auto all = GlobalDataManager::I();
    ticketTimeText->SetEnabled(count < cap);
    ticketPlusImage->SetEnabled(count == 0);
    if (count >= cap) return;
    ticketTimeText->text = Format("{0:D2}:{1:D2}", all->TicketRecoveryMinutesTime(), all->TicketRecoverySecondsTime());
    ticketTimeText->alignment = count == 0 ? TextAnchor::MiddleLeft : TextAnchor::MiddleCenter;
}

void TicketRow::ShowOverflow(int count, int cap) {
    // The exact opposite of the timer's condition, so one of the two texts is enabled at a time.
    ticketOverflowText->SetEnabled(count >= cap);
    if (count < cap) return;
    // Compares the whole count, not the surplus. The text shows the surplus: 7 tickets with a cap
    // of 5 give "+2", exactly 5 the fixed text.
    const bool isBrimming = count >= Constant::EXTRA_MAX_TICKET_COUNT;
    ticketOverflowText->text =
        count == cap ? std::string(Constant::MAX_TICKET_COUNT_TIME_TEXT) : Format("+{0}", count - cap);
    ticketOverflowText->topColor = isBrimming ? TicketOverflowTopColor : TicketOverflowNormalColor;
    ticketOverflowText->bottomColor = isBrimming ? TicketOverflowBottomColor : TicketOverflowNormalColor;
}

// ---- Spending one

Routine TicketRow::PlayUse(std::optional<Vec3> target, std::optional<float> turn) {
    Refresh();
    // With 3 tickets left, slots 0 to 2 are full and 3 is the one just emptied. The clamp is for a
    // surplus: 7 left with a cap of 5 gives the last slot, 4.
    const int slot = std::clamp(currentTicketEnableIndex, 0, currentViewTicketCountMax - 1);
    const Placement start = ticketImageArray[slot]->Rectangle().WorldPlacement();
    ticketFirstEffect->CachedTransform().SetWorldPosition(start.position);
    ticketFirstEffect->Play();

    if (target) {
        const Ref<GameObject> ticket = Copy(*flyingTicketTemplate, Object());
        // Destroys the copy when this block is left, before the second effect starts.
        const Guard removal({ticket.Get(), [ticket] { ticket->Destroy(); }});
        ticket->SetActive(true);
        ticket->Transform().SetWorldPose(start.position, start.rotation);
        // Keeps the depth of the start, so the ticket moves in x and y alone.
        co_await Fly(ticket, {target->x, target->y, start.position.z}, turn.value_or(FLIGHT_TURN));
    }
    while (ticketFirstEffect->IsPlaying()) co_await NextFrame();
    // Without a target the routine still waits for the first effect, then ends.
    if (!target) co_return;

    PlaySE(SE_ID::TICKET_DROP_START_BUTTON);
    ticketSecondEffect->CachedTransform().SetWorldPosition({target->x, target->y, start.position.z});
    ticketSecondEffect->Play();
    while (ticketSecondEffect->IsPlaying()) co_await NextFrame();
}

// It dives, and swings into the target from the side that it didn't come from.
Routine TicketRow::Fly(Ref<GameObject> ticket, Vec3 target, float turn) {
    Transform& place = ticket->Transform();
    const Vec3 start = place.WorldPosition();
    // The middle point lies as far beyond the target as the start lies before it: from x = 100 to
    // 300 it is 500, so the curve swings past and comes back.
    const BezierCurve way({start, {2 * target.x - start.x, (target.y - start.y) / 2, start.z}, target});
    co_await Seconds(TAKE_OFF_TIME);

    PlaySE(SE_ID::TICKET_MOVE_TO_START_BUTTON);
    Image& image = *ticket->GetComponent<Image>();
    // These three aren't awaited. They last as long as the movement below, which is, so all are
    // done when the routine ends.
    ScaleTo(place, Vec3(1), FLIGHT_TIME);
    RotateTo(place, {0, 0, turn}, FLIGHT_TIME);
    FadeTo(image.color, image, FLIGHT_ALPHA, FLIGHT_TIME);
    const auto move = [&place, way](const float& share) { place.SetWorldPosition(way.Evaluate(share)); };
    co_await TweenFromTo(&place, 0.f, 1, FLIGHT_TIME, move).SetEase(Ease::Linear);
}

}
