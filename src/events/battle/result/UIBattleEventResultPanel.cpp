/*
 * Drives the result screen of a league match, one step at a time, as its caller asks. Setup must
 * come first: it stores the battle data that most later steps read, dresses the panel in the
 * event's graphics and puts both pomms in place. After that SetActive, ShowFog and the like bring
 * parts in and out, while InstantUpdate, TweenAsync and PlayRankUpEffect work on the same labels
 * and gauge for the league points. The routines end when their animation or waiting is over, so a
 * caller can await them in turn.
 */
#include "events/battle/result/UIBattleEventResultPanel.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/player/User.h"
#include "platform/kolo/DisplayName.h"
#include "result/SE_ID.h"
#include "ui/model/CharaFigure.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float TO_MIDDLE_SECONDS = 0.25f;
constexpr float TICKING_FADE_SECONDS = 0.1f;
constexpr float RANK_UP_FADE_SECONDS = 1.33f, RANK_UP_SECONDS = 2;

void UIBattleEventLeaguePointDetailElement::Setup(const std::string& caption, std::int64_t points, Ref<Sprite> icon) {
    descriptionLabel->text = caption;
    earnedPointLabel->text = std::to_string(points);
    // The icon is optional in the layout, so an element without one shows just its two texts.
    if (!iconImage) return;
    iconImage->sprite = icon;
    iconImage->SetEnabled(bool(icon));
}

// ---- Before it opens

void UIBattleEventResultPanel::Emblem::Show(const LeagueSpritesDto& sprites) const {
    // An image without a sprite is switched off rather than left as an empty rectangle, so a
    // league may come without a grade icon.
    gradeIcon->sprite = sprites.GradeIcon;
    leagueIcon->sprite = sprites.LeagueIcon;
    gradeIcon->SetEnabled(bool(sprites.GradeIcon));
    leagueIcon->SetEnabled(bool(sprites.LeagueIcon));
}

// The battle is stored before anything else, since both Initialize methods and PlacePomm read it.
// Loading the pomms takes time, so texts and graphics are set before the first wait.
Routine UIBattleEventResultPanel::Setup(Battle newBattle) {
    battle = std::move(newBattle);
    // Kept before ShowFog sets the alpha to 0, as that layout value is what the fog fades in to.
    fogAlpha = fog->color.a;
    for (const auto& text : {TextScoreSelf, TextComboCountSelf, TextCoin, TextScoreRival}) text->text = "0";
    InitializeGraphics();
    InitializeLeagueInfo();

    co_await PlacePomm(GlobalDataManager::I()->User().CharaId, true);
    const auto rival = battle.result->BeforeUserBattleEventStatus->Rival;
    // Without a rival, hiding his part also slides the player's own part to the middle, and no
    // rival pomm is loaded.
    if (!rival) co_return SetActive(Part::RivalInfo, false);
    const auto caption = [this](const std::string& name) {
        textScoreCaptionRival->text =
            MessageManager::I()->GetSubMessage(Message_BattleEventCommon::LEAGUE_RESULT_RIVAL_FORMAT, name);
    };
    co_await TellDisplayName(rival->KoloId, rival->UserName, {this, caption});
    iconBestFriend->SetEnabled(rival->IsBestFriend);
    // A best friend who is also a friend gets just the best friend icon, so the two are not shown
    // together.
    iconFriend->SetEnabled(rival->IsFriend && !rival->IsBestFriend);
    co_await PlacePomm(rival->CharaId, false);
}

void UIBattleEventResultPanel::InitializeGraphics() {
    const EventBattleResultUIData& look = *battle.data;
    // Images, backgrounds and animators are replaced where the event brings its own; otherwise
    // those of the layout stay. The three text configs further down have no such check and are
    // applied in any case.
    const auto apply = [](const ImageConfig& config, Image& image) {
        if (config.sprite) config.Apply(image);
    };
    apply(look.scoreBgSelf, *bgScoreSelf);
    apply(look.scoreBgRival, *bgScoreRival);
    apply(look.pommStandSelf, *imgPommStandSelf);
    apply(look.pommStandRival, *imgPommStandRival);
    apply(look.vs, *imgVS);
    if (look.spriteCoinBg) bgCoin->sprite = look.spriteCoinBg;
    if (look.spriteEarnedPointDetailBg) earnedPointDetailBg->sprite = look.spriteEarnedPointDetailBg;
    SpriteItemGetDialogHeader = look.spriteItemGetDialogHeader;
    look.ComboTextConfig.Apply(*TextComboCountSelf);
    look.CoinTextConfig.Apply(*TextCoin);
    look.RivalScoreCaptionConfig.Apply(*textScoreCaptionRival);
    if (look.animatorBattlePanel) AnimatorBattleEventPanel->SetController(look.animatorBattlePanel);
    if (look.animatorPanelRoot) AnimatorPanelRoot->SetController(look.animatorPanelRoot);
    if (look.animatorLeagueDirection) AnimatorLeagueDirectionRoot->SetController(look.animatorLeagueDirection);
}

void UIBattleEventResultPanel::InitializeLeagueInfo() {
    const Net::UserBattleEventStatus& before = *battle.result->BeforeUserBattleEventStatus;
    icnLeague.Show(battle.currentLeague);
    currentLeague.Show(battle.currentLeague);
    nextLeague.Show(battle.nextLeague);
    // The new league is the next one seen from before the match, so it takes the same sprites. Its
    // name comes from the result and is empty where that holds no league.
    newLeague.Show(battle.nextLeague);
    // Transparent until PlayRankUpEffect fades it in over the current league's emblem.
    nextLeague.root->alpha = 0;
    newLeagueName->text = battle.result->BattleEventLeague ? battle.result->BattleEventLeague->Name : "";
    bgLeagueFrag->sprite = battle.currentLeague.LeagueFlag;
    bgLeagueFrag->SetEnabled(bool(bgLeagueFrag->sprite));
    textRequiredWinCount->text = std::to_string(before.RequiredWinCount);
    // In the highest opened league there is nothing to win towards, so the balloon with the
    // required wins is hidden.
    objNextLeagueBuloon->SetActive(!before.IsTopLeagueInOpenedLeague());
}

// Nobody stands there where he can't be had.
Routine UIBattleEventResultPanel::PlacePomm(int charaId, bool isOwn) {
    // Load fills the shared figure across the wait, and the pomm is made from it under its own
    // root. The result is kept in battle, where SwitchPommAnimation finds it.
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(charaId, battle.data->pommMotions, figure);
    (isOwn ? battle.ownPomm : battle.rivalPomm) = figure->Instantiate(isOwn ? *myPommRoot : *rivalPommRoot);
}

Routine UIBattleEventResultPanel::LoadAllAnimationPlaySE() {
    std::vector<std::uint32_t> ids;
    // Inactive objects are searched too, so sounds of parts that are still hidden are loaded as
    // well.
    for (const auto& player : Object().FindComponents<AnimationPlaySE>(Inactive::Include))
        std::ranges::copy(player->GetUintSeIds(), std::back_inserter(ids));
    if (!ids.empty()) co_await SoundManager::I()->LoadSEsSync(ids);
}

// ---- What comes and goes

void UIBattleEventResultPanel::SetActive(Part part, bool active) {
    // The part's number is its index, so the order of the layout's array must follow the Part
    // enum.
    parts[std::size_t(part)]->SetActive(active);
    // The motions start when the pomms are shown, so that they are seen from the beginning. Hiding
    // the pomms leaves verdicts and motions as they are.
    if (part == Part::Pomms && active) SwitchPommAnimation();
    if (part == Part::RivalInfo && !active) AnchoredMoveTo(rectSelfInfo, Vec2(0), TO_MIDDLE_SECONDS);
}

void UIBattleEventResultPanel::ShowFinished(const std::string& text) {
    textFinished->text = text;
    objfinished->SetActive(true);
    objNextLeagueBuloon->SetActive(false);
    SetActive(Part::RivalInfo, false);  // nothing was at stake
    SetActive(Part::VS, false);
}

void UIBattleEventResultPanel::SwitchPommAnimation() {
    const bool isWin = battle.result->IsWin;
    winVerdict->SetActive(isWin);
    loseVerdict->SetActive(!isWin);
    // The rival plays the opposite motion: when the player wins, his pomm plays Win and the
    // rival's plays Lose.
    PlayMotion(battle.ownPomm, isWin ? "Win" : "Lose");
    PlayMotion(battle.rivalPomm, isWin ? "Lose" : "Win");
}

Routine UIBattleEventResultPanel::ShowFog(float seconds) {
    // Made transparent before it is switched on, or it would show at its old alpha before the
    // fade. HideFog goes the other way round and switches it off after its fade.
    fog->color.a = 0;
    fog->Object().SetActive(true);
    co_await TweenField(*fog, fog->color.a, fogAlpha, seconds);
}

Routine UIBattleEventResultPanel::HideFog(float seconds) {
    co_await TweenField(*fog, fog->color.a, 0, seconds);
    fog->Object().SetActive(false);
}

// ---- League points

void UIBattleEventResultPanel::InstantUpdate(int userPoint, int requirePoint, int totalRequirePoint) {
    userPointLabel->text = std::to_string(userPoint);
    requirePointLabel->text = std::to_string(requirePoint);
    earnedPointLabel->text = "0";
    // The total is what the whole gauge stands for: 30 points of 120 fill a quarter. A total of 0
    // leaves it empty instead of dividing by zero.
    gaugeFill->SetFillAmount(totalRequirePoint > 0 ? float(userPoint) / float(totalRequirePoint) : 0);
}

// For the gauge, from and to are fractions from 0 to 1; for the labels they are points, cut down
// to whole numbers. The gauge's end is capped, so a target of 1.4 stops at a full gauge.
Routine UIBattleEventResultPanel::TweenAsync(Figure figure, float from, float to, float seconds) {
    if (figure == Figure::GaugeFill) {
        co_await TweenFromTo(this, from, std::min(to, 1.f), seconds, [this](float now) {
            gaugeFill->SetFillAmount(now);
        }).SetEase(Ease::Linear);
        co_return;
    }
    const Ref<Label> label = figure == Figure::EarnedPoint ? earnedPointLabel
                             : figure == Figure::UserPoint ? userPointLabel
                                                           : requirePointLabel;
    // Held until the routine ends, so the ticking lasts as long as the figures run. The gauge has
    // returned before this and makes no sound.
    const Guard ticking = PlayCountUpSound(SE_ID::RESULT_SCORE_OR_COIN_COUNT, TICKING_FADE_SECONDS);
    co_await TweenFromTo(label, int(from), int(to), seconds, [label](int now) {
        label->text = std::to_string(now);
    }).SetEase(Ease::Linear);
}

Routine UIBattleEventResultPanel::ShowDetailSequentialAsync(std::vector<Ref<GameObject>> elements, float interval) {
    for (const auto& element : elements) {
        element->SetParent(*detailRoot, Keep::LocalValues);
        // The pause comes before an element is shown, so the first one waits too: three elements
        // at 0.2 seconds take 0.6.
        co_await Seconds(interval);
        element->SetActive(true);
        PlaySE(SE_ID::RESULT_SCORE_OR_COIN_COUNT);
    }
}

// From here on the figures are those of the new league.
Routine UIBattleEventResultPanel::PlayRankUpEffect() {
    const Net::UserBattleEventStatus& now = *battle.result->UserBattleEventStatus;
    // The required points are those still missing, so the whole gauge is the sum: 20 points with
    // 80 still to go fill a fifth of it.
    InstantUpdate(now.LeaguePoint, now.RequiredLeaguePoint, now.LeaguePoint + now.RequiredLeaguePoint);
    rankUpEffect->SetActive(true);
    PlaySE(SE_ID::RESULT_REWARD);
    // Neither fade is awaited, so both run at once and the emblems cross over. They take 1.33
    // seconds and the routine 2, which leaves the new emblem standing for a moment before the
    // caller goes on.
    TweenField(*currentLeague.root, currentLeague.root->alpha, 0, RANK_UP_FADE_SECONDS).SetEase(Ease::Linear);
    TweenField(*nextLeague.root, nextLeague.root->alpha, 1, RANK_UP_FADE_SECONDS).SetEase(Ease::Linear);
    co_await Seconds(RANK_UP_SECONDS);
}

}
