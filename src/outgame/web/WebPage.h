#pragma once
#include "core/Game.h"
#include "engine/http/Http.h"
#include "engine/ui/control/ScrollView.h"

namespace Engine {
class Label;
class RawImage;
class Texture;
}

namespace Orbwell {

struct PageBlock;

// Shows a page from the web: its texts and pictures, one below the other, and its links as buttons.
class WebPage : public Behaviour {
public:
    // May add to the request for a page or a picture, and hears which page asks for it. The game asks for the first
    // page in its own name.
    Action<HttpRequest&, const std::string&> onBeforeSend;

    // Links of our own pages that lead to no page: "close:", "goto:map".
    Action<std::string> onMessage;

    void Load(const std::string& url);
    bool CanGoBack() const { return visited.size() > 1; }
    void GoBack();
    void Clear();

protected:
    void OnDestroy() override { call.Cancel(); }

private:
    void Show(const HttpAnswer& answer);
    void Add(const PageBlock& block);
    void AddPicture(const PageBlock& block);
    Routine ShowPicture(Ref<RawImage> place, std::vector<std::uint8_t> file);
    void Empty();
    void Follow(const std::string& link);

    Ref<ScrollView> scrollView;
    Template<Label> textTemplate, headingTemplate;
    Template<Button> linkTemplate;
    Template<RawImage> pictureTemplate;

    std::vector<std::string> visited;  // the last one is shown
    HttpCall call;
    std::vector<Shared<Texture>> pictures;  // that are shown

    REFLECT(WebPage, Behaviour, scrollView, textTemplate, headingTemplate, linkTemplate, pictureTemplate)
};

}
