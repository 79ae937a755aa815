/*
 * Shows one character on its place in a deck, with its score, its rarity mark and, where the
 * layout has them, its details. Load empties the place and leaves it at scale zero, Appear brings
 * the figure in, and ShowStatus fills the texts. ownCharaId ties the shown score to the player's
 * own character, which Refresh compares later.
 */
#include "outgame/scoreattack/DeckChara.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "outgame/map/MapChara.h"

namespace Orbwell {

constexpr float RISE_SECONDS = 0.25f, DROP_SECONDS = 0.25f;
constexpr float DETAIL_FADE_SECONDS = 0.5f;

// The score hops when it is told.
constexpr float ScoreTextShowSequenceStartPositionY = -5;
constexpr float ScoreTextShowSequenceTopPositionY = 12;
constexpr float HOP_SECONDS = 0.2f;

Routine DeckChara::Load(int charaId) {
    // Clearing comes first, so the former figure and texts are not seen during the load.
    Clear();
    co_await chara->Load(charaId, "");
}

// He grows out of his place, and lands there.
void DeckChara::Appear(const std::string& state) {
    chara->Play(state);
    charaRoot->scale = Vec3(1);
    // Without a drop the figure stands at full size at once.
    if (dropHeight <= 0) return;
    charaRoot->scale = Vec3(0);
    // Growing and rising run side by side for 0.25 seconds; the fall takes another 0.25, so it
    // lands after half a second.
    ScaleTo(charaRoot, Vec3(1), RISE_SECONDS).SetEase(Ease::OutBack);
    Sequence()
        .Append(AnchoredMoveTo(charaRoot, {0, dropHeight}, RISE_SECONDS).SetEase(Ease::OutQuad))
        .Append(AnchoredMoveTo(charaRoot, Vec2(0), DROP_SECONDS).SetEase(Ease::InQuad));
}

Routine DeckChara::ShowStatus(int charaId, std::optional<int> drawnScore) {
    const auto master = (co_await Data<CharaData>().GetOrRequest(charaId)).value;
    // Without a record nothing is written, and the texts stay as they were.
    if (!master) co_return;

    const auto own = Data<UserCharaData>().Get(charaId);
    SetRarityEnable(master->IsSRarity());
    // The drawn score goes first, then that of the player's own character, then NoPossessionScore.
    // A drawn 1200 is shown even if the player's own has 900.
    SetScore(drawnScore.value_or(own ? own->Score : master->NoPossessionScore));
    // 0 marks a drawn score, which is not the player's and is not to follow his growth.
    ownCharaId = drawnScore ? 0 : charaId;
    if (!detailObject) co_return;
    detailCharaNameText->text = master->Name;
    detailCharaLevelText->text = fmt::format("Lv.{}", own ? own->Level : 1);
    detailCharaScoreText->text = shortCharaScoreText->text;
}

void DeckChara::Refresh() {
    const auto own = Data<UserCharaData>().Get(ownCharaId);
    // Compared by the text on screen, so the score hops again only if it differs.
    if (own && shortCharaScoreText->text != std::to_string(own->Score)) StartRoutine(ShowStatus(ownCharaId));
}

void DeckChara::SetScore(int score) {
    shortCharaScoreText->text = std::to_string(score);

    Transform& text = shortCharaScoreText->Rectangle();
    text.position.y = ScoreTextShowSequenceStartPositionY;
    // A hop still running would write the same y, so it is ended before the new one goes from -5
    // up to 12 and down to 0, 0.2 seconds each way.
    scoreTextSequence.Kill();
    scoreTextSequence = Sequence()
                            .Append(TweenField(text, text.position.y, ScoreTextShowSequenceTopPositionY, HOP_SECONDS)
                                        .SetEase(Ease::OutCubic))
                            .Append(TweenField(text, text.position.y, 0, HOP_SECONDS).SetEase(Ease::OutBounce));
}

void DeckChara::Clear() {
    ownCharaId = 0;
    chara->Clear();
    charaRoot->scale = Vec3(0);
    // The detail labels are optional, hence the test.
    for (const auto& label : {shortCharaScoreText, detailCharaNameText, detailCharaLevelText, detailCharaScoreText})
        if (label) label->text.clear();
    SetRarityEnable(false);
}

void DeckChara::SetRarityEnable(bool isRarest) {
    shortRarityImage->SetActive(isRarest);
    if (detailRarityImage) detailRarityImage->SetActive(isRarest);
}

// Call it only where detailObject is set. The fade starts from the present alpha, so turning round
// midway does not jump; the short score switches at once.
void DeckChara::SetDetailEnable(bool isShown) {
    shortScoreObject->SetActive(!isShown);
    detailFade.Kill();
    detailFade = TweenField(*detailObject, detailObject->alpha, isShown ? 1 : 0, DETAIL_FADE_SECONDS);
}

}
