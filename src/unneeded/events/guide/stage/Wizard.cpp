/*
 * Loads and sets up installers in waves. Join queues a piece, Complete takes what is queued
 * through loading and setup, and the three questions at the end look at the pieces of all waves.
 */
#include "unneeded/events/guide/stage/Wizard.h"

namespace Orbwell {

using Progress = InstallStep::Progress;

Wizard& Wizard::Join(Shared<IInstaller> installer) {
    installers.push_back(installer);
    unprocessed.push_back(std::move(installer));
    return *this;
}

Routine Wizard::Complete(Action<> onComplete) {
    // Emptied before the first wait, so a piece that joins during this wave is left for the next
    // Complete.
    const auto wave = std::exchange(unprocessed, {});
    for (const auto& installer : wave) installer->Load();
    std::vector<RoutineHandle> setups;
    // All are started before one is awaited, so they run side by side.
    for (const auto& installer : wave) setups.push_back(host->StartRoutine(installer->Setup()));
    for (const RoutineHandle& setup : setups) co_await setup;
    // Comes after failures too; ask IsFailed.
    onComplete();
}

bool Wizard::IsFinished() const {
    // True when nothing has joined.
    return std::ranges::all_of(installers, [](const auto& installer) { return installer->setup.IsFinished(); });
}

bool Wizard::IsSuccessful() const {
    return std::ranges::all_of(installers,
                               [](const auto& installer) { return installer->setup.Status() == Progress::Successful; });
}

bool Wizard::IsFailed() const {
    return std::ranges::any_of(installers,
                               [](const auto& installer) { return installer->setup.Status() == Progress::Failed; });
}

}
