#pragma once
#include "unneeded/events/guide/stage/InstallerBase.h"

namespace Orbwell {

// Sets several pieces up side by side. Those that need others join when those are there.
class Wizard : public Referable {
public:
    explicit Wizard(Behaviour& host) : host(host) {}  // with whom all of it ends

    Wizard& Join(Shared<IInstaller> installer);
    Routine Complete(Action<> onComplete = {});  // those that have joined since the last time

    // Of all that have ever joined.
    bool IsFinished() const;
    bool IsSuccessful() const;
    bool IsFailed() const;  // one of them is enough

private:
    const Ref<Behaviour> host;
    std::vector<Shared<IInstaller>> installers, unprocessed;
};

}
