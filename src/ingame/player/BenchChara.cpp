/*
 * Runs the bench beside the sling: the count of shots left, the side it stands on and its swap
 * icon. Init attaches it to the game's events, after which the count and the end of the game reach
 * it by themselves. The side and the icon wait for a caller.
 */
#include "ingame/player/BenchChara.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/scenery/StageManager.h"

namespace Orbwell {

constexpr int FEW_SHOTS = 5;
constexpr int VERY_FEW_SHOTS = 3;
constexpr float SWAP_SECONDS = 0.2f;
constexpr float SWAP_SCALE = 1.2f;

void BenchChara::Init(const AttractionPuzzleStage& stage) {
    standRenderer->sprite = stage.footerStageSprite;
    GameManager::I()->SetOnUpdateRestShootCount(this, &BenchChara::SetRestShootCount);
    GameManager::I()->SetOnChangeCurrentMode(this, &BenchChara::OnChangeCurrentMode);
    UIManager::I()->RestShootCountTransform = restShootCountText->Object().Transform();
}

void BenchChara::SetRestShootCount(int count) {
    restShootCountText->text = std::to_string(count);
    // The two comparisons add up to the index: 8 shots give 0, 4 give 1 and 2 give 2. The list
    // must hold three materials, or at() throws.
    restShootCountText->fontMaterial = restShootCountCaption->fontMaterial =
        fontMaterials.at((count <= FEW_SHOTS) + (count <= VERY_FEW_SHOTS));
    restShootCountAnimation->SetBool("IsLittle", count <= FEW_SHOTS);
    // Only a fall that lands on 5 or 1 warns. A rise to 5 does not, nor does the first count,
    // since the stored one starts at 0.
    const bool warns = count < restShootCount && (count == FEW_SHOTS || count == 1);
    restShootCountAnimation->Play(warns ? "ActiveAppeal" : "Appeal");
    restShootCount = count;
}

void BenchChara::OnChangeCurrentMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::GAME_OVER) display->SetActive(false);
}

bool BenchChara::StandOnSide(int side) {
    float& x = Object().Transform().position.x;
    // The product is positive when the bench already stands there: x = -2 with side 1 gives -2, so
    // it moves to 2.
    if (x * float(side) > 0) return false;
    x = -x;
    changeIconSprite->Object().Transform().position.x *= -1;  // towards the sling
    return true;
}

void BenchChara::PlayChangeIconAnimation() {
    // This has to come before the scale is read. Ending a running animation restores the icon, so
    // a quick second swap does not take the enlarged size for the normal one.
    KillTweens(changeIconSprite);
    Engine::Transform& icon = changeIconSprite->Object().Transform();
    const auto restore = [&icon, scale = icon.scale] {
        icon.scale = scale;
        icon.SetEulerAngles(Vec3(0));
    };
    Sequence sequence;
    sequence.Append(ScaleTo(icon, icon.scale * SWAP_SCALE, SWAP_SECONDS))
        .Join(RotateThrough(icon, {0, 0, 360}, SWAP_SECONDS));
    // Restores on both endings, as a killed sequence would leave the icon turned and enlarged
    // halfway.
    sequence.SetId(changeIconSprite).OnComplete({this, restore}).OnKill({this, restore});
}

}
