/*
 * Presents one received pomm in a fixed order. Setup keeps the record and its master data, picks
 * the effects, and writes the texts as they were before the gain. Play then reveals the model with
 * its sounds and, for a pomm already owned, raises stack, score and skill in turn. These steps
 * share isHurried: Wait and Pause use up a tap, while the skill gauge only reads it. Setup or
 * Prepare must come before Play, which uses the chosen effects without a check.
 */
#include "ui/getchara/CharaGetCard.h"
#include "core/sound/AudioObject.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "platform/share/ShareManager.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/getchara/SE_ID.h"
#include "ui/getchara/SkillGauge.h"
#include "ui/model/CharaFigure.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

using Net::CharaRarity;

// How a name looks, and at the last stack.
struct NameStyle {
    const char* stack;
    Color innerOutline, outerOutline, shadow;
};
static const NameStyle NORMAL_NAME{"#6bff5a", Rgb(0x025da8), Rgb(0x6fdbff), Rgb(0x1367a1)};
static const NameStyle MAX_STACK_NAME{"#EE6904", Rgb(0x5c3914), Rgb(0xffee65), Rgb(0xac610f)};
static const NameStyle& StyleOf(bool isStackMax) { return isStackMax ? MAX_STACK_NAME : NORMAL_NAME; }

constexpr const char* NAME_WITH_STACK = "{0} <Color={2}>+{1}</Color>";
constexpr const char* SERIES = "来自『{0}』";
constexpr const char* ShowCharaEffectStateName = "DizuDad_02";

constexpr float HURRY = 3;
constexpr float SHORT_PAUSE = 0.3f;
constexpr float LOGO_DELAY_OF_RAREST = 0.5f;
constexpr float GetEffectBaskTime = 0.5f;
constexpr float SECONDS_OF_A_STACK = 0.1f;
constexpr float RESTYLE_AFTER = 0.48f, SCORE_AFTER = 0.3f, PLUS_AFTER = 0.5f;

// Where the mark of a new pomm is: beside that of its rarity.
constexpr Vec3 DefaultNewLogoObjPosition{-133, 355, 0}, NewLogoSizeOffset{0, 54, 0};
static Vec3 GetRarityNewLogoLocalPosition(CharaRarity rarity) {
    if (rarity == CharaRarity::S) return {-260, 403, 0};
    return rarity == CharaRarity::A ? Vec3(-218, 361, 0) : DefaultNewLogoObjPosition;
}

// Gives an empty record rather than null when the data lacks the id, so callers may read fields at
// once.
static Shared<const Net::Chara> MasterOf(int charaId) {
    const auto chara = Data<CharaData>().Get(charaId);
    return chara ? chara : Shared(std::make_shared<Net::Chara>());
}

// Works without a card, from the cached data alone. The result is the shift from the usual place
// plus 54 upwards: for rarity A, (-218 + 133, 361 - 355 + 54) gives (-85, 60), and for a rarity
// without a place of its own (0, 54).
Vec3 CharaGetCard::GetNewLogoPositionOffset(const Net::IGetCharaData& chara) {
    if (!chara.IsNew) return Vec3(0);
    return GetRarityNewLogoLocalPosition(MasterOf(chara.CharaId)->Rarity) - DefaultNewLogoObjPosition +
           NewLogoSizeOffset;
}

// ---- Before it plays

void CharaGetCard::Setup(const Net::IGetCharaData& chara, bool isGolden) {
    // Comes first, since routines left from an earlier pomm would still write to the texts and
    // marks set below.
    ClearEffects();
    got = chara;
    master = MasterOf(got.CharaId);
    const bool isRarest = master->IsSRarity();
    // S takes the last effect, A the middle one, and any other rarity the first.
    getEffect = getEffects[isRarest ? 2 : master->Rarity == CharaRarity::A ? 1 : 0];
    // The golden light wins over the rarity, so a usual pomm with a new gold crown takes the last
    // one, too.
    showCharaEffect = showCharaEffects[isGolden ? 2 : isRarest ? 1 : 0];
    infoObject->SetActive(true);
    ShowTexts();
}

void CharaGetCard::ShowTexts() {
    newObject->SetActive(got.IsNew);
    alreadyObject->SetActive(!got.IsNew);
    pommIPText->text = Format(SERIES, master->AppearanceTitle());
    const bool wasStackMax = got.PrevCharaCrown == Net::CharaCrown::GOLD;
    ShowName(got.PrevStackCount, wasStackMax);
    SetupPommName(wasStackMax);
    // A new pomm has no earlier score or skill to compare with. Play skips ObtainPossessChara for
    // it as well, so the labels below stay untouched.
    if (got.IsNew) {
        newPommScoreText->text = std::to_string(got.CurrentScore);
        return;
    }
    beforePommScoreText->text = std::to_string(got.PrevScore);
    afterPommScoreText->text = std::to_string(got.CurrentScore);
    plusPommScoreText->text = Format("+{0}", got.CurrentScore - got.PrevScore);
    beforePommScoreText->Object().SetActive(true);
    afterPommScoreText->Object().SetActive(false);
    plusPommScoreRoot->Object().SetActive(false);
    skillGauge->Show(master, got.PrevSkillExp);
}

void CharaGetCard::ShowName(int stackCount, bool isStackMax) {
    pommNameText->text =
        got.IsNew ? master->Name : Format(NAME_WITH_STACK, master->Name, stackCount, StyleOf(isStackMax).stack);
}

void CharaGetCard::SetupPommName(bool isStackMax) {
    const NameStyle& style = StyleOf(isStackMax);
    ribon->sprite = isStackMax ? maxStackRibonSprite : normalRibonImage;
    pommNameText->outlineColor = style.innerOutline;
    pommNameOutlineOuter->OutlineColor = style.outerOutline;
    pommNameOutlineOuter->ShadowColor = style.shadow;
}

// Setup has to run before the model is made, as its ClearEffects destroys whatever charaObj holds.
// The data is asked for even earlier, or MasterOf could fall back to an empty record.
Routine CharaGetCard::Prepare(Net::IGetCharaData chara) {
    co_await Data<CharaData>().GetOrRequest(chara.CharaId);
    Setup(chara);
    const auto figure = std::make_shared<CharaFigure>();
    co_await CharaFigure::Load(chara.CharaId, CharaManager::DizuDadCharaAnimatorPathById(chara.CharaId), figure);
    charaObj = figure->Instantiate(*charaObjRoot);
}

// ---- Playing it

Routine CharaGetCard::Play(Manner manner) {
    isHurried = false;
    // Runs beside this routine, so its delay for the rarest pomms holds up neither the model nor
    // the jingle.
    StartRoutine(ShowNewLogo());
    getEffect->SetActive(true);
    rarityMark->SetActive(HasRarityMark());
    PlayChara();
    PlayCharaSE();
    showCharaEffect->SetActive(true);
    PlayMotion(showCharaEffect, ShowCharaEffectStateName);
    manner.onReveal();

    if (const auto animator = getEffect->FindComponent<Animator>())
        co_await Wait(animator->CurrentState().length + GetEffectBaskTime, animator);
    if (!got.IsNew) co_await ObtainPossessChara(manner);
    co_await Pause(manner.pause);
}

// A tap shortens one step, and is used up by it.
Routine CharaGetCard::Wait(float seconds, Ref<Animator> shown) {
    // The tap is looked at in each frame, so it speeds up what is left of the step: with 0.6 of
    // 0.9 seconds left, about 0.2 more pass. The animator runs at the same speed and so stays in
    // step with the count.
    while (seconds > 0) {
        const float speed = isHurried ? HURRY : 1;
        if (shown) shown->speed = speed;
        co_await NextFrame();
        seconds -= Time::DeltaTime() * speed;
    }
    if (shown) shown->speed = 1;
    isHurried = false;
}

// Whoever taps has seen enough after a moment.
Routine CharaGetCard::Pause(float seconds) {
    // The limit is worked out anew each frame: of a 1 second pause, a tap at 0.1 leaves 0.2, and a
    // tap at 0.5 ends it at once.
    for (float passed = 0; passed < (isHurried ? std::min(seconds, SHORT_PAUSE) : seconds); passed += Time::DeltaTime())
        co_await NextFrame();
    isHurried = false;
}

// The sounds tell the rarity, too.
Routine CharaGetCard::ShowNewLogo() {
    const bool isRarest = master->IsSRarity(), isRare = master->Rarity == CharaRarity::A;
    if (got.IsNew)
        PlaySE(isRarest ? SE_ID::GACHA_NEW_CHARA_GET_S
               : isRare ? SE_ID::GACHA_NEW_CHARA_GET_A
                        : SE_ID::GACHA_NEW_CHARA_GET_N);
    else if (isRare) PlaySE(SE_ID::GACHA_ALREADY_CHARA_A);
    if (isRarest) co_await Seconds(LOGO_DELAY_OF_RAREST);
    if (!got.IsNew && isRarest) PlaySE(SE_ID::GACHA_ALREADY_CHARA_S);
    newLogo->Transform().SetLocalPosition(GetRarityNewLogoLocalPosition(master->Rarity));
    newLogo->SetActive(got.IsNew);
}

bool CharaGetCard::HasRarityMark() const { return master && master->IsSRarity(); }

void CharaGetCard::FillShare() const {
    const auto share = ShareManager::Instance();
    if (!share) return;
    share->pommName = master->Name;
    share->isShowRarity_S = HasRarityMark();
}

void CharaGetCard::PlayCharaSE() {
    const bool hasNewCrown = got.IsGoldCrownOnJustNow() || got.IsSkillLevelMaxOnJustNow();
    if (const auto sounds = SoundManager::I())
        jingle = sounds->PlayJingle(hasNewCrown           ? SE_ID::GACHA_CHARA_MAX
                                    : master->IsSRarity() ? SE_ID::GACHA_CHARA_RARITY_S
                                                          : SE_ID::GACHA_CHARA_RARITY_OTHER);
}

void CharaGetCard::StopJingle() {
    if (const auto playing = std::exchange(jingle, nullptr)) playing->FadeOut();
}

void CharaGetCard::PlayChara() {
    // There is no model when the dialog called Setup alone; then the root and both effects are
    // left as they are.
    if (!charaObj) return;
    const bool isStackMax = got.IsGoldCrownOnJustNow(), isSkillMax = got.IsSkillLevelMaxOnJustNow();
    charaObjRoot->SetActive(true);
    charaObj->FindComponent<Animator>()->SetBool("LvMax", isStackMax);
    PlayMotion(charaObj, isStackMax || isSkillMax ? "DizudadALvFull" : "DizudadA");
    maxStackCountEffect->SetActive(isStackMax);
    maxSkillLevelEffect->SetActive(isSkillMax);
}

// ---- One that he had already

Routine CharaGetCard::ObtainPossessChara(Manner manner) {
    getEffect->SetActive(false);
    // RaiseStack shows the last count anyway, so counting is only worth it from two stacks on: 3
    // to 5 shows 4 and 5 here, 3 to 4 skips it.
    if (manner.countsUp && got.CurrentStackCount - got.PrevStackCount > 1) co_await CountStacks();
    co_await RaiseStack();
    co_await RaiseScore();
    manner.beforeGauge();
    co_await skillGauge->Rise(master, got.PrevSkillExp, got.CurrentSkillExp,
                              [this] { return isHurried; });  // the pause is shorter then, too
}

Routine CharaGetCard::CountStacks() {
    const Guard ticking = PlayCountUpSound();
    for (int count = got.PrevStackCount + 1; count <= got.CurrentStackCount; ++count) {
        ShowName(count, got.PrevCharaCrown == Net::CharaCrown::GOLD);
        // Each Wait uses up its tap, so one tap hurries a single count, from 0.1 to about 0.03
        // seconds.
        co_await Wait(SECONDS_OF_A_STACK);
    }
}

Routine CharaGetCard::RaiseStack() {
    skillLevelUpAnimator->Play("LevelUp");
    (got.IsGoldCrownOnJustNow() ? levelMaxEffect : levelUpEffect)->SetActive(true);
    ShowName(got.CurrentStackCount, got.PrevCharaCrown == Net::CharaCrown::GOLD);
    // Not awaited, so it overlaps with RaiseScore. It also counts plain seconds, which a tap
    // doesn't shorten.
    StartRoutine(RestyleName());
    co_await Wait(SCORE_AFTER, skillLevelUpAnimator);
}

Routine CharaGetCard::RestyleName() {
    co_await Seconds(RESTYLE_AFTER);
    // The crown after the gain decides here, while the steps before used the earlier one; the look
    // changes only if the two differ.
    SetupPommName(got.HasGoldCrown());
    ShowName(got.CurrentStackCount, got.HasGoldCrown());
}

Routine CharaGetCard::RaiseScore() {
    pommScoreUpEffect->SetActive(true);
    plusPommScoreRoot->Object().SetActive(true);
    PlaySE(SE_ID::RESULT_CHARA_LEVEL_UP);
    co_await Wait(PLUS_AFTER);
    PlaySE(SE_ID::GACHA_SCORE_UP);
    const AnimatorState rise = plusPommScoreRoot->CurrentState();
    // The animation may already be under way, so only its rest is awaited: 1 second at 0.4 leaves
    // 0.6. Past its end the time is negative and Wait returns at once.
    co_await Wait(rise.length * (1 - rise.normalizedTime), plusPommScoreRoot);
    beforePommScoreText->Object().SetActive(false);
    afterPommScoreText->Object().SetActive(true);
}

// ---- The end

void CharaGetCard::ClearEffects() {
    StopRoutines();
    // The field is null from here on, which PlayChara and SetActiveCharaEffect check before they
    // touch the root.
    Utility::DestroySceneObject(std::exchange(charaObj, nullptr));
    for (const auto& effects : {getEffects, showCharaEffects})
        for (const auto& effect : effects) effect->SetActive(false);
    for (const auto& effect : {charaObjRoot, newLogo, rarityMark, levelUpEffect, levelMaxEffect, pommScoreUpEffect})
        effect->SetActive(false);
}

void CharaGetCard::HideInfo() { infoObject->SetActive(false); }

void CharaGetCard::Clear() {
    ClearEffects();
    HideInfo();
}

Vec3 CharaGetCard::EffectPosition() const { return effectRoot->Transform().WorldPosition(); }
void CharaGetCard::SetActiveCharaEffect(bool isShown) {
    effectRoot->SetActive(isShown);
    if (charaObj) charaObjRoot->SetActive(isShown);
}

}
