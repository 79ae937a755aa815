/*
 * Puts a message, a name and a glad face from the team match data on the start display, and when
 * the start event begins gives the text the stage's font and stops the music.
 */
#include "core/sound/SoundManager.h"
#include "ingame/direction/PommName.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventPrepares.h"

namespace Orbwell {

// A team mate cheers the player on.
class TeamMatchCheering : public StartDirectionControl {
    Routine OnSetup() override {
        const auto prepare = EventParam().teamMatchEventPrepare;
        const auto eventCommunicate = prepare ? prepare->EventCommunicate : nullptr;
        // Either the event data or its message may be null; the direction then switches itself off
        // with nothing filled in.
        if (!eventCommunicate) co_return SwitchOff();
        // With no parameter sent, the label keeps the text it had.
        if (!eventCommunicate->StringParams.empty()) cheeringText->text = eventCommunicate->StringParams[0];
        pommNameMessage.Show(eventCommunicate->UserName, pommNameSettings.front(), false);
        co_await ShowGladFace(pommImage, eventCommunicate->CharaId);
    }

    void OnStartDirectionEventStart() override {
        // Setup may have switched it off; the font and the music are then left alone.
        if (IsSwitchedOff()) return;
        cheeringText->font = UIManager::I()->GameActive()->StageStartEffectFont();
        if (const auto sound = SoundManager::I()) sound->StopBGM();
    }

    Ref<Image> pommImage;
    PommNameMeesage pommNameMessage;
    std::array<PommNameSetting, 1> pommNameSettings;
    Ref<Label> cheeringText;

    REFLECT(TeamMatchCheering, StartDirectionControl, pommImage, pommNameMessage, pommNameSettings, cheeringText)
};

}
