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
    void Show(int rank, const std::string& text);  // below the first place there is nothing to see
    void Say(const std::string& text);             // what there is in place of a rank

private:
    std::vector<Ref<Sprite>> rankImages;
    Ref<Image> medal;
    Ref<Label> rankText;

    REFLECT(EventRankMark, Behaviour, rankImages, medal, rankText)
};

}
