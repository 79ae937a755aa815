/*
 * Opens the packaged bundle, makes its templates the program's, and finds assets and templates by
 * name.
 */
#include "engine/content/Bundle.h"
#include "engine/device/Device.h"
#include "engine/text/Fonts.h"

namespace Engine {

Resources::Resources() {
    bundle = Bundle::OpenFile(Device::I().packagePath + "/resources.ab");
    bundle->DescribeTemplates();
    if (const Ref<Font> font = bundle->Load<Font>("Standard")) Fonts::I().SetStandard(*font);
}

RefBase Resources::Find(const ClassInfo& info, std::string_view path) {
    // Without a slash rfind gives npos, and npos + 1 is 0, so the whole path is the name.
    const std::string_view name = path.substr(path.rfind('/') + 1);
    if (info.Is(Asset::StaticClass())) return bundle->Load(info, name);
    Templates& templates = World::I().templates;
    if (templates.Has(name)) return templates.Get(name).FindPart(info);
    return info.Is(Component::StaticClass()) ? templates.Get(info.name).FindPart(info) : nullptr;
}

}
