#pragma once

#include <memory>
#include <vector>

#include "engine/bundles/template.h"
#include "foundation/ui_util.h"

// The rows of a list: copies of one template below the content of a scroll view. They are made when more are
// needed and used again by their place. A row is a plain object that gets its element, and what else Add is
// given, in its constructor.
template <class Row>
class RowList {
  public:
    void Init(Object* content, TemplateRef shape) {
        mContent = content;
        mShape = std::move(shape);
    }

    // Filling it: Begin, then Add for each row, then End, which hides those that are left over.
    void Begin() { mCount = 0; }
    void End() {
        for (size_t i = mCount; i < mRows.size(); ++i)
            CUIUtil::Show(mRows[i].element, false);
    }
    void Clear() {
        Begin();
        End();
    }

    template <class... Args>
    Row& Add(Args&&... args) {
        if (mCount == mRows.size()) {
            Object* element = mShape ? mShape->Instantiate(mContent.Get()) : Object::Create("Row");
            mRows.push_back({element, std::make_unique<Row>(element, args...)});
        }
        Entry& entry = mRows[mCount++];
        CUIUtil::Show(entry.element, true);
        return *entry.row;
    }

    size_t Count() const { return mCount; }
    Row& operator[](size_t index) { return *mRows[index].row; }

  private:
    struct Entry {
        Ref<Object> element;
        std::unique_ptr<Row> row;
    };
    Ref<Object> mContent;
    TemplateRef mShape;
    std::vector<Entry> mRows;
    size_t mCount = 0;
};
