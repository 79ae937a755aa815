/*
 * Lists a boost's fields for the serializer and holds the two lists of boosts that the whole
 * program shares.
 */
#include "model/stage/ContinueItem.h"

namespace Orbwell::Net {

SERIALIZER(ContinueItem, Category, Value)

List<ContinueItem> ContinueItem::willGetItems;
List<ContinueItem> ContinueItem::gotItems;

}
