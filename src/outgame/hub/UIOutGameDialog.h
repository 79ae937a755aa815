#pragma once
#include "engine/flow/Answer.h"
#include "net/List.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/profile/ProfileVisit.h"
#include "ui/screen/UI_Base.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

namespace Net {
struct AdMission;
struct Attraction;
struct AttractionDirection;
struct Guide;
struct UserProfile;
struct Mission;
}

enum class UIMissionType : int;

class DialogBase;
class ScreenAnimationFade;
struct TicketListing;

// Where the dialogs of the out-game live, and the dim behind them. It is never opened or closed itself.
class UIOutGameDialog : public UI_Base {
public:
    // ---- The dim is one layer and no count: any HideFade ends it

    void ShowBlackFade();
    void ShowClearFade();  // unseen, but takes the touches
    void HideFade();

    // For routines, which may end anywhere.
    Guard HoldBlackFade() { return ShowBlackFade(), Guard({this, &UIOutGameDialog::HideFade}); }
    Guard HoldClearFade() { return ShowClearFade(), Guard({this, &UIOutGameDialog::HideFade}); }

    // ---- Dialogs, made from the templates of their classes

    // The one of its class, made when it is first asked for.
    template<class T>
    T& Kept() {
        Ref<Component>& slot = kept[&T::StaticClass()];
        if (!slot) slot = Instantiate<T>(Object());
        return static_cast<T&>(*slot);
    }
    // Null while there is none.
    template<class T>
    Ref<T> Find() const {
        const auto found = kept.find(&T::StaticClass());
        return found == kept.end() ? nullptr : Ref<T>::From(found->second);
    }
    // Kept, too, with its layout in a bundle, which comes first while the player waits:
    //
    //     const auto dialog = co_await hub.Brought<MissionDialog>("missions");
    //     if (!dialog) co_return;
    template<class T>
    Ask<Ref<T>> Brought(const std::string& bundle) {
        return Ask<Ref<T>>([&](Reply<Ref<T>> reply) { Bring(bundle, {this, [=, this] { reply(&Kept<T>()); }}); });
    }
    void Bring(const std::string& bundle, Action<> onThere);

    // The next one is a fresh one.
    template<class T>
    void Release() {
        if (const Ref<T> dialog = Find<T>()) dialog->Object().Destroy();
    }

    // Takes that out of the view until the dialog has closed. False, and nothing changes, unless it is closed now.
    bool OpenOver(DialogBase& dialog, OutGameView view = {}, Action<> onClosed = {});
    bool OpenDimmed(DialogBase& dialog, Action<> onClosed = {}) {
        return OpenOver(dialog, {.header = false, .footer = false}, std::move(onClosed));
    }

    // ---- Openings. Those of a feature that has a folder are told there

    void OpenClearStarDialog(Shared<Net::Guide> guide);
    void OpenLockAttraction(Shared<Net::Attraction> attraction);
    Routine ShowPauseDialog();  // tells of each face that the pomms have learnt since the last time

    // False where their feature isn't there.
    bool OpenGoldChargeDialog(Action<> onComplete = {});
    bool OpenTimePickDialog(Action<> onCloseAction = {});

    // The card of a player, by his id in the game or at the messaging service, or one that is known already.
    void OpenProfileDialog(int userId, ProfileVisit visit = {});
    void OpenOwnProfile();
    void OpenProfileDialogFromKoloId(std::string koloId, ProfileVisit visit);
    void OpenProfileDialog(int userId, Shared<Net::UserProfile> profile, const ProfileVisit& visit, Action<> onClosed);
    Event<> onClosedUserProfileEvent;  // not of the last one

    void OpenRankUiDialog();  // the main ranking

    Event<> OnOpenGoldChargeDialog, OnCloseGoldChargeDialog;

    // ---- Friends. A code is of somebody whom the player has met: he becomes a best friend at once, or is asked first

    void OpenFriendWindow(FriendWindowState page, Action<> onClosed = {});
    void OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed);
    void RegisterBestFriend(const std::string& code, Action<> onClosed = {}, Action<> onError = {});
    void OpenFriendCharaTraining(Action<bool> onNews, Action<> onClosed = {});  // of the castle

    // ---- Missions: on that tab, or at those of an event. The action hears how many wait to be received

    void OpenMissionDialog(bool isFromMissionButton, UIMissionType type = {}, int eventId = 0,
                           Action<int> updateMissionBadgeAction = {});
    void OpenMissionTab(std::string_view name);  // "daily" and so on; another one opens nothing
    void OpenMissionDialogForEvent(int eventId, Action<int> updateMissionBadgeAction = {});
    void UpdateMissionDialogMissions(const Zelkor::Net::List<Net::Mission>& changed);
    bool IsItemGetDialogOpened() const;  // which shows what a mission has brought
    bool IsOpenedMissionDialog() const;
    bool IsClosedMissionDialog() const;

    // ---- The portal. One that is open makes room for the next

    void OpenPortalDialog(int portalId);
    void ClosePortalDialog();
    bool IsOpenPortalDialog() const;

    // ---- Asks whether two pomms shall change places, as in an event's team

    Routine OpenSwapMemberDialog(int leftCharaId, std::string leftName, int rightCharaId, std::string rightName,
                                 Action<> onClickYes, Action<> onOpened = {}, Action<> onClosed = {});

    // ---- Tickets with a date: lists of them, and notices of those that are about to expire

    void OpenPremiumTicketDialog(Action<> onOpen = {}, Action<> onClose = {}, bool isGachaTicket = false);
    void OpenTicketList(TicketListing listing);  // of any others

    // Unless a tutorial plays, or the stage just played has more to tell.
    void OpenTicketNotifications(Shared<const Net::AttractionDirection> direction);
    bool IsLockedTicketNotifications() const { return ticketNotifications.IsRunning(); }
    // The player has left the last ones for where his tickets are used.
    bool IsTransitionedFromTicketNotifications() const { return isTransitionedFromTicketNotifications; }

    // ---- The season pass, and packs for diamonds

    void OpenPassportDialog();

    // `onComplete` comes in any case, also where nothing can be shown.
    void OpenGiftBoxPurchaseDialog(Action<> onComplete = {}, Action<> onClose = {});
    void CloseGiftBoxPurchaseDialog();

    bool HasEscapeClose() const override { return false; }

    // ---- Only other editions call these

    void ShowWhiteFade();
    // A template from a bundle, while the player waits. `onLoaded` hears nothing of one that can't be had.
    Routine LoadAssetBundleModel(std::string assetPath, Action<GameObject&> onLoaded);
    void ConfirmRegisterFriend(const std::string& code, Action<> onClosed = {}, Action<> onError = {});

protected:
    void Init() override;

private:
    void SendFriendRequest(const std::string& code, const std::string& name);
    void ShowProfile(int userId, Shared<Net::UserProfile> profile, const ProfileVisit& visit);
    Routine ShowMissions(bool isFromMissionButton, UIMissionType type, int eventId,
                         Action<int> updateMissionBadgeAction);

    Routine OpenPortalAsync(int portalId);
    Routine ShowTicketNotifications();
    Routine ShowPassport();
    Routine ShowGiftBoxes(Action<> onComplete, Action<> onClose);

    Ref<ScreenAnimationFade> underFade;
    std::map<const ClassInfo*, Ref<Component>> kept;
    std::map<std::string, Shared<Zelkor::AssetBundles::Holder>> layouts;  // by the bundle
    RoutineHandle missions, portalOpening, ticketNotifications, passport, giftBoxes;
    bool isTransitionedFromTicketNotifications = false;

    REFLECT(UIOutGameDialog, UI_Base, underFade)
};

}
