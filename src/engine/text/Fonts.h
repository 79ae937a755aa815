#pragma once
#include "engine/text/GlyphPage.h"
#include "engine/text/TextLayout.h"

namespace Engine {

// A text and the page that shows its characters.
struct PrintedText {
    TextLayout layout;
    std::shared_ptr<GlyphPage> page;
    std::vector<GlyphPage::Cell> cells;  // one for each character
};

// The font of the game, and the textures with the characters that its texts show.
class Fonts : public Service {
public:
    Fonts();
    static Fonts& I() { return World::I().Get<Fonts>(); }

    // For labels without a font of their own. Until content brings one, it is the system's.
    Ref<Font> Standard() const { return standard; }

    // Characters that even its fallbacks lack still come from the system: players' names hold many.
    void SetStandard(Font& font);

    // When the present page is full, a new one takes its place. A text stays on its page, which lives for as long as
    // any of its texts.
    PrintedText Print(TextLayout layout);

private:
    Font latin, chinese, symbols;  // of the system
    Ref<Font> standard;
    std::shared_ptr<GlyphPage> page;
};

}
