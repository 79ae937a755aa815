/*
 * Runs the parade from the response that the top manager has cached. Loading prepares the float,
 * its riders, the audience and the bubbles. PlayDirection then starts the logo, the audience and
 * the drive as routines side by side, and keeps the handle of the drive. The drive ends in
 * FinishDirection, which zooms and opens the result dialog. Skipping stops the drive while the
 * screen is faded, and calls FinishDirection itself once the fade has gone.
 */
#include "events/totalpoint/edition10010/direction/Event10010TopModelDirection_Parade.h"
#include "core/util/Collections.h"
#include "engine/base/Text.h"
#include "events/framework/kit/EventEffectController.h"
#include "events/framework/top/UiEventNotificationCenter.h"
#include "events/totalpoint/edition10010/parade/Event10010ParadeAudienceController.h"
#include "events/totalpoint/edition10010/parade/Event10010ParadeController.h"
#include "events/totalpoint/edition10010/parade/Event10010RewardItemShooter.h"

namespace Orbwell {

constexpr float BEFORE_PARADE = 0.5f;

// ---- Getting ready

void Event10010TopModelDirection_Parade::Prepare() {
    paradeResponse = Top()->CachedParadeResponse;
    // An empty response takes the place of a missing one, so that the later steps can read it
    // without checking for null.
    if (!paradeResponse) paradeResponse = std::make_shared<Net::EventParadeResponse>();
    logo->SetActive(false);
}

static Net::VehicleState FloatOf(const Net::EventParadeResponse& parade) {
    // A vehicle type that can't be read becomes NightFloat1, so there is always a float to ask
    // for.
    return ValueOf<Net::VehicleState>(parade.VehicleType).value_or(Net::VehicleState::NightFloat1);
}

// Whoever is in a treasure rides on the first float.
Routine Event10010TopModelDirection_Parade::OnLoadAssets() {
    const auto firework = Find(paradeResponse->SceneInfo, [](const Net::ParadeScene& scene) {
        return scene.SceneType == Net::ParadeSceneType::Firework;
    });
    std::vector<int> riders;
    Event10010RewardItemShooter::BubbleInfos treasures;
    if (firework)
        for (const auto& bubble : SharesOf(firework->BubbleItems)) {
            // Treasures and riders are filled together, so both lists have the same order: the
            // leading number of a bubble's Attribute is the id of its rider. Without a firework
            // scene both stay empty.
            treasures.push_back({.RewardContent = bubble});
            riders.push_back(LeadingNumber(bubble->Attribute));
        }
    // The float is set up first, because the riders, the launch pads and the moving objects below
    // are all put on it or looked for in it.
    co_await paradeController->Setup(FloatOf(*paradeResponse));
    co_await paradeController->PutCharasOnMainVehicle(riders);
    co_await audienceController->Setup();
    // The bubbles are planned with the same MoveDuration that StartParade waits for, so the two
    // must not drift apart.
    rewardItemShooter->SetupRewardBubbleInfos(Event10010ParadeRewardBubbleInfoListFactory::CreateCheapRewardBubbleInfo(
                                                  *paradeResponse, paradeController->MoveDuration),
                                              treasures);
    rewardItemShooter->SetLaunchPadCandidates(paradeController->FindAllVehicleLocators());
    AddMovingObjects(*paradeController->VehicleRoot());
    co_await LoadSe(rewardItemShooter->GetUsedSE());
    if (const auto effect = logo->GetComponent<EventEffectController>()) co_await LoadSe(effect->GetUsedSE());
}

// ---- The show, which goes on when the UI has come

Routine Event10010TopModelDirection_Parade::PlayDirection() {
    SelectFog();
    Show();
    ShowAllBg();
    paradeController->PlayAllAnimation("Start");
    co_await Seconds(BEFORE_PARADE);
    // None of these three is awaited. PlayDirection returns while they run, and only the drive
    // keeps a handle, since it alone has to be stopped by a skip.
    StartRoutine(LogoDirection());
    StartRoutine(audienceController->ActivateInOrder());
    parade = StartRoutine(StartParade());
}

Routine Event10010TopModelDirection_Parade::LogoDirection() {
    logo->SetActive(true);
    co_await Seconds(logoDuration);
    logo->SetActive(false);
    // Skipping is offered only after the logo has gone. The order of the two actions matters: the
    // first is for the fade being shown, the second for its being hidden.
    Tell("Skip", "SetupSkipAvailablity",
         {{this, &Event10010TopModelDirection_Parade::OnShowSkipFade},
          {this, &Event10010TopModelDirection_Parade::OnHideSkipFade}});
}

Routine Event10010TopModelDirection_Parade::StartParade() {
    paradeController->Move();
    rewardItemShooter->ShootRewardBubbles();
    co_await Seconds(paradeController->MoveDuration);
    // The button goes before the treasures are shot, so that a skip can't cut them off.
    Tell("Skip", "HideButton");
    co_await rewardItemShooter->ShootLastRewardBubbles();
    // The result has to wait until no bubble is left on its way.
    co_await Until([this] { return rewardItemShooter->HasAllBubblesGoneAway(); });
    co_await FinishDirection();
}

Routine Event10010TopModelDirection_Parade::FinishDirection() {
    co_await paradeController->Zoom();
    Tell("Result", "OpenResultDialog", {{Top().Get(), &EventTotalPointTopManager10010::FinishParade}});
}

// ---- Skipping it

// Nobody sees it.
void Event10010TopModelDirection_Parade::OnShowSkipFade() {
    // The drive is stopped first. Otherwise it would go on to the treasures and reach
    // FinishDirection by itself, besides the call from OnHideSkipFade.
    parade.Stop();
    rewardItemShooter->StopShooting();
    rewardItemShooter->CleanAllBubbles();
    paradeController->ForceCompleteMove();
}

void Event10010TopModelDirection_Parade::OnHideSkipFade() { StartRoutine(FinishDirection()); }

void Event10010TopModelDirection_Parade::Tell(const std::string& part, const std::string& function,
                                              std::vector<Action<>> actions) const {
    UiEventNotificationCenter::I().Dispatch(part, {.sender = Top()->EventTopUiManager(),
                                                   .functionName = function,
                                                   .eventTopResponse = EventTopResponse(),
                                                   .eventTopResource = EventTopResource(),
                                                   .actionArray = std::move(actions)});
}

}
