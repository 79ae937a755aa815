/*
 * Fills in the line about the next star and swaps it for the completion mark after the last one.
 * SetMission gives the unit and icon, which stay for the stage, while Update sets what depends on
 * the stars so far.
 */
#include "ingame/hud/progress/TargetComment.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "ingame/hud/progress/StarScale.h"
#include "ingame/resource/InGameResourceManager.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

void TargetComment::SetMission(const Net::StageMissionInGame& mission) {
    unitText->text = mission.UnitText;
    const auto resources = InGameResourceManager::I();
    SetIcon(resources ? resources->MisstionTragetSpriteResource() : nullptr);
}

void TargetComment::SetIcon(Ref<Sprite> icon) {
    iconImage->sprite = icon;
    iconImage->Object().SetActive(icon && !complete->IsActive());
}

void TargetComment::Update(const StarScale& scale, int clearedCount) {
    const bool isComplete = clearedCount >= StarScale::STARS;
    // Before SetIcon, which reads this mark to decide whether the icon may show.
    complete->SetActive(isComplete);
    for (const auto& label : {captionText, valueText, unitText}) label->Object().SetActive(!isComplete);
    SetIcon(iconImage->sprite);
    // With three stars there is no next target, and the index below would be past the end.
    if (isComplete) return;
    captionText->text = TextOf(clearedCount == 0 ? Message::STAGE_TARGET_CLEAR : Message::STAGE_TARGET_NEXT);
    valueText->text = Utility::FormatNumber(scale.targets[clearedCount]);
}

}
