#include "ingame/chara/BubbleCharaDetectStuck.h"
#include "core/Constant.h"
#include "core/time/Time.h"
#include "ingame/chara/BubbleChara.h"

namespace Orbwell {

void BubbleCharaDetectStuck::Watch(bool watches) {
    touchCount = 0;
    preserveRemainingTime = PreserveTime;
    detectCollider2D->SetEnabled(watches);
}

// Each wall has a twin for shots, which doesn't count.
static bool IsWall(const Contact2D& contact) {
    if (!contact.other || contact.other->isTrigger) return false;
    const std::string& tag = contact.other->Object().tag;
    return tag == Constant::TAG_NAME_WALL || tag == Constant::TAG_NAME_CEIL || tag == Constant::TAG_NAME_GIMMICK;
}

void BubbleCharaDetectStuck::OnTriggerEnter(const Contact2D& contact) { touchCount += IsWall(contact); }
void BubbleCharaDetectStuck::OnTriggerExit(const Contact2D& contact) {
    touchCount = std::max(0, touchCount - IsWall(contact));
}

void BubbleCharaDetectStuck::OnFrame() {
    if (parent->IsPause()) return;
    preserveRemainingTime -= Time::DeltaTime() * float(touchCount);
    if (preserveRemainingTime >= 0) return;
    parent->Fission();
    SetEnabled(false);
}

}
