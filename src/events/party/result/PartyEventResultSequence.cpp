/*
 * Loads the layout and the event's resource for a party's result and sets up the result screen
 * from them. If something is missing, it ends before anything is created, and resultUI stays null.
 */
#include "events/party/result/PartyEventResultSequence.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "events/party/result/EventPartyResultResource.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/puzzle/PartyProgress.h"
#include "result/UIResultControl.h"

namespace Orbwell {

Routine PartyEventResultSequence::Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen) {
    // Tested here once, because the widgets use these pointers without a test of their own.
    if (!result->PartyProgress || !result->PartyLobbyInfo || !result->PartyLobbyInfo->PartyEventMission) co_return;
    const auto layout = co_await LoadOptional<UIPartyEventResult>(result->UiLayoutAssetName);
    const auto resource = co_await LoadOptional<EventPartyResultResource>(result->UiResourceAssetName);
    if (!layout.value || !resource.value) co_return;
    for (const Ref<AudioData>& sound : resource.value->loadRequiredSes) sounds.push_back(HoldSE(sound));
    resultUI = Utility::Instantiate(*layout.value, Object());
    co_await resultUI->Setup(resource.value, result, screen);
}

}
