/*
 * Carries out an item's script, read into notes beforehand, one note at a time. Run awaits
 * PlayNote for each, so a note that waits holds up those after it, while breaking items goes on
 * beside the script. Notes that last for the rest of the script leave a Guard in untilTheEnd,
 * which Run empties when it ends. What is to outlast a use, such as the panel and the touched
 * place, is kept in members.
 */
#include "ingame/instruction/MonoPlayer.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Canvas.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/skill/Powers.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/skill/effect/SkillEffects.h"

namespace Orbwell {

using NoteType = InstructionNote::NoteType;

constexpr float SECONDS_OF_A_SECOND_TAP = 0.3f;  // on the item that has begun this

void MonoPlayer::Play(std::string_view script) { RestartRoutine(run, Run(InstructionNote::ReadScript(script))); }

// Takes the notes by value, because the routine reads them long after Play has returned.
Routine MonoPlayer::Run(std::vector<InstructionNote> notes) {
    // As a local of the routine it also lets go of everything when the routine is destroyed
    // halfway.
    const Guard release({this, [this] { untilTheEnd.clear(); }});
    for (const InstructionNote& note : notes) {
        if (Powers::IsStageOver()) break;
        // Set before the note is awaited, so that IsActing is already false during the wait: more
        // awards need more shots. The next note resets it.
        waitsForAwards = note.Type == NoteType::WaitForScoreMulEnd;
        co_await PlayNote(note);
    }
    // In a stage that goes on, the panel stays until a CloseDescriptionUI note hides it.
    if (currentUI && Powers::IsStageOver()) currentUI->SetActive(false);

    // No guard for this: the music of a stage must not come back once that is over, or left.
    const bool hasOwnMusic = std::ranges::count(notes, NoteType::BGMEffect, &InstructionNote::Type) > 0;
    if (hasOwnMusic && !Powers::IsStageOver()) Powers::PlayStageMusic();
}

Routine MonoPlayer::PlayNote(InstructionNote note) {
    const Ref<InstructionManager> manager = InstructionManager::I();
    const auto whole = [&](std::size_t index) { return note.arguments[index].whole; };
    const auto text = [&](std::size_t index) { return note.arguments[index].text; };
    // Switches a state on now and leaves a Guard that switches it off. The inner lambda captures
    // by copy, since it runs after this routine and its locals are gone.
    const auto holdUntilTheEnd = [&](void (InstructionManager::*set)(bool)) {
        (*manager.*set)(true);
        untilTheEnd.emplace_back(Action<>(manager.Get(), [=] { (*manager.*set)(false); }));
    };
    switch (note.Type) {
        case NoteType::UnDefined: break;

        case NoteType::BGMEffect: Powers::PlayMusic(whole(0)); break;
        // ReadNote refuses negative sounds, so the cast keeps the number.
        case NoteType::SeEffect: PlaySE(std::uint32_t(whole(0))); break;
        case NoteType::InitEffectPool: co_await SkillEffects::I()->InitEffectPool(text(0), text(1)); break;
        case NoteType::ShowEffect: co_await ShowEffect(note.arguments); break;
        case NoteType::ShowDescriptionUI: co_await ShowDescriptionUI(text(0)); break;
        case NoteType::CloseDescriptionUI:
            if (currentUI) currentUI->SetActive(false);
            break;

        case NoteType::ScoreAdd: Powers::AddScore(whole(0)); break;
        case NoteType::ScoreMul: manager->InitScoreMul(whole(0), whole(1)); break;
        // The end of the stage has to break the wait too, as awards left over then might never be
        // used up.
        case NoteType::WaitForScoreMulEnd:
            while (manager->ScoreMulTime() > 0 && !Powers::IsStageOver()) co_await NextFrame();
            break;
        case NoteType::ComboAdd:
            Powers::AddCombo(whole(0));
            if (whole(0) > 0) GameManager::I()->SetComboExpireTimeFull();  // or the next shot would end it
            break;
        case NoteType::ComoboNotSub: holdUntilTheEnd(&InstructionManager::ChangeComboState); break;
        case NoteType::SkillEnable: SkillManager::I()->SetSkillReady(); break;

        case NoteType::ShotBuff: SkillEffects::I()->EnqueueShotBuff(BubbleChara::ShotBuff::Arrow, whole(1)); break;
        // A 1 locks until the script ends, any other number unlocks right away.
        case NoteType::LockShot:
            if (whole(0) == 1) holdUntilTheEnd(&InstructionManager::LockShotState);
            else manager->LockShotState(false);
            break;
        case NoteType::WaitTap:
            co_await Seconds(SECONDS_OF_A_SECOND_TAP);
            co_await Powers::WaitTap();
            // Kept in a member, because the AddItemAtTapPos that uses it is a later note.
            tapPos = Powers::TouchedPlace();
            break;
        case NoteType::AddItemAtTapPos: co_await Powers::SetOffItem(whole(0), tapPos); break;
        case NoteType::BreakItem: {
            // With a percentage, 50 of 7 items gives 350 / 100, so 3, as whole numbers round down.
            const int count = whole(1) == 0 ? whole(2) : Powers::CountItems(whole(0)) * whole(2) / 100;
            // Not awaited. The handle lets IsActing tell that items are still breaking after the
            // script is through.
            breaking = StartRoutine(Powers::BreakItems(whole(0), count, text(3)));
            break;
        }
    }
}

// For so many seconds, which the script waits; without any, for as long as the script goes on.
Routine MonoPlayer::ShowEffect(Arguments arguments) {
    const auto pool = SkillEffects::I()->FindSkillEffectPool(arguments[0].text);
    // Only this note is dropped, the script goes on with the next.
    if (!pool) co_return LogError("GetEmptyBreakePool is null,name: " + arguments[0].text);
    const float seconds = arguments[1].decimal;
    const Ref<SkillEffect> effect = pool->Rent();
    GameObject& object = effect->Object();
    object.Transform().SetLocalPosition({arguments[3].decimal, arguments[4].decimal, arguments[5].decimal});
    if (const auto canvas = object.GetComponent<Canvas>(); canvas && arguments[2].whole == 1)
        canvas->camera = GameManager::I()->UICamera();
    effect->Play(seconds);
    // Gives the effect back to its pool however the wait ends, even if the routine is stopped
    // during it. The effect may be gone by then, hence the check.
    Guard shown({pool.Get(), [pool, effect] {
                     if (!effect) return;
                     effect->Stop();
                     effect->Object().SetActive(false);
                     pool->Return(*effect, false);
                 }});
    // Moved out, the Guard lives until Run empties the list. Otherwise it ends with this routine,
    // after the wait.
    if (seconds == 0) untilTheEnd.push_back(std::move(shown));
    else co_await Seconds(seconds);
}

Routine MonoPlayer::ShowDescriptionUI(std::string bundle) {
    // Loads only while there is no panel yet, so later notes show the same one again, whatever
    // bundle they name.
    if (!currentUI)
        if (const auto pattern = (co_await LoadOptional<GameObject>(bundle)).value)
            currentUI = Powers::ShowOverlay(*pattern);
    if (currentUI) currentUI->SetActive(true);
}

}
