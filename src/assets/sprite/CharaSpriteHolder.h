#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
}

namespace Orbwell::Net {
struct Chara;
}

namespace Orbwell {

// The small pictures of characters, each loaded once: the usual face, and for most a sleeping and a glad one.
//
//     ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, [this](Ref<Sprite> face) { ... }});
//
// After an error the player is asked what to do; without `retry` nobody hears of it. Where there is no picture,
// `onComplete` is dropped.
class CharaSpriteHolder : public Referable {
public:
    static constexpr int EmojiLength = 3;
    using OnComplete = Action<Ref<Sprite>>;

    struct CharaSprite {
        int charaId = 0;
        std::array<Ref<Sprite>, EmojiLength> charaSpriteArr{};  // the usual face first
    };

    // Nothing, when it has not been loaded.
    Ref<Sprite> GetCharaSprite(int charaId) const { return GetCharaSprite_Random(charaId, 0); }
    Ref<Sprite> GetCharaSprite_Random(int charaId, int index) const;

    // At once where the picture is here. A character that we don't know comes from the server first.
    void LoadAndCache(int charaId, OnComplete onComplete = {}, bool retry = true) {
        LoadAndCache_Yb(charaId, 0, std::move(onComplete), retry);
    }
    void LoadAndCache(const Net::Chara& chara, OnComplete onComplete = {}, bool retry = true) {
        LoadAndCache_Yb(chara, 0, std::move(onComplete), retry);
    }
    void LoadAndCache(const std::vector<int>& charaIds);
    Ask<Ref<Sprite>> LoadAndCacheSync(int charaId, bool retry = true);

    // One of its faces, by its place in the character's CharaLowSpriteArr.
    void LoadAndCache_Yb(int charaId, int index, OnComplete onComplete = {}, bool retry = true);
    void LoadAndCache_Yb(const Net::Chara& chara, int index, OnComplete onComplete = {}, bool retry = true);

    bool IsLoading() const { return !loading.expired(); }

    void Unload(int charaId);
    void UnloadExcludeIds(const std::vector<int>& excludeCharaIds);  // keeps these, in this order

    // ---- Only other editions call these

    void UnloadAll() { charaSpriteList.clear(); }
    const std::vector<CharaSprite>& CharaSpriteList() const { return charaSpriteList; }

private:
    Shared<int> HoldLoading();
    void Keep(int charaId, int index, Ref<Sprite> sprite);

    std::vector<CharaSprite> charaSpriteList;
    std::weak_ptr<int> loading;  // shared by all loads under way
};

}
