#pragma once
#include "engine/template/Templates.h"
#include "events/framework/top/UiEventNotificationCenter.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class EventTopUiFadeBase;
class EventTopUiLayoutBase;
class ListDialogMotion;

ENUM(EventTopUiLayoutType, int, Normal, End)

// The UI of a top: one layout at a time, together with the header and footer of the out-game.
class EventTopUiManagerBase : public UI_Base {
public:
    // Leaves it closed, with its first layout.
    Routine SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource);
    void Release(bool showsHeaderFooter);

    // ---- Showing. They also call where there is nothing to do

    void ShowAllUI(bool fadeIn, Action<> onComplete = {});
    void HideAllUI(bool fadeOut, Action<> onComplete = {});

    // ---- The layout. The kind's are numbered like their paths in the event's data

    virtual const EnumInfo& EventTopUiLayoutEnumType() const { return InfoOf(EventTopUiLayoutType()); }
    Ref<EventTopUiLayoutBase> CurrentUiLayout() const { return currentUiLayout; }
    int GetLayoutState() const;  // -1 without one

    // Ignored while another change is under way. One that leads nowhere only calls.
    void ChangeUiLayout(int layoutIndex, bool withFade, Action<> onComplete = {});
    Event<> OnChangeUiLayoutAction;  // before it is shown

    // ---- What is passed on to it. Without a layout, whoever waits goes on

    Routine PlayOpenDirection();
    Routine PlayExitDirection();
    void PlayGameStartAnimation(Action<> onComplete);
    bool IsInputEnabled() const;
    void SetInputEnabled(bool enabled);
    void UpdateMissionBadge(int count);
    void OnUpdateCharacter();
    void ClickUI(const std::string& key, const UiEventNotification& notification);
    void EscapeClose() override;

    // ---- Dialogs of its parts, over everything. They go when they have closed

    Ref<RectTransform> EventTopDialogRoot() const;
    template<class T>
    T& CreateDialog(const Template<T>& original) {
        T& dialog = original.Instantiate(DialogParent());
        Adopt(dialog);
        return dialog;
    }
    static bool OpenOnce(DialogBase& dialog, Action<> onClosed = {});
    static bool OpenOnce(ListDialogMotion& dialog, Action<> onClosed = {});

    Ref<EventTopUiFadeBase> EventTopUiFade() const { return eventTopUiFade; }

    // ---- Only other editions call these

    void ReLoadUiLayout(Action<> onComplete = {}) { ChangeUiLayout(GetLayoutState(), true, std::move(onComplete)); }

protected:
    // ---- For the kinds

    virtual void Prepare() {}
    virtual int PrepareLayoutData();  // the first layout: "End", where there is one, for an event that has ended
    virtual Routine OnSetUp() { return {}; }  // when that is there
    virtual void OnRelease() {}

    virtual bool ShouldShowHeaderFooterOnOpen() const { return true; }
    virtual bool IsShowHeader() const { return true; }
    virtual bool IsShowFooter() const;  // not for teams

    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }
    Ref<EventTopDataBase> EventTopResource() const { return eventTopResource; }

    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    Routine LoadUiLayout(int layoutIndex);
    void UnsetAssets();
    Routine ChangeUiLayoutAsync(int layoutIndex, bool withFade, Action<> onComplete);
    void SetUpHeaderFooter();
    void UpdateHeaderFooter(bool show);
    GameObject& DialogParent() const;
    void Adopt(UI_Base& dialog) const;

    Ref<EventTopUiFadeBase> eventTopUiFade;

    Ref<EventTopUiLayoutBase> currentUiLayout;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    bool showWithFade = false;
    RoutineHandle changeUiLayoutRoutine;

    REFLECT(EventTopUiManagerBase, UI_Base, Optional(eventTopUiFade))
};

}
