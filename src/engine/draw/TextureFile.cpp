/*
 * Splits the reading of a picture in two: the slow decoding runs as a background job, which
 * returns an action that makes the texture and answers.
 */
#include "engine/draw/TextureFile.h"
#include "engine/base/Log.h"
#include "engine/flow/Background.h"

namespace Engine {

using Given = Reply<std::shared_ptr<Texture>>;

static Action<> Decode(const std::vector<std::uint8_t>& file, const Given& reply) {
    try {
        const auto picture = std::make_shared<Picture>(Picture::Decode(file));
        // The pixels are moved out of the shared picture, so this action is good for one run.
        return [picture, reply] {
            const auto texture = std::make_shared<Texture>();
            texture->Set(std::move(*picture));
            reply(texture);
        };
    } catch (const std::exception& error) {
        // The message is copied because the exception is gone once the handler ends.
        return [reply, text = std::string(error.what())] {
            LogError(text);
            reply.Fail();
        };
    }
}

Ask<std::shared_ptr<Texture>> ReadTexture(std::vector<std::uint8_t> file) {
    return Ask<std::shared_ptr<Texture>>(
        [&](Given reply) { Background::I().Run([file = std::move(file), reply] { return Decode(file, reply); }); });
}

}
