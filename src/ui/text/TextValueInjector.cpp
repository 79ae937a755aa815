/*
 * Keeps the label's text from waking as the format, so later values replace earlier ones instead
 * of meeting filled text.
 */
#include "ui/text/TextValueInjector.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void TextValueInjector::OnWake() {
    target = Object().GetComponent<Label>();
    if (target) format = target->text;
}

void TextValueInjector::InjectAll(std::span<const FormatValue> values) {
    if (const auto text = TryFormat(format, values); text && target) target->text = *text;
}

}
