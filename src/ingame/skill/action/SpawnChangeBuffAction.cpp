/*
 * Turns some of the bubbles in newly spawned lines into a given character or item, for a limited
 * number of shots. Play resets the counters and arms the buff, and the first Play also hooks it up
 * to the field, player, bubble and game managers. From then on the handlers do the work: new lines
 * are altered, shots are counted down, and altered bubbles get their point rate and effect.
 * Running out of either shots or changes disarms it. The template has to be loaded before the
 * first Play, as the display is made only then.
 */
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "ingame/field/FieldManager.h"
#include "ingame/field/SpawnBubbleInfo.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/skill/Powers.h"
#include "ingame/skill/action/BubbleFilter.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/skill/sequence/Action.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell::Skill {

namespace {

// Arguments 0 to 12; the constructor refuses a note with more.
constexpr std::size_t ARGUMENT_COUNT = 13;
// So large that counting down from it doesn't reach 0 in play, which lets limited and unlimited
// buffs share the same comparisons.
constexpr int NO_LIMIT = std::numeric_limits<int>::max();

// Shows that the buff is on, and for how many more shots. Each of its parts may be missing.
class FieldUi {
public:
    explicit FieldUi(const AssetBundleContext& context)
        : uiCanvas(context.GetComponent<Canvas>("FieldUICanvas").Component),
          effectCanvas(context.GetComponent<Canvas>("FieldEffectCanvas").Component),
          remainShotText(context.GetComponent<Label>("FieldUiRemainText").Component) {
        // Particles and animator are looked up on this canvas, so without it they stay empty. The
        // other canvas and the text are already set and work on their own.
        if (!effectCanvas) return;
        effectCanvas->camera = GameManager::I()->MainCamera();
        effectCanvas->sortingLayer = SortingLayer::Default;
        particleEffect = effectCanvas->Object().GetComponent<ParticleEffect>();
        effectAnimator = effectCanvas->Object().GetComponent<Animator>();
    }

    void SetEnabled(bool enabled) const {
        // Each part is tested separately, so a display that lacks some still switches the others.
        for (const auto& canvas : {uiCanvas, effectCanvas})
            if (canvas) canvas->SetEnabled(enabled);
        if (effectAnimator) effectAnimator->Play(enabled ? "Start" : "End");
        if (particleEffect) enabled ? particleEffect->Play() : particleEffect->Stop();
    }

    void SetRemainShots(int count) const {
        if (remainShotText) remainShotText->text = std::to_string(count);
    }

private:
    Ref<Canvas> uiCanvas, effectCanvas;
    Ref<Label> remainShotText;
    Ref<ParticleEffect> particleEffect;
    Ref<Animator> effectAnimator;
};

// For the next few shots, some of the bubbles that rise into the field are others than they would have been.
class SpawnChangeBuffAction : public Action {
    // Begins at 1, so 0 is no type and the constructor throws on it.
    enum class ChangeType { CharaId = 1, CharaIndex, Item };

public:
    explicit SpawnChangeBuffAction(const Arguments& arguments)
        : changeType(ChangeType(arguments.Int(0))),
          changeBubbleId(arguments.Int(1)),
          targets{.types = arguments.Ids(2),
                  .itemEffectTypes = arguments.Ids(5),
                  .itemIds = arguments.Ids(4),
                  .charaIndexes = arguments.Ids(3)},
          skillPointRate(arguments.Float(6, "0,1")),
          changeRate(arguments.Float(7)),
          shotCountMax(arguments.Int(10)),
          attachEffectPath(arguments.EffectPath(11)),
          fieldEffectAssetName(ToLower(arguments.Text(12))) {
        if (changeType < ChangeType::CharaId || changeType > ChangeType::Item)
            throw std::invalid_argument("it doesn't say what bubbles are to become");
        if (arguments.texts.size() > ARGUMENT_COUNT) throw std::invalid_argument("it has too many arguments");
        // Empty text leaves the limit unset, which LimitOf reads as no limit. A written 0 is a
        // real limit and allows no change.
        if (!arguments.Text(8).empty()) changeLineMaxCount = arguments.Float(8);
        if (!arguments.Text(9).empty()) changeTotalMaxCount = arguments.Float(9);
    }

    std::string EffectPath() const override { return attachEffectPath; }

    // Keeps only the template; the display itself is made from it by Initialize.
    Routine LoadAsset() override { fieldUiTemplate = (co_await LoadOptional<GameObject>(fieldEffectAssetName)).value; }

    // Played again while it lasts, it begins anew.
    void Play(Player&) override {
        // The exchange returns the old value, so this runs for the first Play only. Hooked up
        // twice, every shot would count double.
        if (!std::exchange(isInitializedBeforePlay, true)) Initialize();
        // Worked out once per Play with a fresh seed, and then used up across all lines until the
        // next Play.
        restChanges = LimitOf(changeTotalMaxCount, GameRandom().Range(0, NO_LIMIT));
        SetRemainShots(shotCountMax);
        SetArmed(true);
    }

private:
    void Initialize() {
        // The handlers stay hooked up after the buff has run out, which is why those for lines and
        // shots ask isArmed first.
        FieldManager::I()->OnOverrideSpawnBubble().Add(this, &SpawnChangeBuffAction::OverrideBubbleInfos);
        PlayerManager::I()->onShotBubbleChara.Add(this, &SpawnChangeBuffAction::OnShotChara);
        BubbleManager::I()->onBreakBubble.Add(this, &SpawnChangeBuffAction::ResetBubbleEffect);
        BubbleManager::I()->onFlyOut.Add(this, &SpawnChangeBuffAction::OnFlyOut);
        GameManager::I()->onChangeCurrentMode.Add(this, &SpawnChangeBuffAction::OnChangeCurrentGameMode);
        // Comes after the handlers, so the buff works without a display too.
        if (!fieldUiTemplate) return;
        if (const auto context = Powers::ShowOverlay(*fieldUiTemplate).GetComponent<AssetBundleContext>())
            fieldUi.emplace(*context);
    }

    static int LimitOf(const std::optional<VersatileFloat>& limit, int seed) {
        // Fractions are cut down: 2.7 allows 2 changes.
        return limit ? int(std::floor(limit->CalcFloat(seed))) : NO_LIMIT;
    }

    void SetArmed(bool armed) {
        isArmed = armed;
        if (fieldUi) fieldUi->SetEnabled(armed);
    }

    void SetRemainShots(int count) {
        remainShotCount = count;
        if (fieldUi) fieldUi->SetRemainShots(count);
    }

    // ---- A new line

    void OverrideBubbleInfos(std::vector<SpawnBubbleInfo>& line) {
        if (!isArmed) return;
        // Mixed before the search, because the limits may end it early and the changes would
        // otherwise gather at the front.
        Utility::ShuffleSelf(line, GameRandom());
        // Starts anew with each line, unlike restChanges. With 2 per line and 3 in all, the first
        // line can change 2 bubbles and the next one only 1.
        int restInLine = LimitOf(changeLineMaxCount, 0);
        for (SpawnBubbleInfo& info : line) {
            if (restInLine < 1 || restChanges < 1) break;
            // The order matters: chance is asked for targets only, and Change comes last because
            // it overwrites the entry. Only a change that succeeds counts against the limits.
            if (!IsTarget(info) || GameRandom().Value() > changeRate.CalcFloat(0) || !Change(info)) continue;
            --restInLine;
            --restChanges;
        }
        // With all changes used up the buff ends here, even if shots remain.
        if (restChanges < 1) SetArmed(false);
    }

    bool IsTarget(const SpawnBubbleInfo& info) const {
        using Source = SpawnBubbleInfo::Type;
        using Kind = BubbleObject::Type;
        // Nothing will appear at such a place, so there is nothing to replace.
        if (info.CreateType == Source::DontCreate) return false;
        const bool isRecipe = info.CreateType == Source::Recipe;
        // Only a recipe names its kind itself; otherwise it follows from the source, and whatever
        // isn't an item id counts as a character.
        const Kind kind = isRecipe                            ? Kind(info.Recipe.BubbleType)
                          : info.CreateType == Source::ItemId ? Kind::Item
                                                              : Kind::Chara;
        // A listed type is enough by itself. Indexes, ids and effect types matter only when the
        // type isn't listed.
        if (Has(targets.types, int(kind))) return true;
        if (kind == Kind::Chara)
            return Has(targets.charaIndexes, isRecipe ? info.Recipe.Index() : info.CharaData->Index);
        // An item that can't be found is no target, as its effect type would be unknown.
        const auto item = GameManager::I()->FindPuzzleItem(isRecipe ? info.Recipe.Id : info.ItemId);
        return item && (Has(targets.itemEffectTypes, int(item->EffectType)) || Has(targets.itemIds, item->Id));
    }

    bool Change(SpawnBubbleInfo& info) {
        if (changeType == ChangeType::Item) {
            // Replaces the whole entry, so nothing of the former recipe or character is left in
            // it.
            info = {.CreateType = SpawnBubbleInfo::Type::ItemId, .ItemId = changeBubbleId};
        } else {
            const bool isById = changeType == ChangeType::CharaId;
            const auto chara = isById ? Player::FindChara(changeBubbleId) : Player::CharaAt(changeBubbleId);
            // The index is compared again, so a character from another place isn't taken for the
            // wanted one. This returns before the entry is touched, and the bubble stays as it
            // was.
            if (!chara || (!isById && chara->Index != changeBubbleId)) return false;
            info = {.CreateType = SpawnBubbleInfo::Type::CharaData, .CharaData = chara};
        }
        // Set after the assignments above, which would wipe it out. The bubble doesn't exist yet,
        // so rate and effect have to wait for this call.
        info.onCreateBubble = Engine::Action<Ref<BubbleObject>>(this, &SpawnChangeBuffAction::OnCreateBubble);
        return true;
    }

    void OnCreateBubble(Ref<BubbleObject> bubble) {
        if (!bubble) return;
        bubble->SetPointRate(skillPointRate.CalcFloat(0));
        // Without a pool the bubble still has its point rate and just lacks the effect.
        if (const auto pool = SkillEffects::I()->FindSkillEffectPool(attachEffectPath)) pool->PlayOn(*bubble);
    }

    // ---- The end

    void ResetBubbleEffect(Ref<BubbleObject> bubble) {
        // Does not ask isArmed, since changed bubbles can stay in the field after the buff is
        // over. It is also called for bubbles that were never changed.
        if (bubble) bubble->StopSkillAttachedEffect(attachEffectPath);
    }
    void OnFlyOut(const FlyOutInfo& info) { ResetBubbleEffect(info.bubbleChara); }

    void OnShotChara(Ref<BubbleChara>) {
        if (!isArmed) return;
        // With 3 shots the display goes 3, 2, 1, 0, and the third shot disarms the buff.
        SetRemainShots(remainShotCount - 1);
        if (remainShotCount < 1) SetArmed(false);
    }

    void OnChangeCurrentGameMode(GameManager::Mode mode) {
        // Hides the display only; isArmed and the counters keep their values.
        if (mode == GameManager::Mode::GAME_OVER && fieldUi) fieldUi->SetEnabled(false);
    }

    ChangeType changeType;
    int changeBubbleId;
    BubbleFilter targets;
    VersatileFloat skillPointRate, changeRate;
    std::optional<VersatileFloat> changeLineMaxCount, changeTotalMaxCount;
    int shotCountMax;
    std::string attachEffectPath, fieldEffectAssetName;

    Ref<GameObject> fieldUiTemplate;
    std::optional<FieldUi> fieldUi;
    bool isInitializedBeforePlay = false;
    bool isArmed = false;
    int remainShotCount = 0;
    int restChanges = 0;
};

}

KNOWN_ACTION(SpawnChangeBuff)

}
