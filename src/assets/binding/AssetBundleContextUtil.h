#pragma once
#include "assets/binding/AssetBundleContext.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

// What is put into views from bundles.
namespace Orbwell::AssetBundleContextUtil {

constexpr std::string_view CharaRoot = "CharaRoot";
constexpr std::string_view CharaID = "CharaId";
constexpr std::string_view CharaAnimator = "CharaAnimator";
constexpr std::string_view CharaDefaultAnimation = "CharaAnimation";
constexpr std::string_view TextFormat = "format";

// Puts a model of its character on each binder that names one. Calls when all are there that can be had, in the order
// in which they came.
void LoadChara(Ref<AssetBundleContext> context, Action<std::vector<Ref<GameObject>>> action);

// In the form that the binder asks for, as "{0} / {1}". Without one, texts stand one after the other, and a number
// alone is nothing to show.
template<class... Values>
void SetText(const AssetBundleComponent<Label>& component, const Values&... texts) {
    if (!component.IsValid()) return;
    const std::string format = component.GetString(TextFormat);
    constexpr bool isLoneNumber = sizeof...(Values) == 1 && !(TextLike<Values> && ...);
    if (!format.empty()) component.Component->text = Format(format, texts...);
    else component.Component->text = isLoneNumber ? std::string() : (std::string() + ... + ToText(texts));
}

}
