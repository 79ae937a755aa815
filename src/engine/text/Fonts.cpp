/*
 * Sets up the default fonts with their fallbacks and turns a finished layout into cells of a glyph
 * page. Print first tries the present page; when a character finds no room there, it starts the
 * whole text again on a fresh page, so that no text mixes two.
 */
#include "engine/text/Fonts.h"
#include "engine/base/Log.h"

namespace Engine {

Fonts::Fonts() {
    latin.file = "Quicksand-Bold.ttf";
    latin.fallbacks = {chinese, symbols};
    chinese.file = "NotoSansCJK-Bold.ttc";
    chinese.face = 2;  // forms as in simplified Chinese
    symbols.file = "Symbola_hint.ttf";
    standard = latin;
}

void Fonts::SetStandard(Font& font) {
    font.fallbacks.insert(font.fallbacks.end(), {chinese, symbols});
    standard = font;
}

PrintedText Fonts::Print(TextLayout layout) {
    for (const bool isNewPage : {false, true}) {
        if (isNewPage || !page) page = std::make_shared<GlyphPage>();
        std::vector<GlyphPage::Cell> cells;
        for (const auto& character : layout.characters) {
            const auto cell = page->Get(character.glyph);
            if (!cell) break;
            cells.push_back(*cell);
        }
        // An empty text passes at once. Cells of a failed try are dropped, since they point into
        // the page left behind.
        if (cells.size() == layout.characters.size()) return {std::move(layout), page, std::move(cells)};
    }
    LogError("a text has more different characters than fit on a page");
    layout.characters.clear();
    return {std::move(layout), page, {}};
}

}
