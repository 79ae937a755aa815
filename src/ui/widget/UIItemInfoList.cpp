/*
 * Fills a copied view with an item's icon, name, amount, pictures and texts, and finds the places
 * for them by fixed keys. Init sets the context that knows these keys, and Set then hands the item
 * to one method for each sort of part. Set does nothing before Init or after Destroy. It can be
 * called again for another item, as the icons are made once and then used again.
 */
#include "ui/widget/UIItemInfoList.h"
#include "assets/binding/AssetBundleContextUtil.h"
#include "assets/sprite/LoadPicture.h"
#include "core/util/Utility.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

UIItemInfoList& UIItemInfoList::Create(GameObject& contextResource, GameObject& parent) {
    GameObject& view = Copy(contextResource, parent);
    auto& list = view.AddComponent<UIItemInfoList>();
    // Without a context the list is still returned, but its Set does nothing.
    if (const auto context = view.GetComponent<AssetBundleContext>()) list.Init(*context);
    else LogError("contextResource has not component");
    return list;
}

void UIItemInfoList::Init(GameObject& resource) {
    if (const auto added = Copy(resource, Object()).GetComponent<AssetBundleContext>()) Init(*added);
    else LogError("contextResource has not component");
}

void UIItemInfoList::Init(AssetBundleContext& newContext) {
    context = newContext;
    // The old icons stand in the old view, so SetIcons has to make new ones for this one.
    itemIcons.clear();
    Rectangle().SetSize(RectOf(newContext.Object()).Size());
}

void UIItemInfoList::Destroy() {
    if (context) context->Object().Destroy();
    context = nullptr;
}

void UIItemInfoList::Set(const Net::IItemIconData& item, bool isComplete, const std::vector<std::string>& paths,
                         const std::vector<std::string>& texts, bool isShowAmount) {
    if (!context) return;
    SetIcons(item, isShowAmount);
    SetName(item, isShowAmount);
    for (const Ref<Transform>& mark : context->GetComponents<Transform>("Complete").Components)
        Utility::SetActiveSceneObject(mark, isComplete);
    SetImages(paths);
    SetTexts(texts);
}

void UIItemInfoList::SetIcons(const Net::IItemIconData& item, bool isShowAmount) {
    const auto roots = context->GetComponents<Transform>("ItemIcon");
    // Makes only the icons that are missing: from the second Set on, there is one for each root
    // and nothing is added.
    for (int i = int(itemIcons.size()); i < roots.Count(); ++i)
        itemIcons.push_back(ItemIcon::Create(roots.Components[i]->Object()));
    for (int i = 0; i < roots.Count(); ++i) {
        const int size = roots.GetInt(i, "Size");
        // A size below 1 counts as not given: 0 becomes the default of 100, while 64 stays 64.
        itemIcons[i]->SetItem(item, size < 1 ? ItemIcon::DEFAULT_ICON_SIZE : float(size), isShowAmount);
    }
}

void UIItemInfoList::SetName(const Net::IItemIconData& item, bool isShowAmount) {
    const auto name = context->GetComponent<Label>("ItemName");
    const auto amount = context->GetComponent<Label>("ItemAmount");
    AssetBundleContextUtil::SetText(amount, item.Amount);
    if (isShowAmount && !amount.IsValid()) AssetBundleContextUtil::SetText(name, item.Name, item.Amount);
    else AssetBundleContextUtil::SetText(name, item.Name);
}

void UIItemInfoList::SetImages(const std::vector<std::string>& paths) {
    const auto images = context->GetComponents<Image>("BundleImage").Components;
    for (std::size_t i = 0; i < images.size(); ++i) {
        if (!images[i]) continue;
        // Hidden first, so that the picture from before isn't seen while the next one loads.
        images[i]->SetEnabled(false);
        LoadPicture(*images[i], i < paths.size() ? paths[i] : "");
    }
}

void UIItemInfoList::SetTexts(const std::vector<std::string>& texts) {
    const auto labels = context->GetComponents<Label>("Text");
    for (int i = 0; i < labels.Count(); ++i) {
        const Ref<Label> label = labels.Components[i];
        if (!label) continue;
        // With no texts at all, the labels are hidden. With two texts for three labels, the third
        // stays enabled but is empty.
        label->SetEnabled(!texts.empty());
        const std::string format = labels.GetString(i, "Format");
        const std::string text = i < int(texts.size()) ? texts[i] : "";
        // An empty text skips the format, so that the fixed words of the format don't stand there
        // alone.
        label->text = format.empty() || text.empty() ? text : Format(format, text);
    }
}

}
