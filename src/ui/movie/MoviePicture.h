#pragma once
#include "core/Game.h"
#include "engine/sound/Movie.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// Shows what the player on its object plays, and nothing before that.
class MoviePicture : public Behaviour {
    void OnLateFrame() override {
        picture->texture = player->Picture();
        picture->SetEnabled(player->HasFrame());
    }

    Ref<MoviePlayer> player;
    Ref<RawImage> picture;

    REFLECT(MoviePicture, Behaviour, Own(player), Own(picture))
};

}
