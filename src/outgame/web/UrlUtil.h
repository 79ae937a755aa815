#pragma once
#include "core/Game.h"

namespace Orbwell {

// Does what a text from content means: "goto:map", "news:42", "browser:https://...". Web pages, banners, the portal and
// missions have such texts.
class UrlUtil : public Service {
public:
    static UrlUtil& I() { return World::I().Get<UrlUtil>(); }

    // True when the sound of a window that opens belongs to it. `closeAction` closes what the text was in, and
    // `onWebViewEvent` hears the messages of a page that is opened.
    static bool DoUrlAction(const std::string& msg, Action<> closeAction = {}, Action<> onWebViewEvent = {});

    // ---- Where such texts can lead. Whoever owns a place adds it:
    //
    //     UrlUtil::I().places["map"] = {{this, [this](const std::string&) { OnClickMap(); }}};
    struct Place {
        Action<const std::string&> open;  // with what follows its name, as in "event:10006"
        bool hasOwnSound = false;
        bool isBelowPanels = false;  // the treasure shelf and the draws would hide it, so they close first
    };
    std::map<std::string, Place, std::less<>> places;

private:
    bool GoTo(std::string_view target) const;
};

}
