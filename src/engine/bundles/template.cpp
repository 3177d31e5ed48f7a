/*
 * Builds an object tree from template nodes, parents before children. Each node's place is set
 * first, then its fittings run, then its children are made; late fittings wait until the whole
 * tree stands.
 */
#include "engine/bundles/template.h"

#include "engine/bundles/template_node.h"
#include "engine/object.h"

namespace {

void SetPlace(Object& object, const TemplateNode& node) {
    object.SetPivot(node.pivot);
    object.SetAnchor(node.anchor);
    if (node.stretchX || node.stretchY) object.SetStretch(node.stretchX, node.stretchY);
    object.SetSize(node.size);
    object.SetPosition(node.position);
    if (node.rotation != Vec3{}) object.SetRotation(node.rotation);
    if (node.scale != Vec2{1, 1}) object.SetScale(node.scale);
}

void Fit(Object& object, const TemplateNode& node, TemplateBuild& build) {
    SetPlace(object, node);
    // A fitting may set build.mask, which then covers this node's later fittings and its children.
    // Putting the old one back keeps it off the siblings.
    Mask* maskAbove = build.mask;
    for (const Fitting& fitting : node.fittings)
        fitting(object, build);
    // Pointers into the node stay valid because the template keeps its tree.
    for (const Fitting& fitting : node.lateFittings)
        build.late.emplace_back(&object, &fitting);
    for (const TemplateNode& child : node.children) {
        Object* made = Object::Create(child.name, &object);
        if (!child.active) made->SetActive(false);
        Fit(*made, child, build);
    }
    build.mask = maskAbove;
}

}  // namespace

Object* Template::Instantiate(Object* parent) const {
    Object* root = Object::Create(mRoot->name, parent);
    root->SetActive(false);  // so that components wake in a complete tree
    TemplateBuild build;
    Fit(*root, *mRoot, build);
    for (auto& [object, fitting] : build.late)
        (*fitting)(*object, build);
    root->SetActive(mRoot->active);
    return root;
}
