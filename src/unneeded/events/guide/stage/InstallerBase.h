#pragma once
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

// How far a piece has come with one of its steps, for whoever wants to know.
class InstallStep {
public:
    enum class Progress { None, Processing, Successful, Failed };

    Progress Status() const { return status; }
    bool IsFinished() const { return status == Progress::Successful || status == Progress::Failed; }

    Event<> OnBegan, OnSuccessful, OnFailed;
    Event<> OnFinished;  // however it went

    void Begin() { Change(Progress::Processing, OnBegan); }
    void Succeed() { Change(Progress::Successful, OnSuccessful); }
    void Fail() { Change(Progress::Failed, OnFailed); }
    void ForgetListeners() {
        for (Event<>* event : {&OnBegan, &OnSuccessful, &OnFailed, &OnFinished}) event->RemoveAll();
    }

private:
    void Change(Progress next, const Event<>& event) {
        status = next;
        event();
        if (IsFinished()) OnFinished();
    }

    Progress status = Progress::None;
};

// A piece of a screen that comes from a bundle of its own.
class IInstaller : public Referable {
public:
    InstallStep load, install;
    InstallStep setup;  // both together

    virtual void Load() = 0;
    virtual Routine Setup() = 0;  // goes on when it is loaded
};

// Loads the asset that is named like its bundle; for components, a template.
template<class T>
class InstallerBase : public IInstaller {
public:
    void Load() override {
        load.Begin();
        AssetBundleLoader::I()->Load(MakePath(), {this, [this](BundleHolder loaded) { Keep(std::move(loaded)); }}, {},
                                     {.unloadAllLoadedObjects = true});
    }

    Routine Setup() override {
        setup.Begin();
        while (!load.IsFinished()) co_await NextFrame();
        if (loadedAsset) {
            install.Begin();
            co_await Install();
        }
        if (install.Status() == InstallStep::Progress::Successful) setup.Succeed();
        else setup.Fail();
    }

    Ref<T> LoadedAsset() const { return loadedAsset; }

    // Gives the bundle back. Nobody hears of this piece any more.
    void Dispose() {
        loadedAsset = nullptr;
        holder = nullptr;
        for (InstallStep* step : {&load, &install, &setup}) step->ForgetListeners();
    }

protected:
    virtual std::string MakePath() const = 0;
    virtual Routine Install() = 0;  // ends with install.Succeed() or install.Fail()

private:
    void Keep(BundleHolder loaded) {
        holder = std::move(loaded);
        loadedAsset = holder->LoadAsset<T>(holder->MainAssetName());
        if (loadedAsset) load.Succeed();
        else load.Fail();
    }

    BundleHolder holder;
    Ref<T> loadedAsset;
};

}
