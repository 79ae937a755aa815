/*
 * Runs a character beside the field that changes bubbles when triggers of the stage are reached.
 * OnSetup loads its face and the effect records, and OnStartDirectionEventStart turns those into
 * SupportEffects and creates the Supporter, which collects what is due. From then on OnFrame
 * starts the "Obstruction" animation whenever a batch waits and the character is idle.
 * PlayObstruction, which is registered by name, then takes that batch and hands each effect to
 * Carry, which picks the action by its type.
 */
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"
#include "ingame/SE_ID.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/support/PuzzleSupportEffectData.h"
#include "ingame/support/SupportEffects.h"
#include "ingame/support/Supporter.h"
#include "model/chara/Chara.h"
#include "model/event/EventPrepares.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "ui/model/CharaSpriteFaces.h"

namespace Orbwell {

// The pomm that stands beside the field of a party, and acts on it. The record's attribute says which one.
class PartyPuzzleSupportEffectController : public StartDirectionControl {
    Routine OnSetup() override {
        const auto prepare = EventParam().partyEventPrepare;
        const auto charaId = ReadNumber<int>(CachedDirection().Attribute);
        if (!charaId) LogError("the pomm of a party needs an id, not " + CachedDirection().Attribute);
        // Any one of these missing switches the controller off, and OnStartDirectionEventStart
        // then creates no supporter. OnFrame allows for that by testing supporter first.
        if (!charaId || !prepare || prepare->PuzzleSupportEffectLists.empty()) co_return SwitchOff();

        effectList = prepare->PuzzleSupportEffectLists.Share(0);
        co_await charaFace->Load(*charaId, Net::Chara::SpriteQuality::Middle, true);
        for (const Net::PuzzleSupportEffect& effect : effectList->List) {
            const std::string& name = effect.EffectDataAsset;
            // Effects may share a record, so each name is loaded once. The key keeps the spelling
            // of the effect, because PlayObstruction looks it up that way; only the name for
            // loading is in lower case. A record that can't be loaded stays as an empty entry.
            if (name.empty() || records.contains(name)) continue;
            records[name] = (co_await LoadOptional<PuzzleSupportEffectData>(ToLower(name))).value;
        }
    }

    void OnStartDirectionEventStart() override {
        if (IsSwitchedOff()) return;
        // Empty records are left out here, so their effects end in the log line of
        // PlayObstruction. SupportEffects waits until now because its constructor already uses the
        // managers of the stage.
        for (const auto& [name, record] : records)
            if (record) puzzleSupportEffectDataDic.try_emplace(name, *record);
        supporter.emplace(*effectList, Supporter::Pace::Batch, charaAnimator, "Idle");
        if (const auto sound = SoundManager::I()) sound->StopBGM();
    }

    void OnEnable() override {
        animator->Play("Start");
        charaAnimator->Play("Start");
    }

    void SetCharaSotringOrder(int order) { charaCanvas->sortingOrder = order; }

    // ---- During play

    static bool IsInPlay() { return GameManager::I()->IsPlayingMode() || GameManager::I()->IsPauseMode(); }

    void OnFrame() override {
        // This only starts the animation. The batch stays in the queue until PlayObstruction takes
        // it.
        if (supporter && supporter->IsReady() && IsInPlay()) supporter->Perform("Obstruction");
    }

    void PlayObstruction() {
        // Returning before Take keeps the batch queued, so OnFrame can start the animation for it
        // again once play goes on.
        if (!IsInPlay()) return;
        for (const auto& effect : supporter->Take()) {
            const auto found = puzzleSupportEffectDataDic.find(effect->EffectDataAsset);
            if (found == puzzleSupportEffectDataDic.end()) {
                LogError("[PartyPuzzleSupportEffectController - PlayObstruction] Can't find the effectdata(name : " +
                         effect->EffectDataAsset + ").");
                continue;
            }
            // Switches set out from the world position of effectRoot, read at the cue and not at
            // setup.
            const auto change = found->second.ChangeFor(*effect, effectRoot->WorldPosition());
            if (!change) return;
            Carry(*effect, *change, found->second);
        }
    }

    // A switch has options, such as "true|false": whether too few bubbles are made up for with new ones, and before
    // that, for characters, whether the player's own may be taken.
    void Carry(const Net::PuzzleSupportEffect& effect, BubbleChange change, SupportEffects& effects) {
        using enum Net::PuzzleSupportEffectType;
        // Both routines get their copy of change before the switch sounds are set below, so they
        // keep the sound that ChangeFor chose.
        if (effect.Type == AppendToBottom) StartRoutine(effects.SpawnBubble(change, effect.DestAmount));
        if (effect.Type == Appear) StartRoutine(effects.AppearBubbles(change, effect.DestAmount));

        std::string_view options = effect.TriggerAttribute;
        // Each call takes the next item off options, so the order of these two lines matters.
        // Anything but "true", in whatever case, counts as false.
        const bool first = ToLower(CutItem(options, '|')) == "true";
        const bool second = ToLower(CutItem(options, '|')) == "true";
        change.seId = switchEffectSE;
        change.trailSeId = trailEffectSE;
        BubbleManager& bubbles = *BubbleManager::I();
        if (effect.Type == EmptyBubbleSwitch) bubbles.ChangeRandomEmptyBubble(change, effect.DestAmount, first);
        // The options go in swapped. For characters "true|false" means that the player's own may
        // be taken and that a shortage isn't made up for, so false is passed before true. For
        // empty bubbles the first option alone counts, and it is the one about the shortage.
        if (effect.Type == CharaBubbleSwitch) bubbles.ChangeRandomCharaBubble(change, effect.DestAmount, second, first);
    }

    void ToResult() override { Hide(); }

    Ref<Animator> animator, charaAnimator;
    Ref<Canvas> charaCanvas;
    Ref<CharaImageFaceControl> charaFace;
    Ref<RectTransform> effectRoot;  // switches set out from here
    std::uint32_t switchEffectSE = SE_ID::FILL_BOMB;
    std::uint32_t trailEffectSE = 0;

    Shared<Net::PuzzleSupportEffectList> effectList;
    std::map<std::string, Ref<PuzzleSupportEffectData>> records;
    // Running routines and particle getters refer to these objects, so they must stay where they
    // are; a map doesn't move its elements when others are added.
    std::map<std::string, SupportEffects> puzzleSupportEffectDataDic;
    std::optional<Supporter> supporter;

    REFLECT(PartyPuzzleSupportEffectController, StartDirectionControl, animator, charaAnimator, charaCanvas, charaFace,
            effectRoot, switchEffectSE, trailEffectSE)
    METHODS(PlayObstruction, SetCharaSotringOrder)
};

}
