/*
 * Gives the tops that a class of their own leads their common ground: it keeps the root, the
 * server's answer and the data, and offers routines for the opening, the tutorial and the sounds.
 * Setup has to run before the first two of these, which read the answer without a check.
 */
#include "events/framework/scenes/EventTopViewModelBase.h"
#include "core/sound/SoundManager.h"
#include "events/framework/data/TotalPointEventData.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

Routine EventTopViewModelBase::Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response,
                                     Ref<Asset> resource) {
    uiRoot = root;
    eventTopResponse = response;
    outgameResource = resource;
    // Other kinds of data give an empty reference and leave the message as it came. The change
    // goes into the shared response, so the scene that holds it sees it as well.
    if (const auto data = Ref<EventTotalPointOutGameData>::From(resource))
        response->Event->EventGetRewardMessage = data->getRewardMessage;
    OutGameUI::I()->Footer()->onUpdateMyChara.Add(this, &EventTopViewModelBase::OnUpdateCharacter);
    return {};
}

void EventTopViewModelBase::Close() {
    // The exchange empties the list, so a second Close has no ids left to unload.
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSEs(std::exchange(loadSeIds, {}));
}

void EventTopViewModelBase::OnCloseTreasure() {
    OutGameUI::I()->IsOpenHeaderOnCloseTreasure = true;
    // The footer is asked for only where the event has ended; without a response it stays away.
    OutGameUI::I()->IsOpenFooterOnCloseTreasure = eventTopResponse && eventTopResponse->Event->IsEnded;
}

Routine EventTopViewModelBase::EventInviteCardProcess() {
    if (EventUtil::IsOpenEventStartEffect(eventTopResponse->Event))
        co_await EventUtil::EventStartEffectRoutine(eventTopResponse->Event);
}

Routine EventTopViewModelBase::PlayTutorialProcess() {
    if (eventTopResponse->Event->IsExpire()) co_return;
    co_await OutgameTutorials::StartEventSceneTutorial();
    co_await TutorialManager::I()->WaitTutorialEnd(&PommFaceTutorial::PommCameraTutorial);
}

// One that can't be had is not heard.
Routine EventTopViewModelBase::LoadSeAsync() { return SoundManager::I()->LoadSEsSync(loadSeIds); }

}
