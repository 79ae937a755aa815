/*
 * Runs the enabled filters of a camera one after another over its finished picture. Each filter
 * that is enabled installs the same kind of callback on the camera, and that one callback serves
 * them all. It collects the filters anew whenever it runs, so enabling or disabling one takes
 * effect without further bookkeeping.
 */
#include "ui/filter/ImageFilter.h"
#include "engine/draw/Camera.h"

namespace Orbwell {

std::vector<Ref<ImageFilter>> ImageFilter::FiltersOf(const GameObject& camera) {
    std::vector<Ref<ImageFilter>> filters;
    for (const Ref<Component>& component : camera.Components())
        if (auto* filter = CastTo<ImageFilter>(*component); filter && filter->IsEnabled()) filters.push_back(filter);
    return filters;
}

void ImageFilter::OnEnable() {
    const Ref<Camera> camera = Object().GetComponent<Camera>();
    if (!camera) return;
    camera->filter = {camera.Get(), [camera](RenderTexture& source, RenderTexture& destination) {
                          for (bool isFirst = true; const Ref<ImageFilter>& filter : FiltersOf(camera->Object())) {
                              // From the second filter on, the last result becomes the new source:
                              // A draws into the destination, that is copied back, and B draws
                              // from it. The source is overwritten by this.
                              if (!std::exchange(isFirst, false)) source.Cover(destination);
                              filter->Filter(source, destination);
                          }
                      }};
}

// A camera without filters draws straight to the screen.
void ImageFilter::OnDisable() {
    const Ref<Camera> camera = Object().GetComponent<Camera>();
    // Leaves itself out, so that the answer does not depend on whether it still counts as enabled
    // here.
    const auto isOther = [this](const Ref<ImageFilter>& filter) { return filter.Get() != this; };
    if (camera && std::ranges::none_of(FiltersOf(Object()), isOther)) camera->filter = nullptr;
}

}
