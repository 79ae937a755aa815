/*
 * Plays the game of presents from start to end as one routine: the boxes fly out, the player taps
 * one, it opens, and its score is sent while the pomm shows joy. The boxes report taps through
 * onTap, which is set only while a choice is awaited. OnSetUp must have given them their scores,
 * because a box's flight depends on its score.
 */
#include "town/street/deco/MiniGame_4001.h"
#include "core/util/Utility.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/StreetManager.h"
#include "town/street/deco/PresentBox.h"
#include "town/street/deco/StreetDecoModel.h"
#include "town/ui/StreetEffectManager.h"

namespace Orbwell {

constexpr float MORE_JOY = 1.5f;                // than the presents last
constexpr Vec3 OPENING_PLACE{-0.14f, 2.6f, 0};  // from the decoration

void MiniGame_4001::OnSetUp() {
    effect->SetActive(false);
    std::vector<int> scores;
    // Three boxes get 1, 2 and 3 in a random order, so no two share a score or a place.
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
        // Once one is chosen, later taps must not change the choice.
        box->onTap = {};
        if (box != chosen) box->NonSelectAction();
    }
    PlayAction(PlaySE_TapPresentBox);
    PlayAction(PlaySE_CollectParadePoint);
    // Goes on when the chosen box has arrived and begun to open, about a second later: 0.8 of
    // flight and 0.2 of rest.
    co_await Ask<>([&](auto opened) {
        chosen->SelectAction(Owner().Object().Transform().WorldPosition() + OPENING_PLACE, opened);
    });

    // The guard lives until the routine ends, so the hearts stay for 1 + 1.5 = 2.5 seconds. The
    // request runs alongside and doesn't hold them up.
    const Guard joy = ShowJoy();
    StartRoutine(FinishRequest(chosen->Score()));
    co_await Seconds(1);
    // By now the boxes have shrunk away, which takes 0.4 seconds at most.
    Utility::DestroySceneObjects(presentBox);
    co_await Seconds(MORE_JOY);
}

// Of whoever has asked the player.
Guard MiniGame_4001::ShowJoy() {
    const auto* pomm = Owner().GetPomm(0);
    if (!pomm || !pomm->model) return {};
    pomm->model->ChangeFace(Net::CharaModelFaceType::Glad);
    const auto effects = StreetManager::I()->Effect();
    if (!effects) return {};
    GameObject& hearts = Copy(*effects->GoodEffect(), pomm->model->Object());
    hearts.SetLayerOfAll(Owner().Object().layer);
    return Guard({&hearts, [&hearts] { hearts.Destroy(); }});
}

}
