/*
 * Loads a sprite and puts it into an image once it has come. The routines differ in how they find
 * the sprite, and all hand it to Show, which leaves the image untouched when either is null.
 */
#include "ingame/hud/Pictures.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ResourceManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Graphic.h"
#include "model/chara/Chara.h"

namespace Orbwell {

static void Show(const Ref<Image>& image, const Ref<Sprite>& sprite) {
    if (!image || !sprite) return;
    image->sprite = sprite;
    image->SetEnabled(true);
}

// Image and name are taken by value, because the routine still needs them after the caller has
// moved on.
Routine ShowPicture(Ref<Image> image, std::string name) {
    if (AssetBundleLoader::I()) Show(image, (co_await LoadOptional<Sprite>(name)).value);
}

Routine ShowFace(Ref<Image> image, int charaId) {
    if (const auto resources = ResourceManager::I())
        Show(image, (co_await resources->CharaSpriteHolder.LoadAndCacheSync(charaId)).value);
}

Routine ShowGladFace(Ref<Image> image, int charaId) {
    const auto data = GlobalDataManager::I();
    if (!data) co_return;
    const auto chara = (co_await data->Of<CharaData>().GetOrRequest(charaId)).value;
    if (!chara) co_return;
    const bool isGlad = chara->HasFacialType(Net::CharaModelFaceType::Glad);
    co_await ShowPicture(image, isGlad ? chara->SpriteLowGladAssetName() : chara->SpriteLowAssetName());
}

}
