/*
 * Keeps the sprites of characters in a list, with one entry for each character and a slot for each
 * face. A request is answered from the list where possible; otherwise the character's data is
 * fetched if only the id is known, and then the sprite is loaded, kept and handed to onComplete.
 * Loads under way share a token that lives in their callbacks, and IsLoading asks whether it still
 * exists.
 */
#include "assets/sprite/CharaSpriteHolder.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

static auto Find(auto& list, int charaId) {
    return std::ranges::find(list, charaId, &CharaSpriteHolder::CharaSprite::charaId);
}

// Null also where the character has an entry but this face isn't loaded yet, so the loading
// methods treat both cases alike.
Ref<Sprite> CharaSpriteHolder::GetCharaSprite_Random(int charaId, int index) const {
    const auto found = Find(charaSpriteList, charaId);
    const bool isKnown = found != charaSpriteList.end() && index >= 0 && index < EmojiLength;
    return isKnown ? found->charaSpriteArr[index] : nullptr;
}

// ---- Loading

Shared<int> CharaSpriteHolder::HoldLoading() {
    // Only a weak pointer stays here. The token goes with the last callback that holds it, even
    // one that was never called, so no load has to sign off.
    auto hold = loading.lock();
    if (!hold) loading = hold = std::make_shared<int>();
    return hold;
}

void CharaSpriteHolder::LoadAndCache(const std::vector<int>& charaIds) {
    for (const int charaId : charaIds) LoadAndCache(charaId);
}

Ask<Ref<Sprite>> CharaSpriteHolder::LoadAndCacheSync(int charaId, bool retry) {
    return Ask<Ref<Sprite>>([&](Reply<Ref<Sprite>> reply) { LoadAndCache(charaId, std::move(reply), retry); });
}

void CharaSpriteHolder::LoadAndCache_Yb(int charaId, int index, OnComplete onComplete, bool retry) {
    if (charaId < 1) return;
    if (const auto sprite = GetCharaSprite_Random(charaId, index)) return onComplete(sprite);
    if (!GlobalDataManager::IsValid()) return;
    // `hold` is captured just to stay alive: IsLoading remains true while the server is asked, and
    // the sprite's load takes its own share before this one goes.
    const auto load = [=, this, hold = HoldLoading()](Shared<Net::Chara> chara) {
        if (chara) LoadAndCache_Yb(*chara, index, onComplete, retry);
    };
    Data<CharaData>().GetOrRequest(charaId, {this, load});
}

void CharaSpriteHolder::LoadAndCache_Yb(const Net::Chara& chara, int index, OnComplete onComplete, bool retry) {
    if (const auto sprite = GetCharaSprite_Random(chara.Id, index)) return onComplete(sprite);
    const std::vector<std::string> names = chara.CharaLowSpriteArr();
    // With a single name, for example, index 1 ends here, and onComplete isn't called.
    if (index < 0 || index >= int(names.size())) return;
    const auto keep = [=, this, id = chara.Id, name = names[index], hold = HoldLoading()](Ref<Sprite> sprite) {
        if (!sprite) return LogError(fmt::format("Cannot Download CharaId = {}, SpriteAsset = {}", id, name));
        Keep(id, index, sprite);
        onComplete(sprite);
    };
    AssetBundleLoader::I()->Load<Sprite>(names[index], {this, keep}, {},
                                         {.isShowLoading = false, .isOptional = true, .isQuiet = !retry});
}

void CharaSpriteHolder::Keep(int charaId, int index, Ref<Sprite> sprite) {
    auto found = Find(charaSpriteList, charaId);
    // The iterator is taken anew from insert, as the old one is no longer valid once the vector
    // has grown.
    if (found == charaSpriteList.end()) found = charaSpriteList.insert(found, {charaId});
    found->charaSpriteArr[index] = sprite;
}

// ---- Letting go

void CharaSpriteHolder::Unload(int charaId) {
    const auto found = Find(charaSpriteList, charaId);
    if (found != charaSpriteList.end()) charaSpriteList.erase(found);
}

void CharaSpriteHolder::UnloadExcludeIds(const std::vector<int>& excludeCharaIds) {
    std::vector<CharaSprite> kept;
    // Going through the ids gives their order: entries 5, 7, 9 with the ids 9, 8, 5 leave 9, 5.
    for (const int charaId : excludeCharaIds)
        if (const auto found = Find(charaSpriteList, charaId); found != charaSpriteList.end()) kept.push_back(*found);
    charaSpriteList = std::move(kept);
}

}
