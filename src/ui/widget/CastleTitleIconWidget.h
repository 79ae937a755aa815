#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell::Net {
struct ScoreAttackTitle;
}

namespace Orbwell {

class OutlineAndShadow;
class TextGradient;

// The badge of a title that a player has won in the score attack.
class CastleTitleIconWidget : public Behaviour {
public:
    Routine SetupAsync(Shared<Net::ScoreAttackTitle> title);  // none: no badge

private:
    Ref<Image> icon;
    Ref<Label> text;
    Ref<TextGradient> textGradient;
    Ref<OutlineAndShadow> textOutline;

    REFLECT(CastleTitleIconWidget, Behaviour, icon, text, Optional(textGradient), Optional(textOutline))
};

}
