#include "town/street/deco/MiniGame_4001.h"
#include "core/util/Utility.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/deco/PresentBox.h"
#include "town/street/deco/StreetDecoModel.h"

namespace Orbwell {

constexpr Vec3 OPENING_PLACE{-0.14f, 2.6f, 0};  // from the decoration

void MiniGame_4001::OnSetUp() {
    effect->SetActive(false);
    std::vector<int> scores;
    for (int i = 0; i < int(presentBox.size()); ++i) scores.push_back(i + 1);
    Utility::ShuffleSelf(scores);
    for (std::size_t i = 0; i < scores.size(); ++i) presentBox[i]->SetUp(scores[i]);
}

void MiniGame_4001::SetEnableObjects(bool enabled) {
    for (const auto& box : presentBox)
        if (box) box->SetShown(enabled);
}

Routine MiniGame_4001::MiniGameSequence() {
    effect->SetActive(true);
    for (const auto& box : presentBox) box->Play();
    co_await Seconds(1);
    effect->Destroy();

    for (const auto& box : presentBox) box->onTap = {this, [this, box] { chosen = box; }};
    co_await Until([this] { return bool(chosen); });
    for (const auto& box : presentBox) {
        box->onTap = {};
        if (box != chosen) box->NonSelectAction();
    }
    PlayAction(PlaySE_TapPresentBox);
    PlayAction(PlaySE_CollectParadePoint);
    co_await Ask<>([&](auto opened) {
        chosen->SelectAction(Owner().Object().Transform().WorldPosition() + OPENING_PLACE, opened);
    });

    ShowJoy();
    StartRoutine(FinishRequest(chosen->Score()));
    co_await Seconds(1);
    Utility::DestroySceneObjects(presentBox);
}

// Of whoever has asked the player.
void MiniGame_4001::ShowJoy() {
    const auto* pomm = Owner().GetPomm(0);
    if (!pomm || !pomm->model) return;
    joy.Instantiate(*pomm->model->FollowJoint());
    pomm->model->ChangeFace(Net::CharaModelFaceType::Glad);
}

}
