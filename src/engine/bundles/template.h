#pragma once

#include <memory>

class Object;
class Bundle;
struct TemplateNode;

// A screen or a part of one, as its layout describes it; copies of it are object trees. content/README.md
// tells how layouts are written.
class Template {
  public:
    explicit Template(std::shared_ptr<const TemplateNode> root) : mRoot(std::move(root)) {}
    // A copy as the last child of the parent (none: the scene's root), at the template's own place. A copy of
    // a hidden template is hidden.
    Object* Instantiate(Object* parent) const;

  private:
    std::shared_ptr<const TemplateNode> mRoot;
};
using TemplateRef = std::shared_ptr<const Template>;
