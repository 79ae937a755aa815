#pragma once
#include "TestFolder.h"
#include "TestWorld.h"
#include "core/BuildSettings.h"
#include "core/ui/CommonUIManager.h"
#include "data/save/SaveData.h"
#include "engine/content/Bundle.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Controls.h"
#include "net/NetworkManager.h"
#include "ui/loading/UISimpleLoadingControl.h"

// A world with a network manager and the common UI, where the test answers for the player.
class NetworkWorld : public TestWorld {
protected:
    static constexpr const char* ADDRESS = "https://game.example";
    using Dialog = Orbwell::Dialog;

    // What is still under way ends here, while all that the test has written down is there to hear of it.
    void TearDown() override {
        if (const auto left = world.Scene("Test")) left->DestroyNow();
    }

    // What the open network error says, with "?" where it can be declined; empty when none is open.
    std::string ErrorShown() {
        if (!common.IsOpenNetworkErrorDialog()) return {};
        std::string text;
        for (const auto& label : ErrorBox()->Object().FindComponents<Engine::Label>())
            if (label->Object().name == "Body") text = label->text + text;
        for (const auto& button : ErrorBox()->Object().FindComponents<Engine::Button>())
            if (button->Object().name == "No" && button->IsEnabled()) text += "?";
        return text;
    }
    void AnswerError(Dialog::Result result) {
        Frames(30);
        ErrorBox()->OnButton(result);
        Frames(30);
    }
    Engine::Ref<Dialog> ErrorBox() {
        for (const auto& dialog : common.Object().FindComponents<Dialog>())
            if (dialog->IsOpen()) return dialog;
        return nullptr;
    }

    static std::string StoredToken() {
        return Orbwell::SaveData::GetString(Orbwell::SaveData::Key::LocalStoreKeyToken, "Pbt3");
    }

    TestFolder folder;
    Orbwell::CommonUIManager& common = (Engine::Resources::I(), Engine::Instantiate<Orbwell::CommonUIManager>(scene));
    Engine::Ref<Orbwell::Net::NetworkManager> network = MakeNetwork();

private:
    Orbwell::Net::NetworkManager& MakeNetwork() {
        Orbwell::BuildSettings::I().values["server.Pbt3.api"] = ADDRESS;
        return scene.AddChild("Network").AddComponent<Orbwell::Net::NetworkManager>();
    }
};
