#pragma once
#include "engine/template/Templates.h"
#include "net/List.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct EventTopResponse;
struct StandbyChara;
}

class CountBadge;
class UIEventStandByPommItem;
class UIFooterButton;
struct EventStart;

// The top of an event in one layout: the ways into a stage, to help, to the missions and back, and whom the event
// expects. Each kind adds what it is about.
class UIEventTopScreen : public UI_Base {
public:
    void SetEventTop(Shared<Net::EventTopResponse> response);  // before it opens
    void SetStandbyChara(const Zelkor::Net::List<Net::StandbyChara>& charas);
    void UpdateMissionBadge(int count);
    void SetEnableEscape(bool enabled) { isEnableEscapeKey = enabled; }
    Guard LockEscape();  // while something is shown that would be missed, or would stay over the map
    Ref<UIFooterButton> PlayButton() const { return playButton; }

    // ---- Taps

    virtual void OnClickStart() { StartStage(nullptr); }
    virtual void OnClickBack();
    void OnClickHowTo();
    void OnClickMission();
    void OnClickStandbyChara();
    void EscapeClose() override;

protected:
    void Init() override;
    void OnOpen() override;

    void StartStage(Shared<EventStart> start);

    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<UIFooterButton> playButton;
    Ref<GameObject> standbyCharaObject;  // leads to what each of them brings

private:
    Ref<GameObject> standbyCharaRoot;
    Template<UIEventStandByPommItem> standbyCharaResource;
    Ref<CountBadge> missionBadge;
    bool isEnableEscapeKey = true;

    REFLECT(UIEventTopScreen, UI_Base, playButton, standbyCharaObject, standbyCharaRoot, standbyCharaResource,
            missionBadge)
    METHODS(OnClickStart, OnClickBack, OnClickHowTo, OnClickMission, OnClickStandbyChara)
};

}
