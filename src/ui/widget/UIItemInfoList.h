#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell::Net {
struct IItemIconData;
}

namespace Orbwell {

class AssetBundleContext;
class ItemIcon;

// Shows an item in a view that comes from a bundle, so that each event can have a look of its own. The view says with
// its keys what goes where; what it lacks is left out:
//
//     ItemIcon       gets the icon, in the size that its "Size" says
//     ItemName, ItemAmount
//     Complete       is there only when the item has been got
//     BundleImage    gets one of the pictures that are given by their bundles' names
//     Text           gets one of the texts, in the form that its "Format" says
class UIItemInfoList : public UiBehaviour {
public:
    static UIItemInfoList& Create(GameObject& contextResource, GameObject& parent);

    void Init(AssetBundleContext& newContext);
    void Init(GameObject& resource);  // copies it to below this object
    void Destroy();                   // the view

    // The name holds the amount, too, where there is no other place for that.
    void Set(const Net::IItemIconData& item, bool isComplete = false, const std::vector<std::string>& paths = {},
             const std::vector<std::string>& texts = {}, bool isShowAmount = true);

private:
    void SetIcons(const Net::IItemIconData& item, bool isShowAmount);
    void SetName(const Net::IItemIconData& item, bool isShowAmount);
    void SetImages(const std::vector<std::string>& paths);
    void SetTexts(const std::vector<std::string>& texts);

    Ref<AssetBundleContext> context;
    std::vector<Ref<ItemIcon>> itemIcons;

    REFLECT(UIItemInfoList, UiBehaviour)
};

}
