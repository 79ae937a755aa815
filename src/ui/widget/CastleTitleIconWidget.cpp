/*
 * Puts a title's badge together from a background sprite and a text with its own colours. Icon and
 * text stay hidden until the sprite has arrived, so a title that is missing, or has no background
 * or one that can't be loaded, shows no badge at all.
 */
#include "ui/widget/CastleTitleIconWidget.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/ranking/ScoreAttack.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/appearance/TextGradient.h"

namespace Orbwell {

Routine CastleTitleIconWidget::SetupAsync(Shared<Net::ScoreAttackTitle> title) {
    Utility::SetActiveSceneObject(icon, false);
    Utility::SetActiveSceneObject(text, false);
    if (!title || title->IconBackgroundAssetName.empty()) co_return;

    const auto sprite = co_await AssetBundleLoader::I()->LoadSync<Sprite>(title->IconBackgroundAssetName);
    if (!sprite.value) {
        LogError("the icon of a castle title could not be loaded: " + title->IconBackgroundAssetName);
        co_return;
    }
    icon->sprite = sprite.value;
    text->text = title->IconText;
    // Gradient and outline are optional in the template; without them their colours are left out.
    if (textGradient) {
        textGradient->TopColor = Utility::StringToColor(title->IconTextTopColor);
        textGradient->BottomColor = Utility::StringToColor(title->IconTextBottomColor);
    }
    if (textOutline) textOutline->OutlineColor = Utility::StringToColor(title->IconTextOutlineColor);
    Utility::SetActiveSceneObject(icon, true);
    Utility::SetActiveSceneObject(text, true);
}

}
