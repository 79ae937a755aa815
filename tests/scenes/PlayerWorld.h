/*
 * Lets a test play the game without a network, through what stands on the screen. Requests to the
 * API address end in a handler that notes their path, turns away the ones named in refusals and
 * leaves the rest to StandIn. On the other side the helpers look up the front label with a given
 * text, wait for it and click the button around it, then run MOTION frames so that the next look
 * meets a dialog at rest.
 */
#pragma once
#include "core/scene/GameWorld.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/device/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/InputField.h"
#include "model/account/TimeTopApi.h"

// The whole game, used as a player uses it: by what its buttons and boxes say.
class PlayerWorld : public GameWorld {
protected:
    static constexpr int MOTION = 40;  // frames in which any dialog has opened or closed

    PlayerWorld() {
        const std::string address = Orbwell::Net::ServerSettings().ApiBaseUri;
        Engine::Http::I().SetServer(address, [this, address](Engine::HttpRequest request) {
            request.url.erase(0, address.size());
            requests.push_back(request.url.substr(0, request.url.find('?')));
            // extract takes the entry out, so a path is refused once and a repeated request gets
            // its normal answer.
            const auto refusal = refusals.extract(requests.back());
            if (refusal) request.url = "/api/refusal";
            // Registered anew for each request because it holds the local refusal by reference. It
            // runs just when the address was changed above, so mapped() has an entry to read.
            Orbwell::StandIn::I().On<RefusalApi>([&](auto&, auto&) { throw refusal.mapped(); });
            return Orbwell::StandIn::I().Answer(request);
        });
    }

    // ---- The server

    std::vector<std::string> requests;                          // their paths
    std::map<std::string, Orbwell::StandIn::Refusal> refusals;  // each once, by the path

    int Asked(const std::string& path) const { return int(std::ranges::count(requests, path)); }

    // ---- The screen

    template<class T>
    Engine::Ref<T> Find() {
        return world.FindComponent<T>();
    }

    // The label in front that has this in its text.
    Engine::Ref<Engine::Label> Seen(const std::string& text, bool isOnButton = false) {
        Engine::Ref<Engine::Label> front;
        // Pairs compare from the left: an overlay canvas beats any sorting order, which decides
        // among canvases of one kind. With >= below, the later label wins a tie.
        const auto depth = [](const Engine::Label& label) {
            return std::pair(label.Canvas()->Outermost().place == Engine::Canvas::Place::Overlay,
                             label.Canvas()->ActiveSortingOrder());
        };
        for (const auto& label : world.Root().FindComponents<Engine::Label>()) {
            // A caption must match in full, so 同意 does not hit 不同意; other text may be just a part
            // of the label.
            const bool fits = isOnButton ? label->text == text && label->Object().FindComponentAbove<Engine::Button>()
                                         : label->text.find(text) != std::string::npos;
            if (fits && label->IsEnabled() && label->Canvas() && label->Canvas()->IsShown() &&
                (!front || depth(*label) >= depth(*front)))
                front = label;
        }
        return front;
    }

    bool Says(const std::string& text) { return bool(Seen(text)); }
    bool Says(Orbwell::Message message) { return Says(Orbwell::TextOf(message)); }

    bool WaitsFor(const std::string& text) {
        // At most 100 times 10 frames, then the motion. The text is looked up once more because it
        // may be gone by then.
        for (int i = 0; i < 100 && !Says(text); ++i) Frames(10);
        Frames(MOTION);
        return Says(text);
    }

    // ---- The finger

    void Press(const std::string& caption) {
        const auto label = Seen(caption, true);
        ASSERT_TRUE(label) << "no button says " << caption;
        label->Object().FindComponentAbove<Engine::Button>()->Click();
        Frames(MOTION);
    }

    // Into the fields of a dialog that are shown, one after the other.
    template<class T>
    void Type(const std::vector<std::string>& texts) {
        const auto fields = Find<T>()->Object().template FindComponents<Engine::InputField>();
        // at() throws when there are more texts than fields; fewer texts leave the later fields as
        // they are.
        for (std::size_t i = 0; i < texts.size(); ++i) fields.at(i)->SetText(texts[i]);
    }

    void PressBack() {
        Engine::Input::I().keys.push_back("Escape");
        Frames(1);
        Engine::Input::I().BeginFrame();
        Frames(MOTION);
    }

private:
    ENDPOINT(RefusalApi, Orbwell::Net::TimeTopRequest, Orbwell::Net::TimeTopResponse, Get, "/api/refusal")
};
