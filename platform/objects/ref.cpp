#include "platform/objects/ref.h"

namespace platform {

Object::~Object() {
    if (!linkBlock) return;
    linkBlock->target = nullptr;
    detail::ReleaseLink(linkBlock);
}

detail::LinkBlock* Object::AddLink() const {
    // The object itself counts as one link. The block is deleted when neither the object nor any link exists.
    if (!linkBlock) linkBlock = new detail::LinkBlock{const_cast<Object*>(this), 1};
    ++linkBlock->links;
    return linkBlock;
}

void detail::ReleaseLink(LinkBlock* block) {
    if (--block->links == 0) delete block;
}

}  // namespace platform
