/*
 * Declares the screen on which a player enters a day of the ranking. A caller awaits Prepare with
 * the event and the day, then hands OpenEntryDialog the action for the moment of entering. Taps
 * arrive by way of the reflected OnClick methods, and the private routines do the joining and the
 * showing of members.
 */
#pragma once
#include "engine/flow/Answer.h"
#include "engine/template/Templates.h"
#include "net/List.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct DailyRankingEvent;
struct DailyRankingEventUser;
struct EventJoinGroupResponse;
struct GameEvent;
}

class LoadingImage;
class OutlineAndShadow;
class UIEventEntryListItem;

// The letter by which the player enters the day. Then his group gathers on it, one after the other.
class UIEventEntryWindow : public UI_Base {
public:
    Routine Prepare(Shared<Net::GameEvent> event, Shared<Net::DailyRankingEvent> day);
    void OpenEntryDialog(Action<> onEntered);  // all are there. It stays open

    void OnClickEntry();
    void OnClickNews();
    void OnClickClose();
    // The escape key takes the same path as the close button, so a change to OnClickClose holds
    // for both.
    void EscapeClose() override { OnClickClose(); }

protected:
    void Init() override;
    void OnOpen() override;

private:
    Ask<Net::EventJoinGroupResponse> Join();
    Routine Enter();
    // The list is taken by value because a routine can run on after its caller's variables are
    // gone.
    Routine ShowMembers(Zelkor::Net::List<Net::DailyRankingEventUser> users, std::size_t first);
    void SetEntered(bool hasEntered);
    void TellAndLeave(const std::string& message);
    void Leave();

    Ref<GameObject> beforeEntryObj, alreadyEntryObj, backButton, findGroupImage;
    Ref<Label> currentEventDayText, entryDescriptionText;
    Ref<OutlineAndShadow> entryDescriptionTextOutline;
    Ref<LoadingImage> letterBgImage, letterDayFrame;
    Ref<GameObject> entryListRoot;
    Template<UIEventEntryListItem> entryListItem;
    Template<Transform> finishedEntryEffect;

    std::vector<Ref<UIEventEntryListItem>> entryListItemArray;
    Shared<Net::GameEvent> currentGameEvent;
    Shared<Net::DailyRankingEvent> eventInfo;
    Action<> onEntered;
    RoutineHandle entering;
    Guard entrySounds;

    // Fields left out here, such as eventInfo, onEntered and entering, are state of the running
    // window and have to be set by code.
    REFLECT(UIEventEntryWindow, UI_Base, beforeEntryObj, alreadyEntryObj, backButton, findGroupImage,
            currentEventDayText, entryDescriptionText, entryDescriptionTextOutline, letterBgImage, letterDayFrame,
            entryListRoot, entryListItem, finishedEntryEffect)
    METHODS(OnClickEntry, OnClickNews, OnClickClose)
};

}
