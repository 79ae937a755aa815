#pragma once
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// The dialogs of messages and cards that pomms carry between friends. Each is made for one opening: it asks the server
// for what it shows, and is gone once it has closed.
class FriendMessageDialog : public DialogBase {
public:
    // Ends when it is open. One that can't be had is gone by then.
    virtual Routine Load() = 0;

    // Loads it, and ends when the player has left it.
    Routine Visit();
    virtual bool IsVisitOver() const { return isUnloaded; }  // while it still closes

    // From the moment in which the player leaves it.
    bool IsUnloaded() const { return isUnloaded; }

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    template<class TApi>
    Routine OpenWith(TApi api, Action<const typename TApi::Response&> show,
                     std::function<Guard()> wait = &Waiting::Shielded) {
        const auto answer = co_await WaitForApi(api, std::move(wait));
        bool isFilled = false;
        if (answer)
            Protect(*this, [&] {
                show(answer.value);
                isFilled = true;
            });
        if (isFilled) co_await OpenNow();
        else Object().Destroy();
    }
    Routine OpenNow();

    // It takes no touches meanwhile.
    Guard Lock();

    // Whether a button counts now, in which case it sounds.
    bool TakeTap();

    void OnClose() override;

private:
    bool TakesInput() const;

    bool isUnloaded = false;

    REFLECT(FriendMessageDialog, DialogBase)
    METHODS(OnClickClose)
};

}
