/*
 * Shows the present fight on the top: the villain's health, the missions of those still jailed and
 * the damage bonus from those freed. Setup fills the signs, and Follow ties them to the places in
 * the scenery.
 */
#include "events/totalpoint/edition10009/UIEventTop10009VSVillains.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/totalpoint/edition10009/EventTop10009PommModelReplacer.h"
#include "events/totalpoint/edition10009/UIEventTop10009Submission.h"
#include "events/totalpoint/result/GaugeParts.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventTop.h"

namespace Orbwell {

void UIEventTop10009VSVillains::Setup(const Net::TotalPointEventTop& top) {
    const Net::TotalPointEventChallenge& villain = *top.EventChallenge;
    villainNameText->text = villain.BossName;
    hpGauge->Show(villain.HpProgressValue->MaxValue - villain.HpProgressValue->CurrentValue,
                  villain.HpProgressValue->MaxValue);
    // Each freed prisoner adds his ratio to 1: with 0.5 and 0.2 the bonus is 1.7. With nobody
    // freed it stays 1, and its sign is hidden.
    float bonus = 1;
    for (const auto& prisoner : top.EventSubChallenges)
        if (IsCompletedSubmission(prisoner)) bonus += prisoner.DamageRatio;
    for (std::size_t i = 0; i < submissions.size(); ++i) {
        // A sign keeps its prisoner's index, freed or not, because Follow ties it to the cage of
        // the same number. Signs without a prisoner are hidden.
        const bool isJailed = i < top.EventSubChallenges.size() && !IsCompletedSubmission(top.EventSubChallenges[i]);
        submissions[i]->Object().SetActive(isJailed);
        if (isJailed) submissions[i]->Setup(top.EventSubChallenges.Share(i));
    }
    damageBonusText->Object().SetActive(bonus > 1);
    damageBonusText->text = Format(damageBonusText->text, fmt::format("{:g}", bonus));
}

void UIEventTop10009VSVillains::Follow(Ref<Camera> camera, const EventTop10009PommModelReplacer& cast) {
    using Who = Event10009PommModelType;
    const auto follow = [&](GameObject& sign, Who who) {
        // A sign without a follower stays where the layout has put it.
        if (const auto follower = sign.GetComponent<UIFollowTransformObject>())
            follower->SetUpFollowObject(camera, cast.PlaceOf(who));
    };
    for (std::size_t i = 0; i < submissions.size(); ++i)
        follow(submissions[i]->Object(), Who(int(Who::JAILED_1) + int(i)));
    follow(damageBonusText->Object(), Who::MYPOMM);
}

}
