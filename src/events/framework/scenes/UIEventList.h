/*
 * Declares a screen that lists events as banner rows. The screen takes a list of events and builds
 * its rows from a template, while each row is opened with one event. The back key and escape share
 * one handler.
 */
#pragma once
#include "engine/template/Templates.h"
#include "net/List.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct GameEvent;
}

class LoadingImage;

// The banner of an event, with the time until when it can be played.
class UIEventListItem : public Behaviour {
public:
    void Open(Shared<Net::GameEvent> event);
    void OnClick();

private:
    void FitBanner();

    Ref<LoadingImage> bannerImage;
    Ref<Label> limitDateText;
    // Held as a shared pointer, so the event lives on with the row even if the list it came from
    // is gone.
    Shared<Net::GameEvent> gameEvent;

    REFLECT(UIEventListItem, Behaviour, bannerImage, limitDateText)
    METHODS(OnClick)
};

class UIEventList : public UI_Base {
public:
    void Show(const Zelkor::Net::List<Net::GameEvent>& events);  // in that order
    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    void OpenAction(Action<> onComplete) override { FadeIn(onComplete); }
    void CloseAction(Action<> onComplete) override { FadeOut(onComplete); }
    float CanvasGroupFadeOutDuration() const override { return 0.5f; }

private:
    Ref<GameObject> contentsRoot, nothingRoot;
    Template<UIEventListItem> baseListItem;

    REFLECT(UIEventList, UI_Base, contentsRoot, nothingRoot, baseListItem)
    METHODS(OnClickBack)
};

}
