/*
 * Loads the pictures of a character's expressions into a map and shows one at a time.
 * CharaFaceControl picks the picture and leaves it to its subclasses to put it on a SpriteRenderer
 * or an Image.
 */
#include "ui/model/CharaSpriteFaces.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

using Net::Chara;

Routine CharaSpriteFaceCollection::Load(int charaId, Chara::SpriteQuality quality, bool isLoadUnique) {
    using enum CharaSpriteFaceType;
    // Emptied before the first wait, so the faces of the former character can't be had while the
    // new ones load, nor after a failure.
    sprites.clear();
    const auto chara = co_await Data<CharaData>().GetOrRequest(charaId);
    if (!chara.value) co_return;

    const auto load = [&](CharaSpriteFaceType face, Chara::SpriteQuality wanted) {
        return LoadOptional<Sprite>(Chara::GetSpriteAssetName(chara.value->AssetSuffix, face, wanted));
    };
    std::vector<std::pair<CharaSpriteFaceType, Ask<Ref<Sprite>>>> loads;
    // Unique is left out unless wanted, so that its absence isn't logged as an error.
    for (const CharaSpriteFaceType face : {Normal, Sleep, Glad, Unique})
        if (face != Unique || isLoadUnique) loads.emplace_back(face, load(face, quality));

    // The requests were all made above and are only collected here, in the same order.
    for (auto& [face, loading] : loads) {
        Ref<Sprite> sprite = (co_await loading).value;
        // Only Middle has something to fall back to. In any other quality a missing picture goes
        // straight to the error, and the remaining faces are still loaded.
        if (!sprite && quality == Chara::SpriteQuality::Middle)
            sprite = (co_await load(face, Chara::SpriteQuality::Low)).value;
        if (sprite) sprites[face] = sprite;
        else LogError(fmt::format("there is no such face: charaId={} faceType={}", charaId, NameOf(face)));
    }
}

Ref<Sprite> CharaSpriteFaceCollection::GetSprite(CharaSpriteFaceType face) const {
    const auto found = sprites.find(face);
    // Null for a face that wasn't loaded; ChangeFace passes that on to Show as it is.
    return found == sprites.end() ? nullptr : found->second;
}

Routine CharaFaceControl::Load(int charaId, Chara::SpriteQuality quality, bool isLoadUnique) {
    co_await collection.Load(charaId, quality, isLoadUnique);
    // Runs after a failed load too, and then replaces the old picture with none.
    ChangeFace(CharaSpriteFaceType::Normal);
}

void CharaSpriteFaceControl::Show(Ref<Sprite> sprite) { spriteRenderer->sprite = sprite; }
void CharaImageFaceControl::Show(Ref<Sprite> sprite) { image->sprite = sprite; }

}
