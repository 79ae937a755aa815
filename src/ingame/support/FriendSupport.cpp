/*
 * Lets friends present themselves at the start of a puzzle and help during play. OnSetup shows
 * their images and names, or switches the support off. When the start direction begins, one
 * Supporter is made for each friend shown. OnFrame lets those that are ready perform their
 * animation, and PlaySupport takes the effects of one of them and turns them into changes of
 * bubbles. Image, animator, effect root and supporter of a friend share one index.
 */
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"
#include "ingame/SE_ID.h"
#include "ingame/direction/PommName.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/Pictures.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/support/PuzzleSupportEffectData.h"
#include "ingame/support/SupportEffects.h"
#include "ingame/support/Supporter.h"
#include "model/event/EventPrepares.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/puzzle/PuzzleStartDirection.h"

namespace Orbwell {

// Up to two friends have come along, and each helps with a list of effects.
class FriendSupport : public StartDirectionControl {
    static constexpr std::size_t MOST_SUPPORTERS = 2;

    Routine OnSetup() override {
        const auto users = EventParam().jigsawSupportUsers;
        const auto prepare = EventParam().jigsawEventPrepare;
        if (users.empty()) co_return SwitchOff();
        // Checked here so that the event start can index the effect lists by friend: two friends
        // with one list switch the support off.
        if (!prepare || prepare->PuzzleSupportEffectLists.size() < users.size()) {
            LogError("[FriendSupport - OnSetup] there are fewer effects than supporters");
            co_return SwitchOff();
        }
        // Goes over the places, not the friends: with one friend the first place is shown and the
        // second hidden, and a third friend would be left out.
        for (std::size_t i = 0; i < MOST_SUPPORTERS; ++i) {
            const bool isThere = i < users.size();
            pommImages[i]->Object().Parent()->SetActive(isThere);
            pommSupportImages[i]->Object().Parent()->SetActive(isThere);
            pommNameMessages[i].Root->SetActive(isThere);
            if (!isThere) continue;
            const auto user = users.Share(i);
            co_await Net::FetchDisplayName(user);
            const auto friendType = std::size_t(user->GetFriendType());
            // There are five settings, so at() throws for a friend type above 4.
            pommNameMessages[i].Show(user->FetchedDisplayName, pommNameSettings.at(friendType), friendType != 0);
            co_await ShowGladFace(pommImages[i], users[i].CharaId);
            // After the wait, so that the helping image gets the face that was just set.
            pommSupportImages[i]->sprite = pommImages[i]->sprite;
        }
    }

    void OnStartDirectionEventStart() override {
        // Comes before the check, so the music stops even without friends.
        if (const auto sound = SoundManager::I()) sound->StopBGM();
        if (IsSwitchedOff()) return;
        effects.emplace(*effectData);
        for (std::size_t i = 0; i < std::min(EventParam().jigsawSupportUsers.size(), MOST_SUPPORTERS); ++i)
            supporters.emplace_back(EventParam().jigsawEventPrepare->PuzzleSupportEffectLists[i],
                                    Supporter::Pace::Batch, pommSupportAnimators[i], "Empty");
    }

    // ---- During play

    static bool IsGameOver() { return GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER; }

    void OnFrame() override {
        // The animation is named by the number of friends, not by who helps: Support1 if one came,
        // Support2 for both of two.
        for (Supporter& supporter : supporters)
            if (supporter.IsReady() && !IsGameOver()) supporter.Perform(fmt::format("Support{}", supporters.size()));
    }

    void PlaySupport(int index) {
        if (IsGameOver()) return;
        for (const auto& effect : supporters.at(index).Take()) {
            auto change = effects->ChangeFor(*effect, pommSupportEffectRoots[index]->WorldPosition());
            if (!change) return;
            // Effects of other types spawn and switch nothing here.
            if (effect->Type == Net::PuzzleSupportEffectType::AppendToBottom) {
                StartRoutine(effects->SpawnBubble(*change, effect->DestAmount));
            } else if (effect->Type == Net::PuzzleSupportEffectType::EmptyBubbleSwitch) {
                // These two replace what ChangeFor has put into the change.
                change->seId = switchEffectSE;
                change->selectEffect = {};
                BubbleManager::I()->ChangeRandomEmptyBubble(*change, effect->DestAmount, true);
            }
        }
    }

    std::array<Ref<Image>, MOST_SUPPORTERS> pommImages, pommSupportImages;  // as they are presented, and as they help
    std::array<Ref<Animator>, MOST_SUPPORTERS> pommSupportAnimators;
    std::array<Ref<RectTransform>, MOST_SUPPORTERS> pommSupportEffectRoots;
    std::array<PommNameMeesage, MOST_SUPPORTERS> pommNameMessages;
    std::array<PommNameSetting, 5> pommNameSettings;  // by what the friend is to the player
    Ref<PuzzleSupportEffectData> effectData;
    std::uint32_t switchEffectSE = SE_ID::FILL_BOMB;

    std::optional<SupportEffects> effects;
    // A deque leaves its elements in place when it grows at the end.
    std::deque<Supporter> supporters;

    REFLECT(FriendSupport, StartDirectionControl, pommImages, pommSupportImages, pommSupportAnimators,
            pommSupportEffectRoots, pommNameMessages, pommNameSettings, effectData, switchEffectSE)
    METHODS(PlaySupport)
};

}
