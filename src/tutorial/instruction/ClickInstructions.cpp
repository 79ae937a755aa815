#include "core/ui/CommonUIManager.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialException.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/WayOut.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/marker/LockableMarker.h"

// What waits for a tap on one element, while all others may be locked.
namespace Orbwell {

// A pause doesn't stretch it. What doesn't count is a call that takes the player away, and a download.
class Patience {
public:
    explicit Patience(float seconds) : seconds(seconds) {}
    bool IsOver(bool isReachable) {
        unreachable = isReachable || IsWayComing() ? 0 : unreachable + World::I().clock.UnscaledStep();
        return unreachable > seconds;
    }

private:
    float seconds, unreachable = 0;
};
constexpr float MOST_SECONDS_UNREACHABLE = 5, MOST_SECONDS_UNREACHABLE_OF_MANY = 8;

// An element that can be tapped as long as this is kept, whatever locks it.
class Clickable {
public:
    explicit Clickable(const Ref<Marker>& found)
        : marker(Ref<LockableMarker>::From(found)), click(dynamic_cast<CheckClickInterface*>(marker.Get())) {
        if (!click || !click->CheckEnable()) marker = nullptr;
        else if (marker->isLocked()) {
            marker->ExceptionUnLock();
            unlocked = Guard({marker.Get(), [marker = marker] { marker->ResetExceptionUnLock(); }});
        }
    }
    explicit operator bool() const { return bool(marker); }
    bool IsReachable() const { return marker && click->CheckClickable(); }
    bool WasClicked() const { return marker && click->CheckOnClick(); }

private:
    Ref<LockableMarker> marker;
    CheckClickInterface* click;  // the same, for as long as it is there
    Guard unlocked;
};

// ---- One

struct WaitClickMarkerInstraction : TutorialInstruction {
    Orbwell::MarkerName MarkerName{};
    int UniqueId = 0;

    // A lesson that has nothing to be tapped goes on; one whose element can't be reached is over.
    Routine Wait() override {
        const Clickable element(CommonUIManager::I()->GetMarker(MarkerName, UniqueId));
        Patience patience(MOST_SECONDS_UNREACHABLE);
        while (element && !element.WasClicked()) {
            if (const TutorialException exception = Exception(); exception.ExceptionCheck()) {
                TutorialManager::I()->UnsetTutorialException();
                co_return co_await ExceptionHandle(exception);
            }
            if (patience.IsOver(element.IsReachable())) co_return TutorialManager::I()->TutorialForceGoTitle();
            co_await NextFrame();
        }
    }
    virtual TutorialException Exception() const { return {TutorialExceptionType::PresentNone}; }  // which never comes

    REFLECT(WaitClickMarkerInstraction, TutorialInstruction, MarkerName, UniqueId)
};

// Nobody is kept waiting for a tap that his case leaves no sense in.
struct WaitExceptionClickMarkerInstruction : WaitClickMarkerInstraction {
    TutorialExceptionType ExceptionType{};
    DealTutorialExceptionType DealExceptionType{};

    TutorialException Exception() const override { return {ExceptionType, DealExceptionType}; }

    REFLECT(WaitExceptionClickMarkerInstruction, WaitClickMarkerInstraction, ExceptionType, DealExceptionType)
};

struct WaitRegistMarkerInstraction : WaitingInstruction {
    Orbwell::MarkerName MarkerName{};
    int UniqueId = 0;
    bool IsOver() override { return CommonUIManager::I()->CheckRegistMarker(MarkerName, UniqueId); }
    REFLECT(WaitRegistMarkerInstraction, WaitingInstruction, MarkerName, UniqueId)
};

// ---- Any of several

struct WaitClickMarkersInstraction : TutorialInstruction {
    MarkerName MarkersName{};

    Routine Wait() override {
        std::vector<Clickable> elements;
        for (const Ref<Marker>& marker : CommonUIManager::I()->GetMarkers(MarkersName)) elements.emplace_back(marker);
        Patience patience(MOST_SECONDS_UNREACHABLE_OF_MANY);
        // All are asked: a click that isn't would count for the next wait.
        while (!elements.empty() && std::ranges::count_if(elements, &Clickable::WasClicked) == 0) {
            if (patience.IsOver(std::ranges::any_of(elements, &Clickable::IsReachable))) {
                const auto tutorials = TutorialManager::I();
                tutorials->ForceFinishInstruction();
                tutorials->StartRoutine(StreetTutorials::StartStreetFriendTutorial());
                co_return;
            }
            co_await NextFrame();
        }
    }
    REFLECT(WaitClickMarkersInstraction, TutorialInstruction, MarkersName)
};

}
