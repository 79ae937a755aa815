#include "assets/sprite/LoadPicture.h"

namespace Orbwell {

namespace {

// The last order of each image that waits for a picture, by the image's id.
struct Orders : Service {
    std::map<std::uint64_t, int> last;
    int count = 0;
};

}

void LoadPicture(Image& image, const std::string& name, LoadOptions options) {
    Orders& orders = World::I().Get<Orders>();
    const int order = orders.last[image.InstanceId()] = ++orders.count;
    const auto show = [&orders, order, id = image.InstanceId(), image = Ref(image)](Ref<Sprite> sprite) {
        const auto last = orders.last.find(id);
        if (last == orders.last.end() || last->second != order) return;
        orders.last.erase(last);
        if (!image) return;
        image->sprite = sprite;
        image->SetEnabled(bool(sprite));
    };
    if (!image.sprite) image.SetEnabled(false);
    if (name.empty()) return show(nullptr);
    // With the last of the callbacks, if none has come: it would go on showing what it was asked for before.
    const auto end = std::make_shared<Guard>(Action<>(&image, [show] { show(nullptr); }));
    AssetBundleLoader::I()->Load<Sprite>(
        name, [show, end](Ref<Sprite> sprite) { show(sprite); }, {}, std::move(options));
}

}
