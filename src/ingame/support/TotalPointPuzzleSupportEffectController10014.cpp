/*
 * Runs a character that acts on the field one effect at a time, either as a trick or as a failed
 * trick. OnSetup loads its face and optional decorations, and OnStartDirectionEventStart creates
 * one SupportEffects for each of the two looks and then the Supporter. OnFrame looks at the next
 * effect to choose the animation, without taking it. PlayObstruction, registered by name, takes it
 * at the cue and picks the look by DirectionType and the action by Type.
 */
#include "assets/AssetBundleLoader.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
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

// These two are passed to the animator as they stand, so they must match the names of its states.
constexpr const char* ImpedeSuccessEntry = "DisturbSuccessEntry";
constexpr const char* ImpedeFailEntry = "DisturbFailEntry";

// A pomm that plays tricks on the field, one at a time. Some go wrong, and help the player.
class TotalPointPuzzleSupportEffectController10014 : public StartDirectionControl {
    using DirectionType = Net::PuzzleSupportEffectDirectionType;

    Routine OnSetup() override {
        const auto prepare = EventParam().totalPointEventPrepare;
        const auto charaId = ReadNumber<int>(CachedDirection().Attribute);
        if (!charaId) LogError("no number as attribute: " + CachedDirection().Attribute);
        // When switched off here, the later start creates nothing, and OnFrame returns at its test
        // of supporter.
        if (!charaId || !prepare || prepare->PuzzleSupportEffectLists.empty()) co_return SwitchOff();

        effectList = prepare->PuzzleSupportEffectLists.Share(0);
        co_await charaImageFaceControl->Load(*charaId, Net::Chara::SpriteQuality::Middle, true);
        co_await LoadEffect(charaEffectPrefix, *charaId, charaEffectRoot);
        co_await LoadEffect(charaAuraEffectPrefix, *charaId, charaAuraEffectRoot);
    }

    // Named without the pomm's id, so that one clip moves that of any pomm.
    Routine LoadEffect(std::string prefix, int charaId, Ref<GameObject> root) {
        // A prefix "Aura" with id 12 loads the bundle "aura_12", and the copy is named "Aura".
        // Without such a bundle the root simply gets no child.
        const std::string bundle = fmt::format("{}_{}", ToLower(prefix), charaId);
        const auto pattern = co_await LoadOptional<GameObject>(bundle);
        if (pattern.value) Copy(*pattern.value, *root).name = prefix;
    }

    void OnStartDirectionEventStart() override {
        if (IsSwitchedOff()) return;
        // Each is built from its own record, so each has its own particles and sounds. Both exist
        // before the supporter that feeds them.
        trick.emplace(*trickEffectData);
        sad.emplace(*sadEffectData);
        supporter.emplace(*effectList, Supporter::Pace::Single, animator, "Idle");
    }

    void OnEnable() override { animator->Play("Start"); }

    // ---- During play

    void OnFrame() override {
        if (!supporter || !supporter->IsReady()) return;
        // Next and front need something in the queue, which IsReady has just confirmed. With
        // Pace::Single the entry holds exactly one effect, so its type speaks for the whole entry.
        const DirectionType type = supporter->Next().front()->DirectionType;
        if (type == DirectionType::CharaTrick) return supporter->Perform(ImpedeSuccessEntry);
        if (type == DirectionType::CharaSad) return supporter->Perform(ImpedeFailEntry);
        LogError("unsupported PuzzleSupportEffectDirectionType: neither CharaTrick nor CharaSad");
        supporter->Take();  // no cue will come for it, and those behind it would wait for ever
    }

    void PlayObstruction() {
        for (const auto& effect : supporter->Take()) {
            // Only CharaTrick and CharaSad get as far as a cue, as OnFrame discards the others; so
            // whatever isn't CharaSad is a trick here.
            SupportEffects& effects = effect->DirectionType == DirectionType::CharaSad ? *sad : *trick;
            if (effect->Type == Net::PuzzleSupportEffectType::EmptyBubbleSwitch) {
                // This always brings the player's leader, so the target fields of the effect
                // aren't read and ChangeFor isn't needed.
                StartRoutine(effects.ChangeToMyChara(effect->DestAmount));
            } else if (effect->Type != Net::PuzzleSupportEffectType::Appear) {
                LogError("unsupported PuzzleSupportEffectType: neither EmptyBubbleSwitch nor Appear");
            } else if (const auto items = effects.ChangeFor(*effect)) {
                // An effect without a usable target gives no change; it has been taken already, so
                // it is dropped after the log line of ChangeFor.
                StartRoutine(effects.AppearBubbles(*items, effect->DestAmount));
            }
        }
    }

    void ToResult() override { Hide(); }

    Ref<Animator> animator;
    Ref<CharaImageFaceControl> charaImageFaceControl;
    Ref<PuzzleSupportEffectData> trickEffectData, sadEffectData;
    Ref<GameObject> charaEffectRoot, charaAuraEffectRoot;
    std::string charaEffectPrefix, charaAuraEffectPrefix;

    Shared<Net::PuzzleSupportEffectList> effectList;
    // The routines started in PlayObstruction run on these objects over several frames, so they
    // have to live as long as the controller.
    std::optional<SupportEffects> trick, sad;
    std::optional<Supporter> supporter;

    REFLECT(TotalPointPuzzleSupportEffectController10014, StartDirectionControl, animator, charaImageFaceControl,
            trickEffectData, sadEffectData, charaEffectRoot, charaAuraEffectRoot, charaEffectPrefix,
            charaAuraEffectPrefix)
    METHODS(PlayObstruction)
};

}
