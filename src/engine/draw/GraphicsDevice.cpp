/*
 * Does without a graphics library: reading gives an empty picture, forgetting does nothing.
 */
#include "engine/draw/GraphicsDevice.h"

namespace Engine {

Picture GraphicsDevice::Read(const Texture&) { return {}; }
void GraphicsDevice::Forget(const Texture&) {}
void GraphicsDevice::Forget(const Mesh&) {}

}
