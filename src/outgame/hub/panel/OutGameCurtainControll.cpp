/*
 * Slides the two halves of a curtain together or apart, one curtain for the draws and one for the
 * other panels. Each has its own tween id, so a new move replaces the old one of the same curtain
 * and leaves the other alone.
 */
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

struct Halves {
    float left;
    float right;
};
// Both halves travel 463 units: the left from -890 to -427, the right from 426 to -37.
static constexpr Halves PlacesOf(bool open) { return open ? Halves{-890, 426} : Halves{-427, -37}; }

static Vec3 WithX(Ref<RectTransform> half, float x) {
    const Vec3 place = half->LocalPosition();
    return {x, place.y, place.z};
}

void OutGameCurtainControll::SetShown(const Curtain& curtain, bool shown) {
    curtain.group->alpha = shown;
    curtain.canvas->SetEnabled(shown);
}

void OutGameCurtainControll::Place(const Curtain& curtain, bool open) {
    curtain.left->SetLocalPosition(WithX(curtain.left, PlacesOf(open).left));
    curtain.right->SetLocalPosition(WithX(curtain.right, PlacesOf(open).right));
    // An open curtain needn't be drawn. MoveCurtaion takes a disabled canvas as the sign to start
    // closing from the open places.
    if (open) curtain.canvas->SetEnabled(false);
}

void OutGameCurtainControll::MoveCurtaion(OutGameUI::Panel panelType, bool open, Action<> onFinish, float duration,
                                          float delay, bool itemEffectActive, Action<> onKill) {
    if (!open && uiCanvas && !uiCanvas->IsEnabled()) {
        uiCanvas->SetEnabled(true);
        uiGroupCanvas->alpha = 1;
    }
    const bool isGacha = panelType == OutGameUI::Panel::Gacha;
    const Curtain& curtain = isGacha ? gacha : treasure;
    const std::string tweenId = isGacha ? "GachaMoveCurtain" : "TreasureMoveCurtain";
    // Set before the old move is killed, so that whoever hears of the kill already reads the new
    // goal.
    curtainStates[int(panelType)] = open ? CurtainState::Open : CurtainState::Close;
    KillTweens(tweenId);
    if (!open && !curtain.canvas->IsEnabled()) Place(curtain, true);  // it may have been hidden while it was closed
    SetShown(curtain, true);

    // `curtain` refers to a member, so it outlives this call.
    const auto finish = [onFinish, &curtain, open] {
        onFinish();
        Place(curtain, open);
    };
    // Without a duration the curtain jumps, and `delay` plays no part.
    if (duration <= 0) return finish();
    Sequence move;
    move.AppendInterval(delay);
    move.Append(LocalMoveTo(curtain.left, WithX(curtain.left, PlacesOf(open).left), duration));
    move.Join(LocalMoveTo(curtain.right, WithX(curtain.right, PlacesOf(open).right), duration));
    move.SetId(tweenId).OnComplete({this, finish}).OnKill(std::move(onKill));
    if (const auto hub = OutGameUI::I(); hub && itemEffectActive) hub->OnCallMoveCurtain(panelType, open);
}

Ask<> OutGameCurtainControll::Move(OutGameUI::Panel panelType, bool open, float duration, float delay) {
    return Ask<>([&](Reply<std::monostate> reply) {
        // One reply serves both ends: finishing answers it, being killed fails it.
        MoveCurtaion(panelType, open, reply, duration, delay, true, [reply] { reply.Fail(); });
    });
}

}
