#pragma once
#include "core/Game.h"
#include "engine/http/Http.h"
#include "engine/ui/control/ScrollView.h"
#include "outgame/web/PageReader.h"

namespace Engine {
class Label;
class RawImage;
class Texture;
}

namespace Orbwell {

// Shows a page from the web: its texts and pictures, one below the other, and its links as buttons.
class WebPage : public Behaviour {
public:
    // May add to the request for a page or a picture, and hears whether we ask for it. Else another site's page does.
    Action<HttpRequest&, bool> onBeforeSend;

    // Links that lead to no page: "close:", "goto:map". Others' pages have only the first.
    Action<std::string> onMessage;

    void Load(const std::string& url);
    bool CanGoBack() const { return visited.size() > 1; }
    void GoBack();
    void Clear();

protected:
    void OnFrame() override;

private:
    struct File {
        std::string url;  // where it has been found in the end
        HttpAnswer answer;
    };

    Routine Visit();
    Routine Fetch(Shared<File> file, bool isPage);
    void Follow(const std::string& link);

    void Empty();
    void Grow();
    void Add(const PageBlock& block);
    void AddPicture(const PageBlock& block);
    Routine ShowPicture(Ref<RawImage> place, std::string url);

    Ref<ScrollView> scrollView;
    Template<Label> textTemplate, headingTemplate;
    Template<Button> linkTemplate;
    Template<RawImage> pictureTemplate;

    std::vector<std::string> visited;  // the last one is shown, or on its way
    std::size_t reached = 0;           // of those: one that never came is none to go back to
    std::string shownPage;             // which stays in the player's hands until the next one is there
    RoutineHandle visit;

    std::vector<PageBlock> blocks;
    std::size_t shownBlocks = 0;
    std::vector<Shared<Texture>> pictures;  // that are shown
    std::size_t picturePixels = 0;
    int comingPictures = 0;
    int picturesInMemory = 0;  // of those
    bool isDecoding = false;

    REFLECT(WebPage, Behaviour, scrollView, textTemplate, headingTemplate, linkTemplate, pictureTemplate)
};

}
