#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

// A place in a ranking: a medal for the first ones, and words for all others.
class EventRankMark : public Behaviour {
public:
    void Show(int rank, const std::string& text);

private:
    std::vector<Ref<Sprite>> rankImages;
    Ref<Image> medal;
    Ref<Label> rankText;

    REFLECT(EventRankMark, Behaviour, rankImages, medal, rankText)
};

}
